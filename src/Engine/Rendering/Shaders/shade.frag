// Lays the occlusion over the lit scene.
layout(location = 0) in vec2 vUv;
layout(location = 0) out vec4 colour;
layout(binding = 0) uniform sampler2D _Shade;

void main()
{
    colour = vec4(textureLod(_Shade, vUv, 0.0).rrr, 1);
}
