// How much of a pixel a cut-out fills: a share of its samples, or all or nothing where it has only one.
float Filled(float pixelsInside)
{
    float covered = clamp(pixelsInside + 0.5, 0.0, 1.0);
    if (covered < (gl_NumSamples > 1 ? 0.05 : 0.5)) discard;
    return covered;
}

float Covered(float alpha, float cut) { return Filled((alpha - cut) / max(fwidth(alpha), 0.0001)); }
