/*
 * Renders a figure's model in chosen poses and packs the results as texture and sprite assets. Of
 * drives it all: Posed bends the mesh to a moment of a clip, Face or Whole renders the shape to a
 * bitmap, OnGround may lay a coloured ground behind it, and Single turns the bitmap into two
 * assets. Bitmaps change hands along the way, since OnGround and Single dispose of what they are
 * given. The dressed pictures recolour the posed shapes in place, so the plain ones have to be
 * drawn before them.
 */
using ContentBuilder.Clips;
using ContentBuilder.Figures;
using ContentBuilder.Models;
using ContentBuilder.Shapes;
using Engine.Graphics;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>Pictures of the figures, drawn from the very models that play.</summary>
public static class Portraits
{
    /// <summary>
    /// Being listed here is what makes a figure a hero in Of; one that is missing gets a head
    /// picture and nothing more. Card goes into the banner's file name, Ground is the colour behind
    /// the portrait.
    /// </summary>
    private static readonly Dictionary<string, (int Card, Vector3 Ground)> Cards = new()
    {
        ["Tansy"] = (101, Palette.Ember), ["Osk"] = (102, Palette.Clay), ["Pell"] = (103, Palette.Pond), ["Merrin"] = (104, Palette.Lamp),
        ["Fenn"] = (105, Palette.Moor), ["Ibbet"] = (106, Palette.Heather),
    };

    /// <summary>Tansy lights a lamp.</summary>
    private static readonly (string Name, float Time)[] OnTheMap = [("raises", 0.27f), ("strikes", 0.5f)];

    /// <summary>
    /// Runs lazily, as an iterator, and stops early by kind of figure: after the head for one
    /// without a card, after the banner for a hero other than Tansy.
    /// </summary>
    public static IEnumerable<Asset> Of(Figure figure)
    {
        Shape standing = Posed(figure, "stand_1", 0.4f), acting = Posed(figure, "victory_1", 0.5f);
        var isHero = Cards.TryGetValue(figure.Name, out var card);
        // Without a card this is the default, a zero vector, which is not used because the head is
        // then left without a ground.
        var ground = card.Ground;

        // a foe that has fallen is shown black: without a ground, its outline stays
        var head = Face(figure, standing, 128, 128, 1.0f);
        foreach (var asset in Single("Images/Head/" + figure.Name, isHero ? OnGround(head, ground) : head)) yield return asset;
        if (!isHero) yield break;
        foreach (var asset in OnCard(figure, figure.Name, standing, acting, ground)) yield return asset;
        foreach (var asset in OnBanner("")) yield return asset;
        if (figure is not Tansy) yield break;
        foreach (var asset in OnMap("", shape => shape)) yield return asset;
        var dressed = $"{figure.Name}_{FigureAssets.Skin}";
        // InSkin recolours standing and acting themselves, so from here on both wear the skin. The
        // head and the banner below rely on that, and a plain picture drawn after this line would
        // come out dressed.
        foreach (var asset in OnCard(figure, dressed, InSkin(standing), InSkin(acting), Palette.Pond)) yield return asset;
        foreach (var asset in Single("Images/Head/" + dressed, OnGround(Face(figure, standing, 128, 128, 1.0f), Palette.Pond))) yield return asset;
        // The banner needs no dressing because acting is already recoloured; the map pictures pose
        // the figure anew and so have to be handed InSkin.
        foreach (var asset in OnBanner("_" + FigureAssets.Skin).Concat(OnMap("_" + FigureAssets.Skin, InSkin))) yield return asset;

        // Reads acting at the moment of the call, so the same code gives the plain or the dressed
        // banner depending on whether InSkin has run.
        IEnumerable<Asset> OnBanner(string look) => Single($"Images/Battle/Banner/{card.Card}{look}", Face(figure, acting, 680, 320, 1.0f, turn: 24, across: 512));

        IEnumerable<Asset> OnMap(string look, Func<Shape, Shape> dress) =>
            OnTheMap.SelectMany(moment => Single($"Images/Map/tansy_{moment.Name}{look}", Whole(dress(Posed(figure, "skill1_1", moment.Time)))));
    }

    /// <summary>In the frame, and leaning out of it.</summary>
    private static IEnumerable<Asset> OnCard(Figure figure, string name, Shape standing, Shape acting, Vector3 ground) =>
        Single("Images/Battle/Card/" + name, OnGround(Face(figure, standing, 156, 204, 1.25f), ground, new SKRect(0, 0, 156, 204)))
            .Concat(Single($"Images/Battle/Card/{name}_out", OnGround(Face(figure, acting, 200, 256, 1.5f), ground, new SKRect(22, 46, 178, 250))));

    /// <summary>
    /// Changes the colours of the shape it is given and returns that same shape, not a copy.
    /// </summary>
    private static Shape InSkin(Shape shape)
    {
        for (var i = 0; i < shape.Colors.Count; i++) shape.Colors[i] = FigureAssets.InSkin(shape.Colors[i]);
        return shape;
    }

    /// <summary>As a texture of its own, and as a sprite of its folder.</summary>
    public static IEnumerable<Asset> Single(string path, SKBitmap picture)
    {
        // Takes over the picture and disposes of it once the enumeration ends, so the result can
        // be walked through only once.
        using (picture)
        {
            var file = new TextureFile(new Picture(path, picture).ToPng()) { Wrap = TextureWrap.Clamp }.Write();
            yield return new Asset(path, "texture", file);
            yield return new Asset(path, "sprite", SpriteText.Write(path, default, new Vector2(0.5f))) { Uses = [path] }.InFolder();
        }
    }

    /// <summary>
    /// Throws if the figure has no clip of that name, so a figure passed to Of needs both stand_1
    /// and victory_1.
    /// </summary>
    private static Shape Posed(Figure figure, string clip, float time)
    {
        var pose = new Pose();
        FigureClips.For(figure).First(c => c.Name == clip).At(time, pose);
        return Skinning.Bend(figure, pose);
    }

    /// <param name="across">How much of the width the head may take; beside it is room for what the hands hold.</param>
    private static SKBitmap Face(Figure figure, Shape shape, int width, int height, float room, float turn = 14, int across = 0)
    {
        // The framing is measured on the figure at rest, not on the bent shape, so a raised arm or
        // a wide stance doesn't change the size of the head in the picture.
        var head = figure.Rest(FigureBone.Head);
        // who flies carries the head higher than at rest
        var lift = HeadHeight(shape) - HeadHeight(figure.Mesh);
        // broad heads need as much room as high ones
        var half = figure.Mesh.Positions.Where((_, i) => figure.Mesh.Bones[i].First == (int)FigureBone.Head).Select(p => MathF.Abs(p.X)).DefaultIfEmpty(0.15f).Max();
        var tall = Math.Max(figure.Top - head.Y, 0.3f);
        // The size follows the head's width but stays between 1 and 1.3 times its height. With
        // half 0.3 and tall 0.4, a square picture gives 0.51, within 0.4 to 0.52; a banner of 320
        // over 512 gives 0.32, which is raised to 0.4. Room above 1 also lowers the middle, by
        // 0.04 at 1.25, to show more of the body.
        float size = Math.Clamp(half * 1.7f * height / (across > 0 ? across : width), tall, tall * 1.3f) * room, middle = head.Y + (figure.Top - head.Y) * 0.42f - (room - 1) * 0.16f + lift;
        var target = new Vector3(0, middle, 0);
        const float fieldOfView = 24;
        // Dividing by 360 instead of 180 gives half the angle in radians, here 12 degrees, which
        // puts the eye about 2.9 sizes away.
        var distance = size * 0.62f / MathF.Tan(fieldOfView * MathF.PI / 360);
        (var sin, var cos) = MathF.SinCos(turn * MathF.PI / 180);
        // The eye stands on the side of negative z, so the model is turned by 180 degrees to face
        // it. Turning a copy leaves the shape as it was for the pictures that follow.
        return new ModelRenderer(width, height) { OutlinePixels = (across > 0 ? across : width) / 90f }
            .Draw(shape.Copy().Turn(0, 180, 0), new View(target + new Vector3(sin * distance, distance * 0.1f, -cos * distance), target, fieldOfView)).ToBitmap();
    }

    /// <summary>From head to foot, on the way to the right.</summary>
    private static SKBitmap Whole(Shape shape) =>
        new ModelRenderer(192, 192) { OutlinePixels = 2 }.Draw(shape.Copy().Turn(0, 120, 0), new View(new Vector3(0, 1.1f, -6), new Vector3(0, 0.62f, 0), 15)).ToBitmap();

    /// <summary>
    /// The mean height of the vertices whose first bone is the head, or 0 if there are none. Face
    /// subtracts the value at rest from the posed one to learn how far the head has moved.
    /// </summary>
    private static float HeadHeight(Shape shape) =>
        shape.Positions.Where((_, i) => shape.Bones[i].First == (int)FigureBone.Head).Select(p => p.Y).DefaultIfEmpty(0).Average();

    /// <summary>Only the head reaches over the upper edge of the ground.</summary>
    private static SKBitmap OnGround(SKBitmap figure, Vector3 color, SKRect place)
    {
        using (figure)
            return Picture.Draw("", figure.Width, figure.Height, canvas =>
            {
                const float corner = 26;
                canvas.Save();
                canvas.ClipRoundRect(new SKRoundRect(place, corner), antialias: true);
                canvas.DrawRect(place, Ink.Blend(color.Step(0.28f), color.Step(-0.35f), place.Top, place.Bottom));
                canvas.DrawCircle(place.MidX, place.MidY, place.Width * 0.42f, Ink.Fill(Palette.Cream, 0.22f));
                using var image = SKImage.FromBitmap(figure);
                // The figure is drawn in two halves that meet at the middle of the place. This
                // lower half is also held inside the rounded ground, as clips add up. For the
                // place from 46 to 250 the halves meet at 148.
                canvas.ClipRect(new SKRect(0, place.MidY, figure.Width, figure.Height));
                canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest));
                // Lifts the rounded clip, without which the upper half could not reach beyond the
                // ground.
                canvas.Restore();
                canvas.ClipRect(new SKRect(0, 0, figure.Width, place.MidY));
                canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest));
            }).Bitmap;
    }

    /// <summary>
    /// Fills the whole picture with the ground, square corners included, so nothing of the figure
    /// has to be clipped. Disposes of the figure it is given, as the other one does.
    /// </summary>
    private static SKBitmap OnGround(SKBitmap figure, Vector3 color)
    {
        using (figure)
            return Picture.Draw("", figure.Width, figure.Height, canvas =>
            {
                canvas.DrawRect(0, 0, figure.Width, figure.Height, Ink.Blend(color.Step(0.28f), color.Step(-0.35f), 0, figure.Height));
                canvas.DrawCircle(figure.Width * 0.5f, figure.Height * 0.48f, figure.Width * 0.42f, Ink.Fill(Palette.Cream, 0.22f));
                using var image = SKImage.FromBitmap(figure);
                canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest));
            }).Bitmap;
    }
}
