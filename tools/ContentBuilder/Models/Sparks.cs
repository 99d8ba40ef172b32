using System.Text.Json.Nodes;
using ContentBuilder.Pictures;
using ContentBuilder.Shapes;

namespace ContentBuilder.Models;

/// <summary>One kind of particle in an effect, described by what matters; the rest follows.</summary>
public sealed record Sparks(string Shape, int Count, Vector3 Color)
{
    public float Life { get; init; } = 0.3f;
    public float Size { get; init; } = 0.3f;
    public float Speed { get; init; }

    /// <summary>Every particle lives as long as it says, is as large, and stays to its end.</summary>
    public bool IsSteady { get; init; }

    /// <summary>Size over the life: at birth, in the middle, at the end.</summary>
    public (float Birth, float Middle, float End) Grow { get; init; } = (0.6f, 1, 0.3f);
    public float Gravity { get; init; }

    /// <summary>So many a second instead of all at once.</summary>
    public float Rate { get; init; }
    public float Duration { get; init; } = 1;
    public float Delay { get; init; }
    public float Spin { get; init; }
    public float Alpha { get; init; } = 1;
    public string From { get; init; } = "Sphere";
    public Vector3 Room { get; init; } = new(0.05f);
    public string Mode { get; init; } = "Billboard";
    public bool Covers { get; init; }

    /// <summary>Seen whole, also where it reaches into the ground.</summary>
    public bool IsWhole { get; init; }
    public Vector3 At { get; init; }
    public Vector3 Turn { get; init; }
    public bool InWorld { get; init; }
    public int Order { get; init; }

    /// <summary>Fire covers what is behind it, or it would turn white before anything pale. It goes from yellow to a dying red.</summary>
    private bool IsFire => Shape == "flame" && Color == Palette.Ember;

    public JsonObject ToNode(string name)
    {
        var life = new JsonArray();
        foreach ((var time, var value) in ((float, float)[])[(0, Grow.Birth), (0.4f, Grow.Middle), (1, Grow.End)])
            life.Add(new JsonObject { ["Time"] = time, ["Value"] = value });
        var start = IsFire ? Vector3.One : Color;
        JsonObject Key(float time, Vector3 fire, float alpha) => new() { ["Time"] = time, ["Color"] = Paint(IsFire ? fire : Vector3.One, alpha) };
        var fields = new JsonObject
        {
            ["Duration"] = Duration, ["Loop"] = Rate > 0, ["EmissionRate"] = Rate, ["MaxParticles"] = Rate > 0 ? 80 : Count,
            ["Bursts"] = Rate > 0 ? [] : new JsonArray(new JsonObject { ["Time"] = Delay, ["Count"] = Count }),
            ["StartLifetime"] = IsSteady ? Range(Life, Life) : Range(Life * 0.8f, Life * 1.1f), ["StartSpeed"] = Range(Speed * 0.65f, Speed * 1.2f), ["StartSize"] = IsSteady ? Range(Size, Size) : Range(Size * 0.8f, Size * 1.15f),
            ["StartRotation"] = Count > 1 || Rate > 0 ? Range(0, Shape is "flame" or "streak" ? 0 : 360) : Range(0, 0),
            ["StartColor"] = new JsonObject { ["From"] = Paint(start, 1), ["To"] = Paint(Vector3.Lerp(start, Vector3.One, 0.12f), 1) },
            ["Gravity"] = Gravity, ["Shape"] = From, ["ShapeSize"] = new JsonArray(Room.X, Room.Y, Room.Z), ["Space"] = InWorld ? "World" : "Local",
            ["SizeOverLife"] = new JsonObject { ["keys"] = life },
            ["ColorOverLife"] = new JsonObject { ["keys"] = new JsonArray(Key(0, Palette.Lamp, Rate > 0 ? 0 : Alpha), Key(0.2f, Palette.Lamp, Alpha), IsSteady ? Key(0.95f, Color, Alpha) : Key(0.6f, Color, Alpha * 0.8f), Key(1, Palette.Berry, 0)) },
        };
        if (Spin != 0) fields["SpinOverLife"] = new JsonObject { ["keys"] = new JsonArray(new JsonObject { ["Time"] = 0, ["Value"] = Spin }) };
        return new JsonObject
        {
            ["name"] = name, ["at"] = new JsonArray(At.X, At.Y, At.Z), ["turn"] = new JsonArray(Turn.X, Turn.Y, Turn.Z),
            ["parts"] = new JsonArray(
                new JsonObject { ["type"] = "ParticleSystem", ["fields"] = fields },
                new JsonObject { ["type"] = "ParticleRenderer", ["fields"] = new JsonObject { ["Mode"] = Mode, ["SortingOrder"] = Order, ["Materials"] = new JsonArray($"asset:{EffectPictures.Home}{Shape}{(Covers || IsFire ? "_soft" : IsWhole ? "_over" : "_add")}") } }),
        };
    }

    public static JsonArray Paint(Vector3 color, float alpha) => [color.X, color.Y, color.Z, alpha];

    private static JsonObject Range(float low, float high) => new() { ["Min"] = low, ["Max"] = high };
}
