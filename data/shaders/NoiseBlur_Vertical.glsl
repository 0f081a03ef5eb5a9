// The plain picture.
vec4 Paint() { return Picture() * Tint; }
