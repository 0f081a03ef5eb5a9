/*
 * Checks the lookup of a text by id and language: a missing text or an id outside the table gives
 * an empty string, and rows keep their places.
 */
#include "app/locale/LocaleTextNames.h"

#include <gtest/gtest.h>

using namespace LocaleTextNames;

TEST(LocaleTextNames, ALanguageWithoutATextAnswersNone) {
    EXPECT_EQ(GetLocaleText(STS_DEF_ID, eLocaleLanguage::JP), u"防御力");
    EXPECT_EQ(GetLocaleText(STS_DEF_ID, eLocaleLanguage::EN), u"DEF");
    EXPECT_EQ(GetLocaleText(UTIL_OK_ID, eLocaleLanguage::EN), u"");
    // Neither -1 nor TEXT_LENGTH is a row, so both ends are tried.
    EXPECT_EQ(GetLocaleText(-1, eLocaleLanguage::JP), u"");
    EXPECT_EQ(GetLocaleText(TEXT_LENGTH, eLocaleLanguage::JP), u"");
}

TEST(LocaleTextNames, EachTextStandsInItsOwnRow) {
    // A row that slipped would show the neighbour's text from there on.
    EXPECT_EQ(GetLocaleText(M_STORY_TOP_ID, eLocaleLanguage::JP), u"道しるべ");
    EXPECT_EQ(GetLocaleText(420, eLocaleLanguage::JP), u"");
    EXPECT_EQ(GetLocaleText(HELP_BUFF_P_DODGE_ID, eLocaleLanguage::JP), u"回避率が【置換：値】%上がる。");
}
