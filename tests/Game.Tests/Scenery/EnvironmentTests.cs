using Game.Scenery;
using Game.Scenery.Fog;

namespace Game.Tests.Scenery;

public sealed class EnvironmentTests : IDisposable
{
    private readonly GameWorld game = new();

    public void Dispose() => game.Dispose();

    /// <param name="steps">"+a" adds a setting, "a-" and "a+" switch its node, "a!" destroys it.</param>
    [Theory]
    [InlineData("+a", "a", "a")]
    [InlineData("+a +b", "b", "b")]
    [InlineData("+a +b b-", "a", "a")]
    [InlineData("+a +b a- b-", "a", "a")]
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
            var name = step.Trim('+', '-', '!')[0];
            if (step[0] == '+') settings[name] = Add(name);
            else if (step[1] == '!') settings[name].Node.DestroyNow();
            else settings[name].Node.Active = step[1] == '+';
        }
        Assert.Equal(chosen, EnvironmentSetting.GetCurrentEnvironmentSetting()!.Name);
        Assert.Equal(lookOf[0], (char)SceneLook.FogDensity);
    }

    [Fact]
    public void A_change_is_marked_and_that_of_the_shown_fog_is_seen_at_once()
    {
        var setting = Add('a');
        setting.FogDensity = setting.FogDensity;
        Assert.False(setting.IsDirty);
        new Node("preset").Add<EnvironmentFogSetting>().SetFog();
        Assert.True(setting.IsDirty);
        Assert.Equal(0.01f, SceneLook.FogDensity);
        Assert.Equal(1, RenderQuality.ShadowDistance);

        var other = Add('b');
        setting.FogDensity = 'c';
        Assert.Equal('b', SceneLook.FogDensity);
        other.Node.Active = false;
        Assert.Equal('c', SceneLook.FogDensity);
    }

    private static EnvironmentSetting Add(char name)
    {
        var node = new Node(name.ToString()) { Active = false };
        var setting = node.Add<EnvironmentSetting>();
        (setting.FogDensity, setting.ShadowDistance, setting.IsDirty) = (name, 0.5f, false);
        node.Active = true;
        return setting;
    }
}
