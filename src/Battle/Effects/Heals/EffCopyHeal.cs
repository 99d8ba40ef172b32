/*
 * Listens to the heals of one fighter and passes a share on to the other through HealOther. That
 * path skips TransHpRecover, which announces heals, so two copying effects don't feed each other
 * through it.
 */
using static BattleDef;

public sealed class EffCopyHealCfg : EffectCfg<EffCopyHeal>
{
    public readonly double CopyPercent;
    public readonly ECopyHealType CopyType;

    public EffCopyHealCfg(battle_effect_cfg row) : base(row, 2)
    {
        CopyPercent = Plain(0);
        CopyType = (ECopyHealType)Whole(1);
    }

    protected override void Fill(EffCopyHeal effect)
    {
        effect.CopyPercent = CopyPercent;
        effect.CopyType = CopyType;
    }
}

/// <summary>Heals one of author and bearer along with the other. Nobody copies the copy.</summary>
public sealed class EffCopyHeal : BaseHpRecoverEffect
{
    public double CopyPercent;
    public ECopyHealType CopyType;
    private Fighter? watched;

    public override void OnBegin()
    {
        Defense = Bearer;
        // HealAttacker listens to the bearer and heals the author, HealDefender the reverse;
        // another type hears nothing.
        watched = CopyType switch
        {
            ECopyHealType.HealAttacker => Defense,
            ECopyHealType.HealDefender => Attack,
            _ => null,
        };
        watched?.Hear<long>(ESceneObjectEvent.Heal, OnHeal);
    }

    public override void OnEnd()
    {
        // Unhear needs the fighter noted at the beginning.
        watched?.Unhear<long>(ESceneObjectEvent.Heal, OnHeal);
        watched = null;
        base.OnEnd();
    }

    private void OnHeal(long heal)
    {
        if ((CopyType == ECopyHealType.HealAttacker ? Attack : Defense) is not { } healed) return;
        var use = new EffectRef(this);
        // A heal of 100 at 0.3 with 2 stacks asks for 60, before the healed one's bonus.
        HealOther(Attack, healed, CopyPercent * heal * OverlayCount, true);
        use.MinusTriggerCount();
    }
}
