namespace Engine.UI.Graphics;

/// <summary>Shows a texture, or a part of it.</summary>
public class RawImage : Graphic
{
    private Texture? texture;
    private Rect uvRect = new(0, 0, 1, 1);

    [Stored]
    public virtual Texture? Texture
    {
        get => texture == null ? null : texture;
        set
        {
            if (ReferenceEquals(texture, value)) return;
            texture = value;
            SetVerticesDirty();
            SetMaterialDirty();
        }
    }

    [Stored]
    public Rect UvRect
    {
        get => uvRect;
        set
        {
            if (uvRect == value) return;
            uvRect = value;
            SetVerticesDirty();
        }
    }

    public override Texture MainTexture => Texture ?? base.MainTexture;

    public override void SetNativeSize()
    {
        if (Texture is not { } shown) return;
        UiRect.SetSize(0, MathF.Round(shown.Width * uvRect.Width));
        UiRect.SetSize(1, MathF.Round(shown.Height * uvRect.Height));
    }

    protected override void BuildMesh(UiMesh mesh)
    {
        var rect = UiRect.Rect;
        mesh.AddRect(rect.Position, new(rect.Right, rect.Top), uvRect.Position, new(uvRect.Right, uvRect.Top), Color);
    }
}
