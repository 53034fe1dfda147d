#include "blocks.glsl"
#include "place.glsl"
#include "bones.glsl"

#ifdef ART
// Where a vertex was in the part it came from, before parts were joined
layout(location = 7) in vec3 inPart;

// Depth that was laid first must be met again to the last bit.
invariant gl_Position;
#endif

out vec3 vWorld;
out vec3 vNormal;
out vec4 vColour;
out vec2 vUv;
out vec2 vAux;
out vec3 vExtra;
flat out uint vDraw;

void main()
{
    Draw draw = Draws[inDraw];
    mat4 model = ModelOf(draw);
    vec3 at = inPosition, n = inNormal;
#ifdef CREATURE
    Move(at, n, draw.fadeAnim.y, draw.fadeAnim.z);
#endif
    Placed v = Placed((model * vec4(at, 1)).xyz, NormalTo(model, n));
    vExtra = inExtra;
    // Patterns lie on the cloth as it was cut, not as it is worn.
#if defined(PALETTE)
    vExtra = vec3(inUv, inPosition.z);
#elif defined(CREATURE)
    vExtra = inPosition;
#endif
#ifdef ART
    // A piece that was joined with others still ages by itself.
    vExtra = _MergedParts > 0.0 ? inPart : inAux.x > 0.0 ? inExtra : inPosition;
#endif
#if defined(SHELL)
    vExtra = inCrown;
    // A cluster is as large as it stands far from the middle of its clump.
    float wide = inAux.x > 0.5 ? 0.0 : 2.15 * distance(v.position, inExtra);
    vec3 card = vec3(wide, wide, 40.0 * fract(dot(v.position - inCrown, vec3(7.0, 11.0, 13.0))));
    v.position += Sway(inExtra, 0.012) + (inAux.x > 0.5 ? vec3(0) : Sway(v.position, 0.006));
#elif defined(FOLIAGE)
    vec3 card = inExtra;
    if (inAux.y < -90.0) Animate(v, model);
    else
    {
        v.position += Sway(v.position, inAux.x);
        if (card.x == 0.0) vExtra.y = float(Hang(v.position, n));
    }
#else
    Animate(v, model);
    #ifdef SLICES
    v.position += v.normal * (inAux.y * inAux.y * 0.035 * min(_Wind.z, 2.0) * sin(_Time.y * 2.1 + dot(v.position, vec3(3.1, 2.0, 2.7))));
    #endif
#ifdef PAVING
    if (min(inAux.x, inAux.y) > 0.0)
    {
        // A slab knows its middle and half its sizes. Which of its corners this is shows how it is turned.
        vec2 way = v.position.xz - inUv, side = sign(way);
        if (abs(way.x * inAux.y) < abs(way.y * inAux.x) * 0.25) side.x = sign(way.x * way.y) * side.y;
        vExtra = vec3(side * inAux, 1);
    }
#endif
#ifdef BUILT
    Grow(v.position);
#endif
#endif
#if defined(PALETTE) && defined(WASTELAND)
    // Eyes that burn are seen from afar, and through the hair that hangs over them.
    if (_Emission.r > 0.0 && Arrays[draw.extra.x + AT_Palette + uint(inExtra.x + 0.5)].w > 10.5)
    {
        vec3 way = _Eye.xyz - v.position;
        float away = length(way);
        v.position += normalize(v.normal) * (0.0012 * away) + way * min(0.006, 0.06 / away);
    }
#endif
#ifdef FOLIAGE
    if (card.x > 0.0)
    {
        // Clumps of leaves are round, though their cards are flat.
        vec3 corner = Unfold(v.position, card);
        v.normal += (corner - v.position) / (0.5 * card.x);
        v.position = corner;
    }
#endif
    vWorld = v.position;
    vNormal = v.normal;
    // A mesh without colours of its own is white.
    vColour = inColour == vec4(0) ? vec4(1) : inColour;
    vUv = inUv;
#if defined(PALETTE) || defined(CREATURE) && !defined(PICTURE)
    vUv = inExtra.xy;
#endif
    vAux = inAux;
#ifdef ART
    // Pixels just outside a triangle may not read arrays: what moves a pattern must come with the vertex, or all edges show.
    vAux.x += 3.0 * Arrays[draw.extra.x + uint(AT_RoofTone)].x;
#endif
#ifdef SHELL
    vAux.x = wide;
#endif
    vDraw = inDraw;
    gl_Position = _ViewProjection * vec4(v.position, 1);
}
