/*
 * Draws a sprite as a quad of four vertices. Reading DrawnMesh compares the present sprite and
 * colour with those last built and calls Build when they differ, which rewrites the mesh and puts
 * the texture into the values that GetEngineValues hands out.
 */
namespace Engine.Rendering;

/// <summary>A sprite standing in the world, facing -z.</summary>
public sealed class SpriteRenderer : Renderer, ISpriteShown
{
    private static readonly ShaderProperty MainTexture = "_MainTex";
    private static readonly int[] Quad = [0, 1, 2, 2, 3, 0];

    private readonly Mesh mesh = new("Sprite");
    private readonly ShaderValues spriteValues = new();
    private (Sprite? Sprite, Color Color) built;

    [Stored] public Sprite? Sprite { get; set; }
    [Stored] public Color Color { get; set; } = Color.White;

    internal override Mesh? DrawnMesh
    {
        get
        {
            if (Sprite == null) return null;
            // The sprite is compared by identity, not by content.
            if (!ReferenceEquals(built.Sprite, Sprite) || built.Color != Color) Build(Sprite);
            return mesh;
        }
    }

    private protected override ShaderValues? GetEngineValues() => spriteValues;

    protected override void OnCreate()
    {
        if (Material == null && Shader.Find("Sprites/Default") is { } shader) Material = new Material(shader);
    }

    protected override void OnDestroy() => mesh.DestroyNow();

    private void Build(Sprite sprite)
    {
        built = (sprite, Color);
        spriteValues.Set(MainTexture, sprite.Texture);
        // 64 pixels at 32 per unit are 2 units wide, and a pivot of 0.5 then puts the low corner
        // at -1.
        Vector2 size = sprite.Pixels.Size / sprite.PixelsPerUnit, low = -sprite.Pivot * size;
        var uv = sprite.UvRect;
        Span<Vertex> corners = stackalloc Vertex[4];
        for (var i = 0; i < 4; i++)
        {
            // The corners come out as (0,0), (0,1), (1,1), (1,0), the order on which the indices
            // in Quad rely.
            Vector2 at = new(i is 2 or 3 ? 1 : 0, i is 1 or 2 ? 1 : 0);
            corners[i] = new Vertex
            {
                Position = new Vector3(low + at * size, 0), Normal = -Vector3.UnitZ, Tangent = new Vector4(1, 0, 0, -1),
                Color = Color, Uv0 = uv.Position + at * uv.Size,
            };
        }
        mesh.Write(corners, Quad);
    }
}
