/// <summary>A presentation effect of the battle screens.</summary>
public sealed class fight_effect_cfg : Config
{
    public readonly string note = "";
    public readonly string Path = "";
    public readonly float LifeTime;
    public readonly float[] Pos = [];
}
