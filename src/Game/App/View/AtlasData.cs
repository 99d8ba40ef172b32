namespace Game.App.View;

/// <summary>The sprites of an atlas by name. Atlas templates carry it.</summary>
public class AtlasData : Component
{
    public string AtlasFolderName = "";
    public string AtlasPath = "";
    public Texture? MainTexture;
    public Sprite[]? Sprites;

    /// <summary>The first sprite when there is none of this name.</summary>
    public Sprite? FindSprite(string? name)
    {
        if (Sprites is null) GameConsole.Info(AtlasFolderName + "\n" + AtlasPath);
        if (Sprites is not { Length: > 0 } sprites) return null;
        if (string.IsNullOrEmpty(name)) return sprites[0];
        if (Array.Find(sprites, sprite => sprite.Name == name) is { } found) return found;
        if (Log.IsDebug()) Log.Error("当前图集中  ", AtlasFolderName, "\n", AtlasPath, "   没有这个图片    ", name);
        return sprites[0];
    }
}
