using static BattleDef;

public sealed class EffStealHealCfg : EffectCfg<EffStealHeal>
{
    public readonly double StealPercent;
    public readonly int StealType;

    public EffStealHealCfg(battle_effect_cfg row) : base(row, 1)
    {
        StealPercent = Plain(0);
        StealType = Whole(1);
    }

    protected override void Fill(EffStealHeal effect)
    {
        effect.StealPercent = StealPercent;
        effect.StealType = StealType;
    }
}

/// <summary>Takes a part of heals: of the bearer's for the author, or of the author's for the bearer.</summary>
public sealed class EffStealHeal : BaseHpRecoverEffect
{
    private const int FromBearer = 0;
    private const int FromAuthor = 1;

    public double StealPercent;
    public int StealType;

    public override void OnBegin()
    {
        Defense = BindSceneObject as Fighter;
        if (StealType == FromAuthor && Attack?.Effect.lstStealHeal is { } thieves && !thieves.Contains(this)) thieves.Add(this);
        if (StealType != FromBearer || Defense == null) return;

        // A bearer has only one thief.
        var use = new EffectRef(this);
        BindSceneObject.Effect.ClearSkillEffectTypeExcept(ESkillEffectType.EffStealHeal, Sid, false);
        if (use.IsLive) Raise(MinusTriggerEffectState.EffStealHeal);
    }

    public override void OnEnd()
    {
        if (StealType == FromAuthor) Attack?.Effect.lstStealHeal.Remove(this);
        Lower();
        base.OnEnd();
    }

    /// <summary>The author is healed. Returns what it keeps.</summary>
    public long DoTrans(long addValue) => Steal(addValue, Defense);

    /// <summary>The bearer is healed. Returns what it keeps.</summary>
    public long DoSteal(long addValue) => Steal(addValue, Attack);

    private long Steal(long addValue, Fighter? thief)
    {
        var stolen = BattleScene.Round(StealPercent * addValue * OverlayCount);
        if (thief != null) HealOther(Attack, thief, stolen);
        return Math.Max(0, addValue - stolen); // several stacks may take more than there is
    }
}
