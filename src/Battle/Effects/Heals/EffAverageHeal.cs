using static BattleDef;

public sealed class EffAverageHealCfg : EffectCfg<EffAverageHeal>
{
    public readonly int AverageType;

    public EffAverageHealCfg(battle_effect_cfg row) : base(row, 1)
    {
        AverageType = Whole(0);
    }

    protected override void Fill(EffAverageHeal effect) => effect.AverageType = AverageType;
}

/// <summary>Spreads the bearer's heals evenly over all who carry the same effect from the same author.</summary>
public sealed class EffAverageHeal : BaseHpRecoverEffect
{
    /// <summary>0: every bearer's heals. 1: only the author's.</summary>
    public int AverageType;

    public override void OnBegin()
    {
        Defense = BindSceneObject as Fighter;
        if (Defense != null) Raise(MinusTriggerEffectState.AverageHeal);
    }

    public override void OnEnd()
    {
        Lower();
        base.OnEnd();
    }

    /// <summary>Returns what the bearer keeps; everybody gets at least one point.</summary>
    public long DoAverage(long addValue)
    {
        if (addValue == 0 || (AverageType != 0 && (AverageType != 1 || BindSceneObject.Uid != AuthorUid))) return addValue;

        var holders = TakeHolders();
        var each = addValue / (holders.Count + 1);
        if (each == 0) each = 1;
        for (var i = 0; i < holders.Count; i++) HealOther(Attack, holders[i], each);
        Scene.Pool.Release(holders);
        return each;
    }
}
