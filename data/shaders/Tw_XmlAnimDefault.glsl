// The plain picture. The alpha of `_Color` fades characters.
#define KEEPS_ALPHA
#define PLAIN_IN_WHITE
vec4 Paint() { return Picture() * Tint; }
