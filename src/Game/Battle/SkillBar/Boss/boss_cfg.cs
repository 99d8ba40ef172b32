/// <summary>A boss for the whole world.</summary>
public sealed class boss_cfg : Config
{
    public readonly string note = "";
    public readonly long grade_name;
    public readonly string boss_preview = "";
    public readonly long name, desc, monster_group, reward;
    public readonly long[] reward_preview = [];
    public readonly long[] skills_preview = [];
    public readonly long[] limit_condition = [];

    /// <summary>The row of monster_cfg.</summary>
    public readonly long monster;

    /// <summary>The damage that fills the bar once.</summary>
    public readonly long Phase;
}
