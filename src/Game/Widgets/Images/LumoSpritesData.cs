namespace Game.Widgets.Images;

/// <summary>The frames of an animation, in the order in which they play.</summary>
public class LumoSpritesData : DataAsset
{
    public AtlasData? Atlas;
    public string AssetPath = "";
    public Texture? MainTexture;
    public Sprite[] SpriteFrames = [];

    public void ResetSprite(AtlasData? atlas)
    {
        if (atlas != null && atlas.Sprites is { Length: > 0 } sprites) SpriteFrames = [.. sprites];
    }
}
