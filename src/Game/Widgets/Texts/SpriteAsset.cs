namespace Game.Widgets.Texts;

/// <summary>The pictures that texts can show between their words.</summary>
public class SpriteAsset : DataAsset
{
    public Texture? texSource;
    public List<SpriteAssetInfo> listSpriteInfo = [];

    /// <summary>Bottom left and top right of a picture in the texture.</summary>
    public bool TryGetPlace(string name, out Vector2 low, out Vector2 high)
    {
        (low, high) = (default, default);
        if (texSource == null || listSpriteInfo.Find(info => info.name == name) is not { } found) return false;
        var size = new Vector2(texSource.Width, texSource.Height);
        (low, high) = (found.rect.Position / size, (found.rect.Position + found.rect.Size) / size);
        return true;
    }
}
