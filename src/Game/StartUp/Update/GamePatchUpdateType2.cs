namespace VantaSpace;

/// <summary>How a game that is too old is replaced.</summary>
public static class GamePatchUpdateType2
{
    public const string Download = "download";
    public const string Web = "web";
}
