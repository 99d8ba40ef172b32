/*
 * Checks which of several environment settings gives the scene its look while they are added,
 * switched and destroyed, and that shared shader values survive when one scene part goes. Each
 * setting's name is one letter that also serves as its fog density, so SceneLook.FogDensity read
 * back as a char names the setting on show. The steps strings are played in order against settings
 * made by Add, and every test case runs in its own GameWorld.
 */
using Game.Scenery;
using Game.Scenery.Fog;
using Game.Scenery.Lights;

namespace Game.Tests.Scenery;

public sealed class EnvironmentTests : IDisposable
{
    private readonly GameWorld game = new();

    public void Dispose() => game.Dispose();

    /// <param name="steps">"+a" adds a setting, "a-" and "a+" switch its node, "a~" switches it off alone, "a!" destroys it.</param>
    [Theory]
    [InlineData("+a", "a", "a")]
    [InlineData("+a +b", "b", "b")]
    [InlineData("+a +b b-", "a", "a")]
    [InlineData("+a +b a- b-", "a", "a")]
    [InlineData("+a +b b- a+ a-", "a", "a")]
    [InlineData("+a +b b~", "b", "b")]
    [InlineData("+a +b +c c- b!", "a", "a")]
    [InlineData("+a +b b! +c", "c", "c")]
    [InlineData("+a +b b!", "a", "a")]
    [InlineData("+a +b +c b!", "c", "c")]
    [InlineData("+a +b a! +c b!", "c", "c")]
    public void One_setting_is_chosen_and_its_look_is_shown(string steps, string chosen, string lookOf)
    {
        var settings = new Dictionary<char, EnvironmentSetting>();
        foreach (var step in steps.Split(' '))
        {
            // Trim takes the sign off either end, so "+a" and "b-" both leave the letter.
            var name = step.Trim('+', '-', '!', '~')[0];
            if (step[0] == '+') settings[name] = Add(name);
            else if (step[1] == '!') settings[name].Node.DestroyNow();
            else if (step[1] == '~') settings[name].Enabled = false;
            else settings[name].Node.Active = step[1] == '+';
        }
        Assert.Equal(chosen, EnvironmentSetting.GetCurrentEnvironmentSetting()!.Name);
        Assert.Equal(lookOf[0], (char)SceneLook.FogDensity);
    }

    [Fact]
    public void A_change_is_marked_and_that_of_the_shown_fog_is_seen_at_once()
    {
        var setting = Add('a');
        // Writing back an equal value must not count as a change.
        setting.FogDensity = setting.FogDensity;
        Assert.False(setting.IsDirty);
        new Node("preset").Add<EnvironmentFogSetting>().SetFog();
        Assert.True(setting.IsDirty);
        Assert.Equal(0.01f, SceneLook.FogDensity);
        Assert.Equal(1, RenderQuality.ShadowDistance);

        var other = Add('b');
        // This setting is hidden behind the newer one, so its new density is only kept and shows
        // once the other is switched off.
        setting.FogDensity = 'c';
        Assert.Equal('b', SceneLook.FogDensity);
        other.Node.Active = false;
        Assert.Equal('c', SceneLook.FogDensity);
    }

    [Fact]
    public void A_scene_keeps_its_fog_and_its_light_when_another_one_goes()
    {
        Component[] Come(float strength)
        {
            var node = new Node("scene") { Active = false };
            (node.Add<FogBetterMgr>().mEnableFog, node.Get<FogBetterMgr>()!.mFogDistDensity) = (true, strength);
            node.Add<CustomGILight>().fakeGlobalSceneLightIntesity = strength;
            node.Active = true;
            game.World.RunFrames();
            return [node.Get<FogBetterMgr>()!, node.Get<CustomGILight>()!];
        }
        var (old, _) = (Come(2), Come(3));
        // The older part goes, so the keywords and the strength 3 of the newer one have to stay.
        old[0].Node.DestroyNow();
        Assert.True(Shader.Globals.IsKeywordOn("_FOG_BETTER_ON") && Shader.Globals.IsKeywordOn("_CUSTOMGILIGHT_ON"));
        Assert.Equal((3, 3), (Shader.Globals.GetFloat("_FogDistDensity"), Shader.Globals.GetFloat("_FakeGILightIntensity")));
    }

    private static EnvironmentSetting Add(char name)
    {
        // The node sleeps until all values are in. IsDirty comes last in the tuple because the
        // assignments before it may set it.
        var node = new Node(name.ToString()) { Active = false };
        var setting = node.Add<EnvironmentSetting>();
        (setting.FogDensity, setting.ShadowDistance, setting.IsDirty) = (name, 0.5f, false);
        node.Active = true;
        return setting;
    }
}
