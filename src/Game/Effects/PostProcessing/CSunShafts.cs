/*
 * Builds shafts of light in three passes: pass 0 draws the source into a reduced light map, pass 1
 * draws that into a second map of the same size, and pass 2 draws the source to the destination.
 * Each quality callback stores its sample count and goes on to the public Setup, which first lets
 * FindLight refresh the light's place on the screen. Enabling the effect asks for the depth
 * texture, and disabling it sets the mode to None.
 */
namespace Game.Effects.PostProcessing;

/// <summary>Shafts of light from where a light stands on the screen.</summary>
public sealed class CSunShafts : APostProcessing
{
    private static readonly ShaderProperty MainTex = "_MainTex", MaskTex = "_MaskTex", Intensity = "_LightIntensity", LightPos = "_MyLightPos",
        LightMap = "_LightMap", SampleMap = "_FirstSample", Tint = "_Color", SampleOffset = "_Offset", Samples = "_Quality";

    public float lightIntensity = 0.2f;
    public Texture? Mask;

    /// <summary>Samples along a shaft; the layer's quality sets it.</summary>
    public int Quality = 1;
    public float Offest = 1;
    public Color LightColor = new(0.2f, 0.2f, 0.2f);

    /// <summary>Each step halves the working size.</summary>
    public int DownSample = 2;
    public Node? LightGo;
    public Transform? lightTs;

    /// <summary>
    /// X and Y are in screen pixels, and a Z below 0 means behind the camera. The last value stays
    /// in use while there is no light or no camera to work it out from.
    /// </summary>
    private Vector3 screenPos;

    public override string GetIdentify() => nameof(CSunShafts);

    public override void OnInitialized()
    {
        CreateCommandBuffer("CSunShafts.OnRender()");
        // The middle of the screen serves until a light is found. A Z of 0 doesn't count as behind
        // the camera, so the shafts are drawn from there with the full intensity.
        screenPos = new(Screen.Width / 2, Screen.Height / 2, 0);
    }

    public override void OnEnabled() => SetDepthTextureMode(DepthTextureMode.Depth);
    public override void OnDisabled() => SetDepthTextureMode(DepthTextureMode.None);

    public override void OnRenderLevelHigh(CPostProcessRenderContext context) => Setup(context, 10);
    public override void OnRenderLevelMedium(CPostProcessRenderContext context) => Setup(context, 5);
    public override void OnRenderLevelLow(CPostProcessRenderContext context) => Setup(context, 2);

    public void Setup(CPostProcessRenderContext context)
    {
        FindLight();
        if (!FindMaterial("Hidden/PostProcessing/SunShafts", context, out var material)) return;
        var source = context.source;
        var format = WorkingFormat(source);
        // Shifting right by DownSample halves each side that many times: 1920 by 1080 with 2 gives
        // 480 by 270, and 0 keeps the full size.
        command.TakeTemporary(LightMap, source.Width >> DownSample, source.Height >> DownSample, 0, TextureFilter.Bilinear, format);
        command.TakeTemporary(SampleMap, source.Width >> DownSample, source.Height >> DownSample, 0, TextureFilter.Bilinear, format);
        material.Set(LightPos, new Vector4(screenPos.X / source.Width, screenPos.Y / source.Height, 0, 0));
        // a light behind the camera has a place on the screen too, but throws nothing onto it
        material.Set(Intensity, screenPos.Z < 0 ? 0 : lightIntensity);
        material.Set(SampleOffset, Offest);
        material.Set(Samples, Quality);
        material.Set(Tint, LightColor);
        material.Set(MaskTex, Mask);

        command.BeginSample("samplingLightMap");
        command.Copy(source, LightMap, material, 0);
        command.EndSample();
        command.BeginSample("TwiceSampling");
        command.Copy(LightMap, SampleMap, material, 1);
        command.EndSample();
        command.BeginSample("merge");
        command.SetGlobal(MainTex, source);
        command.Copy(source, context.destination, material, 2);
        command.EndSample();
        // Both maps are given back only after the last pass is recorded. LightMap in particular is
        // still read by the second pass.
        command.ReleaseTemporary(LightMap);
        command.ReleaseTemporary(SampleMap);
    }

    private void Setup(CPostProcessRenderContext context, int quality)
    {
        // Overwrites what was set in Quality before, so a value of one's own counts only when the
        // public Setup is called directly.
        Quality = quality;
        Setup(context);
    }

    private void FindLight()
    {
        // Once lightTs is set, LightGo isn't looked at again. To follow another light, change
        // lightTs itself.
        if (lightTs == null)
        {
            // seen from the next image on
            if (LightGo != null) lightTs = LightGo.Transform;
            return;
        }
        var camera = Camera.Main != null ? Camera.Main : Camera.All.Count > 0 ? Camera.All[0] : null;
        if (camera != null) screenPos = camera.WorldToScreen(lightTs.Position);
    }
}
