/*
 * Passes a share of a heal on to the other holders: OnBegin raises a state flag, DoShare does the
 * sharing, and OnEnd lowers the flag.
 */
using static BattleDef;

public sealed class EffShareHealCfg : EffectCfg<EffShareHeal>
{
    public readonly double SharePercent;

    public EffShareHealCfg(battle_effect_cfg row) : base(row, 1)
    {
        SharePercent = Plain(0);
    }

    protected override void Fill(EffShareHeal effect) => effect.SharePercent = SharePercent;
}

/// <summary>Copies a part of the bearer's heals to all others who carry the same effect from the same author.</summary>
public sealed class EffShareHeal : BaseHpRecoverEffect
{
    public double SharePercent;

    public override void OnBegin()
    {
        Defense = BindSceneObject as Fighter;
        Raise(MinusTriggerEffectState.EffShareHeal);
    }

    public override void OnEnd()
    {
        Lower();
        base.OnEnd();
    }

    public void DoShare(long addValue)
    {
        var use = new EffectRef(this);
        // Stacks multiply: 0.2 of a heal of 500 with 3 stacks is 300 for each holder.
        var share = SharePercent * addValue * OverlayCount;
        var holders = TakeHolders();
        // A heal can end this effect, which stops the loop; the pooled list is still released
        // after it.
        for (var i = 0; i < holders.Count && use.IsLive; i++) HealOther(Attack, holders[i], share, true);
        Scene.Pool.Release(holders);
        use.MinusTriggerCount();
    }
}
