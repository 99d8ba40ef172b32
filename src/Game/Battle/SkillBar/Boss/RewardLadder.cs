/// <summary>Damage that earns rewards, step by step. The bar reaches from the step before the last blow to the one in force.</summary>
internal sealed class RewardLadder
{
    private long rewardSid = 1;

    /// <summary>The damage of the step in force; past the last one it stays.</summary>
    public long Limit { get; private set; } = DamageOf(1) ?? 0;

    public long LimitBefore { get; private set; }

    /// <summary>True when a new step has come into force.</summary>
    public bool Climb(long total)
    {
        if (total <= Limit) return false;
        LimitBefore = Limit;
        while (Limit < total && DamageOf(rewardSid + 1) is { } next) (rewardSid, Limit) = (rewardSid + 1, next);
        return Limit != LimitBefore;
    }

    public float Fill(long total) => Limit == LimitBefore ? 1 : (float)(total - LimitBefore) / (Limit - LimitBefore);

    private static long? DamageOf(long id) =>
        ConfigManager.Instance.Contains<guild_boss_reward_cfg>(id) ? ConfigManager.Instance.GetConfigFromDic<guild_boss_reward_cfg>(id)?.damage : null;
}
