// The plain picture. The alpha of `_Color` fades characters.
vec4 Paint() { return Picture() * Tint; }
