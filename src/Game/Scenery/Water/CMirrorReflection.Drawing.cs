namespace Game.Scenery.Water;

// One picture of the mirrored scene.
public partial class CMirrorReflection
{
    private const int DepthBits = 16;
    private static readonly ShaderProperty ReflectionTex = "_ReflectionTex";

    private readonly Dictionary<Camera, Camera> m_ReflectionCameras = [];
    private RenderTarget? m_ReflectionTexture;
    private int m_OldReflectionTextureSize;

    private void DrawReflection(Camera seen, Camera reflection)
    {
        UpdateCameraModes(seen, reflection);
        var (place, normal) = (Transform.Position, Transform.Up);
        var mirror = Matrix4x4.CreateReflection(new Plane(normal, -Vector3.Dot(normal, place) - m_ClipPlaneOffset));
        reflection.WorldToCamera = mirror * seen.WorldToCamera;
        reflection.Projection = seen.ObliqueProjection(CameraSpacePlane(reflection, place, normal, 1));
        (reflection.CullingMask, reflection.Target) = (m_ReflectLayers, m_ReflectionTexture);
        reflection.Transform.Position = Vector3.Transform(seen.Transform.Position, mirror);
        reflection.Transform.Euler = seen.Transform.Euler with { X = 0 };

        var sun = mEnvironment != null ? mEnvironment.SunLight : null;
        var shadows = sun?.Shadows ?? default;
        var detail = RenderQuality.ShaderDetail;
        if (sun is not null) sun.Shadows = LightShadows.None;
        if (GraphicsQualityManager.Existing is { } quality && quality != null) quality.SetModelLevel(EQualityLevel.Low);
        Draw.InvertCulling = true;
        if (!reflection.Orthographic) reflection.Draw();
        Draw.InvertCulling = false;
        RenderQuality.ShaderDetail = detail;
        if (sun is not null) sun.Shadows = shadows;
        reflection.Transform.Position = seen.Transform.Position;
    }

    private void CreateMirrorObjects(Camera currentCamera, out Camera? reflectionCamera)
    {
        if (m_ReflectionTexture == null || m_OldReflectionTextureSize != m_TextureSize) MakeTexture();
        if (m_ReflectionCameras.TryGetValue(currentCamera, out reflectionCamera) && reflectionCamera != null || currentCamera.Orthographic) return;
        var node = new Node($"Mirror Refl Camera id{InstanceId} for {currentCamera.InstanceId}");
        (node.Transform.Position, node.Transform.Rotation) = (Transform.Position, Transform.Rotation);
        reflectionCamera = node.Add<Camera>();
        reflectionCamera.Enabled = false;
        (reflectionCamera.AllowHdr, reflectionCamera.AllowSamples) = (false, false);
        (reflectionCamera.DynamicResolution, reflectionCamera.OcclusionCulling) = (false, false);
        node.Add<Skybox>();
        m_ReflectionCameras[currentCamera] = reflectionCamera;
    }

    private void MakeTexture()
    {
        if (m_ReflectionTexture != null) m_ReflectionTexture.Destroy();
        m_ReflectionTexture = new(m_TextureSize, m_TextureSize, DepthBits, TextureFormat.Rgb565) { Name = "__MirrorReflection" + InstanceId };
        m_OldReflectionTextureSize = m_TextureSize;
        foreach (var material in m_Renderer!.Materials)
            if (material != null && material.HasProperty(ReflectionTex)) material.Set(ReflectionTex, m_ReflectionTexture);
    }

    private static void UpdateCameraModes(Camera src, Camera dest)
    {
        (dest.Clear, dest.Background) = (src.Clear, src.Background);
        if (src.Clear == CameraClear.Sky)
        {
            var (sky, own) = (src.Node.Get<Skybox>(), dest.Node.Get<Skybox>()!);
            own.Enabled = sky != null && sky.Material != null;
            if (own.Enabled) own.Material = sky!.Material;
        }
        (dest.Far, dest.Near, dest.Orthographic) = (src.Far, src.Near, src.Orthographic);
        (dest.FieldOfView, dest.Aspect, dest.OrthographicSize) = (src.FieldOfView, src.Aspect, src.OrthographicSize);
    }

    private Vector4 CameraSpacePlane(Camera cam, Vector3 pos, Vector3 normal, float sideSign)
    {
        var place = Vector3.Transform(pos + normal * m_ClipPlaneOffset, cam.WorldToCamera);
        var up = Vector3.Normalize(Vector3.TransformNormal(normal, cam.WorldToCamera)) * sideSign;
        return new(up, -Vector3.Dot(place, up));
    }
}
