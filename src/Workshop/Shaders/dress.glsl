// What people wear, and their skin and hair. Places are metres on the cloth as it was cut, for somebody 1.7 high; what is
// no cloth lies far to the left of it. Patterns are gone before they would shimmer.

const float SKIN = -50.0, HAIR = -150.0;

float Bands(float at, float wide) { return smoothstep(wide + 0.06, wide - 0.06, abs(fract(at) - 0.5)); }

vec3 Printed(vec3 dye, int pattern, vec2 at)
{
    if (pattern == 0) return dye;
    float seen = max(length(dFdx(at)), length(dFdy(at)));
    if (pattern == 1)
    {
        // White blossoms on indigo, each row between those of the next
        vec2 grid = at * vec2(15.0, 17.0);
        vec2 q = fract(grid + vec2(0.5 * mod(floor(grid.y), 2.0), 0)) - 0.5;
        float petals = 0.27 + 0.07 * cos(5.0 * atan(q.y, q.x)), near = 1.0 - smoothstep(0.012, 0.035, seen);
        float flower = smoothstep(petals + 0.05, petals - 0.05, length(q)) * smoothstep(0.05, 0.10, length(q));
        return mix(dye, vec3(0.80, 0.79, 0.72), mix(0.10, flower * 0.85, near));
    }
    if (pattern == 2) return dye * mix(0.90, 1.0 - 0.38 * Bands(at.x * 38.0, 0.16), 1.0 - smoothstep(0.006, 0.016, seen));
    if (pattern == 3)
    {
        // Over one strand and under the next
        float row = at.y * 42.0, strand = fract(at.x * 30.0 + 0.5 * mod(floor(row), 2.0)) - 0.5;
        return dye * mix(0.90, 1.06 - 0.9 * strand * strand - 0.42 * smoothstep(0.30, 0.48, abs(fract(row) - 0.5)), 1.0 - smoothstep(0.006, 0.018, seen));
    }
    if (pattern == 4)
    {
        float fold = fract(at.x * 26.0);
        return dye * mix(0.92, 0.74 + 0.34 * smoothstep(0.0, 0.75, fold) - 0.20 * smoothstep(0.85, 1.0, fold), 1.0 - smoothstep(0.02, 0.05, seen));
    }
    float near = 1.0 - smoothstep(0.015, 0.045, seen);
    // Wool of the highland: little crosses on the robe
    if (pattern == 5)
    {
        vec2 grid = at * vec2(9.0, 10.0), q = abs(fract(grid + vec2(0.5 * mod(floor(grid.y), 2.0), 0)) - 0.5);
        float cross_ = step(max(q.x, q.y), 0.20) * step(min(q.x, q.y), 0.06);
        return dye * (1.0 + 0.75 * cross_ * near);
    }
    // Narrow stripes of many colours on the apron
    if (pattern == 6)
    {
        float row = at.y * 34.0, which = mod(floor(row), 7.0);
        vec3 wool = which < 1.0 ? vec3(0.42, 0.09, 0.07) : which < 2.0 ? dye * 1.6 : which < 3.0 ? vec3(0.50, 0.31, 0.09) : which < 4.0 ? dye : which < 5.0 ? vec3(0.12, 0.24, 0.13) : which < 6.0 ? vec3(0.46, 0.40, 0.30) : dye * 0.7;
        return mix(mix(dye, vec3(0.25, 0.19, 0.13), 0.5), wool, 1.0 - smoothstep(0.012, 0.03, seen));
    }
    // Lines along the sash
    if (pattern == 7) return dye * (1.0 + near * (0.9 * Bands(at.y * 45.0, 0.12) - 0.15));
    // Broad bands down the robes of those who travel, narrow ones beside them
    if (pattern == 8) return dye * (1.0 + near * (0.28 * Bands(at.x * 7.0, 0.20) + 0.40 * Bands(at.x * 7.0 + 0.5, 0.04)));
    // A monk's robe is sewn from pieces.
    vec2 patch_ = abs(fract(at * vec2(6.0, 4.5) + vec2(0.5 * mod(floor(at.y * 4.5), 2.0), 0)) - 0.5);
    return dye * (1.0 - 0.35 * near * smoothstep(0.455, 0.48, max(patch_.x, patch_.y)));
}

// The cloth, skin or hair of one piece; skin is the dye of the body.
void Dressed(inout Surface s, vec4 dye, vec3 skin, vec2 at)
{
    s.colour = dye.rgb;
    if (at.x < HAIR)
    {
        // Combed from its edge to the crown
        vec4 strands = Brush(vec2((at.x + 200.0) * 6.0, at.y * 0.35));
        s.colour *= 1.0 + 0.9 * strands.z + 0.5 * strands.x;
        s.shine = 0.16 + 0.2 * strands.z;
        return;
    }
    if (at.x < SKIN)
    {
        // Red cheeks run out into the skin around them.
        s.colour = mix(s.colour, skin, smoothstep(0.25, 1.0, at.x + 100.0));
        return;
    }
    s.colour = Printed(s.colour, max(int(dye.w + 0.5) - 1, 0), at);
    // Dyed by hand, washed often, and woven with threads of their own thickness
    vec4 wash = Brush(at * 0.55 + dye.xy), thread = Brush(at * vec2(7.0, 5.0));
    s.colour *= 1.0 + wash.x * 0.16 + wash.z * 0.05 + thread.y * 0.10;
}
