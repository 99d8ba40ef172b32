namespace Game.App.View;

/// <summary>The sprites of one atlas.</summary>
public sealed class AtlasData : Component
{
    public string AtlasFolderName = "";
    public string AtlasPath = "";
    public Texture? MainTexture;
    public Sprite[]? Sprites;

    /// <summary>For a name that is not there, the first sprite.</summary>
    public Sprite? FindSprite(string? name)
    {
        if (Sprites is null) GameConsole.Info(AtlasFolderName + "\n" + AtlasPath);
        if (Sprites is not { Length: > 0 }) return null;
        if (string.IsNullOrEmpty(name)) return Sprites[0];
        foreach (var sprite in Sprites)
            if (sprite != null && sprite.Name == name) return sprite;
        if (Log.IsDebug()) Log.Error("当前图集中  ", AtlasFolderName, "\n", AtlasPath, "   没有这个图片    ", name);
        return Sprites[0];
    }
}
