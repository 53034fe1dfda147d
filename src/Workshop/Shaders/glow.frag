#include "blocks.glsl"
#include "cut.glsl"
#include "light.glsl"
#include "surface.glsl"

out vec4 colour;

void main()
{
    Cut();
    int cell = int(vAux.x + 0.5) - 1;
    float lit = vAux.x < 0.5 ? 1.0 : texelFetch(_LitCells, ivec2(cell % 96, cell / 96), 0).r;
    // Codes from 0 to below 0.5 are panes that no cell lights; each is told apart by its 64ths.
    float pane = cell < 0 && vAux.x >= 0.0 ? floor(vAux.x * 64.0 + 0.5) : float(cell);
    float own = fract(sin(pane * 12.9898 + floor(vWorld.y * 2.0)) * 43758.547);

    vec3 n = normalize(vNormal);
    // What is always lit, or has a quarter in its code, is no pane but an open door or shop: by day a dark room, without a shine.
    Surface s = Surface(vec3(0.030, 0.036, 0.040), n, 1.0, 0.75, vec3(0));
    if (vAux.x < 0.0 || cell >= 0 && fract(vAux.x) > 0.1) (s.colour = vec3(0.050, 0.032, 0.022)), (s.shine = 0.0);
    // Between -1 and 0 lie open fires: they are seen by day too.
    float night = vAux.x < 0.0 && vAux.x > -0.9 ? max(_NightGlow, 0.7) : _NightGlow;
    vec4 uneven = Brush(Flat(vWorld, n) * 0.6);
    // An oil lamp behind paper: brighter where it stands, never quite still.
    float flicker = 0.94 + 0.06 * sin(_Time.y * 7.0 + own * 40.0) * sin(_Time.y * 3.1 + own * 17.0);
    s.glow = vColour.rgb * vec3(1.0, 1.12, 1.3) * (lit * night * flicker * (1.15 + 0.7 * own) * (1.0 + uneven.x * 0.8));
    colour = vec4(Air(Lit(s, vWorld, 0.0), vWorld), 1);
}
