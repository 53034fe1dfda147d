// Where the highland goes over into the clouds around it.

// How far a place lies out in the clouds: bays and tongues, and never a straight line. At the end of the land it is above 3.
float PastRim(vec2 xz)
{
    vec2 past = PastArea(xz);
    const float Round = 14.0;
    float bays = texture(_Brush, xz * 0.0075 + 0.21).x - 0.5, tongues = texture(_Brush, xz * 0.023).x - 0.5, wisps = texture(_Brush, xz * 0.085).x - 0.5;
    float far = length(max(past + Round, 0.0)) - Round;
    return far + clamp(6.0 + 12.0 * bays + 7.0 * tongues + 2.0 * wisps, 3.0, 10.0);
}
