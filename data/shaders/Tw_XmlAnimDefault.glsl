// The plain picture. The alpha of `_Color` fades characters.
#define KEEPS_ALPHA
vec4 Paint() { return Picture() * Tint; }
