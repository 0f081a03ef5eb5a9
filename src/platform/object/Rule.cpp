/*
 * Reports a broken rule on stderr, adds a stack trace under the address sanitizer, and aborts the
 * program.
 */
#include "platform/object/Rule.h"

#include <cstdio>
#include <cstdlib>

#if __has_feature(address_sanitizer)
#include <sanitizer/common_interface_defs.h>
#endif

void Rule::Broken(const char* what, const char* where) {
    std::fprintf(stderr, "Broken rule: %s: %s\n", what, where);
#if __has_feature(address_sanitizer)
    __sanitizer_print_stack_trace();
#endif
    std::abort();
}
