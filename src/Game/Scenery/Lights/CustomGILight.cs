namespace Game.Scenery.Lights;

/// <summary>A light from everywhere, one for the scene and one for figures.</summary>
public class CustomGILight : Component
{
    private const string SceneKeyword = "_CUSTOMGILIGHT_ON", RoleKeyword = "_CUSTOMGIROLELIGHT_ON";

    private static readonly ShaderProperty SceneIntensity = "_FakeGILightIntensity", SceneColor = "_FakeGILightColor",
        RoleIntensity = "_RoleFakeGILightIntensity", RoleColor = "_RoleFakeGILightColor", RoleSaturation = "_RoleFakeGISaturation";

    public Color fakeGlobalSceneLightColor = Color.White;
    public float fakeGlobalSceneLightIntesity = 1;
    public Color fakeGlobalRoleLightColor = Color.White;
    public float fakeGlobalRoleLightColorIntesity = 1;
    public float fakeGlobalRoleSaturation = 1;

    /// <summary>After the values have changed.</summary>
    public void SetGlobalParams() => Publish(
        fakeGlobalSceneLightIntesity, fakeGlobalSceneLightColor, fakeGlobalRoleLightColorIntesity, fakeGlobalRoleLightColor, fakeGlobalRoleSaturation);

    protected override void OnEnable()
    {
        Switch(true);
        SetGlobalParams();
    }

    /// <summary>Another scene may be there already.</summary>
    protected override void OnDisable()
    {
        Publish(1, Color.White, 1, Color.White, 1);
        Switch(false);
        Array.Find(Scene.All<CustomGILight>(), static other => other.Running)?.OnEnable();
    }

    private static void Switch(bool on)
    {
        Shader.Globals.SetKeyword(SceneKeyword, on);
        Shader.Globals.SetKeyword(RoleKeyword, on);
    }

    private static void Publish(float sceneIntensity, Color scene, float roleIntensity, Color role, float roleSaturation)
    {
        var globals = Shader.Globals;
        globals.Set(SceneIntensity, sceneIntensity);
        globals.Set(SceneColor, scene);
        globals.Set(RoleIntensity, roleIntensity);
        globals.Set(RoleColor, role);
        globals.Set(RoleSaturation, roleSaturation);
    }
}
