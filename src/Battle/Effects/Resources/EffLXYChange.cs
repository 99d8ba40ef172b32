/*
 * Adds the configured points to the bearer's LXY once, when the effect begins; a missing or dead
 * bearer gets nothing, and this class does not take the points back later.
 */
using static BattleDef;

public sealed class EffLXYChangeCfg : EffectCfg<EffLXYChange>
{
    public readonly long RecoverCount;

    public EffLXYChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        RecoverCount = Long(0);
    }

    protected override void Fill(EffLXYChange effect) => effect.RecoverCount = RecoverCount;
}

/// <summary>Fills the bearer's meter by some points, whatever its stacks.</summary>
public sealed class EffLXYChange : BaseEffect
{
    public long RecoverCount;

    public override void OnBegin()
    {
        if (Bearer is { IsDie: false } fighter) fighter.AddProp(EFightProp.LXY, RecoverCount);
    }
}
