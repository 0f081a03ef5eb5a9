#pragma once

#include <string>

/// Numbers in the forms in which all menus write them.
namespace MenuTexts {

std::u16string Gold(int _gold);      ///< "1,234 G"
std::u16string Points(int _points);  ///< "1,234 ELC"
std::u16string Level(int _level);    ///< "Lv.3"
std::u16string Floor(int _floor);    ///< "第3階" of the dungeon
std::u16string Count(int _cnt);      ///< "×2"
/// Returns "+12" or "-5%", and an empty text for 0.
std::u16string Signed(int _val, bool _is_rate = false);
/// Returns "(+6)" to follow a number that a bonus raises, and an empty text when there is no raise.
std::u16string Raise(int _add);
/// Fills in a text that has the tokens 【現在】 and 【最大】.
std::u16string NowAndMax(int _text_id, int _now, int _max);

}  // namespace MenuTexts
