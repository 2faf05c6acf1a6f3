#pragma once

class Node;

// What a fighter knows of the battle around it.
struct BattleGround {
    // The drawing order of numbers, banners and effects that nothing covers.
    static constexpr int overAll = 2000;

    Node* view = nullptr;         // takes what floats over the fighters
    Node* allHeroNode = nullptr;  // holds the fighters, and the effects between them
    int runRound = 0;             // 0 before the first action
};
