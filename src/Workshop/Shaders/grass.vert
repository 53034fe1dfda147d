#include "blocks.glsl"
#include "meadow.glsl"
#define FEW_SHADOW_READS
#include "light.glsl"
#include "sway.glsl"

layout(location = 0) in vec3 inPosition;

layout(std430, binding = 3) readonly buffer _Tufts { Tuft tufts[]; };

out vec3 vWorld;
centroid out vec3 vPaint;

void main()
{
    Tuft t = tufts[gl_InstanceID];
    float up = inPosition.y, wide = t.ground.w;
    vec2 flat_ = mat2(t.root.w, t.tip.w, -t.tip.w, t.root.w) * inPosition.xz * wide;
    vec3 at = t.place.xyz + vec3(flat_.x, up * t.place.w, flat_.y);
    // On a slope the far side of a tuft stands higher.
    at.y -= dot(flat_, t.ground.xz) / max(t.ground.y, 0.3);
    at += Sway(t.place.xyz, t.place.w * 0.30 * up * up * t.air.x);
    vWorld = at;

    // A tuft is lit as the ground is on which it stands, so that meadows stay calm.
    vec3 n = normalize(t.ground.xyz + vec3(flat_.x, 0, flat_.y) * 2.5);
    vec3 light = LightOn(t.place.xyz + vec3(0, t.place.w * 0.5, 0), n, 0.72 + 0.28 * up, 0.3);
    // Rain darkens it as much as the earth.
    vPaint = LitBy(light, mix(t.root.rgb, t.tip.rgb, smoothstep(0.0, 0.9, up))) * (1.0 - 0.42 * _IslandWeather.x);
    gl_Position = t.place.w == 0.0 ? vec4(0, 0, 0, 1) : _ViewProjection * vec4(at, 1);
}
