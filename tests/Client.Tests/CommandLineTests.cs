using System.Diagnostics;

namespace Client.Tests;

public sealed class CommandLineTests
{
    [Fact]
    public void Switches_are_read_in_any_order()
    {
        var options = CommandLine.ReadOptions(["--size", "800x600", "--scene", "yard", "--seconds", "2.5", "--picture", "/tmp/a.png"]);
        Assert.Equal(new PlayOptions { Seconds = 2.5, Picture = "/tmp/a.png", Scene = "yard", Width = 800, Height = 600 }, options);
    }

    [Theory]
    [InlineData("--secs", "Unknown: --secs")]
    [InlineData("--seconds", "--seconds needs N")]
    [InlineData("--seconds -1", "-1 is no number")]
    [InlineData("--size 800", "800 is no size")]
    [InlineData("--size 0x5", "0x5 is no size")]
    [InlineData("--scene nothing", "There is no scene nothing, only yard")]
    [InlineData("--scene Scenes/Battle/Nowhere", "There is no scene Scenes/Battle/Nowhere, only yard")]
    [InlineData("--scene UI/Screens", "There is no scene UI/Screens, only yard")]
    public void A_mistake_is_named(string words, string message) =>
        Assert.Contains(message, Assert.Throws<FormatException>(() => CommandLine.ReadOptions(words.Split(' '))).Message);

    /// <summary>A fight is told only when every word is understood.</summary>
    [Theory]
    [InlineData("--atuo")]
    [InlineData("--seeds many")]
    [InlineData("--seeds 0")]
    [InlineData("--auto --seeds")]
    [InlineData("five")]
    public void A_fight_with_a_mistake_behind_it_is_refused(string words)
    {
        var fight = Path.Combine(AppContext.BaseDirectory, "Sample/fights/two.json");
        Assert.Equal(2, CommandLine.Run(["battle", fight, .. words.Split(' ')]));
    }

    /// <param name="display">None, or one that isn't there.</param>
    [Theory]
    [InlineData("")]
    [InlineData(":987")]
    public void Without_a_screen_the_game_says_so(string display)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(CommandLine).Assembly.Location, "--seconds", "1"]) { RedirectStandardError = true };
        (start.Environment["DISPLAY"], start.Environment["WAYLAND_DISPLAY"]) = (display, "");
        using var game = Process.Start(start)!;
        // the system's own libraries may complain before
        Assert.StartsWith("The game needs a screen to play on.", game.StandardError.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries)[^1]);
        game.WaitForExit();
        Assert.Equal(1, game.ExitCode);
    }
}
