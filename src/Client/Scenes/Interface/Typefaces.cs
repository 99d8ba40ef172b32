namespace Client.Scenes.Interface;

/// <summary>The two faces of the game: from its content, or as the system's font packages install them.</summary>
internal static class Typefaces
{
    private const string Installed = "/usr/share/fonts/truetype";

    public static Font Text => Font.Default ??= new("Default", [Read("wqy/wqy-microhei.ttc")]);

    public static Font Hand => Engine.Assets.BuiltIn.Load<Font>("Fonts/LampHand") ?? new("LampHand", [Read("quicksand/Quicksand-Bold.ttf")], Text);

    public static ReadOnlyMemory<byte> Read(string name)
    {
        var file = Path.Combine(Installed, name);
        return File.Exists(file) ? File.ReadAllBytes(file) : default;
    }
}
