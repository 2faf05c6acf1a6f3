/*
 * Declares tour stops for the mail list, single mails and claiming them all.
 */
#include "tests/tour/Tour.h"

namespace {

const Step mail = "active_mail";

const Tour stops({
    {"list", {mail}},
    {"attached", {onward, 50009}},
    {"plain", {mail, 50011}},
    {"all-claimed", {mail, Text::claimAll, popUpsClosed()}},
});

}  // namespace
