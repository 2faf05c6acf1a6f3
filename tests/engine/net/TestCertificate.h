#pragma once

#include <string>

// A certificate that signs itself, made anew for each test.
struct TestCertificate {
    explicit TestCertificate(const std::string& address);

    std::string certificate;  // PEM
    std::string key;
};
