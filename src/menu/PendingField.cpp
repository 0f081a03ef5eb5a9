// Lets the sanitizer build start while MapScene has no source file. Delete this file once it has.
extern "C" {
[[gnu::weak]] const void* _ZTI8MapScene[3] = {};
}
