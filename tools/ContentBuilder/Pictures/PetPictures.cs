using ContentBuilder.Shapes;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>Hoot and Slowpoke, who pass through the picture when they help.</summary>
public static class PetPictures
{
    private const int Width = 360, Height = 300;

    public static IEnumerable<Picture> Pictures() => [new("hoot_1", Draw(Owl(38))), new("hoot_2", Draw(Owl(-26))), new("slowpoke", Draw(Snail()))];

    public static IEnumerable<Asset> All() => Pictures().SelectMany(picture => Portraits.Single("Images/Pet/" + picture.Name, picture.Bitmap));

    private static SKBitmap Draw(Shape pet) =>
        new ModelRenderer(Width, Height) { OutlinePixels = 3 }.Draw(pet, new View(new Vector3(-0.5f, 1.0f, -4.4f), new Vector3(0, 0.55f, 0), 27)).ToBitmap();

    /// <param name="wings">Degrees above the shoulder.</param>
    private static Shape Owl(float wings)
    {
        var feather = Palette.Heather.Step(-0.12f);
        var owl = Make.LatheCurve(3, 20, (0, 0), (0.26f, 0.04f), (0.4f, 0.36f), (0.37f, 0.72f), (0.28f, 0.98f), (0, 1.08f)).PaintUp(feather.Step(-0.2f), feather.Step(0.1f), Grain.Cloth)
            .Cut(p => 0.25f - new Vector2(p.X * 1.1f, p.Y - 0.38f).Length() * 0.85f - Math.Max(p.Z + 0.12f, 0) * 4, Palette.Cream.Step(-0.1f));
        foreach (var side in (int[])[-1, 1])
        {
            owl.Add(Make.Lathe(0.02f, 18, (0, 0), (0.17f, 0), (0.155f, 0.05f), (0, 0.06f)).Turn(-90, 0, 0).Turn(0, -side * 16, 0).Move(side * 0.155f, 0.78f, -0.29f).Paint(Palette.Cream, Grain.Paper));
            owl.Add(Make.Ball(0.085f, 14).Scale(1, 1, 0.5f).Move(side * 0.15f, 0.78f, -0.37f).Paint(Palette.Lamp, Grain.Clay));
            owl.Add(Make.Ball(0.05f, 12).Scale(1, 1.15f, 0.5f).Move(side * 0.14f, 0.78f, -0.41f).Paint(Palette.Night, Grain.Clay));
            owl.Add(Make.LatheCurve(2, 8, (0, 0), (0.075f, 0.02f), (0, 0.24f)).Turn(0, 0, -side * 26).Move(side * 0.2f, 0.95f, 0).Paint(feather.Step(-0.1f), Grain.Cloth));
            for (var i = 0; i < 4; i++)
                owl.Add(Make.Ball(0.2f, 12).Scale(1.9f - i * 0.2f, 0.42f, 0.32f).Move(0.4f, 0, 0).Turn(0, 0, wings - i * 17).Scale(side, 1, 1).Move(side * 0.26f, 0.62f, 0.06f * i).Paint(feather.Step(-0.16f + i * 0.1f), Grain.Cloth));
            owl.Add(Make.Capsule(0.045f, 0.14f, 8).Turn(60, 0, 0).Move(side * 0.13f, 0, -0.08f).Paint(Palette.Lamp.Step(-0.2f), Grain.Clay));
        }
        owl.Add(Make.LatheCurve(2, 8, (0, 0), (0.06f, 0.02f), (0, 0.16f)).Turn(200, 0, 0).Move(0, 0.74f, -0.38f).Paint(Palette.Ember, Grain.Clay));
        return owl.Turn(0, 0, -8);
    }

    private static Shape Snail()
    {
        Vector3 skin = Palette.Moor.Step(0.3f), house = Palette.Clay;
        var snail = Make.Sweep([new(1.0f, 0.05f, 0), new(0.5f, 0.1f, 0), new(-0.2f, 0.12f, 0), new(-0.62f, 0.2f, 0), new(-0.78f, 0.5f, 0), new(-0.86f, 0.62f, 0)], [0.03f, 0.12f, 0.16f, 0.16f, 0.14f, 0.11f], 14, 4).Paint(skin, Grain.Cloth);
        snail.Add(Make.Ball(0.17f, 16).Move(-0.88f, 0.64f, 0).Paint(skin, Grain.Cloth));
        foreach (var side in (int[])[-1, 1])
        {
            snail.Add(Make.Sweep([new(-0.9f, 0.74f, side * 0.07f), new(-0.95f, 0.95f, side * 0.12f)], [0.03f, 0.022f], 7, 2).Paint(skin, Grain.Cloth));
            snail.Add(Make.Ball(0.055f, 12).Move(-0.96f, 0.98f, side * 0.12f).Paint(Palette.Night, Grain.Clay));
        }
        Vector3[] spiral = [.. Enumerable.Range(0, 22).Select(i => new Vector3(MathF.Cos(i * 0.62f + 4.1f), MathF.Sin(i * 0.62f + 4.1f), 0) * (0.5f - i * 0.0225f) + new Vector3(0.12f, 0.62f, -0.012f * i))];
        snail.Add(Make.Sweep(spiral, [.. spiral.Select((_, i) => 0.2f - i * 0.0072f)], 14, 3).PaintUp(house.Step(-0.2f), house.Step(0.25f), Grain.Wood));
        snail.Add(Make.Sweep([new(0.1f, 1.05f, 0), new(0.12f, 1.32f, 0)], [0.025f, 0.02f], 6, 1).Paint(Palette.Night, Grain.Wood));
        snail.Add(Make.LatheCurve(2, 8, (0, 0), (0.07f, 0.06f), (0.04f, 0.18f), (0, 0.28f)).Move(0.12f, 1.32f, 0).Paint(Palette.Lamp.Step(0.1f), Grain.Clay));
        return snail;
    }
}
