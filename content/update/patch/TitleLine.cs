using Engine.Host;
using Game.App.Texts;
using Game.StartUp;

namespace LampFeast;

/// <summary>During the feast the title says so beside the version.</summary>
internal static class TitleLine
{
    [Replaces(typeof(Main), nameof(Main.GetVersion))]
    private static string GetVersion(Main game) =>
        game.FullVersion + (Lang.IsEnglish ? "  ·  Feast of Lamps" : "  ·  灯节");
}
