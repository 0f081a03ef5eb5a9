// The picture drifts slowly and ripples.
vec4 Paint() { return Drifting() * Tint; }
