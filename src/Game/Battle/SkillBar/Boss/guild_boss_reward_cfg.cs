/// <summary>One step of the rewards for damage. The steps are numbered from 1, without a gap.</summary>
public sealed class guild_boss_reward_cfg : Config
{
    /// <summary>All the damage that the step needs.</summary>
    public readonly long damage;

    public readonly long drop;
}
