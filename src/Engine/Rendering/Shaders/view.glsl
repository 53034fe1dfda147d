// What the renderer hands to every program. Blocks at the bindings 0 and 1 hold global values, one at 3 those of the material;
// textures from unit 27 on are the renderer's own.

layout(std140, binding = 2) uniform View
{
    mat4 _View;
    mat4 _Projection;
    mat4 _ViewProjection;
    mat4 _InverseViewProjection;
    mat4 _ShadowMatrix;     // world to the shadow map: 0..1 across, then its depth
    mat4 _FineShadowMatrix; // the same for the map of small things near the eye
    vec4 _Eye;
    vec4 _ScreenSize;       // width, height, 1 / width, 1 / height
    vec4 _SunTowards;       // towards the light that casts shadows; w strength of its shadows
    vec4 _White;            // 1 / the light at noon; all light below is linear and measured by it
    vec4 _SunColour;        // intensity included
    vec4 _Sunlit;           // what full sun comes to, as the eye sees it; w how wide the eye has opened
    vec4 _Shade;            // the colour of shade, as the eye sees it; w how far it covers the sky's own
    vec4 _Bounce;           // what the ground throws at walls in the shade
    vec4 _AmbientSky;
    vec4 _AmbientEquator;
    vec4 _AmbientGround;
    vec4 _FogColour;        // linear; w density
    vec4 _ShadowRange;      // size of a texel on the map, in the world, distance where shadows end, 1 / size of their fading rim
    vec4 _FineShadowRange;  // the same for small things near the eye; all 0 without such a map
    vec4 _Probe[9];
    vec4 _LightPlace[16];   // near lamps of the scene itself: place, 1 / range
    vec4 _LightColour[16];  // linear, intensity included; w cosine where a spot ends, -1 for a point
    vec4 _LightAim[16];     // direction of a spot; w 1 / width of its soft rim
    float _LightCount;
    float _SkyCubeStrength; // 0 without a cube
};

#ifndef KERNEL
struct Draw
{
    mat4 model;
    vec4 fadeAnim;          // _Fade, _Anim.x, _Anim.z, flags
    vec4 colour;
    vec4 recolour;
    uvec4 extra;            // x: where the draw's long overrides begin in Arrays
};

layout(std430, binding = 0) readonly buffer DrawList { Draw Draws[]; };
layout(std430, binding = 1) readonly buffer ArrayList { vec4 Arrays[]; };
#endif

layout(binding = 16) uniform samplerCube _SkyCube;
layout(binding = 27) uniform sampler2DShadow _Heights;
layout(binding = 28) uniform sampler2DShadow _ShadowMap;
layout(binding = 30) uniform sampler2DShadow _FineShadowMap;
