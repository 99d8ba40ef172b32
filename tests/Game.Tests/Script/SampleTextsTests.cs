namespace Game.Tests.Script;

/// <summary>In which language the sample game speaks, and what it says.</summary>
public sealed class SampleTextsTests : IDisposable
{
    private readonly ScriptWorld world = new();

    public SampleTextsTests()
    {
        foreach (var name in (string[])["Save", "Texts"]) world.Add(name, File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "scripts", name + ".lua")));
    }

    public void Dispose() => world.Dispose();

    /// <param name="system">The locale as the environment names it.</param>
    [Theory]
    [InlineData("", null, "en")]
    [InlineData("LANG = 'zh_CN.UTF-8'", null, "zh")]
    [InlineData("LANG = 'C.UTF-8'", null, "en")]
    [InlineData("LC_ALL = '', LC_MESSAGES = 'zh_TW', LANG = 'en_GB'", null, "zh")]
    [InlineData("LC_ALL = 'de_AT', LC_MESSAGES = 'zh_CN', LANG = 'zh_CN'", null, "en")]
    [InlineData("LANG = 'zh_CN.UTF-8'", "en", "en")]
    [InlineData("LANG = 'en_US.UTF-8'", "zh", "zh")]
    public void The_game_speaks_like_the_system_until_the_player_chooses(string system, string? chosen, string spoken)
    {
        if (chosen is not null) Preferences.Set("game.language", chosen);
        Assert.Equal(spoken, world.Run($"local system = {{ {system} }} os.getenv = function(name) return system[name] end return require('Texts').Language()"));
    }

    [Fact]
    public void A_missing_text_is_told_and_shown_as_its_name()
    {
        Preferences.Set("game.language", "en");
        world.Add("Text_en", "return { won = 'Won {1} times', [7] = '' }");
        Assert.Equal("Won 3 times, , almanac.won", world.Run("""
            LogError = app.GameConsole.Error
            local Texts = require("Texts")
            return Texts.Get("won", { 3 }), Texts.Get(7), Texts.Get("almanac.won")
            """));
        Assert.Equal(["Texts: there is no text almanac.won"], world.TakeErrors());
    }
}
