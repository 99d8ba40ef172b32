using Game.Effects.PostProcessing;
using Engine.Assets;

namespace Client.Scenes;

/// <summary>The full-screen effects, one after another, two seconds each, with their names.</summary>
internal static class LensScene
{
    private const float Seconds = 2;

    public static void Open()
    {
        YardScene.Open();
        var light = new Node("Light");
        light.Transform.LocalPosition = new Vector3(0, 1.9f, 0.4f);
        var moon = new Node("Moon");
        moon.Transform.LocalPosition = new Vector3(-11, 13.5f, 60);
        CDepthOfField eye = Put<CDepthOfField>("DepthOfField");
        (eye.m_FocusDistance, eye.m_Aperture, eye.m_FocalLength, eye.m_Amount) = (5.2f, 2.5f, 4, 3);
        CSunShafts shafts = Put<CSunShafts>("SunShafts");
        (shafts.lightTs, shafts.lightIntensity, shafts.LightColor) = (moon.Transform, 0.8f, new Color(0.5f, 0.42f, 0.34f));
        CDirectionBlur rush = Put<CDirectionBlur>("DirectionBlur");
        (rush.Direction, rush.BlurRadius) = (80, 1.2f);
        CRadialBlur burst = Put<CRadialBlur>("RadialBlur");
        (burst.CenterPoint, burst.PowerCurve, burst.Range) = (light.Transform, new Curve(new CurveKey(0, 0, 0, 4), new CurveKey(0.3f, 2.5f), new CurveKey(1.8f, 0)), 0.6f);
        Put<CChromaticAberration>("ChromaticAberration").Intensity = 0.6f;
        CColorGrading mood = Put<CColorGrading>("ColorGrading");
        (mood.TintColor, mood.Saturation, mood.Contrast, mood.Hue) = (new Color(1.05f, 0.92f, 0.8f), -0.25f, 0.15f, 12);
        Put<CGrayscale>("Grayscale").m_Blend = 0.85f;
        CVignette corners = Put<CVignette>("Vignette");
        (corners.m_Intensity, corners.m_MaskColor) = (0.5f, new Color(0.06f, 0.04f, 0.12f));
        CRainEffect rain = Put<CRainEffect>("RainDrop");
        (rain.RainDropTex, rain.RainDotTex, rain.RainDotSmallTex, rain.RainDropFlowTex) = (Shape("rain_drop"), Shape("rain_dots"), Shape("rain_small"), Shape("noise"));
        (rain.RainIntensity, rain.DotIntensity, rain.DotIntensity1, rain.DotOffsetClamp, rain.DotSmallOffsetClamp, rain.DropSpeed, rain.DotSpeed) = (1, 1, 1, 1, 1, 2, 2);
        Put<CResolution>("Resolution").DownSample = 0.2f;
        new Node("Turns").Add<Turns>().Seconds = Seconds;
    }

    private static Texture Shape(string name) => Packaged.Load<Texture>("Common/Shapes/" + name, "Common/Shapes");

    private static T Put<T>(string name) where T : APostProcessing
    {
        T effect = new Node(name).Add<T>();
        (effect.Enabled, effect.priority) = (false, 1);
        return effect;
    }
}

/// <summary>Switches one effect on after another.</summary>
internal sealed class Turns : Component
{
    public float Seconds;

    private APostProcessing[] effects = [];
    private int shown = -1;

    protected override void OnStart() => effects = [.. Scene.All<APostProcessing>().Where(effect => effect is not CBloom)];

    protected override void OnUpdate()
    {
        int turn = (int)(Clock.Now / Seconds) % effects.Length;
        if (turn == shown) return;
        if (shown >= 0) effects[shown].Enabled = false;
        effects[shown = turn].Enabled = true;
        GameConsole.Info(effects[turn].GetIdentify());
    }
}
