#pragma once

#include "src/display/View.h"

struct MailRecord;

// One mail, given by its place in the model's list. Opening it reads it; one with something attached
// stays unread until that is claimed.
class MailListNode : public View {
public:
    explicit MailListNode(const ViewData& index);

private:
    void read(const MailRecord& mail);
};
