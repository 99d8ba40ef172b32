/*
 * Makes the mesh of a single tuft and a template that lists every place where it stands. Tuft
 * builds five three-cornered blades; Meadow takes the places from Valley.Grass and writes them
 * relative to the south-west corner of the field.
 */
using System.Text;
using System.Text.Json.Nodes;
using ContentBuilder.Arenas;
using ContentBuilder.Shapes;
using Engine.Graphics;

namespace ContentBuilder.Models;

/// <summary>The tall grass of the valley: one tuft, and where it stands again and again.</summary>
public static class ValleyGrass
{
    private const int Tufts = 2000, Blades = 5, Cell = 5;
    /// <summary>
    /// The corner that all positions are counted from. With the size in Meadow the field reaches
    /// from -40 to 40 in x and from -10 to 10 in z.
    /// </summary>
    private const float West = -40, South = -10;

    public static Mesh Tuft()
    {
        // The fixed seed gives the same tuft on each run.
        var random = new Random(4);
        var (corners, heights) = (new List<Vector3>(), new List<Vector2>());
        for (var i = 0; i < Blades; i++)
        {
            // Blades stand a fifth of a turn apart, about 1.26 radians, and are shifted by less
            // than 1, so they keep their order.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Blades + random.NextSingle());
            Vector3 foot = new Vector3(sin, 0, cos) * (0.03f + 0.1f * random.NextSingle()), across = new Vector3(cos, 0, -sin) * 0.026f;
            // The tip lies 2.2 times as far out as the foot and 0.3 to 0.52 high, so blades lean
            // outward.
            corners.AddRange([foot - across, foot + across, foot * 2.2f + new Vector3(0, 0.3f + 0.22f * random.NextSingle(), 0)]);
            // The second coordinate is 0 at the foot and 1 at the tip.
            heights.AddRange([new(0, 0), new(1, 0), new(0.5f, 1)]);
        }
        var mesh = new Mesh("tuft") { Positions = [.. corners], Uv0 = [.. heights] };
        // Blades share no corners, so the indices simply count up.
        mesh.SetIndices([.. Enumerable.Range(0, corners.Count)]);
        mesh.RecalculateBounds();
        return mesh;
    }

    public static Asset Meadow()
    {
        var blades = Valley.Grass(Tufts).Select(static tuft => (JsonNode)new JsonObject
        {
            // A tuft at x = -35 is written as 5; m_vTerrainOffset carries the corner that was
            // taken off.
            ["pos"] = Numbers(tuft.At.X - West, tuft.At.Y, tuft.At.Z - South), ["rot_y"] = tuft.Turn, ["scale_y"] = Round(tuft.Height), ["col"] = Numbers(tuft.Shade, tuft.Shade, tuft.Shade),
        });
        var fields = new JsonObject
        {
            ["m_Mesh"] = "asset:Common/Arenas/Valley/tuft", ["m_vTerrainOffset"] = Numbers(West, South), ["m_vTerrainSize"] = Numbers(-2 * West, 4 * Cell),
            ["m_ColorButtom"] = Color(Palette.Moor.Step(-0.3f)), ["m_ColorMid"] = Color(Palette.Moor.Step(-0.1f)), ["m_ColorTop"] = Color(Palette.Moor.Step(0.28f)), ["m_ColorShadow"] = Color(Palette.Moor.Step(-0.75f)),
            ["m_fWindDir"] = 70, ["m_fWindForce"] = 0.12, ["m_fSwaySpeed"] = 1.6, ["m_fSwayRange"] = 0.22, ["m_fClipDistance"] = 23, ["m_listObjctInfos"] = new JsonArray([.. blades]),
        };
        var tree = new JsonObject { ["parts"] = new JsonArray(new JsonObject { ["type"] = "CGrassRenderer", ["fields"] = fields }) };
        return new Asset("Parts/ValleyGrass", "template", Encoding.UTF8.GetBytes(tree.ToJsonString()));
    }

    private static JsonArray Color(Vector3 color) => Numbers(color.X, color.Y, color.Z, 1);
    private static JsonArray Numbers(params float[] values) => [.. values.Select(value => (JsonNode)Round(value))];
    private static double Round(float value) => Math.Round(value, 3);
}
