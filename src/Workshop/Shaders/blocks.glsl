// What the game hands to every shader. Each member is found by its name; what nobody sets is 0.

layout(std140, binding = 0) uniform Globals
{
    vec4 _Time;
    vec4 _IslandArea;
    vec4 _Paper;
    vec4 _IslandWeather;    // wetness, snow cover, rain, cloud
    vec4 _Season;           // weights of spring, summer, autumn, winter
    vec4 _Mist;
    vec4 _Air;              // its colour as the eye sees it, how much rain and snow veil what is far
    vec4 _Wind;             // cos, sin, strength
    vec4 _HighlandSnowpack; // on roofs, on roads
    vec4 _HeightsArea;      // corner of the map of heights, 1 / its sizes
    vec4 _StreetPlane;      // height of what wet paving mirrors, on
    vec4 _SkyHorizon;
    vec4 _SkyTop;
    vec4 _SunGlow;
    vec4 _SunDir;
    vec4 _MoonDir;
    vec4 _LeafTint;
    vec4 _WorldTint;
    vec4 _LowHaze;          // colour, strength near the ground
    vec4 _FarHaze;          // start, 1 / view distance, strength
    vec4 _FeedRipple;
    vec4 _SeeFocus;
    vec4 _WlTown;           // middle (x, z), radius
    vec4 _ApocKey;          // lights of the wasteland's own pieces
    vec4 _ApocSky;
    vec4 _ApocGround;
    vec4 _ApocEnv;
    vec4 _GroundPal[8];     // sand, wet sand, shallow bed, deep bed, path, yard, rock, dark rock
    vec4 _ShellPalette[24];
    vec4 _SnowDrumPush[6];
    float _NightGlow;
    float _GoldenSun;       // how golden a low sun is seen
    float _Alpenglow;
    float _Banks;           // how thick fog lies on water and streets
    float _GrowOn;
    float _Snowland;
    float _SnowCraftSeconds;
    float _SnowDrumCount;
    float _DesertGrass;
    float _WlGroundOn;
    float _WlBlood;
    float _WlDust;
    float _WlCloud;
    float _ApocRig;
    float _ApocExposure;
    float _ApocFill;
    float _ApocGrit;
    float _ApocAgeMin;
    float _ApocDustMin;
    float _ApocFoliageDry;
    float _ApocFoliageThin;
    float _BenchNoShadowSample;
    float _BenchNoMeadowShadow;
    float _BenchNoContact;  // no foam where the water meets something
};

float Brightness(vec3 c) { return dot(c, vec3(0.2126, 0.7152, 0.0722)); }

// 1 when lamps and sky are alike bright.
float Evening() { return 4.0 * _NightGlow * (1.0 - _NightGlow) * (1.0 - _IslandWeather.w); }

// How far a place lies beyond each side of the land that can be painted; without an island nothing does.
vec2 PastArea(vec2 xz) { return _IslandArea == vec4(0) ? vec2(-1000) : max(_IslandArea.xy - xz, xz - _IslandArea.zw); }

// The mist around the highland, into which its ground goes over.
const vec3 HighMist = vec3(0.62, 0.70, 0.81);

// How much of it looks like the sky to who stands on the land, by how steeply the eye looks down. Else there would be a line between them.
float MistIsSky(float down) { return smoothstep(0.30, 0.10, down); }

// The opened house; lengths are in its own space, to which _CutW2L leads.
layout(std140, binding = 1) uniform Interior
{
    mat4 _CutW2L;
    vec4 _CutBox;           // right reach, height of the cut, front reach, on
    vec4 _CutLow;           // side, from, to, height: the wall towards the eye is cut lower
    vec4 _CutRoomA;         // half width, back, front, height
    vec4 _CutRoomB;
    vec4 _CutWing;
    vec4 _InHouse;          // half sizes in which rain, grass and water do not show
    vec4 _CutHoleLo[8];
    vec4 _CutHoleHi[8];
    vec4 _InLight;          // brightness, share of the sky, 1, seconds
    vec4 _InSoot;           // place and radius
    vec4 _InWinA[16];       // middle; w 0 looks out to +z, 1 to -z, 2 to -x, 3 to +x, 4 up
    vec4 _InWinB[16];       // half width, half height, room, lattice
    vec4 _InBoxC[96];       // middle of a piece of furniture; w its kind + 4 x room
    vec4 _InBoxH[96];       // half sizes; w the number of the piece
    vec4 _InRoomLo[24];     // w the first of its boxes
    vec4 _InRoomHi[24];     // w the one after its last
    vec4 _InLamp[24];       // place, strength
    float _InLampRoom[24];
    float _InBounce[24];    // sun thrown back by each room's floor
    float _InWinN;
    float _InRoomN;
    float _CutLeft;
    float _CutBack;
    float _CutRoomFloor;
    float _CutHoleN;
    float _CutAside;        // the middle of _CutRoomB along x
    float _CutWingAt;       // and of _CutWing
    float _CutFloorB;       // where _CutRoomB begins
};

#include "view.glsl"

#ifndef KERNEL
layout(std140, binding = 3) uniform Material
{
    vec4 _Color;
    vec4 _Color2;
    vec4 _Color3;
    vec4 _BaseColor;
    vec4 _Shallow;
    vec4 _Deep;
    vec4 _Foam;
    vec4 _Sky;
    vec4 _Absorb;           // how fast water swallows each colour
    vec4 _Emission;
    float _Bark;
    float _Cutoff;
    float _VertexTint;
    float _HasBump;
    float _Emissive;
    float _Muted;
    float _Withers;
    float _Mode;
    float _Vertex;
    float _Seed;
    float _Flake;
    float _SunGlint;
    float _Flecks;
    float _Scum;
    float _ReflectionStrength;
    float _Height;
    float _Spread;
    float _PerCell;
    float _Smoke;
    float _Flare;           // the red flame of a signal
    float _BaseY;
    float _Density;
    float _MergedParts;
};
#endif

layout(binding = 8) uniform sampler2D _Brush;
layout(binding = 9) uniform sampler2D _IslandHeight;
layout(binding = 10) uniform sampler2D _IslandField;
layout(binding = 11) uniform sampler2D _IslandFlora;
layout(binding = 12) uniform sampler2D _LitCells;
layout(binding = 13) uniform sampler2D _GrowMap;
layout(binding = 14) uniform sampler2D _BuiltMask;
layout(binding = 15) uniform sampler2D _LampLight;
layout(binding = 17) uniform sampler2D _MountainRock;
layout(binding = 18) uniform sampler2DArray _WlGround;
layout(binding = 19) uniform sampler2DArray _WlGroundN;
layout(binding = 20) uniform sampler2D _WlGroundMap;
layout(binding = 22) uniform sampler2D _StreetMirror;
layout(binding = 23) uniform sampler3D _Noise3D;
layout(binding = 21) uniform sampler2D _Cobbles;

// The maps of the ground have a number for each corner of the quarters of a cell.
vec2 VertexMap(vec2 xz) { return ((xz + 48.0) * 4.0 + 0.5) / 385.0; }

float GroundHeight(vec2 xz) { return textureLod(_IslandHeight, VertexMap(xz), 0.0).r; }

// How deep water seems to be: away from the shore a shoal is as dark as what lies around it, or it would glow like a lamp.
float Depth(vec2 xz, float deep)
{
    // A little less than the open sea has, which needs no second look
    const float Sea = 0.7;
    float away = smoothstep(0.5, 1.3, textureLod(_IslandHeight, VertexMap(xz), 0.0).g);
    // The map of distances does not know land yet that is being drawn.
    for (int i = 0; i < 8 && Sea * away > deep; i++)
        away = min(away, smoothstep(0.2, 0.0, GroundHeight(xz + 1.1 * vec2(cos(0.785 * float(i)), sin(0.785 * float(i))))));
    return max(deep, Sea * away);
}

// A number from 0 to 1 that each cell has for itself
float Chance(vec2 cell) { return fract(sin(dot(cell, vec2(12.9898, 78.233))) * 43758.547); }
