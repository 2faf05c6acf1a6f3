#pragma once

#include <boost/asio/ssl/context.hpp>
#include <string>

// A certificate that signs itself, made anew for each test.
struct TestCertificate {
    explicit TestCertificate(const std::string& address);

    // For a server that shows this certificate.
    boost::asio::ssl::context serverContext() const;

    std::string certificate;  // PEM
    std::string key;
};
