namespace Game.Widgets.Texts;

/// <summary>Draws the pictures of a text, right on top of it.</summary>
public class SpriteGraphic : Graphic
{
    private readonly List<Vertex> quads = [];
    private SpriteAsset? asset;

    [Stored]
    public SpriteAsset? m_spriteAsset
    {
        get => asset == null ? null : asset;
        set
        {
            asset = value;
            SetMaterialDirty();
        }
    }

    public override Texture MainTexture => m_spriteAsset is { texSource: { } pictures } && pictures != null ? pictures : base.MainTexture;

    /// <summary>Four corners for each picture, in the text's own space.</summary>
    public void updateFBV(List<Vertex> spriteUiVertices)
    {
        CoverText();
        quads.Clear();
        quads.AddRange(spriteUiVertices);
        SetVerticesDirty();
    }

    public void updateFBVEmpty()
    {
        quads.Clear();
        SetVerticesDirty();
    }

    protected override void BuildMesh(UiMesh mesh)
    {
        var corners = System.Runtime.InteropServices.CollectionsMarshal.AsSpan(quads);
        for (var i = 0; i + 3 < corners.Length; i += 4) mesh.AddQuad(corners.Slice(i, 4));
    }

    /// <summary>One space for both: the same rectangle around the same pivot.</summary>
    private void CoverText()
    {
        if (Transform.Parent is not UiRect text) return;
        var own = UiRect;
        (own.AnchorMin, own.AnchorMax, own.Pivot) = (Vector2.Zero, Vector2.One, text.Pivot);
        (own.SizeDelta, own.AnchoredPosition3D) = (Vector2.Zero, Vector3.Zero);
        (own.LocalRotation, own.LocalScale) = (Quaternion.Identity, Vector3.One);
    }
}
