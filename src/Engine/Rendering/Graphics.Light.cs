namespace Reedhaven.Engine;

static partial class Graphics
{
    const int NearLights = 16;

    static readonly Vector4[] places = new Vector4[NearLights], colours = new Vector4[NearLights], aims = new Vector4[NearLights];
    static readonly float[] distances = new float[NearLights];

    static void SetLight(Camera c, Vector3 eye)
    {
        var v = ShaderInputs.View;
        var sun = Light.Sun;
        v.Set("_SunTowards", sun is null ? Vector4.UnitY : new Vector4(-sun.Object.Forward, c.IsMirror || !Quality.Shadows ? 0 : sun.ShadowStrength));
        SetDaylight(v, sun is null ? default : Colours.ToLinear(sun.Colour) * sun.Intensity);
        v.Set("_FogColour", Colours.ToLinear(Lighting.FogColour).WithAlpha(Lighting.FogDensity));
        v.Set("_Probe", Lighting.Probe);
        var cube = Lighting.Reflection is { IsDestroyed: false, Kind: TextureKind.Cube } held ? held : null;
        v.Set("_SkyCubeStrength", cube is null ? 0 : Lighting.ReflectionIntensity);
        ShaderGlobals.Set("_SkyCube", cube);

        var count = 0;
        for (var k = 0; k < Light.All.Count; k++)
        {
            var l = Light.All[k];
            if (l.Kind == LightKind.Sun || l.Intensity <= 0) continue;
            var at = l.Object.Position;
            var distance = Vector3.Distance(at, eye) - l.Range;
            // The nearest ones, sorted in as they come.
            if (count == NearLights && distance >= distances[count - 1]) continue;
            if (count < NearLights) count++;
            var i = count - 1;
            for (; i > 0 && distances[i - 1] > distance; i--)
                (distances[i], places[i], colours[i], aims[i]) = (distances[i - 1], places[i - 1], colours[i - 1], aims[i - 1]);
            var spot = l.Kind == LightKind.Spot;
            var edge = MathF.Cos(l.SpotAngle / 2 * Maths.Radians);
            distances[i] = distance;
            places[i] = new Vector4(at, 1 / MathF.Max(l.Range, 0.01f));
            colours[i] = (Colours.ToLinear(l.Colour) * l.Intensity).WithAlpha(spot ? edge : -1);
            aims[i] = new Vector4(l.Object.Forward, 1 / MathF.Max(1 - edge, 0.001f));
        }
        v.Set("_LightPlace", places);
        v.Set("_LightColour", colours);
        v.Set("_LightAim", aims);
        v.Set("_LightCount", count);
    }

    static void SetDaylight(ValueTable v, Vector4 sun)
    {
        // A wall in full sun at noon receives this much, and shows the colour it was painted with.
        var white = Vector4.One / new Vector4(2.14f, 2.01f, 1.61f, 1);
        sun *= white;
        Vector4 sky = Colours.ToLinear(Lighting.Sky) * white, equator = Colours.ToLinear(Lighting.Equator) * white;
        var above = Lighting.Probe[0].W == 0 ? sky : Colours.ToLinear(Lighting.Probe[0] + Lighting.Probe[1] - Lighting.Probe[6] - Lighting.Probe[8]) * white;
        v.Set("_White", white);
        v.Set("_SunColour", sun);
        v.Set("_AmbientSky", sky);
        v.Set("_AmbientEquator", equator);
        v.Set("_AmbientGround", Colours.ToLinear(Lighting.Ground) * white);
        v.Set("_Bounce", above * 0.38f + sun * 0.05f);

        // Eyes take the colour of the hour for white, up to a point. At night they open, and then see all things blue.
        var full = sun + equator * 0.75f;
        var bright = Colours.Brightness(full);
        var dark = 1 - Maths.Clamp01((bright - 0.08f) / 0.25f);
        var seen = Vector4.Lerp(full, bright * Vector4.Lerp(Vector4.One, new Vector4(0.54f, 1, 1.6f, 1), dark), 0.7f);
        // Lightning is brighter than noon, and dazzles.
        var opened = MathF.Pow(Math.Clamp(bright, 0.5f, 1), -0.4f) * MathF.Min(1, 1.2f / bright);
        // They open for a golden sun too; what it does not reach is blue.
        var gold = Lighting.GoldenSun;
        seen = Vector4.Lerp(seen, bright * new Vector4(1.32f, 0.95f, 0.54f, 1), gold);
        if (gold > 0) opened = Maths.Lerp(opened, 0.92f / bright, gold);
        var gloom = Lighting.Gloom;
        opened *= 1 + 1.3f * gloom * dark;
        var shade = Vector4.Lerp(new Vector4(0.90f, 0.98f, 1.16f, 0.55f), new Vector4(0.74f, 0.98f, 1.42f, 0.9f), MathF.Max(gloom, dark));
        v.Set("_Shade", Vector4.Lerp(shade, new Vector4(0.52f, 0.70f, 1.06f, 0.95f), gold));
        // The moon is as strong as it takes to tell land, trees and mountains apart, and leaves something to be seen in its shade.
        v.Set("_Sunlit", (seen * opened * (1 + 1.2f * dark)).WithAlpha(opened * (1 + 1.6f * dark * (1 - gloom))));
    }
}
