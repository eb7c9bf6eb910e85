#include "native/crypto.h"

#include <gtest/gtest.h>

using namespace native;

TEST(Crypto, DigestsAndEncodingsAreThePublishedOnes) {
    EXPECT_EQ(crypto::md5("abc"), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(crypto::sha1("abc"), "a9993e364706816aba3e25717850c26c9cd0d89d");
    EXPECT_EQ(crypto::sha256("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");

    for (auto [data, text] :
         {std::pair{"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"foobar", "Zm9vYmFy"}}) {
        EXPECT_EQ(crypto::base64(data), text);
        EXPECT_EQ(crypto::fromBase64(text), data);
    }
    for (const char* broken : {"Zg", "Zg=", "Z===", "Zm9v\n", "Zm=v"})
        EXPECT_EQ(crypto::fromBase64(broken), std::nullopt) << broken;

    // What other implementations of the cipher give.
    std::string greeting = "Hello World! 你好，中国！";
    std::string sealed = "QncB1C0rHQoZ1eRiPM4dsZtRi9pNrp7sqvX76cFXvrrIHXL6";
    EXPECT_EQ(crypto::base64(crypto::xxteaEncrypt(greeting, "1234567890")), sealed);
    EXPECT_EQ(crypto::xxteaDecrypt(*crypto::fromBase64(sealed), "1234567890"), greeting);
}

TEST(Crypto, WhatWasEncipheredOpensUnderItsKeyOnly) {
    const std::string key = "0123456789abcdef";
    for (const std::string& secret : {std::string(), std::string("p"), std::string("1234"), std::string(1000, '\0')}) {
        EXPECT_EQ(crypto::xxteaDecrypt(crypto::xxteaEncrypt(secret, key), key), secret);
        std::string sealed = crypto::seal(secret, key);
        EXPECT_EQ(crypto::open(sealed, key), secret);
        EXPECT_NE(sealed, crypto::seal(secret, key)); // equal secrets are not seen to be equal
        EXPECT_EQ(crypto::open(sealed, "another key"), std::nullopt);
        sealed[4] = sealed[4] == 'A' ? 'B' : 'A';
        EXPECT_EQ(crypto::open(sealed, key), std::nullopt);
    }
    EXPECT_EQ(crypto::xxteaDecrypt("no cipher text at all", key), std::nullopt);
    EXPECT_EQ(crypto::open("", key), std::nullopt);
}
