using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>Drops on glass: red and green say where they bend the light, blue their moment, alpha their shape.</summary>
public static class RainPictures
{
    private const int Size = 256;

    /// <summary>Round ones, strewn without a seam.</summary>
    public static Picture Dots(string name, int count, float radius)
    {
        var random = new Random(count);
        var bitmap = Empty();
        for (var i = 0; i < count; i++)
        {
            var middle = new Vector2((float)random.NextDouble(), (float)random.NextDouble()) * Size;
            float reach = radius * Size * (0.6f + 0.8f * (float)random.NextDouble()), moment = (float)random.NextDouble();
            for (var y = (int)-reach - 1; y <= reach + 1; y++)
                for (var x = (int)-reach - 1; x <= reach + 1; x++) Put(bitmap, middle + new Vector2(x, y), new Vector2(x, y) / reach, moment);
        }
        return new Picture(name, bitmap);
    }

    /// <summary>One that runs down, with the smaller ones that it leaves behind.</summary>
    public static Picture Drop()
    {
        var bitmap = Empty();
        (float Y, float Size)[] drops = [(0.72f, 0.17f), (0.5f, 0.07f), (0.38f, 0.05f), (0.27f, 0.04f), (0.18f, 0.025f)];
        foreach ((var at, var size) in drops)
            for (var y = 0; y < Size; y++)
                for (var x = 0; x < Size; x++)
                {
                    var away = new Vector2((x + 0.5f) / Size - 0.5f, ((y + 0.5f) / Size - at) * 0.55f) / size;
                    // the upper half is drawn out
                    if (away.Y < 0) away.Y *= 0.6f;
                    Put(bitmap, new Vector2(x, y), away, at);
                }
        return new Picture("rain_drop", bitmap);
    }

    private static void Put(SKBitmap bitmap, Vector2 pixel, Vector2 away, float moment)
    {
        var far = away.Length();
        if (far >= 1) return;
        var alpha = Math.Clamp((1 - far) * 4, 0, 1);
        var bend = new Vector2(away.X, -away.Y) * far * -0.5f + new Vector2(0.5f);
        ref var drawn = ref bitmap.Pixels()[((int)pixel.Y + Size) % Size * Size + ((int)pixel.X + Size) % Size];
        var drop = Ink.Pixel(new Vector3(bend, moment), alpha);
        // where drops overlap, the clearer one is seen
        if (drop >> 24 >= drawn >> 24) drawn = drop;
    }

    private static SKBitmap Empty()
    {
        var bitmap = new SKBitmap(Size, Size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        bitmap.Erase(new SKColor(128, 128, 0, 0));
        return bitmap;
    }
}
