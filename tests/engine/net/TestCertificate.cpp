/*
 * Makes a short-lived certificate for an IP address with OpenSSL, without touching the disk. The
 * constructor creates a key pair, fills in and signs the certificate, and keeps both as PEM texts,
 * from which serverContext builds a TLS context for each call.
 */
#include "TestCertificate.h"

#include <openssl/ec.h>
#include <openssl/pem.h>
#include <openssl/x509v3.h>

#include <memory>

namespace {

// Lets write fill a buffer in memory. BIO_get_mem_data points into that buffer, so the text is
// copied before the buffer is freed.
template <class Write>
std::string pem(Write write) {
    std::unique_ptr<BIO, decltype(&BIO_free)> out(BIO_new(BIO_s_mem()), BIO_free);
    write(out.get());
    char* text = nullptr;
    long length = BIO_get_mem_data(out.get(), &text);
    return {text, static_cast<std::size_t>(length)};
}

}  // namespace

TestCertificate::TestCertificate(const std::string& address) {
    std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> pair(EVP_EC_gen("P-256"), EVP_PKEY_free);
    std::unique_ptr<X509, decltype(&X509_free)> made(X509_new(), X509_free);
    // Versions count from 0, so 2 means X.509 v3, which extensions need.
    X509_set_version(made.get(), 2);
    ASN1_INTEGER_set(X509_get_serialNumber(made.get()), 1);
    X509_gmtime_adj(X509_getm_notBefore(made.get()), -3600);
    X509_gmtime_adj(X509_getm_notAfter(made.get()), 3600);
    X509_set_pubkey(made.get(), pair.get());
    X509_NAME* name = X509_get_subject_name(made.get());
    // A name of its own, since who trusts several certificates looks them up by it.
    static int count = 0;
    const std::string own = "test " + std::to_string(++count);
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>(own.c_str()),
                               -1, -1, 0);
    // Issuer and subject are the same, as the certificate is signed with its own key.
    X509_set_issuer_name(made.get(), name);
    // Clients compare an IP address with this entry, not with the common name.
    X509_EXTENSION* names =
        X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, ("IP:" + address).c_str());
    X509_add_ext(made.get(), names, -1);
    // The certificate holds a copy.
    X509_EXTENSION_free(names);
    // The signature covers all the fields, so it has to come last.
    X509_sign(made.get(), pair.get(), EVP_sha256());

    certificate = pem([&](BIO* out) { PEM_write_bio_X509(out, made.get()); });
    key = pem(
        [&](BIO* out) { PEM_write_bio_PrivateKey(out, pair.get(), nullptr, nullptr, 0, nullptr, nullptr); });
}

boost::asio::ssl::context TestCertificate::serverContext() const {
    using boost::asio::ssl::context;
    context made(context::tls_server);
    made.use_certificate_chain(boost::asio::buffer(certificate));
    made.use_private_key(boost::asio::buffer(key), context::pem);
    return made;
}
