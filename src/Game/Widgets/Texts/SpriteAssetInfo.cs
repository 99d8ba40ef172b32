namespace Game.Widgets.Texts;

/// <summary>One picture of a <see cref="SpriteAsset"/>.</summary>
[Stored]
public class SpriteAssetInfo
{
    public int ID;
    /// <summary>As texts write it.</summary>
    public string name = "";
    public Vector2 pivot;
    /// <summary>In pixels, from the lower left corner of the texture.</summary>
    public Rect rect;
    public Sprite? sprite;
}
