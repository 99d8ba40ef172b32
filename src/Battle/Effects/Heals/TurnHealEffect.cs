/*
 * Heals the bearer by a percentage of Stored, once in OnBegin and again at each OnTime update.
 * Both go through DoTurn, which reads the store anew each time.
 */
using static BattleDef;

/// <summary>Heals by what another effect has stored, at once and at each interval.</summary>
public abstract class TurnHealEffect : BaseHpRecoverEffect
{
    public double Percent;

    /// <summary>None without a store.</summary>
    protected abstract long? Stored { get; }

    public override void OnBegin()
    {
        Defense = Bearer;
        DoTurn();
    }

    public override void OnBoutUpdate(EBufTimeType type)
    {
        if (type == EBufTimeType.OnTime) DoTurn();
    }

    private void DoTurn()
    {
        var use = new EffectRef(this);
        // A store that is missing or below 1 skips the turn, triggers included.
        if (Defense is not { } bearer || Stored is not { } stored || stored < 1 || !use.IsLive) return;

        SetLastHeal(Attack, bearer);
        Fire(ESkillTriggerTime.DefenderHpRecover, bearer);
        if (!use.IsLive) return;

        var heal = (long)(BonusOf(bearer) * BattleScene.Round(Percent * stored));
        // Spent only after BonusOf was read. With 0.5 of 300 stored and a bonus of 1.5 the heal is
        // 225.
        bearer.Effect.MinusTriggerCount(ESkillEffectType.EffHpRecoverPercent, MinusTriggerEffectState.EffHpRecoverPercent);
        heal = TransHpRecover(bearer, TryTurnToDmg(bearer, heal));
        if (use.IsLive) AddHp(bearer, heal, true);
    }
}
