/*
 * Translates between layer numbers and names by a fixed table and builds bit masks from names.
 * Numbers without a name give the same empty text as numbers out of range.
 */
namespace Engine.Objects;

/// <summary>The 32 layers of nodes, by number and name.</summary>
public static class Layers
{
    private static readonly string[] Names = new string[32];

    static Layers()
    {
        // Leaves no entry null. Number turns away empty names itself, as they would match index 1.
        Array.Fill(Names, "");
        Names[0] = "Default";
        Names[2] = "Ignore Raycast";
        Names[5] = "UI";
        Names[6] = "UI_Top";
        Names[7] = "3DUI";
        Names[8] = "WorldObject";
        Names[9] = "Scene";
        Names[10] = "Walk";
        Names[11] = "TriggerNode";
        Names[12] = "RenderObj";
        Names[13] = "Mirror";
        Names[14] = "Hide";
    }

    public static string Name(int layer) => layer is >= 0 and < 32 ? Names[layer] : "";

    /// <summary>-1 for an unknown name.</summary>
    public static int Number(string name) => string.IsNullOrEmpty(name) ? -1 : Array.IndexOf(Names, name);

    /// <summary>Unknown names add nothing.</summary>
    public static int Mask(params string[] names)
    {
        var mask = 0;
        foreach (var name in names)
        {
            var layer = Number(name);
            // "Default" and "UI" give 1 | 32 = 33; a repeated name changes nothing.
            if (layer >= 0) mask |= 1 << layer;
        }
        return mask;
    }
}
