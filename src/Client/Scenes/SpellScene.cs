namespace Client.Scenes;

/// <summary>What can happen to a figure: chosen, hit, frozen, petrified, unseen, dissolving.</summary>
internal static class SpellScene
{
    public static void Open()
    {
        YardScene.Build();
        Stage.Camera(new Vector3(0, 1.3f, -9.8f), new Vector3(0, 1.1f, 0), 28);
        Material chosen = Put(0, "Tansy", "Duskhollow/Figure_Highlight");
        chosen.SetKeyword("SECONDOUTLINE", true);
        chosen.Set("_OutlineRimColor", new Color(1, 0.77f, 0.35f));
        Material hit = Put(1, "Osk", "Duskhollow/Figure");
        hit.SetKeyword("BEHITREPLACE", true);
        hit.Set("_BeHitThreshodReplace", 0.7f);
        hit.Set("_BeHitColor", new Color(1, 0.95f, 0.84f));
        Put(2, "Merrin", "Duskhollow/Ice");
        Put(3, "Pell", "Duskhollow/Stone");
        Put(4, "Fenn", "Duskhollow/Figure_Invisible").Set("_Color", new Color(0.75f, 0.9f, 1, 0.55f));
        Material fading = Put(5, "Ibbet", "Duskhollow/Figure");
        fading.SetKeyword("Dissove", true);
        fading.Set("_DissoveThreshold", 0.35f);
        fading.Set("_DissoveBorderMaxY", 1.6f);
        fading.Set("_DissoveNoiseTex", Clouds());
        fading.Set("_DissoveDistanceEffect", 0.35f);
        fading.Set("_DissoveColor", new Color(4, 1.8f, 0.6f));
    }

    private static Material Put(int place, string figure, string shader)
    {
        float x = (place - 2.5f) * 0.98f;
        return Stage.Figure(figure, new Vector3(x, 0, -2.6f - MathF.Cos(x * 0.5f) * 0.5f), 180 + x * 7, shader).Material!;
    }

    private static Texture Clouds()
    {
        const int size = 64;
        byte[] pixels = new byte[size * size];
        for (int i = 0; i < pixels.Length; i++) pixels[i] = (byte)(255 * Noise.Perlin(i % size * 0.15f, i / size * 0.15f));
        var texture = new Texture(size, size, TextureFormat.Rgba8);
        texture.Write(new PixelRect(0, 0, size, size), [.. pixels.SelectMany(p => (byte[])[p, p, p, 255])]);
        return texture;
    }
}
