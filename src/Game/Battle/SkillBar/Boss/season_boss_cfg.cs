/// <summary>A boss that comes with a season.</summary>
public sealed class season_boss_cfg : Config
{
    /// <summary>The row of monster_cfg.</summary>
    public readonly long monster;

    public readonly long[] skill = [];
    public readonly long monster_group;
    public readonly long[] reward_preview = [];
    public readonly string note = "";
    public readonly long desc;
    public readonly string monster_name = "";
    public readonly long[] mission_extra = [];
    public readonly long[][] cards_bonus = [];
    public readonly long[] title = [];
    public readonly long[] rank_reward = [];

    /// <summary>The damage that fills the bar once.</summary>
    public readonly long Phase;

    public readonly string video = "";
}
