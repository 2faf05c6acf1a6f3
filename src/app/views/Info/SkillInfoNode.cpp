/*
 * Gathers the skills to tell about, either the given one or the known ones of a random list, and
 * writes them onto one page. The joined names and the level make the head, and each gathered skill
 * gets a paragraph of its own.
 */
#include "src/app/views/Info/SkillInfoNode.h"

#include "src/app/views/Info/InfoPage.h"
#include "src/app/widgets/SkillIcon.h"
#include "src/data/card/HeroTexts.h"
#include "src/display/Kit.h"
#include "src/display/ScrollText.h"
#include "src/enum/text/InfoText.h"

class SearchItemNode;

SkillInfoNode::SkillInfoNode(const ViewData& data) {
    Value id = data["id"];
    int level = std::max(toInt(data["lv"]), 0);

    std::vector<Value> skills;
    std::string name;
    for (const Value& skill : data["skillRandomList"]) {
        if (skillRow(skill).isAbsent()) continue;
        skills.push_back(skill);
        // Every name brings its slash, so two skills A and B read "A/B/".
        name += skillName(skill) + "/";
    }
    if (data["skillRandomList"].size() == 0) {
        skills = {id};
        name = skillName(id);
    }

    auto* page = add<InfoPage>();
    // Five levels share a colour through the integer division: 1 to 5 give 1, 6 to 10 give 2, and
    // from 46 on it stays at 10.
    Color color = level == 0 ? COLOR_CHUN_WHITE : LuaUtil::getColorByBasic(std::min((level + 4) / 5, 10));
    page->addHead(name, "Lv." + std::to_string(level), color)->add<SkillIcon>(id, level + 1);
    if (Value book = skillRow(id)["toItem"]; book.integer() > 0)
        page->addWhereToGet([book] { display.pushView<SearchItemNode>({{"id", book}}, LeadsOn); });

    page->addHeading(captionOf(Text::descriptionHeading));
    page->addTexts(450, [&](ScrollText* texts) {
        // The numbers are those of the training panels, which count levels from 0.
        for (const Value& skill : skills)
            texts->addParagraph(skillDescription(skill, std::max(level - 1, 0)), 22);
    });
    page->putOnBoard(this);
}
