/*
 * Turns the visuals that are shown into batches and draws them for the window or for a part of a
 * render target, with the interface last. Draw runs once a frame, and DrawMain and DrawInto both
 * end in DrawWorld, which draws the sun's shadows if wanted, then gathers, then draws solids, sky,
 * marks and films in that order. One draw list, one view and one pass number are shared by all of
 * these, so passes must follow one another and never nest. Programs receive the values of the
 * world lazily, when Use first meets them in a pass.
 */
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>Draws the world, then the canvases over it.</summary>
internal static partial class Renderer
{
    /// <summary>A processor that draws fills the pixels on threads of their own. Told so often, they work while the corners of the rest are still reckoned.</summary>
    private const int TrianglesAFlush = 30_000;

    /// <summary>
    /// Refilled by Gather, Measure and DrawShadows alike, so a list that Gather returned holds only
    /// until one of them runs again.
    /// </summary>
    private static readonly DrawList s_List = new();
    private static readonly Action<Material> s_Use = Use;

    /// <summary>
    /// The program in use; null makes the next Use bind its own, whatever was bound in between.
    /// </summary>
    private static GpuProgram? s_Program;
    /// <summary>
    /// Raised whenever view, light or shadows may differ. A program whose Pass is another number
    /// gets its world values again in SetWorld.
    /// </summary>
    private static int s_Pass;
    private static Air s_Air = null!;
    private static Matrix4x4 s_View,
        s_Back;
    private static bool s_HasShadows,
        s_IsForShadows;
    private static Batch? s_Sky;
    private static RenderTarget? s_Small;
    private static StillPicture? s_Still;

    /// <summary>The draw calls of the frame that was drawn last.</summary>
    public static int DrawCalls { get; private set; }

    public static int Triangles { get; private set; }

    public static void Draw()
    {
        if (!Window.IsOpen)
        {
            Prepare();
            return;
        }
        DrawCalls = 0;
        Triangles = 0;
        Rlgl.DrawRenderBatchActive();
        // Finalizers run on a thread without the graphics context, so what they leave behind is
        // freed here, on the drawing thread.
        Leftovers.Free();
        Stage3D.PaintAll();
        Rlgl.Viewport(0, 0, Window.Width, Window.Height);
        using (Profile.Mark("World"))
        {
            if (Camera.Main is { } camera)
                DrawMain(camera);
            else
            {
                Window.ShowLast();
                Clear(Rgba.Black);
            }
        }
        using (Profile.Mark("Interface"))
            Ui.Draw();
    }

    /// <summary>All that the game contributes to a picture, without drawing it.</summary>
    public static void Prepare()
    {
        if (Camera.Main is { } camera)
            Gather(camera, Air.Current);
        Ui.Prepare();
    }

    /// <summary>Into the part of the target that begins there and has the camera's size; of the world only what is below a node, if one is given.</summary>
    public static void DrawInto(RenderTarget target, int x, int y, Camera camera, Air air, Node? only)
    {
        if (!Window.IsOpen)
            return;
        target.Begin();
        Rlgl.Viewport(x, y, camera.PixelWidth, camera.PixelHeight);
        Rlgl.EnableScissorTest();
        // Clearing ignores the viewport but heeds the scissor; without it, the Clear in DrawSolids
        // would wipe the neighbouring places on a shared target.
        Rlgl.Scissor(x, y, camera.PixelWidth, camera.PixelHeight);
        DrawWorld(camera, air, only);
        Rlgl.DisableScissorTest();
        RenderTarget.End();
    }

    /// <summary>One draw call, with so many triangles.</summary>
    public static void Count(int triangles)
    {
        DrawCalls++;
        Triangles += triangles;
    }

    /// <summary>What the camera sees, as lists of copies. Needs no window.</summary>
    internal static DrawList Gather(Camera camera, Air air, Node? only = null)
    {
        // DrawWorld and SetWorld read this view afterwards, so it must stay that of the camera
        // gathered last.
        s_View = camera.ViewProjection;
        s_List.Begin(camera, s_View);
        GroundShadows.Begin(air.Sun);
        using (Profile.Mark("Draw lists"))
        {
            AddShown(only);
            // Ends after all visuals have been added and before sorting, so that whatever it puts
            // into the list is sorted too.
            GroundShadows.End(s_List);
            s_List.Sort();
        }
        return s_List;
    }

    /// <summary>The box around everything that shows below a node, along the given axes; false when there is nothing.</summary>
    internal static bool Measure(Node top, in Matrix4x4 axes, out Vector3 min, out Vector3 max)
    {
        // Overwrites the shared list, so don't measure between gathering a picture and drawing it.
        s_List.BeginMeasuring();
        AddShown(top);
        return s_List.Measure(axes, out min, out max);
    }

    private static void AddShown(Node? only)
    {
        var shown = Visual.Shown;
        for (int i = 0; i < shown.Count; i++)
            if (only is null || shown[i].Node.IsBelow(only))
                shown[i].Gather(s_List);
    }

    /// <summary>Everything solid but crowds and particles, as the sun sees it.</summary>
    private static void DrawShadows(Camera camera)
    {
        // Aims first, because the view read on the next line depends on it.
        SunShadows.Aim(camera, s_Air.Sun);
        s_View = SunShadows.View;
        s_List.Begin(camera, s_View, isForShadows: true);
        AddShown(null);
        // Set before the early return, so that the world pass also uses a shadow picture kept from
        // an earlier frame.
        s_HasShadows = true;
        // Where nothing moves, the last picture still holds.
        if (!SunShadows.Begin(s_List.Fingerprint()))
            return;
        // Off while the shadow picture itself is drawn, so that uAir tells the shaders not to read
        // from it; on again at the end.
        s_HasShadows = false;
        // A new pass, so that programs get the sun's view in place of the one they had.
        s_Pass++;
        s_Program = null;
        Rlgl.EnableDepthTest();
        Rlgl.DisableColorBlend();
        s_IsForShadows = true;
        foreach (var batch in s_List.Solids)
            Draw(batch);
        s_IsForShadows = false;
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, camera.PixelWidth, camera.PixelHeight);
        s_HasShadows = true;
    }

    private static void DrawMain(Camera camera)
    {
        int rows = Quality.Current.MostRows;
        if (Window.Height <= rows)
        {
            DrawWorld(camera, Air.Current, null);
            return;
        }
        // Keeps the window's proportions: a window of 2560 by 1440 with at most 1080 rows gives
        // 2560 * 1080 / 1440 = 1920 columns. On the first call s_Small is null, which counts as
        // another width.
        int width = Window.Width * rows / Window.Height;
        if (s_Small?.Width != width)
        {
            s_Small?.Dispose();
            s_Still?.Dispose();
            s_Small = new(width, rows);
            s_Still = Window.HasGraphicsCard ? null : new(s_Small);
        }
        s_Small.Begin();
        DrawWorld(camera, Air.Current, null, s_Still);
        RenderTarget.End();
        s_Small.FillWindow();
    }

    private static void DrawWorld(Camera camera, Air air, Node? only, StillPicture? still = null)
    {
        s_Air = air;
        s_HasShadows = false;
        // Pictures of a single node and cameras with a PixelSize get no shadow pass; s_HasShadows
        // then stays false and reaches the shaders as 0.
        if (only is null && camera.PixelSize is null && air is { SunOn: true, ThrowsShadows: true })
            DrawShadows(camera);
        // Must come after DrawShadows, which fills the same list and leaves the sun's view in
        // s_View.
        var list = Gather(camera, air, only);
        Window.ShowLast();
        Matrix4x4.Invert(s_View, out s_Back);
        s_Pass++;
        s_Program = null;

        if (s_HasShadows)
            SunShadows.Bind();
        // Comes before DrawSolids, since clearing the depth has no effect while its mask is off.
        Rlgl.EnableDepthMask();
        Rlgl.EnableDepthTest();
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableColorBlend();
        DrawSolids(list.Solids, camera.Background, still);
        // The sky is drawn after all that is solid, so that only the pixels that nothing covers cost anything.
        if (camera.ShowsSky && s_Air.SkyOn)
            DrawSky();

        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        // Marks and films are still hidden by solids in front of them, but write no depth and so
        // don't hide each other.
        Rlgl.DisableDepthMask();
        foreach (var batch in list.Marks)
            Draw(batch);
        list.DrawFilms(s_Use);
        if (only is null)
            Ui.DrawWorld(s_View);

        // Puts back the state that was changed above, so that what is drawn next doesn't inherit
        // it.
        Rlgl.EnableDepthMask();
        Rlgl.DisableDepthTest();
        Rlgl.SetCullFace(1);
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.DisableShader();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableTexture();
    }

    private static void Clear(Rgba colour)
    {
        Rlgl.ClearColor(Part(colour.R), Part(colour.G), Part(colour.B), Part(colour.A));
        Rlgl.ClearScreenBuffers();

        static byte Part(float v) => (byte)(Math.Clamp(v, 0, 1) * 255 + 0.5f);
    }

    private static void DrawSolids(List<Batch> solids, Rgba background, StillPicture? still)
    {
        if (still is null)
        {
            Clear(background);
            Draw(solids);
            return;
        }
        // A change of view, look or background changes this number, and then no batch counts as
        // still.
        still.Sort(solids, HashCode.Combine(s_View, s_Air.Look, background));
        if (still.IsThere)
            still.Show();
        else
        {
            Clear(background);
            Draw(still.Still);
            // Copies the target as it is now, so it must come after the still batches and before
            // the moving ones. With no still batches it does nothing, and all are drawn as moving.
            still.Keep();
        }
        Draw(still.Moving);
    }

    private static void Draw(List<Batch> solids)
    {
        int begun = Triangles;
        foreach (var batch in solids)
        {
            Draw(batch);
            // Counts since the last flush: with batches of 12,000 triangles, the third brings
            // 36,000 and flushes, then counting starts again. With a graphics card this never
            // flushes.
            if (Window.HasGraphicsCard || Triangles - begun < TrianglesAFlush)
                continue;
            Gl.Flush();
            begun = Triangles;
        }
    }

    private static void Draw(Batch batch)
    {
        Use(batch.Material);
        // Triangles run clockwise on the seen side, which OpenGL calls their back; mirrored copies the other way.
        Rlgl.SetCullFace(batch.IsMirrored ? 1 : 0);
        batch.Draw();
    }

    private static void DrawSky()
    {
        var material = s_Air.Sky ?? Content.Get<Material>("materials/sea");
        if (material is null)
            return;
        // Also true at first, when there is no batch yet; later the batch is kept until the sky
        // has another material.
        if (s_Sky?.Material != material)
        {
            // One triangle over the whole picture.
            var all = new Mesh();
            // The long side runs from (-1, 3) to (3, -1) and just touches the corner (1, 1), so
            // the square from -1 to 1 is covered without a seam.
            all.Set([new(-1, -1, 1), new(-1, 3, 1), new(3, -1, 1)], [], [], [0, 1, 2]);
            s_Sky = all.BatchOf(material, false);
        }
        // The batch outlives the frame, so the last copy is removed before this one is added.
        s_Sky.Clear();
        s_Sky.Add(Matrix4x4.Identity, material.Values);
        Draw(s_Sky);
    }

    private static void Use(Material material)
    {
        var program = s_IsForShadows ? material.Shader.ForShadows : material.Shader.Program;
        if (program != s_Program)
        {
            s_Program = program;
            program.Use();
            if (program.Pass != s_Pass)
                SetWorld(program);
        }
        if (material.TwoSided)
            Rlgl.DisableBackfaceCulling();
        else
            Rlgl.EnableBackfaceCulling();
        var pictures = material.Pictures;
        // An empty place gets the plain picture, or the shader would read what an earlier material
        // left there. Asking for Id may upload the picture first.
        for (int i = 0; i < pictures.Length; i++)
            Gl.Bind(i, (pictures[i] ?? SpriteRenderer.Plain.Texture).Id);
    }

    private static void SetWorld(GpuProgram program)
    {
        program.Pass = s_Pass;
        program.Set("uView", s_View);
        program.Set("uBack", s_Back);
        program.Set("uEye", s_List.Eye);
        program.Set("uSun", Vector3.Normalize(s_Air.Sun));
        program.Set("uSunLight", s_Air.SunOn ? Light(s_Air.SunColor) : Vector3.Zero);
        program.Set("uSkyLight", Light(s_Air.Ambient));
        program.Set("uGroundLight", Light(s_Air.IsFlat ? s_Air.Ambient : s_Air.Ground));
        program.Set("uFogColor", Light(s_Air.FogColor));
        program.Set("uFog", new Vector4((float)s_Air.Fog, s_Air.FogStart, s_Air.FogEnd, s_Air.FogDensity));
        // Time starts over each hour, because a float loses fine steps as it grows. The last
        // number switches the shadows on or off.
        program.Set("uAir", new Vector4((float)(Time.Now % 3600), s_Air.Reflections, s_Air.SunOn ? s_Air.Shadow : 0, s_HasShadows ? 1 : 0));
        program.Set("uSunView", SunShadows.View);
        program.Set("uShadows", SunShadows.Slot);
        // The picture named at place i reads from unit i, the same one that Use binds it to; both
        // must keep this order.
        for (int i = 0; i < program.Pictures.Count; i++)
            program.Set(program.Pictures[i], i);

        static Vector3 Light(Rgba c)
        {
            var l = c.ToLight();
            return new(l.R, l.G, l.B);
        }
    }

    public static void Reset()
    {
        Visual.Reset();
        CrowdUnit.Reset();
        Particles.Reset();
        SpriteRenderer.Reset();
        Stage3D.Reset();
        Camera.Reset();
        VirtualCamera.Reset();
        CameraShakes.Reset();
        Air.Reset();
        GroundShadows.Reset();
        SunShadows.Reset();
        Shader.Reset();
        // With these null, DrawSky and DrawMain make new ones when they next need them.
        s_Sky = null;
        s_Small = null;
        s_Still = null;
    }
}
