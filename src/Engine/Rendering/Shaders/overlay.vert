// Rectangles of the interface, six vertices each.

struct Quad
{
    vec4 rectangle;     // left, top, width, height in pixels
    vec4 uv;
    vec4 tint;          // premultiplied
    vec4 clip;
    vec4 turn;          // where one pixel to the right and one down lead
    vec4 more;          // origin, corner radius of the clip, kind of texture
};
layout(std430, binding = 2) readonly buffer QuadList { Quad Quads[]; };

layout(std140, binding = 3) uniform Screen { vec4 _Size; };

layout(location = 0) out vec2 vUv;
layout(location = 1) out vec2 vPixel;
layout(location = 2) flat out int vQuad;

void main()
{
    const vec2 corners[6] = vec2[](vec2(0, 0), vec2(1, 0), vec2(1, 1), vec2(0, 0), vec2(1, 1), vec2(0, 1));
    vQuad = gl_VertexID / 6;
    Quad q = Quads[vQuad];
    vec2 corner = corners[gl_VertexID % 6], p = q.rectangle.xy + corner * q.rectangle.zw;
    vPixel = q.more.xy + q.turn.xy * p.x + q.turn.zw * p.y;
    vUv = q.uv.xy + corner * q.uv.zw;
    gl_Position = vec4(vPixel.x * _Size.z * 2.0 - 1.0, 1.0 - vPixel.y * _Size.w * 2.0, 0, 1);
}
