/*
 * Draws what a camera sees, draws the overlay, and tells components about both drawing and
 * visibility. Draw collects the drawables in view and lets listeners prepare; DrawImage then sorts
 * their draws and writes opaque draws, sky, transparent draws, smoothing and image effects in that
 * order. One camera can draw inside another, so lists come from pools and Draw puts the shared
 * state back at its end. MarkSeen notes renderers while they are collected, and ReportVisibility
 * compares them with the current frame number, so it has to run after the frame's cameras and
 * before that number changes.
 */
namespace Engine.Rendering;

public static partial class RenderPipeline
{
    /// <summary>
    /// A stack, because a camera drawn inside another needs a list of its own while the outer one
    /// is in use.
    /// </summary>
    private static readonly Stack<DrawList> SpareLists = new();
    private static readonly Stack<List<IDrawable>> SpareVisible = new();
    /// <summary>
    /// The node is kept beside the renderer, so that its listeners can still be told once the
    /// renderer is gone.
    /// </summary>
    private static readonly List<(Renderer Renderer, Node Node)> Visible = [];
    private static readonly List<(Renderer Renderer, Node Node)> StillVisible = [];
    private static readonly List<Renderer> Arrived = [];
    private static readonly Mesh SkyMesh = MakeSkyMesh();
    private static Material? smoothing;
    /// <summary>
    /// 1 while the outermost camera draws, 2 for one drawn from inside it.
    /// </summary>
    private static int nesting;
    private static Matrix4x4 view;

    /// <summary>Along the view of the camera that draws now.</summary>
    internal static float DistanceTo(Vector3 world) => -(world.X * view.M13 + world.Y * view.M23 + world.Z * view.M33 + view.M43);

    internal static void Draw(Camera camera)
    {
        if (camera == null) return;
        var previous = Camera.Current;
        var previousTarget = RenderTarget.Active;
        var invert = PassWriter.InvertCulling;
        var previousView = view;
        var list = SpareLists.Count > 0 ? SpareLists.Pop() : new DrawList();
        var seen = SpareVisible.Count > 0 ? SpareVisible.Pop() : [];
        nesting++;
        try
        {
            Camera.Current = camera;
            CollectSeen(camera, seen);
            // Only the outermost camera tells; a camera that a listener draws does not tell the
            // listeners again.
            if (nesting == 1) TellBeforeDraw(camera, seen);
            // Asked again, because a listener may have destroyed the camera.
            if (camera != null) DrawImage(camera, seen, list);
        }
        finally
        {
            nesting--;
            PassWriter.End();
            seen.Clear();
            // Only to empty the list, so that the pool holds on to no meshes or materials; the
            // matrix does not matter, as the next user begins anew.
            list.Begin(Matrix4x4.Identity);
            SpareLists.Push(list);
            SpareVisible.Push(seen);
            Camera.Current = previous;
            RenderTarget.Active = previousTarget;
            PassWriter.InvertCulling = invert;
            view = previousView;
        }
    }

    private static void CollectSeen(Camera camera, List<IDrawable> seen)
    {
        var mask = camera.CullingMask;
        if (mask == 0) return;
        var frustum = new Frustum(camera.WorldToCamera * camera.Projection);
        // the outer loop goes on behind one that fails: a try for each would cost every frame
        for (var i = 0; i < Drawables.Count; i++)
        {
            try
            {
                for (; i < Drawables.Count; i++)
                {
                    var entry = Drawables[i];
                    // A mask of -1 has all layers and skips the bit test; otherwise layer 5 needs
                    // the bit of value 32. Entries without a drawable are passed over.
                    if (entry.Drawable is null || !frustum.Touches(entry.Bounds) || mask != -1 && (mask & 1 << entry.Layer) == 0) continue;
                    seen.Add(entry.Drawable);
                    if (entry.Renderer is { } renderer) MarkSeen(renderer);
                }
            }
            catch (Exception e)
            {
                LeaveOut(Drawables[i].Drawable!, e);
            }
        }
    }

    private static void TellBeforeDraw(Camera camera, List<IDrawable> seen)
    {
        foreach (var drawable in seen)
        {
            if (drawable is not Renderer renderer || renderer == null) continue;
            var components = renderer.Node.Components;
            // By index and with a fresh count, since a listener may add or remove components.
            for (var i = 0; i < components.Count; i++)
                if (components[i] is IBeforeDraw listener && components[i].Running) CallBeforeDraw(listener, components[i], camera);
        }
    }

    private static void DrawImage(Camera camera, List<IDrawable> seen, DrawList list)
    {
        PublishCamera(camera);
        // Set before the draws are added, since DistanceTo measures with it.
        view = camera.WorldToCamera;
        list.Begin(view);
        // A BeforeDraw listener may have destroyed some of them since they were collected.
        foreach (var drawable in seen)
            if (!EngineObject.IsNull(drawable)) AddDraws(drawable, camera, list);
        Rendering.Draw.AddFrameDraws(camera, list);
        list.Sort();

        var hasEffects = HasEffects(camera);
        if (list.Count == 0 && !hasEffects && LeavesPicture(camera))
        {
            // The wish for a fresh depth is not lost: BeginTarget clears depth for the next camera
            // that draws into the picture.
            depthIsOld |= camera.Clear == CameraClear.Depth;
            TellAfterDraw(camera);
            return;
        }
        // Only for an outermost perspective camera with something to draw. When a shadow was
        // drawn, the camera's globals are written again.
        if (nesting == 1 && !camera.Orthographic && list.Count > 0 && DrawSunShadow(camera)) PublishCamera(camera);
        // Before BeginTarget, as it uses a pass of its own and the color draws may read the
        // result.
        var depth = camera.DepthTexture ? DrawDepth(camera, list) : null;
        var target = BeginTarget(camera, hasEffects);
        RenderTarget.Active = camera.Target;
        // The sky goes between the two parts of the list: transparent draws blend with what is
        // already there and need it behind them.
        DrawItems(list, 0, list.OpaqueCount, PassChoice.Color);
        // a camera that sees nothing stands behind a window that covers the world
        if (camera.Clear == CameraClear.Sky && camera.CullingMask != 0 && FindSky(camera) is { } sky) DrawSky(camera, sky);
        DrawItems(list, list.OpaqueCount, list.Count, PassChoice.Color);
        foreach (var commands in camera.Commands) commands.Run(target);
        // Smoothing and effects read the target, so its pass has to end first.
        PassWriter.End();
        if (list.Count > 0 && SmoothsEdges(camera)) target = SmoothEdges(target);

        if (hasEffects) ApplyEffects(camera, target);
        TellAfterDraw(camera);
        if (depth == null) return;
        // Taken out of the globals before the texture is released, or later shaders could read one
        // that is in use elsewhere.
        Shader.Globals.Set(ShaderLibrary.DepthTexture, (Texture?)null);
        RenderTarget.Release(depth);
    }

    /// <summary>Without draws of its own, the picture stays as it is.</summary>
    private static bool LeavesPicture(Camera camera) =>
        camera.Target == null && camera.Clear is (CameraClear.Depth or CameraClear.Nothing) && camera.Commands.Count == 0;

    private static bool HasEffects(Camera camera)
    {
        var components = camera.Node.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is IImageEffect effect && components[i].Running && !effect.IsIdle) return true;
        return false;
    }

    private static void TellAfterDraw(Camera camera)
    {
        RenderTarget.Active = camera.Target;
        var components = camera.Node.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is IAfterDraw listener && components[i].Running) CallAfterDraw(listener, components[i], camera);
    }

    private static RenderTarget BeginTarget(Camera camera, bool hasEffects)
    {
        var clear = camera.Clear;
        bool clearsColor = clear is CameraClear.Sky or CameraClear.Color, clearsDepth = clear != CameraClear.Nothing;
        RenderTarget target;
        if (camera.Target is { } own) target = own;
        else
        {
            // only image effects make something of light beyond white
            var format = hasEffects && camera.AllowHdr && Device.Supports(TextureFormat.RgbaHalf) ? TextureFormat.DefaultHdr : TextureFormat.Default;
            var samples = camera.AllowSamples && !Device.Info.IsSoftware ? Math.Clamp(RenderQuality.Samples, 1, Device.Info.MaxSamples) : 1;
            target = TakeSurface(format, samples, !clearsColor, out var depthIsFresh);
            // Even a camera that clears nothing gets clean depth if the surface's depth is new, a
            // skipped camera asked for it, or the picture is still empty.
            clearsDepth |= depthIsFresh || depthIsOld || pictureIsEmpty;
            depthIsOld = false;
            // The first camera of a picture may ask for no color clear; black then stands in for
            // what is not there yet.
            if (!clearsColor && pictureIsEmpty)
            {
                PassWriter.Begin(camera.Name, target, Color.Black, true);
                pictureIsEmpty = false;
                return target;
            }
            pictureIsEmpty = false;
        }
        PassWriter.Begin(camera.Name, target, clearsColor ? camera.Background : null, clearsDepth);
        return target;
    }

    /// <summary>Without a graphics card several samples a pixel cost three times the whole picture: one pass over it has to do.</summary>
    private static bool SmoothsEdges(Camera camera) =>
        Device.Info.IsSoftware && RenderQuality.Samples > 1 && camera.AllowSamples && camera.Target == null && !camera.Orthographic && camera.CullingMask != 0;

    private static RenderTarget SmoothEdges(RenderTarget target)
    {
        if (smoothing == null) smoothing = new Material(Shader.Find("Hidden/Smooth")!);
        var smooth = RenderTarget.Take(target.Width, target.Height, target.DepthBits, target.Format);
        smooth.Name = target.Name;
        Rendering.Draw.CopyNow(target, smooth, "Smooth edges", smoothing);
        // SmoothsEdges allows only cameras without a target of their own, so the target here is
        // the picture and may be replaced.
        ReplacePicture(smooth);
        return smooth;
    }

    private static RenderTarget DrawDepth(Camera camera, DrawList list)
    {
        var size = camera.PixelSize;
        var depth = RenderTarget.Take((int)size.X, (int)size.Y, DepthBits, TextureFormat.Depth);
        depth.Name = "Depth";
        // Depths of neighboring pixels must not be mixed.
        depth.Filter = TextureFilter.Point;
        PassWriter.Begin("Depth", depth, null, true);
        // Transparent draws leave no depth here, so shaders find what lies behind them.
        DrawItems(list, 0, list.OpaqueCount, PassChoice.DepthOnly);
        PassWriter.End();
        Shader.Globals.Set(ShaderLibrary.DepthTexture, depth);
        return depth;
    }

    /// <summary>Each effect reads one texture and writes another of the same kind; the last one is the camera's image.</summary>
    private static void ApplyEffects(Camera camera, RenderTarget target)
    {
        // With effects A and B: A reads the target and writes T1, B reads T1 and writes T2; T1 is
        // released, and T2 becomes the image.
        var source = target;
        var components = camera.Node.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not IImageEffect effect || !components[i].Running || effect.IsIdle) continue;
            var destination = RenderTarget.Take(target.Width, target.Height, target.DepthBits, target.Format);
            destination.Name = target.Name;
            RenderTarget.Active = destination;
            var isDrawn = CallDrawImage(effect, source, destination);
            PassWriter.End();
            // After a failure the source stays, and the next effect reads it as if this one were
            // not there.
            if (!isDrawn)
            {
                RenderTarget.Release(destination);
                continue;
            }
            // The first source is the camera's own target or the picture, and is not released
            // here.
            if (!ReferenceEquals(source, target)) RenderTarget.Release(source);
            source = destination;
        }
        if (ReferenceEquals(source, target)) return;
        // The picture can be exchanged, but others may hold the camera's own target, so that one
        // gets a copy.
        if (camera.Target == null) ReplacePicture(source);
        else
        {
            Rendering.Draw.CopyNow(source, target, "Image of " + camera.Name);
            RenderTarget.Release(source);
        }
    }

    private static Material? FindSky(Camera camera)
    {
        var own = camera.Node.Get<Skybox>();
        return own != null && own.Enabled && own.Material != null ? own.Material : SceneLook.Sky;
    }

    private static void DrawSky(Camera camera, Material sky)
    {
        // The cube's corners must stay inside the far plane: with Far 1000 its faces are 500 away
        // and its corners about 866.
        var size = camera.Far * 0.5f;
        var world = Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(camera.CameraToWorld.Translation);
        PassWriter.Draw(new DrawItem { Mesh = SkyMesh, Material = sky, World = world }, PassChoice.Color);
    }

    private static void DrawOverlay()
    {
        var list = SpareLists.Count > 0 ? SpareLists.Pop() : new DrawList();
        // Turns z around, so that a larger z lies farther away: DistanceTo gives z itself, and the
        // projection below maps z 10000 to depth 1.
        view = Matrix4x4.CreateScale(1, 1, -1);
        list.Begin(view);
        // Renderers have no part without a camera; only other drawables are asked.
        for (var i = 0; i < Drawables.Count; i++)
            if (Drawables[i] is { Drawable: { } drawable, Renderer: null }) AddDraws(drawable, null, list);
        if (list.Count > 0)
        {
            list.Sort();
            float width = Screen.Width, height = Screen.Height;
            PublishView(view, Projection.Orthographic(0, width, 0, height, -10000, 10000), new Vector3(width / 2, height / 2, 0), new Vector2(width, height));
            var target = TakeSurface(Picture.Format, surface == null ? 1 : surface.Samples, true, out _);
            PassWriter.Begin("Overlay", target, pictureIsEmpty ? Color.Black : null, true);
            pictureIsEmpty = false;
            DrawItems(list, 0, list.Count, PassChoice.Color);
            PassWriter.End();
        }
        else if (pictureIsEmpty)
        {
            // Neither a camera nor the overlay drew, so the picture is painted black instead of
            // keeping old content.
            PassWriter.Begin("Empty picture", Picture, Color.Black, true);
            PassWriter.End();
        }
        list.Begin(Matrix4x4.Identity);
        SpareLists.Push(list);
    }

    private static void PublishCamera(Camera camera)
    {
        PublishView(camera.WorldToCamera, camera.Projection, camera.CameraToWorld.Translation, camera.PixelSize);
        var globals = Shader.Globals;
        globals.Set(ShaderLibrary.Time, (float)Clock.Now);
        globals.Set(ShaderLibrary.FogColor, SceneLook.FogColor);
        // A kind of 0 tells shaders that there is no fog.
        globals.Set(ShaderLibrary.FogParameters, new Vector4(SceneLook.Fog ? (int)SceneLook.FogKind : 0, SceneLook.FogDensity, SceneLook.FogStart, SceneLook.FogEnd));
    }

    private static void PublishView(in Matrix4x4 toCamera, in Matrix4x4 projection, Vector3 position, Vector2 size)
    {
        var globals = Shader.Globals;
        globals.Set(ShaderLibrary.View, toCamera);
        globals.Set(ShaderLibrary.Projection, projection);
        globals.Set(ShaderLibrary.ViewProjection, toCamera * projection);
        globals.Set(ShaderLibrary.CameraPosition, new Vector4(position, 1));
        // The reciprocals save shaders a division: 1920 by 1080 gives 1/1920 and 1/1080 in z and
        // w.
        globals.Set(ShaderLibrary.ScreenSize, new Vector4(size, 1 / size.X, 1 / size.Y));
    }

    private static void MarkSeen(Renderer renderer)
    {
        if (renderer.SeenInFrame == Clock.Frame) return;
        renderer.SeenInFrame = Clock.Frame;
        if (renderer.IsVisible) return;
        renderer.IsVisible = true;
        Visible.Add((renderer, renderer.Node));
        Arrived.Add(renderer);
    }

    private static void ReportVisibility()
    {
        for (var i = 0; i < Arrived.Count; i++)
            if (Arrived[i] != null) TellVisibility(Arrived[i].Node, true);
        Arrived.Clear();
        StillVisible.Clear();
        for (var i = 0; i < Visible.Count; i++)
        {
            (var renderer, var node) = Visible[i];
            // A renderer that was destroyed, stopped or not seen by any camera this frame drops
            // out, and its node is told.
            if (renderer != null && renderer.Running && renderer.SeenInFrame == Clock.Frame)
            {
                StillVisible.Add(Visible[i]);
                continue;
            }
            renderer!.IsVisible = false;
            if (node != null) TellVisibility(node, false);
        }
        Visible.Clear();
        Visible.AddRange(StillVisible);
    }

    /// <summary>
    /// Components that do not run are told too, unlike with the other listeners.
    /// </summary>
    private static void TellVisibility(Node node, bool visible)
    {
        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is IVisibilityListener listener) CallVisibilityChanged(listener, components[i], visible);
    }

    /// <summary>
    /// A listener that throws is reported with its component, and those after it still get their
    /// call.
    /// </summary>
    private static void CallBeforeDraw(IBeforeDraw listener, Component component, Camera camera)
    {
        try
        {
            listener.BeforeDraw(camera);
        }
        catch (Exception e)
        {
            Boundary.Report(component, "BeforeDraw", e);
        }
    }

    private static void CallAfterDraw(IAfterDraw listener, Component component, Camera camera)
    {
        try
        {
            listener.AfterDraw(camera);
        }
        catch (Exception e)
        {
            Boundary.Report(component, "AfterDraw", e);
        }
    }

    private static void CallVisibilityChanged(IVisibilityListener listener, Component component, bool visible)
    {
        try
        {
            listener.VisibilityChanged(visible);
        }
        catch (Exception e)
        {
            Boundary.Report(component, "VisibilityChanged", e);
        }
    }

    /// <summary>False when it failed: the picture before it goes on.</summary>
    private static bool CallDrawImage(IImageEffect effect, RenderTarget source, RenderTarget destination)
    {
        try
        {
            effect.DrawImage(source, destination);
            return true;
        }
        catch (Exception e)
        {
            Boundary.Report((Component)effect, "DrawImage", e);
            return false;
        }
    }

    /// <summary>A cube around the camera, seen from inside.</summary>
    private static Mesh MakeSkyMesh()
    {
        var corners = new Vector3[8];
        // The bits of i choose the signs: 5 is 101 in binary and gives (1, -1, 1).
        for (var i = 0; i < 8; i++) corners[i] = new Vector3((i & 1) * 2 - 1, (i >> 1 & 1) * 2 - 1, (i >> 2) * 2 - 1);
        var mesh = new Mesh("Sky") { Positions = corners };
        // Four corners for each of six faces, counterclockwise as seen from the center, where the
        // camera is.
        mesh.SetIndices([4, 6, 7, 5, 1, 3, 2, 0, 5, 7, 3, 1, 0, 2, 6, 4, 6, 2, 3, 7, 0, 4, 5, 1], 0, Topology.Quads);
        return mesh;
    }
}
