// A white veil that opens in a swirl: all there at 0, gone at 1.
layout(location = 0) in vec2 vUv;
layout(location = 0) out vec4 colour;
layout(binding = 8) uniform sampler2D _Brush;

layout(std140, binding = 3) uniform Reveal
{
    vec4 _Size;     // of the mask in pixels
    vec4 _Centre;   // y from the top
    float _T;
    float _Swirl;
    float _Edge;
};

void main()
{
    vec2 wide = vec2(_Size.x / max(_Size.y, 1.0), 1.0), way = (vec2(vUv.x, 1.0 - vUv.y) - _Centre.xy) * wide;
    float far = length(way) / length(max(_Centre.xy, 1.0 - _Centre.xy) * wide);
    // Arms of mist that wind up towards the middle, and frayed as wet ink is.
    float turn = atan(way.y, way.x) + _Swirl * (5.0 * _T - 6.0 * sqrt(far));
    float arm = 0.5 + 0.5 * sin(3.0 * turn), fray = texture(_Brush, way * 0.55 + 0.03 * vec2(cos(turn), sin(turn))).x;
    float wait = far + 0.22 * _Swirl * arm * smoothstep(0.0, 0.25, far) + 0.35 * clamp(fray - 0.25, 0.0, 0.5);
    float last = 1.0 + 0.22 * _Swirl + 0.175 + _Edge;
    colour = vec4(1, 1, 1, 1.0 - smoothstep(0.0, max(_Edge, 0.001), _T * last - wait));
}
