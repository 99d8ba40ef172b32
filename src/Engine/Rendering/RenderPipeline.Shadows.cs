/*
 * Draws the depth of everything that can throw a sun shadow into the camera's view, and publishes
 * the map with the values that shaders need to read it. DrawSunShadow fits a light view with
 * FitLight, collects casters into a borrowed list and compares their signature with that of the
 * last drawing. Only a changed signature costs a new pass. One map serves all cameras, so each
 * camera's call has to come before the passes that read its shadows.
 */
namespace Engine.Rendering;

public static partial class RenderPipeline
{
    /// <summary>
    /// World units by which the light's view extends beyond the ball towards the sun, so that
    /// casters outside the ball still reach into it.
    /// </summary>
    private const float CasterReach = 60;
    private const float SmallestBias = 0.015f;
    private const int SoftwareMapSize = 1024;

    private static RenderTarget? shadowMap;
    /// <summary>
    /// Signature of what the map holds now.
    /// </summary>
    private static int shadowsDrawn;

    /// <summary>The sun's view of what the camera sees, up to the shadow distance. False without a sun that casts shadows.</summary>
    private static bool DrawSunShadow(Camera camera)
    {
        var sun = SceneLook.Sun;
        if (sun == null || !sun.Running || sun.Shadows == LightShadows.None || !RenderQuality.Shadows)
        {
            Shader.Globals.SetKeyword(ShaderLibrary.SunShadowKeyword, false);
            return false;
        }
        var size = Device.Info.IsSoftware ? SoftwareMapSize : 1024 << (int)RenderQuality.ShadowDetail;
        if (shadowMap == null || shadowMap.Width != size)
        {
            if (shadowMap != null) shadowMap.Destroy();
            shadowMap = new RenderTarget(size, size, 24, TextureFormat.Depth) { Name = "SunShadow", Filter = TextureFilter.Point };
            // A new map has no content yet, so the old signature must not pass for it.
            shadowsDrawn = 0;
        }

        (var toLight, var projection, var radius) = FitLight(camera, sun, size);
        var lightMatrix = toLight * projection;
        var frustum = new Frustum(lightMatrix);
        var casters = SpareLists.Count > 0 ? SpareLists.Pop() : new DrawList();
        casters.Begin(toLight);
        // Tested against the light's frustum, not the camera's: things out of sight may throw
        // shadows into view. The null test comes first because Remove leaves empty entries, whose
        // Layer and Bounds cannot be read.
        for (var i = 0; i < Drawables.Count; i++)
            if (Drawables[i].Drawable is { } drawable && (camera.CullingMask & 1 << Drawables[i].Layer) != 0 && frustum.Touches(Drawables[i].Bounds))
                AddDraws(drawable, camera, casters);
        Rendering.Draw.AddFrameDraws(camera, casters);
        casters.Sort();

        // Needs the sorted list, as the hash depends on order.
        var signature = SignatureOf(casters, lightMatrix);
        if (signature != shadowsDrawn)
        {
            shadowsDrawn = signature;
            PublishView(toLight, projection, sun.Transform.Position, new Vector2(size));
            PassWriter.Begin("SunShadow", shadowMap, null, true);
            DrawItems(casters, 0, casters.OpaqueCount, PassChoice.DepthOnly, isShadow: true);
            PassWriter.End();
        }
        casters.Begin(Matrix4x4.Identity);
        SpareLists.Push(casters);

        // Set even when the map is reused: a change between hard and soft shadows is not part of
        // the signature.
        var globals = Shader.Globals;
        globals.SetKeyword(ShaderLibrary.SunShadowKeyword, true);
        globals.Set(ShaderLibrary.SunShadowMap, shadowMap);
        globals.Set(ShaderLibrary.SunMatrix, lightMatrix);
        // World units divided by the depth range of the projection. 4 * radius / size is two
        // texels; radius 50 and size 4096 give (0.015 + 0.049) / 160, about 0.0004.
        var bias = (SmallestBias + 4 * radius / size) / (2 * radius + CasterReach);
        globals.Set(ShaderLibrary.SunParameters, new Vector4(1, 1f / size, sun.Shadows == LightShadows.Soft ? 1 : 0, bias));
        return true;
    }

    /// <summary>While the light, its area and all casters stay as they are, so does the map. What bends or grows is new in each frame.</summary>
    private static int SignatureOf(DrawList casters, in Matrix4x4 light)
    {
        var hash = new HashCode();
        hash.Add(light);
        for (var i = 0; i < casters.OpaqueCount; i++)
        {
            ref readonly var item = ref casters[i];
            if (item.Options.NoShadow) continue;
            hash.Add(item.Mesh.InstanceId);
            hash.Add(item.Mesh.Version);
            hash.Add(item.Material.Shader.InstanceId);
            hash.Add(item.World);
            // The frame number makes the signature differ from that of the frame before.
            if (item.Options.Bones.Exists || item.Options.InstanceCount > 0) hash.Add(Clock.Frame);
        }
        return hash.ToHashCode();
    }

    /// <summary>A ball around the visible part of the scene, moved in whole texels so that edges do not crawl.</summary>
    private static (Matrix4x4 ToLight, Matrix4x4 Projection, float Radius) FitLight(Camera camera, Light sun, int size)
    {
        float far = Math.Min(camera.Far, RenderQuality.ShadowDistance), middle = (camera.Near + far) / 2;
        float high = MathF.Tan(camera.FieldOfView * MathF.PI / 360) * far, wide = high * camera.Aspect;
        // Distance from the middle to a far corner, the farthest point of the view. Near 1, far
        // 45, 60 degrees and aspect 1 give 26, 26 and 22, so 42.8, rounded up to 43. Turning or
        // moving the camera does not change it, which keeps the texel size steady.
        var radius = MathF.Ceiling(new Vector3(wide, high, far - middle).Length());
        var center = camera.Transform.Position + camera.Transform.Forward * middle;

        var turn = Quaternion.Conjugate(sun.Transform.Rotation);
        var local = Vector3.Transform(center, turn);
        var texel = 2 * radius / size;
        // Z runs along the light and shifts no texels, so it is not rounded.
        local = new Vector3(MathF.Round(local.X / texel) * texel, MathF.Round(local.Y / texel) * texel, local.Z);
        var toLight = Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(-local) * Matrix4x4.CreateScale(1, 1, -1);
        return (toLight, Projection.Orthographic(-radius, radius, -radius, radius, -radius - CasterReach, radius), radius);
    }
}
