/*
 * Builds the mesh for the current effectType. Normal takes the base mesh, crops it by RectOffset
 * and then mirrors it; Circle and Annulus come from BuildRound, which uses neither offset nor
 * flips. RectSizeChanged keeps Thickness within half the width; the EffectType setter and OnEnable
 * go through it, while writing effectType directly does not.
 */
namespace Game.Widgets.Images;

/// <summary>How the picture is cut, mirrored, or drawn as a circle or a ring.</summary>
public partial class LumoImage
{
    private const int MostCorners = 10_000;

    public enum EType { Normal = 0, Circle = 1, Annulus = 2 }

    public EType effectType;
    /// <summary>The drawn part of a circle or ring.</summary>
    public float FillPercent = 1;
    /// <summary>Of the ring.</summary>
    public float Thickness = 5;
    /// <summary>Of a whole circle.</summary>
    public int Segements = 20;

    public EType EffectType
    {
        get => effectType;
        set
        {
            effectType = value;
            RectSizeChanged();
        }
    }

    public override void RectSizeChanged()
    {
        // Math.Max keeps the upper bound from going below 0, where Math.Clamp would throw.
        Thickness = Math.Clamp(Thickness, 0, Math.Max(0, UiRect.Rect.Width / 2));
        base.RectSizeChanged();
    }

    protected override void BuildMesh(UiMesh mesh)
    {
        if (effectType != EType.Normal)
        {
            BuildRound(mesh);
            return;
        }
        base.BuildMesh(mesh);
        if (Sprite is not { } shown)
        {
            // A circle or ring is drawn without a sprite too, a Normal picture is not.
            mesh.Clear();
            return;
        }
        if (RectOffset != default && mesh.VertexCount == 4) Crop(mesh, shown);
        if (IsFlipX || IsFlipY) Mirror(mesh);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        RectSizeChanged();
    }

    private void Crop(UiMesh mesh, Sprite shown)
    {
        // UV distance per unit of the rectangle: 100 sprite pixels across 200 units in a texture
        // 1000 wide give 0.0005. Moving a corner 20 units then shifts its UV by 0.01, so the
        // picture is cut and not squeezed.
        var perUnit = shown.Pixels.Size / UiRect.Rect.Size / new Vector2(shown.Texture.Width, shown.Texture.Height);
        Vector2 low = new(RectOffset.X, RectOffset.Y), high = new(-RectOffset.Z, -RectOffset.W);
        Shift(mesh, 0, low, perUnit);
        Shift(mesh, 1, new(low.X, high.Y), perUnit);
        Shift(mesh, 2, high, perUnit);
        Shift(mesh, 3, new(high.X, low.Y), perUnit);
    }

    private static void Shift(UiMesh mesh, int corner, Vector2 by, Vector2 perUnit)
    {
        var vertex = mesh[corner];
        vertex.Position += new Vector3(by, 0);
        vertex.Uv0 += by * perUnit;
        mesh[corner] = vertex;
    }

    private void Mirror(UiMesh mesh)
    {
        var rect = UiRect.Rect;
        // Left plus right edge, and bottom plus top: from -30 to 70 the sum is 40, so a corner at
        // -30 goes to 70. Positions move while UVs stay, which mirrors the picture.
        var sum = 2 * rect.Position + rect.Size;
        for (var i = 0; i < mesh.VertexCount; i++)
        {
            var vertex = mesh[i];
            if (IsFlipX) vertex.Position.X = sum.X - vertex.Position.X;
            if (IsFlipY) vertex.Position.Y = sum.Y - vertex.Position.Y;
            mesh[i] = vertex;
        }
    }

    /// <summary>Only a whole one is closed: a part of p ends a segment short of p.</summary>
    private void BuildRound(UiMesh mesh)
    {
        var rect = UiRect.Rect;
        var radius = Math.Min(rect.Width, rect.Height) / 2;
        var center = rect.Position + rect.Size / 2;
        var count = (int)Math.Clamp(MathF.Ceiling(FillPercent * Segements), 0, MostCorners);
        var isRing = effectType == EType.Annulus;
        if (!isRing) AddCorner(mesh, rect, center);
        for (var k = 0; k < count; k++)
        {
            var (sin, cos) = MathF.SinCos(k * MathF.Tau / Segements);
            var direction = new Vector2(cos, sin);
            if (isRing) AddCorner(mesh, rect, center + (radius - Thickness) * direction);
            AddCorner(mesh, rect, center + radius * direction);
        }
        // With Segements at 20, a fill of 1 has 20 points and 20 segments, the modulo leading the
        // last one back to point 0; 0.5 has 10 points and 9 segments. A fill of 0 gives -1, and
        // the loop does not run.
        var last = FillPercent == 1 ? count : count - 1;
        for (var k = 0; k < last; k++)
        {
            var next = (k + 1) % count;
            if (isRing)
            {
                // In a ring, even vertices lie on the inner edge and odd ones on the outer. In a
                // circle vertex 0 is the centre, so rim point k is vertex k + 1.
                mesh.AddTriangle(2 * k + 1, 2 * k, 2 * next + 1);
                mesh.AddTriangle(2 * k, 2 * next, 2 * next + 1);
            }
            else mesh.AddTriangle(k + 1, 0, next + 1);
        }
    }

    private void AddCorner(UiMesh mesh, Rect rect, Vector2 at)
    {
        at = Vector2.Clamp(at, rect.Position, rect.Position + rect.Size);
        var uv = OverrideSprite is { } shown ? shown.UvRect : default;
        mesh.Add(UiMesh.Plain with { Position = new(at, 0), Uv0 = uv.Position + uv.Size * (at - rect.Position) / rect.Size, Color = Color });
    }
}
