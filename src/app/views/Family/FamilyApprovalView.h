#pragma once

#include "src/display/View.h"

class ScrollCellTable;

// Those who ask to join the guild, from a "getApplyList" reply, for a manager to admit or turn away.
class FamilyApprovalView : public View {
public:
    explicit FamilyApprovalView(const ViewData& reply);

private:
    void showApplicants(const Value& reply);
    void fillRow(Node* cell, const Value& applicant);
    void decide(const Value& applyId, bool admit);

    ScrollCellTable* list_ = nullptr;
};
