#pragma once

#include "src/display/View.h"

class TextEntry;

// How developers sign in: by a name, without a channel. The password is a setting that all
// their accounts share; what is typed as one is not sent.
class LoginView : public View {
public:
    LoginView();

private:
    void signUp();
    void signIn();

    TextEntry* account_;
};
