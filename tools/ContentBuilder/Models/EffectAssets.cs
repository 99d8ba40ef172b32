using System.Text;
using System.Text.Json.Nodes;
using ContentBuilder.Pictures;
using ContentBuilder.Shapes;
using Engine.Graphics;

namespace ContentBuilder.Models;

/// <summary>What flashes, burns and flies in a battle. A plain hit is over after 0.4 seconds.</summary>
public static class EffectAssets
{
    private const string Home = "Effect/Duskhollow/";

    private static readonly (string Name, Vector3 Color, string Bits)[] Elements =
        [("fire", Palette.Ember, "flame"), ("water", Palette.Pond, "dot"), ("air", Palette.Moor.Step(0.3f), "streak"), ("earth", Palette.Clay, "shard"), ("thd", Palette.Heather, "star"), ("god", Palette.Lamp, "star")];

    public static IEnumerable<Asset> All()
    {
        foreach ((var name, var color, var bits) in Elements)
        {
            yield return Effect("hit_" + name,
                new("dot", 1, Vector3.Lerp(color, Vector3.One, 0.6f)) { IsWhole = true, Life = 0.08f, Size = 1.1f, Grow = (1, 1, 0.8f) },
                new("ring", 1, color) { IsWhole = true, Life = 0.2f, Size = 1.3f, Grow = (0.3f, 0.85f, 1) },
                new(bits, 5, color) { Life = 0.34f, Size = 0.26f, Speed = 2.6f, Gravity = bits is "shard" or "dot" ? 0.9f : 0, Spin = bits == "shard" ? 400 : 0, Covers = bits == "shard" });
            yield return Effect("cast_" + name,
                new("ring", 1, color) { Life = 0.5f, Size = 1.7f, Grow = (1, 0.6f, 0.1f), Mode = "Horizontal", At = new(0, 0.06f, 0) },
                new(bits, 14, color) { Life = 0.7f, Size = 0.2f, Speed = 1.5f, From = "Circle", Room = new(0.5f), Turn = new(-90, 0, 0), Grow = (0.3f, 1, 0) },
                new("dot", 1, color) { IsWhole = true, Life = 0.6f, Size = 1.5f, Alpha = 0.5f, Grow = (0.2f, 1, 0.4f), At = new(0, 0.5f, 0) });
        }
        yield return Effect("poison",
            new("dot", 0, Palette.Moor.Step(0.2f)) { Rate = 7, Life = 0.9f, Size = 0.16f, Speed = 0.5f, From = "Circle", Room = new(0.3f), Turn = new(-90, 0, 0), Grow = (0.4f, 1, 0.2f), Alpha = 0.8f },
            new("smoke", 0, Palette.Moor) { Rate = 3, Life = 1, Size = 0.4f, Speed = 0.2f, Covers = true, Alpha = 0.5f });
        yield return Effect("splash",
            new("ring", 1, Palette.Pond) { Life = 0.4f, Size = 3.4f, Mode = "Horizontal", Grow = (0.3f, 0.85f, 1), At = new(0, 0.06f, 0) },
            new("dot", 16, Palette.Pond) { Life = 0.6f, Size = 0.22f, Speed = 3.2f, Gravity = 1, From = "Cone", Room = new(0.4f), Turn = new(-90, 0, 0) });
        yield return Effect("barrier",
            new("ring", 0, Palette.Pond) { IsWhole = true, Rate = 2, Life = 1.2f, Size = 1.6f, Grow = (0.9f, 1, 1.05f), Alpha = 0.4f },
            new("dot", 0, Palette.Pond) { IsWhole = true, Rate = 2, Life = 1.2f, Size = 1.7f, Grow = (1, 1, 1), Alpha = 0.1f });
        yield return Effect("rally",
            new("star", 0, Palette.Lamp) { Rate = 7, Life = 0.9f, Size = 0.18f, Speed = 0.9f, From = "Circle", Room = new(0.42f), Turn = new(-90, 0, 0), Grow = (0.2f, 1, 0.2f) },
            new("ring", 0, Palette.Lamp) { Rate = 1.2f, Life = 0.8f, Size = 1.2f, Mode = "Horizontal", Grow = (0.5f, 0.9f, 1), Alpha = 0.7f });
        yield return Effect("heal",
            new("dot", 1, Palette.Moor.Step(0.15f)) { IsWhole = true, Life = 0.6f, Size = 1.5f, Alpha = 0.55f, Grow = (0.4f, 1, 0.8f) },
            new("star", 12, Palette.Moor.Step(0.25f)) { Life = 1, Size = 0.2f, Speed = 1.1f, From = "Circle", Room = new(0.4f), Turn = new(-90, 0, 0), Grow = (0.2f, 1, 0) });
        yield return Effect("stars",
            new Sparks("star", 0, Palette.Lamp) { Rate = 7, Life = 0.9f, Size = 0.3f, From = "Circle", Room = new(0.4f), Turn = new(-90, 0, 0), Spin = 200, Grow = (0.3f, 1, 0.3f), At = new(0, -0.28f, 0) }); // below the bar
        yield return Effect("silence",
            new Sparks("smoke", 0, Palette.Heather) { Rate = 16, Life = 0.9f, Size = 0.45f, From = "Circle", Room = new(0.4f), Turn = new(-90, 0, 0), Covers = true, Alpha = 0.9f, At = new(0, -0.08f, 0) }); // around the mouth
        yield return Effect("slow",
            new("dot", 0, Palette.Moor.Step(0.2f)) { Rate = 3, Life = 1.2f, Size = 1.7f, Mode = "Horizontal", Grow = (0.85f, 1, 0.95f), Covers = true, Alpha = 0.8f, At = new(0, 0.05f, 0) }, // sticks to the feet
            new("dot", 0, Palette.Moor.Step(0.4f)) { Rate = 4, Life = 0.8f, Size = 0.12f, Speed = 0.3f, From = "Circle", Room = new(0.45f), Turn = new(-90, 0, 0), Covers = true, At = new(0, 0.06f, 0) });
        yield return Effect("mark_circle", Mark("ring", 1.42f), Mark("dot", 1.1f, 0.25f));
        yield return Effect("mark_fan", Mark("fan", 1.7f), Mark("dot", 0.5f, 0.25f));
        yield return Effect("out", [.. Curl(), new("dot", 6, Palette.Ember) { Life = 0.8f, Size = 0.09f, Speed = 1.4f, Gravity = 0.3f }]);

        // a lamp catches fire: these fly from its wick, and a ring of light runs away over the ground
        yield return Effect("lamp_sparks",
            new("dot", 1, Palette.Lamp) { IsWhole = true, Life = 0.2f, Size = 1.3f, Grow = (1, 0.8f, 0.3f) },
            new("star", 18, Palette.Lamp) { Life = 0.7f, Size = 0.16f, Speed = 2.6f, Gravity = 0.7f, Grow = (0.8f, 1, 0.1f) },
            new("ring", 1, Palette.Lamp.Step(-0.2f)) { Life = 0.7f, Size = 9, Mode = "Horizontal", Grow = (0.05f, 0.75f, 1), Alpha = 0.22f, At = new(0, -1.93f, 0) },
            new("dot", 1, Palette.Lamp.Step(-0.2f)) { Life = 1, Size = 9, Mode = "Horizontal", Grow = (0.1f, 0.9f, 1), Alpha = 0.55f, At = new(0, -1.94f, 0) });

        yield return Effect("flare",
            new("flame", 30, Palette.Ember) { Delay = 0.4f, Life = 0.5f, Size = 0.6f, Speed = 5, From = "Cone", Room = new(0.6f), Grow = (0.4f, 1, 0.2f), At = new(0, 0.5f, 0.3f) },
            new("smoke", 12, Palette.Ember.Step(-0.1f)) { Delay = 0.4f, Life = 0.5f, Size = 0.9f, Speed = 4.5f, From = "Cone", Room = new(0.6f), Grow = (0.3f, 0.9f, 1.3f), Alpha = 0.5f, Covers = true, At = new(0, 0.5f, 0.3f) });
        // from her to the other end of the court
        yield return Effect("draught",
            new("streak", 44, Palette.Moor.Step(0.4f)) { Delay = 0.3f, Life = 0.7f, Size = 0.7f, Speed = 13, From = "Box", Room = new(5, 1.8f, 3), Mode = "Stretched", Alpha = 0.55f, At = new(0, 1, 0.8f) },
            new("smoke", 26, Palette.Moor.Step(0.3f)) { Delay = 0.3f, Life = 0.8f, Size = 1, Speed = 10, From = "Box", Room = new(5, 1, 3), Grow = (0.4f, 1, 1.4f), Alpha = 0.4f, Covers = true, At = new(0, 0.6f, 0.8f) });
        yield return Missile("missile_ember", "flame", Palette.Ember, 0.4f);
        yield return Missile("missile_drop", "dot", Palette.Pond, 0.3f);
        yield return Missile("missile_paper", "shard", Palette.Cream, 0.34f);
        yield return Missile("missile_star", "star", Palette.Lamp, 0.42f);
        yield return ArrowMesh();
        yield return Missile("missile_arrow", "streak", Palette.Moor.Step(0.4f), 0.1f, "arrow");
        yield return Wall();
        yield return SheetMesh();
        foreach ((var name, var color) in ((string, Vector3)[])[("line_chain", Palette.Lamp), ("line_beam", Palette.Moor.Step(0.4f)), ("line_link", Palette.Heather)])
            yield return Line(name, color);
        yield return RibbonMesh();
        yield return GroundMesh();
        yield return UprightMesh();
        yield return TubeMesh();
        yield return Model("box", ShapeMesh.From(Make.Box(1, 1, 1, 0.01f), "box"));

        yield return Interface("ui_glow", new Sparks("ring", 0, Palette.Lamp) { Rate = 1.6f, Life = 0.9f, Size = 120, Grow = (0.6f, 0.95f, 1.1f) });
        yield return Interface("ui_ready", new Sparks("star", 0, Palette.Lamp) { Rate = 9, Life = 0.8f, Size = 24, Speed = 50, From = "Circle", Room = new(46), Grow = (0.3f, 1, 0.2f) });
        yield return Interface("ui_drag", new Sparks("dot", 0, Palette.Ember) { Rate = 9, Life = 0.6f, Size = 11, Speed = 24, InWorld = true, Grow = (1, 0.7f, 0.1f) });
        yield return Interface("ui_lamp_sparks", new Sparks("star", 14, Palette.Lamp) { Life = 0.7f, Size = 22, Speed = 190, Gravity = 26, Grow = (0.8f, 1, 0.1f) });
        yield return Interface("ui_sp", new Sparks("dot", 8, Palette.Lamp) { Life = 0.6f, Size = 26, Speed = 140, Grow = (1, 0.7f, 0.1f) });
        foreach (var reward in Rewards()) yield return reward;
        foreach (var joint in JointSkills()) yield return joint;
    }

    /// <summary>What two heroes do together fills the court for a second. What falls, rolls and rings is moved by templates around these.</summary>
    private static IEnumerable<Asset> JointSkills()
    {
        yield return Effect("joint_meteor",
            new("star", 0, Palette.Lamp) { Rate = 20, Life = 0.22f, Size = 2.1f, Grow = (0.9f, 1, 0.9f), Covers = true },
            new("dot", 0, Palette.Ember) { IsWhole = true, Rate = 20, Life = 0.22f, Size = 3.4f, Alpha = 0.5f, Grow = (1, 1, 0.8f) },
            new("flame", 0, Palette.Ember) { Rate = 60, Life = 0.35f, Size = 1.1f, InWorld = true, Grow = (1, 0.7f, 0.1f), Alpha = 0.8f });
        yield return Effect("joint_landing",
            new("dot", 1, Palette.Lamp) { IsWhole = true, Delay = 0.42f, Life = 0.22f, Size = 5, Grow = (1, 1, 0.7f), Alpha = 0.8f, At = new(0, 0.6f, 0) },
            new("ring", 1, Palette.Lamp) { Delay = 0.44f, Life = 0.6f, Size = 6.4f, Mode = "Horizontal", Grow = (0.2f, 0.85f, 1), At = new(0, 0.08f, 0) },
            new("ring", 1, Palette.Ember) { Delay = 0.52f, Life = 0.6f, Size = 4.6f, Mode = "Horizontal", Grow = (0.2f, 0.8f, 1), At = new(0, 0.08f, 0) },
            new("star", 34, Palette.Lamp) { Delay = 0.44f, Life = 0.9f, Size = 0.42f, Speed = 5, Gravity = 0.8f, From = "Cone", Room = new(0.8f), Turn = new(-90, 0, 0), Spin = 260, Grow = (0.6f, 1, 0.1f) });
        yield return Effect("joint_hot_air",
            new("smoke", 0, Palette.Ember.Step(-0.1f)) { Rate = 60, Life = 0.75f, Size = 1.5f, Speed = 8, From = "Cone", Room = new(0.3f), Grow = (0.3f, 0.9f, 1.4f), Alpha = 0.5f, Covers = true, At = new(0, 0.7f, 0) },
            new("flame", 0, Palette.Ember) { Rate = 26, Life = 0.6f, Size = 0.7f, Speed = 9, From = "Cone", Room = new(0.3f), Grow = (0.4f, 1, 0.2f), Alpha = 0.6f, At = new(0, 0.6f, 0) },
            new("streak", 0, Palette.Lamp) { Rate = 18, Life = 0.5f, Size = 0.6f, Speed = 12, From = "Cone", Room = new(0.3f), Mode = "Stretched", Alpha = 0.5f, At = new(0, 0.8f, 0) });
        yield return Effect("joint_dust",
            new("smoke", 0, Palette.Clay.Step(0.3f)) { Rate = 34, Life = 0.7f, Size = 0.9f, Speed = 0.8f, InWorld = true, From = "Circle", Room = new(0.5f), Turn = new(-90, 0, 0), Grow = (0.4f, 1, 1.5f), Covers = true, Alpha = 0.6f },
            new("shard", 0, Palette.Clay) { Rate = 26, Life = 0.6f, Size = 0.26f, Speed = 3, Gravity = 1, InWorld = true, From = "Cone", Room = new(0.5f), Turn = new(-90, 0, 0), Spin = 400, Covers = true });
        // from the back of the court to its front, through a whole column
        yield return Effect("joint_wind",
            new("streak", 0, Palette.Moor.Step(0.4f)) { Rate = 90, Life = 0.5f, Size = 0.6f, Speed = 13, From = "Box", Room = new(2.2f, 1.6f, 0.2f), Turn = new(0, 90, 0), Mode = "Stretched", Alpha = 0.5f, At = new(-2.1f, 0.9f, 0) },
            new("smoke", 0, Palette.Moor.Step(0.3f)) { Rate = 40, Life = 0.6f, Size = 0.9f, Speed = 10, From = "Box", Room = new(2.2f, 1, 0.2f), Turn = new(0, 90, 0), Grow = (0.4f, 1, 1.4f), Alpha = 0.4f, Covers = true, At = new(-2.1f, 0.6f, 0) },
            new("ring", 0, Palette.Moor.Step(0.5f)) { Rate = 12, Life = 0.55f, Size = 1.5f, Speed = 11, Turn = new(0, 90, 0), From = "Box", Room = new(0.2f), Grow = (0.4f, 0.9f, 1), Alpha = 0.6f, At = new(-2.1f, 0.9f, 0) });
        yield return Effect("joint_pinch",
            new("smoke", 14, Palette.Dusk.Step(0.5f)) { Delay = 0.42f, Life = 0.9f, Size = 0.8f, Speed = 1.6f, Grow = (0.4f, 1, 1.4f), Covers = true, Alpha = 0.85f },
            new("ring", 1, Palette.Heather) { IsWhole = true, Delay = 0.42f, Life = 0.35f, Size = 3.2f, Grow = (0.2f, 0.85f, 1) },
            new("shard", 14, Palette.Ember) { Delay = 0.42f, Life = 0.6f, Size = 0.3f, Speed = 5, Gravity = 0.9f, Spin = 400, Covers = true });
        yield return Effect("joint_glow",
            new("dot", 1, Palette.Lamp.Step(-0.2f)) { IsWhole = true, Life = 1.1f, Size = 2.6f, Grow = (0.3f, 1, 0.7f), Alpha = 0.3f, At = new(0, 0.8f, 0) },
            new("ring", 1, Palette.Lamp.Step(-0.1f)) { Life = 1, Size = 2.2f, Alpha = 0.8f, Mode = "Horizontal", Grow = (0.2f, 0.8f, 1), At = new(0, 0.08f, 0) },
            new("streak", 7, Palette.Lamp) { Life = 0.9f, Size = 0.6f, Speed = 1.8f, From = "Circle", Room = new(0.6f), Turn = new(-90, 0, 0), Mode = "Stretched", Alpha = 0.4f },
            new("star", 16, Palette.Lamp) { Life = 1.2f, Size = 0.3f, Speed = 1.7f, From = "Circle", Room = new(0.6f), Turn = new(-90, 0, 0), Grow = (0.2f, 1, 0) });
        yield return Effect("joint_ringing",
            new("ring", 1, Palette.Lamp.Step(-0.2f)) { IsWhole = true, Delay = 0.1f, Life = 0.6f, Size = 1.8f, Grow = (0.15f, 0.8f, 1), Alpha = 0.35f },
            new("ring", 1, Palette.Lamp.Step(-0.2f)) { IsWhole = true, Delay = 0.5f, Life = 0.6f, Size = 1.8f, Grow = (0.15f, 0.8f, 1), Alpha = 0.35f },
            new("star", 5, Palette.Lamp) { Delay = 0.2f, Life = 0.8f, Size = 0.2f, Speed = 1.6f });
    }

    /// <summary>What falls out of beaten foes on the idle screen, flies into the box, and its light; and two moods of a team.</summary>
    private static IEnumerable<Asset> Rewards()
    {
        foreach ((var number, var shape, var color) in ((int, string, Vector3)[])[(1, "star", Palette.Lamp), (2, "dot", Palette.Ember), (3, "flame", Palette.Pond)])
            yield return Interface("ui_drop_" + number,
                new(shape, 5, color) { Life = 2, Size = 30, Speed = 90, Gravity = 60, Grow = (0.4f, 1, 0.9f), Covers = shape != "flame" },
                new("dot", 1, color) { Life = 0.3f, Size = 90, Grow = (0.4f, 1, 0.2f), Alpha = 0.6f });
        foreach ((var number, var color) in ((int, Vector3)[])[(1, Palette.Lamp), (2, Palette.Pond)])
            yield return Interface("ui_trail_" + number,
                new("star", 0, color) { Rate = 14, Life = 0.3f, Size = 34, Grow = (1, 1, 0.5f) },
                new("dot", 0, color) { Rate = 40, Life = 0.45f, Size = 20, InWorld = true, Grow = (1, 0.6f, 0), Alpha = 0.7f });
        yield return Interface("ui_box", new("dot", 1, Palette.Lamp) { Life = 0.35f, Size = 170, Grow = (0.3f, 1, 0.6f), Alpha = 0.7f }, new("star", 9, Palette.Lamp) { Life = 0.6f, Size = 26, Speed = 130, Grow = (0.4f, 1, 0) });
        yield return Interface("mood_glad", new("star", 0, Palette.Lamp) { Rate = 12, Life = 0.9f, Size = 34, Speed = 90, Grow = (0.3f, 1, 0.2f) }, new("dot", 0, Palette.Lamp) { Rate = 2, Life = 0.8f, Size = 120, Alpha = 0.4f });
        yield return Interface("mood_cross", new Sparks("smoke", 0, Palette.Berry) { Rate = 9, Life = 0.9f, Size = 60, Speed = 50, Covers = true, Alpha = 0.8f });
    }

    /// <summary>Stands from the first moment to the last; whoever shows it says how long that is.</summary>
    private static Sparks Mark(string shape, float size, float alpha = 0.9f) =>
        new(shape, 1, Palette.Berry) { Life = 1, IsSteady = true, Size = size, Mode = "Horizontal", Grow = (0.9f, 0.96f, 1), Alpha = alpha, At = new(0, 0.05f, 0) };

    /// <summary>A thread of smoke that sways as it rises; each puff comes a little later and beside the last.</summary>
    private static IEnumerable<Sparks> Curl()
    {
        for (var puff = 0; puff < 7; puff++)
            yield return new("smoke", 1, Palette.Heather.Step(0.7f))
            {
                Delay = puff * 0.09f, At = new(MathF.Sin(puff * 1.3f) * 0.1f, 0, 0), Life = 1.1f, Size = 0.34f + puff * 0.02f, Speed = 1.1f,
                From = "Cone", Turn = new(-90, 0, 0), Covers = true, Grow = (0.5f, 1, 1.7f),
            };
    }

    private static Asset Missile(string name, string shape, Vector3 color, float size, string? mesh = null)
    {
        var core = new Sparks(shape, 0, color) { Rate = 12, Life = 0.25f, Size = size, Grow = (1, 1, 0.6f) }.ToNode("Core");
        var tail = new Sparks("dot", 0, color) { Rate = 30, Life = 0.3f, Size = size * 0.55f, InWorld = true, Grow = (0.9f, 0.6f, 0), Alpha = 0.7f }.ToNode("Tail");
        var tree = new JsonObject { ["children"] = new JsonArray(core, tail) };
        if (mesh != null)
        {
            var fields = new JsonObject { ["Mesh"] = "asset:" + EffectPictures.Home + mesh, ["Materials"] = new JsonArray("asset:Common/Materials/set") };
            ((JsonArray)tree["children"]!).Add(new JsonObject { ["name"] = "Body", ["parts"] = new JsonArray(new JsonObject { ["type"] = "MeshRenderer", ["fields"] = fields }) });
        }
        return Template(name, tree);
    }

    /// <summary>A curtain of falling water, with foam along its crest and its foot.</summary>
    private static Asset Wall()
    {
        var crest = new Sparks("dot", 0, Palette.Pond.Step(0.6f)) { Rate = 34, Life = 0.5f, Size = 0.2f, Speed = 0.5f, Gravity = 0.3f, From = "Box", Room = new(2.9f, 0.4f, 0.05f), Turn = new(-90, 0, 0), Covers = true, Alpha = 0.9f };
        return Template("wall", new JsonObject
        {
            ["children"] = new JsonArray(Sheet("Water", "fx_sheet"), Sheet("Shine", "fx_sheet_shine"), (crest with { At = new(0, 1.05f, 0) }).ToNode("Crest"), (crest with { At = new(0, 0.06f, 0), Order = 1 }).ToNode("Foot")),
        });
        static JsonObject Sheet(string name, string material) => new()
        {
            ["name"] = name,
            ["parts"] = new JsonArray(new JsonObject { ["type"] = "MeshRenderer", ["fields"] = new JsonObject { ["Mesh"] = $"asset:{EffectPictures.Home}sheet", ["Materials"] = new JsonArray("asset:Common/Materials/" + material), ["CastsShadows"] = false } }),
        };
    }

    /// <summary>Three units wide and as thick as it stops, so that it is seen from its narrow side too, with a crest that goes up and down. The texture is drawn out from top to bottom.</summary>
    private static Asset SheetMesh()
    {
        const int columns = 48;
        var (positions, uvs, colors, triangles) = (new List<Vector3>(), new List<Vector2>(), new List<Color>(), new List<int>());
        for (var i = 0; i <= columns; i++)
        {
            var (z, x) = MathF.SinCos(i * MathF.Tau / columns);
            var bend = 0.07f * MathF.Sin(x * 6.4f);
            positions.AddRange([new(x * 1.5f, 0, z * 0.3f + bend), new(x * 1.42f, 0.75f + 0.3f * (1 - x * x * x * x) + 0.06f * MathF.Sin(x * 10), z * 0.13f + bend * 0.4f)]);
            uvs.AddRange([new(6f * i / columns, 0), new(6f * i / columns, 0.16f)]);
            colors.AddRange([new(0.7f, 0.8f, 0.9f, 0.45f), new(1, 1, 1, 0.5f)]);
            if (i < columns) triangles.AddRange([i * 2, i * 2 + 1, i * 2 + 3, i * 2, i * 2 + 3, i * 2 + 2]);
        }
        var mesh = new Mesh("sheet") { Positions = [.. positions], Uv0 = [.. uvs], Colors = [.. colors] };
        mesh.SetIndices([.. triangles]);
        mesh.RecalculateBounds();
        return Model("sheet", mesh);
    }

    /// <summary>One unit long in z; the battle stretches it between two fighters.</summary>
    private static Asset Line(string name, Vector3 color) => Template(name, new JsonObject
    {
        ["children"] = new JsonArray(new JsonObject
        {
            ["name"] = "Ribbon",
            ["parts"] = new JsonArray(new JsonObject { ["type"] = "MeshRenderer", ["fields"] = new JsonObject { ["Mesh"] = $"asset:{EffectPictures.Home}ribbon", ["Materials"] = new JsonArray("asset:Common/Materials/fx_" + name), ["CastsShadows"] = false } }),
        }, new Sparks("dot", 0, color) { Rate = 10, Life = 0.4f, Size = 0.3f }.ToNode("Start")),
    });

    private static Asset RibbonMesh()
    {
        var mesh = new Mesh("ribbon")
        {
            Positions = [new(-0.06f, 0, 0), new(-0.06f, 0, 1), new(0.06f, 0, 1), new(0.06f, 0, 0), new(0, -0.06f, 0), new(0, -0.06f, 1), new(0, 0.06f, 1), new(0, 0.06f, 0)],
            Uv0 = [new(0, 0), new(1, 0), new(1, 1), new(0, 1), new(0, 0), new(1, 0), new(1, 1), new(0, 1)],
        };
        mesh.SetIndices([0, 1, 2, 0, 2, 3, 4, 5, 6, 4, 6, 7]);
        mesh.RecalculateBounds();
        return Model("ribbon", mesh);
    }

    /// <summary>A sheet that lies under a figure.</summary>
    private static Asset GroundMesh()
    {
        var mesh = new Mesh("ground") { Positions = [new(-0.5f, 0, -0.4f), new(-0.5f, 0, 0.4f), new(0.5f, 0, 0.4f), new(0.5f, 0, -0.4f)], Uv0 = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)] };
        mesh.SetIndices([0, 1, 2, 0, 2, 3]);
        mesh.RecalculateBounds();
        return Model("ground", mesh);
    }

    /// <summary>Around whoever stands in it, and nothing of it at the top; its picture lies around it four times.</summary>
    private static Asset TubeMesh()
    {
        const int sides = 32;
        var mesh = new Mesh("tube")
        {
            Positions = [.. Enumerable.Range(0, 2 * sides + 2).Select(static i => new Vector3(MathF.Cos(i / 2 * MathF.Tau / sides), i % 2, MathF.Sin(i / 2 * MathF.Tau / sides)))],
            Uv0 = [.. Enumerable.Range(0, 2 * sides + 2).Select(static i => new Vector2(i / 2 * 4f / sides, i % 2))],
            Colors = [.. Enumerable.Range(0, 2 * sides + 2).Select(static i => new Color(1, 1, 1, 1 - i % 2))],
        };
        mesh.SetIndices([.. Enumerable.Range(0, sides).SelectMany(static i => (int[])[2 * i, 2 * i + 1, 2 * i + 3, 2 * i, 2 * i + 3, 2 * i + 2])]);
        mesh.RecalculateBounds();
        return Model("tube", mesh);
    }

    /// <summary>Stands on its lower edge, so that it grows upwards.</summary>
    private static Asset UprightMesh()
    {
        var mesh = new Mesh("upright") { Positions = [new(-0.5f, 0, 0), new(-0.5f, 1, 0), new(0.5f, 1, 0), new(0.5f, 0, 0)], Uv0 = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)] };
        (mesh.Uv1, mesh.Normals) = (mesh.Uv0, [.. mesh.Positions.Select(static _ => -Vector3.UnitZ)]);
        mesh.SetIndices([0, 1, 2, 0, 2, 3]);
        mesh.RecalculateBounds();
        return Model("upright", mesh);
    }

    private static Asset ArrowMesh()
    {
        var arrow = Make.Capsule(0.014f, 0.62f, 6).Turn(90, 0, 0).Move(0, 0, -0.3f).Paint(Palette.Clay.Step(0.3f));
        arrow.Add(Make.LatheCurve(1, 6, (0, 0), (0.04f, 0.02f), (0, 0.12f)).Turn(90, 0, 0).Move(0, 0, 0.28f).Paint(Palette.Dusk.Step(0.3f), Grain.Clay));
        foreach (var turn in (int[])[0, 120, 240])
            arrow.Add(Make.Box(0.006f, 0.07f, 0.14f, 0.002f).Move(0, 0.035f, -0.28f).Turn(0, 0, turn).Paint(Palette.Berry, Grain.Paper));
        return Model("arrow", ShapeMesh.From(arrow, "arrow"));
    }

    private static Asset Effect(string name, params Sparks[] sparks) => Template(name, Tree(sparks));

    /// <summary>In front of the canvas that holds it.</summary>
    private static Asset Interface(string name, params Sparks[] sparks)
    {
        var tree = Tree([.. sparks.Select(spark => spark with { Order = 1 })]);
        tree["rect"] = new JsonObject { ["SizeDelta"] = new JsonArray(0, 0) };
        (tree["layer"], tree["parts"]) = ("UI", new JsonArray(new JsonObject { ["type"] = "UIParticleOrderChange" }));
        return Template(name, tree);
    }

    private static JsonObject Tree(Sparks[] sparks) => new() { ["children"] = new JsonArray([.. sparks.Select((spark, i) => (JsonNode)spark.ToNode($"{spark.Shape}_{i}"))]) };

    private static Asset Model(string name, Mesh mesh) =>
        new(EffectPictures.Home + name, "mesh", MeshFile.Write(mesh)) { Bundle = EffectPictures.Home.TrimEnd('/') };

    private static Asset Template(string name, JsonObject tree) => new(Home + name, "template", Encoding.UTF8.GetBytes(tree.ToJsonString()));
}
