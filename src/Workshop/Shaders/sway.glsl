// Gusts that run over the land, and a flutter of each thing for itself.
vec3 Sway(vec3 at, float weight)
{
    float t = _Time.y, far = dot(at.xz, _Wind.xy);
    float gust = sin(far * 0.45 - t * 1.1) * 0.5 + sin(far * 1.3 - t * 2.3 + at.z) * 0.3 + 0.35;
    float flutter = sin(t * 5.0 + dot(at, vec3(9.0, 7.0, 11.0)));
    // A gale bends everything over, and its gusts follow each other quickly.
    float gale = max(_Wind.z - 1.3, 0.0);
    gust += gale * (0.9 + 0.7 * sin(far * 0.8 - t * 3.7 + 0.4 * at.z) + 0.3 * sin(far * 2.3 - t * 7.9));
    return vec3(_Wind.x, -0.15, _Wind.y) * (weight * _Wind.z * (gust + (0.18 + 0.25 * gale) * flutter));
}
