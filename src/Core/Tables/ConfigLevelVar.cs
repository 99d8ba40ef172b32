namespace TamselCore;

/// <summary>A number that grows with a level: a first value, a step for each level, and extra amounts.</summary>
public class ConfigLevelVar : ConfigVaryingNumber
{
    public readonly string Name = "";
    public readonly double FirstItem;
    public readonly double Tolerance;
    public readonly double[] ExtendArray = [0.0];

    public override double GetValue(VaryingExtension? variant)
    {
        var step = variant is LevelVaryingExtension { Lv: [var level, ..] } ? level - 1 : 0;
        if (step < 0) return FirstItem;
        var extra = ExtendArray is { Length: > 0 } extras ? extras[QVMath.Clamp(step, 0, extras.Length - 1)] : 0.0;
        return FirstItem + (Tolerance * step) + extra;
    }

    public double GetValue(int grade, params int[] levels) => GetValue(new LevelVaryingExtension(levels));
}
