/*
 * Builds particle systems, a trail and their materials in code. Fire, Sparks and Light start from
 * System, which makes a node that emits upwards and dresses its renderer, and then set their own
 * rates, shapes and colours. Materials get their texture from Shape, which draws each picture once
 * and keeps it in a table shared by the whole class.
 */
using ContentBuilder.Pictures;
using ContentBuilder.Shapes;

namespace Client.Scenes;

/// <summary>Fire and light in the air.</summary>
internal static class Flames
{
    private static readonly Dictionary<string, Texture> Shapes = [];

    /// <summary>A flame that stands on its node, as large as a hand.</summary>
    public static ParticleSystem Fire(Vector3 at, float size)
    {
        // Size scales speed, cone and particles but not lifetime, so the flame grows in
        // proportion. At size 1 the fastest, longest-lived particle travels 0.9 * 0.6 = 0.54 by
        // its own speed.
        ParticleSystem fire = System("Flame", "Duskhollow/Effect", "flame", at);
        (fire.EmissionRate, fire.StartLifetime, fire.StartSpeed) = (26, new ValueRange(0.4f, 0.6f), new ValueRange(0.3f * size, 0.9f * size));
        (fire.Shape, fire.ShapeSize, fire.ShapeAngle) = (ParticleShape.Cone, new Vector3(0.16f * size), 4);
        (fire.StartSize, fire.StartRotation) = (new ValueRange(0.6f * size, 0.95f * size), new ValueRange(-10, 10));
        fire.SizeOverLife = new Curve(new CurveKey(0, 0.35f, 0, 4), new CurveKey(0.3f, 1), new CurveKey(1, 0.15f, -1.2f));
        // Alpha is 0 at both ends of life, so particles fade in and out instead of popping.
        fire.ColorOverLife = new ColorKeys(
            new ColorKey(0, Paint(Palette.Lamp, 0)), new ColorKey(0.15f, Paint(Palette.Lamp, 1)), new ColorKey(0.5f, Paint(Palette.Ember, 1)), new ColorKey(1, Paint(Palette.Berry, 0)));
        fire.Node.Get<ParticleRenderer>()!.Material!.Set("_Brightness", 1.35f);
        return fire;
    }

    /// <summary>Embers that rise and go out.</summary>
    public static ParticleSystem Sparks(Vector3 at, float width, float rate)
    {
        // The slightly negative gravity keeps embers rising, and world space leaves those already
        // in the air behind when the node moves.
        ParticleSystem sparks = System("Sparks", "Duskhollow/EffectAdd", "dot", at);
        (sparks.EmissionRate, sparks.StartLifetime, sparks.StartSpeed) = (rate, new ValueRange(1.4f, 2.8f), new ValueRange(0.25f, 0.6f));
        (sparks.Shape, sparks.ShapeSize, sparks.ShapeAngle, sparks.Gravity) = (ParticleShape.Cone, new Vector3(width), 30, -0.012f);
        (sparks.StartSize, sparks.Space) = (new ValueRange(0.035f, 0.075f), ParticleSpace.World);
        sparks.ColorOverLife = new ColorKeys(new ColorKey(0, Paint(Palette.Lamp, 0)), new ColorKey(0.1f, Paint(Palette.Lamp, 1)), new ColorKey(0.7f, Paint(Palette.Lamp, 0.8f)), new ColorKey(1, Paint(Palette.Ember, 0)));
        return sparks;
    }

    /// <summary>A round light that stays with its node.</summary>
    public static ParticleSystem Light(Transform parent, float size)
    {
        // Made at zero and then parented without keeping its world place, so it sits on the
        // parent's origin. 20 particles a second living 0.15 seconds leave about three alive at
        // once, and their random sizes and colours make the light flicker.
        ParticleSystem light = System("Light", "Duskhollow/EffectAdd", "dot", Vector3.Zero);
        light.Transform.SetParent(parent, false);
        (light.EmissionRate, light.StartLifetime, light.StartSpeed, light.Shape) = (20, 0.15f, 0, ParticleShape.Point);
        (light.StartSize, light.StartColor) = (new ValueRange(size * 0.8f, size * 1.2f), new ColorRange(Paint(Palette.Cream, 0.45f), Paint(Palette.Lamp, 0.6f)));
        return light;
    }

    /// <summary>A ribbon of light behind a node.</summary>
    public static TrailRenderer Comet(Node node, float width, float seconds)
    {
        // The tangents of -width make the ribbon narrow in a straight line from full width to
        // nothing.
        TrailRenderer trail = node.Add<TrailRenderer>();
        trail.Material = Ribbon();
        (trail.Lifetime, trail.MinimumDistance, trail.Width) = (seconds, 0.05f, new Curve(new CurveKey(0, width, 0, -width), new CurveKey(1, 0, -width)));
        trail.Color = new ColorKeys(new ColorKey(0, Paint(Palette.Cream, 0.9f)), new ColorKey(0.25f, Paint(Palette.Lamp, 0.6f)), new ColorKey(1, Paint(Palette.Ember, 0)));
        return trail;
    }

    /// <summary>Soft at both sides: the middle column of the dot all along.</summary>
    public static Material Ribbon()
    {
        Material material = Material("Duskhollow/EffectAdd", "dot");
        // With scale 0 the texture's x no longer depends on the place along the ribbon: 0.8 * 0 +
        // 0.5 is 0.5, and so is any other. Only y still varies, across the ribbon.
        material.SetTextureScale("_MainTex", new Vector2(0, 1));
        material.SetTextureOffset("_MainTex", new Vector2(0.5f, 0));
        return material;
    }

    /// <summary>A system of one shape that sends its particles upwards.</summary>
    public static ParticleSystem System(string name, string shader, string shape, Vector3 at)
    {
        var node = new Node(name);
        node.Transform.LocalPosition = at;
        // Particles leave along the node's own z axis, and this turn points it up. A caller that
        // sets another rotation changes the direction of the stream.
        node.Transform.LocalEuler = new Vector3(-90, 0, 0);
        ParticleSystem system = node.Add<ParticleSystem>();
        node.Get<ParticleRenderer>()!.Material = Material(shader, shape);
        return system;
    }

    public static Material Material(string shader, string shape)
    {
        Material material = Stage.Material(shader);
        material.MainTexture = Shape(shape);
        return material;
    }

    private static Texture Shape(string name)
    {
        // An entry that equals null counts as missing, and its picture is drawn again.
        if (Shapes.TryGetValue(name, out Texture? known) && known != null) return known;
        Picture picture = EffectPictures.One(name);
        // Below, rows are found by RowBytes but only width * 4 bytes are copied, so padding at a
        // row's end stays out. This takes four bytes a pixel for granted.
        int width = picture.Bitmap.Width, height = picture.Bitmap.Height;
        var texture = new Texture(width, height) { Name = name, Wrap = TextureWrap.Clamp };
        // pictures begin at the top, textures at the bottom
        for (int row = 0; row < height; row++)
            texture.Write(new PixelRect(0, height - 1 - row, width, 1), picture.Bitmap.GetPixelSpan().Slice(row * picture.Bitmap.RowBytes, width * 4));
        return Shapes[name] = texture;
    }

    public static Color Paint(Vector3 color, float alpha) => new(color.X, color.Y, color.Z, alpha);
}
