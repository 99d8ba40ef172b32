/*
 * Opens the court, waits for the graphics manager, and then hangs twelve pictures of the same view
 * on a PictureWall, one for each effect setting. Put creates an effect on a node of its own and
 * registers it with the wall, which switches it on only while its own picture is drawn. The
 * settings made after Put are therefore in place before the effect is first seen.
 */
using Game.Cameras;
using Game.Effects.PostProcessing;

namespace Client.Scenes;

/// <summary>A wall of pictures: the court through each of the full-screen effects.</summary>
internal static class LensScene
{
    public static void Open()
    {
        YardScene.Open();
        // the camera rig, which comes with the court, takes the camera over and keeps all other layers of effects off
        GraphicsManager.Request(() => Show(Camera.Main!));
    }

    private static void Show(Camera camera)
    {
        // The wall draws this camera by hand, one picture per frame; left enabled, it would also
        // draw by itself.
        camera.Enabled = false;
        // Flame and moon are bare points in space: the radial blur takes its centre from the one,
        // the sun shafts their light from the other.
        var flame = new Node("Flame");
        flame.Transform.LocalPosition = new Vector3(0, 1.9f, 0.4f);
        var moon = new Node("Moon");
        moon.Transform.LocalPosition = new Vector3(-15.5f, 13.2f, 60);

        // Four by three places hold exactly the twelve pictures added below; a thirteenth would
        // get row -1 and hang beneath the canvas, so enlarge the grid with the list.
        var wall = PictureWall.Put(camera, 4, 3);
        wall.Add("CBloom", null);
        var eye = Put<CDepthOfField>(wall);
        (eye.m_FocusDistance, eye.m_Aperture, eye.m_FocalLength, eye.m_Amount) = (5.2f, 2.5f, 4, 3);
        var mist = Put<CDepthOfField>(wall);
        (mist.m_Mask, mist.m_Amount) = (Shape("noise"), 5);
        var shafts = Put<CSunShafts>(wall);
        (shafts.lightTs, shafts.lightIntensity, shafts.LightColor) = (moon.Transform, 0.12f, new Color(0.22f, 0.17f, 0.14f));
        var rush = Put<CDirectionBlur>(wall);
        (rush.Direction, rush.BlurRadius) = (80, 1.2f);
        var burst = Put<CRadialBlur>(wall);
        (burst.CenterPoint, burst.PowerCurve, burst.Range) = (flame.Transform, Curve.Linear(0, 2, 1, 2), 0.6f);
        Put<CChromaticAberration>(wall).Intensity = 0.6f;
        var mood = Put<CColorGrading>(wall);
        (mood.TintColor, mood.Saturation, mood.Contrast, mood.Hue) = (new Color(1.05f, 0.92f, 0.8f), -0.25f, 0.15f, 12);
        Put<CGrayscale>(wall).m_Blend = 0.85f;
        var corners = Put<CVignette>(wall);
        (corners.m_Intensity, corners.m_MaskColor) = (0.5f, new Color(0.06f, 0.04f, 0.12f));
        var rain = Put<CRainEffect>(wall);
        (rain.RainDropTex, rain.RainDotTex, rain.RainDotSmallTex, rain.RainDropFlowTex) = (Shape("rain_drop"), Shape("rain_dots"), Shape("rain_small"), Shape("noise"));
        (rain.RainIntensity, rain.DotIntensity, rain.DotIntensity1, rain.DotOffsetClamp, rain.DotSmallOffsetClamp, rain.DropSpeed, rain.DotSpeed) = (1, 1, 1, 1, 1, 2, 2);
        Put<CResolution>(wall).DownSample = 0.1f;
    }

    private static Texture Shape(string name) => Packaged.Load<Texture>("Common/Shapes/" + name, "Common/Shapes");

    private static T Put<T>(PictureWall wall) where T : APostProcessing
    {
        var effect = new Node(typeof(T).Name).Add<T>();
        effect.priority = 1;
        wall.Add(effect.Name, effect);
        return effect;
    }
}
