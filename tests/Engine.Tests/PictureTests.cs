/*
 * Renders small scenes into a 64 by 64 picture, reads the pixels back and compares a few of them
 * with expected colours. One device serves the whole class, while the constructor and Dispose
 * empty the scene and the overlay around each test. Objects are placed through Show, then Corners
 * draws a frame and turns four of its pixels into letters; the mirror and veil tests read a render
 * texture instead. Scene, overlay, screen size and quality are static state, so whatever a test
 * changes there reaches beyond its own instance.
 */
namespace Reedhaven.Engine.Tests;

/// <summary>Small pictures from the real renderer, looked at where it matters.</summary>
public sealed class PictureTests : IClassFixture<PictureTests.Device>, IDisposable
{
    public sealed class Device : IDisposable
    {
        readonly Window window = new("Test", 64, 64, hidden: true);
        /// <summary>
        /// The window's field initialiser has already run here, so a window exists before graphics
        /// look up their entry points.
        /// </summary>
        public Device() => Graphics.Start(Window.GetProcAddress);
        public void Dispose()
        {
            // The reverse of the start: graphics stop while their window still exists.
            Graphics.Stop();
            window.Dispose();
        }
    }

    const int Size = 64;
    readonly Camera camera;

    /// <summary>
    /// xUnit makes a new instance for each test, so this runs before each one. One sample, no
    /// occlusion and no bloom keep neighbouring pixels from tinting the ones that are looked at.
    /// </summary>
    public PictureTests()
    {
        Scene.Clear();
        Overlay.Quads.Clear();
        (App.ScreenWidth, App.ScreenHeight) = (Size, Size);
        (Quality.Msaa, Quality.ShadowMapSize, Quality.AmbientOcclusion, Quality.Bloom) = (1, 256, false, false);
        // From three units away, 40 degrees span about 2 * 3 * tan 20° = 2.18 units at z = 0, so
        // Corners looks roughly a third of a unit to each side of the centre.
        camera = new SceneObject("Camera") { LocalPosition = new Vector3(0, 0, -3) }.Add<Camera>();
        (camera.FieldOfView, camera.Background) = (40, Colours.Black);
    }

    /// <summary>
    /// The quality switches are set to constants, not to values saved by the constructor.
    /// </summary>
    public void Dispose()
    {
        Scene.Clear();
        Overlay.Quads.Clear();
        (Quality.Msaa, Quality.ShadowMapSize, Quality.AmbientOcclusion, Quality.Bloom) = (4, 2048, true, true);
    }

    static MeshRenderer Show(Mesh mesh, Material material, Vector3 at = default)
    {
        var r = new SceneObject("Thing") { LocalPosition = at }.Add<MeshRenderer>();
        (r.Mesh, r.Material) = (mesh, material);
        return r;
    }

    /// <summary>
    /// Each call makes its own material, so a colour set on one object does not reach another.
    /// </summary>
    static Material Glow(float mode = 6)
    {
        var m = new Material(Shader.Find("Wasteland/Glow")!);
        m.Set("_Mode", mode);
        return m;
    }

    /// <summary>A letter for the strongest channel at a place from the top left, '.' where it is dark.</summary>
    static char At(byte[] pixels, int x, int y)
    {
        // Four bytes a pixel, rows from the top; the slice of three leaves alpha out.
        var p = pixels.AsSpan((y * Size + x) * 4, 3);
        var top = Math.Max(p[0], Math.Max(p[1], p[2]));
        // A tie goes to the earlier channel, so white and yellow both read as 'R'.
        return top < 40 ? '.' : top == p[0] ? 'R' : top == p[1] ? 'G' : 'B';
    }

    /// <summary>
    /// Draws a frame first, then reads top left, top right, bottom left, bottom right.
    /// </summary>
    static string Corners()
    {
        Graphics.Draw();
        var p = Graphics.Capture();
        return new string([At(p, 22, 22), At(p, 42, 22), At(p, 22, 42), At(p, 42, 42)]);
    }

    [Fact]
    public void WhatALargeMeshTookIsGivenBackAndTheOthersAreStillDrawn()
    {
        var large = new Mesh("Large");
        large.Allocate(1_500_000, VertexLayout.Solid);
        large.SetIndices([0, 1, 2]);
        large.UploadAndFree();
        // Taken while the large mesh still holds its room, so the last check demands that at least
        // three quarters of this is released.
        var held = VertexPool.Bytes;
        var block = new PropertyBlock();
        block.Set("_Color", new Color(1, 0, 0, 1));
        Show(Primitives.MakeQuad(), Glow()).Override(block);
        Assert.Equal("RRRR", Corners());
        large.Destroy();
        // The first picture finds the empty room, the second one is drawn from the new place.
        Corners();
        Assert.Equal("RRRR", Corners());
        Assert.InRange(VertexPool.Bytes, 0, held / 4);
    }

    [Fact]
    public void ASignReadsFromLeftToRightAndOnlyFromItsFront()
    {
        // Point filtering keeps the four texels from blending into each other.
        var picture = new Texture("Sign", 2, 2, TextureFormat.Rgba8) { Filter = TextureFilter.Point };
        // From the bottom left: red, green; above: blue, black.
        ReadOnlySpan<byte> texels = [255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 0, 0, 0, 255];
        texels.CopyTo(picture.Pixels<byte>());
        picture.Apply();
        var material = new Material(Shader.Find("Reedhaven/TexturedLit")!) { MainTexture = picture };
        material.Set("_Emissive", 1);
        var sign = Show(Primitives.Quad, material);
        // The texels begin at the bottom left but Corners at the top left, so the second row, blue
        // and black, is read first.
        Assert.Equal("B.RG", Corners());

        sign.Object.LocalRotation = Rotation.Euler(0, 180, 0);
        // Half a turn puts the back towards the camera, and only the black background may remain.
        Assert.Equal("....", Corners());
    }

    [Fact]
    public void ASlotsOverridesReplaceTheRenderersAndSurviveAnotherMesh()
    {
        var r = Show(Primitives.Quad, Glow());
        var block = new PropertyBlock();
        block.Set("_Color", new Color(1, 0, 0, 1));
        r.Override(block);
        Assert.Equal("RRRR", Corners());
        // The block already handed over is changed and used again for slot 0. The red expected at
        // the end holds only if the renderer kept the values of the first call.
        block.Set("_Color", new Color(0, 1, 0, 1));
        r.Override(0, block);
        r.Mesh = Primitives.MakeQuad();
        Assert.Equal("GGGG", Corners());
        r.Override(0, null);
        Assert.Equal("RRRR", Corners());
    }

    [Fact]
    public void ClearThingsAreDrawnFromBackToFrontAndByQueue()
    {
        var red = Show(Primitives.Quad, Glow());
        red.Material!.Set("_Color", new Color(1, 0, 0, 1));
        var green = Show(Primitives.Quad, Glow(), new Vector3(0, 0, 0.5f));
        green.Material!.Set("_Color", new Color(0, 1, 0, 1));
        green.Object.LocalScale = new Vector3(2);
        // Red is nearer and was made first, so the order has to come from the distance and not
        // from creation.
        Assert.Equal("RRRR", Corners());
        // Green stays farther away; its own queue and depth test now have to bring it over red.
        green.Material.Queue = 3100;
        green.Material.Set("_ZTest", 8);
        Assert.Equal("GGGG", Corners());
    }

    [Fact]
    public void APointOfThePictureKnowsHowFarItIs()
    {
        Assert.Equal("....", Corners());
        // Where nothing was drawn the answer is null, not some far distance.
        Assert.Null(Graphics.DistanceAt(camera, new Vector2(Size / 2)));
        Show(Primitives.Cube, new Material(Shader.Find("Reedhaven/Plaster")!), new Vector3(0, 0, 4));
        Corners();
        // The cube's centre is 7 units from the camera at z = -3, and its near face is half a unit
        // closer.
        Assert.Equal(6.5f, Graphics.DistanceAt(camera, new Vector2(Size / 2))!.Value, 0.001f);
    }

    [Fact]
    public void NoPictureIsDrawnWithoutAScreenAndTheNextOneIsWhole()
    {
        Show(Primitives.Quad, Glow()).Material!.Set("_Color", new Color(0, 0, 1, 1));
        (App.ScreenWidth, App.ScreenHeight) = (0, 0);
        // Both calls must get through a screen of 0 by 0 without throwing and without spoiling the
        // next picture.
        Graphics.Draw();
        Graphics.Show();
        (App.ScreenWidth, App.ScreenHeight) = (Size, Size);
        Assert.Equal("BBBB", Corners());
    }

    [Fact]
    public void TheInterfaceLiesOnTopWithItsColoursUnchanged()
    {
        Show(Primitives.Quad, Glow());
        Overlay.Quads.Add(new OverlayQuad(null, new Vector4(0, 0, 32, 32)) { Tint = Colours.Parse("#336699") });
        Graphics.Draw();
        // Pixel (20, 20) lies inside the 32 by 32 overlay quad, and its bytes must equal the tint
        // exactly, so no lighting or tone change may touch it.
        Assert.Equal([0x33, 0x66, 0x99], Graphics.Capture().AsSpan((20 * Size + 20) * 4, 3).ToArray());
    }

    [Fact]
    public void TheMirrorShowsWhatStandsAboveTheWaterUpsideDown()
    {
        var above = Show(Primitives.Quad, Glow(), new Vector3(0, 0.5f, 0));
        above.Material!.Set("_Color", new Color(1, 0, 0, 1));
        var below = Show(Primitives.Quad, Glow(), new Vector3(0, -0.5f, 0));
        below.Material!.Set("_Color", new Color(0, 1, 0, 1));
        Assert.Equal("RRGG", Corners());

        // Neither main nor enabled, this camera gets its picture from the explicit Render call
        // below.
        var mirror = new SceneObject("Mirror").Add<Camera>();
        (mirror.IsMain, mirror.IsMirror, mirror.Enabled) = (false, true, false);
        mirror.Target = new RenderTexture("Mirror", Size, Size);
        // The scale acts on world points first, turning y into -y before the usual view.
        mirror.OwnView = camera.WorldToView * Matrix4x4.Scale(new Vector3(1, -1, 1));
        // The water's surface as a plane in the mirrored eye's frame.
        Vector3 normal = mirror.OwnView.Value.Vector(Vector3.UnitY), point = mirror.OwnView.Value.Point(Vector3.Zero);
        // A point p lies on the plane where dot(normal, p) + w = 0, hence the negative w. Here the
        // normal becomes (0, -1, 0) and w is 0: red's centre at height 0.5 gives +0.5 and is kept,
        // green's gives -0.5 and is cut away.
        mirror.OwnProjection = Camera.WithNearPlane(camera.Projection, new Vector4(normal, -Vector3.Dot(normal, point)));
        mirror.Render();
        Graphics.Draw();
        var p = Graphics.Read(mirror.Target);
        // Red has moved to the lower row, and green, which would fill the upper one, is gone.
        Assert.Equal("..RR", new string([At(p, 22, 22), At(p, 42, 22), At(p, 22, 42), At(p, 42, 42)]));
    }

    [Fact]
    public void TheDeviceCountsTheInstancesThatItDrawsItself()
    {
        ShaderSource.Add("scatter.comp", """
            layout(local_size_x = 64) in;
            layout(std430, binding = 3) buffer _Places { vec4 places[]; };
            layout(std430, binding = 4) buffer _PlacesCount { uint count; };
            layout(std140, binding = 3) uniform Values { float _Every; };
            void main()
            {
            #ifdef RIGHT_HALF
                if (gl_LocalInvocationID.x % int(_Every) == 0) places[atomicAdd(count, 1u)] = vec4(0.3, gl_LocalInvocationID.x / 64.0 - 0.5, 0, 1);
            #endif
            }
            """);
        ShaderSource.Add("scatter.vert", """
            #include "view.glsl"
            layout(location = 0) in vec3 inPosition;
            layout(std430, binding = 3) readonly buffer _Places { vec4 places[]; };
            void main() { gl_Position = _ViewProjection * vec4(inPosition * 0.4 + places[gl_InstanceID].xyz, 1); }
            """);
        ShaderSource.Add("scatter.frag", "layout(location = 0) out vec4 colour; void main() { colour = vec4(1, 0, 0, 1); }");
        var material = new Material(Shader.Define("Test/Scatter", new ShaderProgram { Vertex = "scatter.vert", Fragment = "scatter.frag" }));

        // Room for 64 vec4 of 16 bytes, one for each invocation of a single group, so the counter
        // cannot run past the end.
        var places = new GraphicsBuffer("Places", 64, 16);
        // The five values of an indexed indirect draw; the second is the number of instances.
        var arguments = new GraphicsBuffer("Arguments", 5, 4);
        var shader = ComputeShader.Load("scatter")!;
        var inputs = new PropertyBlock();
        inputs.Set("_Places", places);
        // The event is static, so the finally below must take the handler off or it would run in
        // later tests.
        Camera.BeforeRender += Scatter;
        try { Assert.Equal(".R.R", Corners()); }
        finally { Camera.BeforeRender -= Scatter; }
        // One group of 64 invocations with every second one writing gives 32.
        Assert.Equal(32u, arguments.Read<uint>()[1]);

        void Scatter(Camera c)
        {
            // The shader only adds to the counter, so without this a second camera or frame would
            // append behind the old places.
            places.ResetCounter();
            shader.Set("_Places", places);
            shader.Set("_Every", 2);
            // Without this keyword the shader's main is empty and no place is written.
            shader.Run("RIGHT_HALF", 1);
            // Byte offset 4 is the second uint, the instance count, so the number goes into the
            // draw without being read back by the program.
            places.CopyCounter(arguments, 4);
            Graphics.DrawInstances(c, Primitives.Quad, material, inputs, arguments);
        }
    }

    [Fact]
    public void TheWhiteVeilIsWholeAtFirstAndGoneInTheEnd()
    {
        var veil = new Material(Shader.Find("RevealMask")!);
        veil.Set("_Size", new Vector4(Size, Size, 0, 0));
        veil.Set("_Centre", new Vector4(0.5f, 0.2f, 0, 0));
        veil.Set("_Swirl", 1);
        var mask = new RenderTexture("Veil", Size, Size);
        Assert.All(Covered(0), a => Assert.Equal(255, a));
        Assert.All(Covered(1), a => Assert.Equal(0, a));
        var half = Covered(0.4f);
        Assert.True(half[Size * Size / 5 + Size / 2] < half[^1], "It does not open around its centre");

        byte[] Covered(float t)
        {
            veil.Set("_T", t);
            Graphics.Paint(mask, veil);
            // Keeps each fourth byte, the alpha, which gives one value a pixel.
            return [.. Graphics.Read(mask).Where((_, i) => i % 4 == 3)];
        }
    }
}
