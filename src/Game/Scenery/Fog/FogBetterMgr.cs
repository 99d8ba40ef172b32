namespace Game.Scenery.Fog;

/// <summary>The fog of the scene's own shaders, by distance and height, with drifting wisps.</summary>
public class FogBetterMgr : Component
{
    public const string _FOG_BETTER_ON = "_FOG_BETTER_ON", _FOG_BETTER_SINGLE_ON = "_FOG_BETTER_SINGLE_ON";

    private static readonly ShaderProperty DistColor = "_FogDistColor", HeightColor = "_FogHeightColor", DisturbTex = "_FogDisturbTex",
        DisturbIntensity = "_FogDisturbIntensity", DisturbSpeedX = "_FogDisturbSpeedX", DisturbSpeedY = "_FogDisturbSpeedY",
        DistDensity = "_FogDistDensity", DistIntensity = "_FogDistIntensity", HeightDensity = "_FogHeightDensity",
        HeightDistDensity = "_FogHeightDistDensity", HeightIntensity = "_FogHeightIntensity", HeightBase = "_FogHeightBase", DistOffset = "_FogDistOffset";

    /// <summary>The values may change at any time.</summary>
    public bool mRealTimeUpdate;
    public bool mEnableFog;
    public Color mFogDistColor = Color.White;
    public Color mFogHeightColor = Color.White;
    public Texture? mFogDisturbTex;
    public float mFogDisturbIntensity = 0.1f;
    public float mFogDisturbSpeedX = 0.3f;
    public float mFogDisturbSpeedY = 0.8f;
    public float mFogDistDensity = 1;
    public float mFogDistIntensity = 1;
    public float mFogHeightDensity = 1;
    public float mFogHeightDistDensity;
    public float mFogHeightIntensity = 1;
    public float mFogHeightBase;
    public float mFogDistOffset;

    public void SetFog()
    {
        var globals = Shader.Globals;
        globals.SetKeyword(_FOG_BETTER_ON, mEnableFog);
        globals.Set(DistColor, mFogDistColor);
        globals.Set(HeightColor, mFogHeightColor);
        globals.Set(DisturbTex, mFogDisturbTex);
        globals.Set(DisturbIntensity, mFogDisturbIntensity);
        globals.Set(DisturbSpeedX, mFogDisturbSpeedX);
        globals.Set(DisturbSpeedY, mFogDisturbSpeedY);
        globals.Set(DistDensity, mFogDistDensity);
        globals.Set(DistIntensity, mFogDistIntensity);
        globals.Set(HeightDensity, mFogHeightDensity);
        globals.Set(HeightDistDensity, mFogHeightDistDensity);
        globals.Set(HeightIntensity, mFogHeightIntensity);
        globals.Set(HeightBase, mFogHeightBase);
        globals.Set(DistOffset, mFogDistOffset);
    }

    /// <summary>It comes back with its scene.</summary>
    protected override void OnEnable() => SetFog();

    protected override void OnStart() => SetFog();

    protected override void OnUpdate()
    {
        if (mRealTimeUpdate) SetFog();
    }

    /// <summary>Another scene may be there already.</summary>
    protected override void OnDestroy()
    {
        Shader.Globals.SetKeyword(_FOG_BETTER_ON, false);
        Array.Find(Scene.All<FogBetterMgr>(), static other => other.Running)?.SetFog();
    }
}
