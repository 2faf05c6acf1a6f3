/*
 * Lists the applicants and sends the manager's decision on each. The reply to a decision carries
 * the applicants again, so it goes through the same showApplicants as the reply that opened the
 * view.
 */
#include "src/app/views/Family/FamilyApprovalView.h"

#include "src/app/views/Family/FamilyParts.h"
#include "src/app/widgets/PlayerParts.h"
#include "src/app/widgets/TypedText.h"
#include "src/display/Kit.h"
#include "src/enum/text/FamilyText.h"

FamilyApprovalView::FamilyApprovalView(const ViewData& reply) {
    addBoard(this, {620, 890}, text(Text::guildRequests));
    showApplicants(reply);
}

void FamilyApprovalView::showApplicants(const Value& reply) {
    // The new list takes the place of the old one; at the first call list_ is still null, and
    // there is none to replace.
    list_ = addList(this, {35, 165, familyRow.width, 815}, familyRow.height, reply["applyList"],
                    [this](Node* cell, const Value& applicant) { fillRow(cell, applicant); })
                ->replace(list_);
}

void FamilyApprovalView::fillRow(Node* cell, const Value& applicant) {
    addRowPlate(cell, familyRow);
    addPlayerHead(cell, {applicant["spirit"], applicant["medal"], ""}, {70, 0}, 0.9f);
    std::string name =
        "Lv." + applicant["level"].text() + " " + oneLine(applicant["role_name"].text(), 22, 250);
    addBoxText(cell, name + " Vip." + applicant["vip"].text(), 22, {132, 14, 410, 32}, Align::Left,
               COLOR_GRAYBROWN);
    addBoxText(cell, text(Text::asksToJoin), 20, {132, -39, 170, 30});
    // The buttons outlive this call while the reference to the applicant may not, so they keep a
    // copy of the id.
    Value id = applicant["id"];
    addButton(cell, "btn_smallRed.png", text(Text::decline), {370, -24}, [this, id] { decide(id, false); });
    addButton(cell, "btn_smallBlue.png", text(Text::accept), {492, -24}, [this, id] { decide(id, true); });
}

void FamilyApprovalView::decide(const Value& applyId, bool admit) {
    request(this, "familyAudit", {{"isAllow", admit}, {"applyId", applyId}},
            [this, admit](const Value& reply) {
                // After an admission the member list is asked for without an owner, so that
                // closing this view does not stop it.
                showApplicants(reply);
                // The reply does not tell of the new member.
                if (admit) request(nullptr, "getMemberList");
            });
}
