using ContentBuilder.Figures;
using ContentBuilder.Shapes;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>
/// Draws models without a graphics card, in the game's own light: three soft bands, a cool fill, a rim on figures
/// and a dark outline. Portraits, film frames and the contact sheet come from here.
/// </summary>
public sealed class ModelRenderer(int width, int height)
{
    private const int Oversampling = 4;
    private const float WickShinesThrough = 0.45f;
    private static readonly Vector3 Key = Vector3.Normalize(new Vector3(-0.62f, 0.68f, -0.55f));
    private static readonly Vector3 KeyColor = new(1.06f, 1.0f, 0.9f);

    private readonly int width = width * Oversampling, height = height * Oversampling;
    private readonly Vector3[] color = new Vector3[width * height * Oversampling * Oversampling];
    private readonly float[] depth = NewDepth(width * height * Oversampling * Oversampling);
    private readonly bool[] covered = new bool[width * height * Oversampling * Oversampling];

    public float OutlinePixels { get; init; } = 1.5f;
    public bool Rim { get; init; } = true;

    public ModelRenderer Draw(Shape shape, View view)
    {
        var forward = Vector3.Normalize(view.Target - view.Eye);
        Vector3 right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, forward)), up = Vector3.Cross(forward, right);
        var scale = height / 2f / MathF.Tan(view.FieldOfView * MathF.PI / 360);
        Vector3 Project(Vector3 p)
        {
            var away = p - view.Eye;
            var depth = Vector3.Dot(away, forward);
            return new Vector3(width / 2f + Vector3.Dot(away, right) * scale / depth, height / 2f - Vector3.Dot(away, up) * scale / depth, depth);
        }

        var hull = new Vector3[shape.VertexCount];
        var face = new Vector3[shape.VertexCount];
        var lit = new Vector3[shape.VertexCount];
        for (var i = 0; i < shape.VertexCount; i++)
        {
            var p = shape.Positions[i];
            face[i] = Project(p);
            var low = Math.Clamp(0.45f + p.Y * 1.2f, 0.45f, 1);
            hull[i] = Project(p + shape.Normals[i] * OutlinePixels * Oversampling * low * face[i].Z / scale);
            lit[i] = shape.Colors[i];
            if (shape.Bones[i].First != (int)FigureBone.Wick) continue;
            face[i].Z -= WickShinesThrough;
            hull[i].Z -= WickShinesThrough;
        }
        for (var i = 0; i < shape.Triangles.Count; i += 3)
        {
            int a = shape.Triangles[i], b = shape.Triangles[i + 1], c = shape.Triangles[i + 2];
            if (OutlinePixels > 0)
                Fill(hull[a], hull[c], hull[b], (u, v, w) => (lit[a] * u + lit[c] * v + lit[b] * w) * 0.35f);
            Fill(face[a], face[b], face[c], (u, v, w) =>
            {
                var normal = Vector3.Normalize(shape.Normals[a] * u + shape.Normals[b] * v + shape.Normals[c] * w);
                var toEye = Vector3.Normalize(view.Eye - (shape.Positions[a] * u + shape.Positions[b] * v + shape.Positions[c] * w));
                return Light(lit[a] * u + lit[b] * v + lit[c] * w, normal, toEye, right);
            });
        }
        return this;
    }

    public SKBitmap ToBitmap(Vector3? background = null)
    {
        int width = this.width / Oversampling, height = this.height / Oversampling;
        var bitmap = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var pixels = bitmap.Pixels();
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var sum = Vector3.Zero;
                var covered = 0;
                for (var sy = 0; sy < Oversampling; sy++)
                    for (var sx = 0; sx < Oversampling; sx++)
                    {
                        var at = (y * Oversampling + sy) * this.width + x * Oversampling + sx;
                        if (!this.covered[at]) continue;
                        sum += this.color[at];
                        covered++;
                    }
                var alpha = covered / (float)(Oversampling * Oversampling);
                var color = covered > 0 ? sum / covered : Vector3.Zero;
                if (background is { } behind) (color, alpha) = (Vector3.Lerp(behind, color, alpha), 1);
                pixels[y * width + x] = Ink.Pixel(color, alpha);
            }
        return bitmap;
    }

    private Vector3 Light(Vector3 color, Vector3 normal, Vector3 toEye, Vector3 right)
    {
        var facing = Vector3.Dot(normal, Key);
        // three bands with soft steps
        var light = 0.5f * Soft(facing, 0.02f) + 0.5f * Soft(facing, 0.52f);
        var shadow = color * Vector3.Lerp(Palette.Heather, Vector3.One, 0.45f) * 0.82f;
        var result = Vector3.Lerp(shadow, color * KeyColor, light);
        result += color * Palette.Pond * (0.10f * Math.Max(normal.Y, 0));
        if (!Rim) return result;
        var edge = 1 - Math.Max(Vector3.Dot(normal, toEye), 0);
        var back = Soft(edge, 0.68f) * Soft(Vector3.Dot(normal, right) + normal.Y * 0.4f, 0.1f);
        return result + Vector3.Lerp(color, Palette.Cream, 0.6f) * back * 0.35f;
    }

    private static float Soft(float value, float at)
    {
        var t = Math.Clamp((value - at + 0.03f) / 0.06f, 0, 1);
        return t * t * (3 - 2 * t);
    }

    private void Fill(Vector3 a, Vector3 b, Vector3 c, Func<float, float, float, Vector3> color)
    {
        if (a.Z <= 0.05f || b.Z <= 0.05f || c.Z <= 0.05f) return;
        var area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
        if (area <= 0) return;   // corners run clockwise on the front
        int left = Math.Max((int)Math.Min(a.X, Math.Min(b.X, c.X)), 0), right = Math.Min((int)Math.Max(a.X, Math.Max(b.X, c.X)) + 1, width - 1);
        int top = Math.Max((int)Math.Min(a.Y, Math.Min(b.Y, c.Y)), 0), bottom = Math.Min((int)Math.Max(a.Y, Math.Max(b.Y, c.Y)) + 1, height - 1);
        for (var y = top; y <= bottom; y++)
            for (var x = left; x <= right; x++)
            {
                float px = x + 0.5f, py = y + 0.5f;
                var u = ((b.X - px) * (c.Y - py) - (b.Y - py) * (c.X - px)) / area;
                var v = ((c.X - px) * (a.Y - py) - (c.Y - py) * (a.X - px)) / area;
                var w = 1 - u - v;
                if (u < 0 || v < 0 || w < 0) continue;
                var depth = 1 / (u / a.Z + v / b.Z + w / c.Z);
                var at = y * width + x;
                if (depth >= this.depth[at]) continue;
                this.depth[at] = depth;
                covered[at] = true;
                this.color[at] = color(u * depth / a.Z, v * depth / b.Z, w * depth / c.Z);
            }
    }

    private static float[] NewDepth(int count)
    {
        var depth = new float[count];
        Array.Fill(depth, float.MaxValue);
        return depth;
    }
}
