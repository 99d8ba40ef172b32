/*
 * Runs the sample game's own Save and Texts scripts in a ScriptWorld, with the preferences set
 * beforehand, to check which language is chosen and how a text is looked up.
 */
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

    /// <summary>
    /// The player's choice wins over the system's language, and "en" is left when neither is set.
    /// </summary>
    [Theory]
    [InlineData(null, null, "en")]
    [InlineData("zh", null, "zh")]
    [InlineData("zh", "en", "en")]
    [InlineData("en", "zh", "zh")]
    public void The_game_speaks_like_the_system_until_the_player_chooses(string? system, string? chosen, string spoken)
    {
        if (system is not null) Preferences.Set("game.native", system);
        if (chosen is not null) Preferences.Set("game.language", chosen);
        Assert.Equal(spoken, world.Run("return require('Texts').Language()"));
    }

    [Fact]
    public void A_missing_text_is_told_and_shown_as_its_name()
    {
        Preferences.Set("game.language", "en");
        // An empty text such as 7 counts as present; only almanac.won, which the table lacks, is
        // reported. {1} takes the first value, so 3 gives "Won 3 times".
        world.Add("Text_en", "return { won = 'Won {1} times', [7] = '' }");
        Assert.Equal("Won 3 times, , almanac.won", world.Run("""
            LogError = app.GameConsole.Error
            local Texts = require("Texts")
            return Texts.Get("won", { 3 }), Texts.Get(7), Texts.Get("almanac.won")
            """));
        Assert.Equal(["Texts: there is no text almanac.won"], world.TakeErrors());
    }
}
