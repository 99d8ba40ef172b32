namespace ContentBuilder.Shapes;

/// <summary>The ten colours of Duskhollow and their ramps. Nothing in the game has another one.</summary>
public static class Palette
{
    public static readonly Vector3 Night = Hex(0x1D2340), Dusk = Hex(0x3A3F6B), Heather = Hex(0x8C6BA8), Moor = Hex(0x5E7F6E),
        Pond = Hex(0x59B7C9), Clay = Hex(0xC9785B), Ember = Hex(0xF2733D), Lamp = Hex(0xFFC45A), Berry = Hex(0xD6486B), Cream = Hex(0xFFF1D6);

    public static readonly IReadOnlyDictionary<string, Vector3> ByName = new Dictionary<string, Vector3>
    {
        ["night"] = Night, ["dusk"] = Dusk, ["heather"] = Heather, ["moor"] = Moor, ["pond"] = Pond,
        ["clay"] = Clay, ["ember"] = Ember, ["lamp"] = Lamp, ["berry"] = Berry, ["cream"] = Cream,
    };

    public static Vector3 Hex(int rgb) => new Vector3(rgb >> 16 & 255, rgb >> 8 & 255, rgb & 255) / 255f;

    /// <summary>A step on a colour's ramp: below 0 toward night (shadow side), above 0 toward cream.</summary>
    public static Vector3 Step(this Vector3 colour, float step) =>
        step < 0 ? Vector3.Lerp(colour, Night, -step) : Vector3.Lerp(colour, Cream, step);
}
