layout(location = 0) in vec3 vShade;
layout(location = 0) out vec4 colour;

void main()
{
    colour = vec4(vShade, 1);
}
