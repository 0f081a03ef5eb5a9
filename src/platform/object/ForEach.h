/*
 * Applies a macro to each argument by having the preprocessor scan the text repeatedly.
 */
#pragma once

/// FOR_EACH(macro, a, b, c) expands to macro(a) macro(b) macro(c).

#define FE_PARENS ()
#define FE_EXPAND(...) FE_EXPAND3(FE_EXPAND3(FE_EXPAND3(FE_EXPAND3(__VA_ARGS__))))
#define FE_EXPAND3(...) FE_EXPAND2(FE_EXPAND2(FE_EXPAND2(FE_EXPAND2(__VA_ARGS__))))
#define FE_EXPAND2(...) FE_EXPAND1(FE_EXPAND1(FE_EXPAND1(FE_EXPAND1(__VA_ARGS__))))
#define FE_EXPAND1(...) __VA_ARGS__
// The gap before FE_PARENS delays the next FE_ONE until another scan, since a macro cannot expand
// inside itself.
#define FE_ONE(macro, first, ...) macro(first) __VA_OPT__(FE_AGAIN FE_PARENS(macro, __VA_ARGS__))
#define FE_AGAIN() FE_ONE
#define FOR_EACH(macro, ...) __VA_OPT__(FE_EXPAND(FE_ONE(macro, __VA_ARGS__)))
