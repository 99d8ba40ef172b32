/*
 * Listens to one fighter's property changes and turns each change of the chosen damage property
 * into a heal. OnBegin subscribes, OnDmgEvent does the work, and OnEnd unsubscribes. Subclasses
 * choose the healed fighter and may replace the share and the use of trigger counts.
 */
using static BattleDef;

/// <summary>
/// Heals by a share of hits. A kind says whose hits it watches, dealt or taken, and whom they heal.
/// </summary>
public abstract class LifeStealEffect(EFightProp damage) : BaseHpRecoverEffect
{
    public double UpValue;
    /// <summary>
    /// Kept so that OnEnd unsubscribes from the very fighter that OnBegin subscribed to.
    /// </summary>
    private Fighter? watched;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense == null) return;
        watched = Watched;
        watched?.Hear<PropChange>(ESceneObjectEvent.Prop, OnDmgEvent);
    }

    public override void OnEnd()
    {
        watched?.Unhear<PropChange>(ESceneObjectEvent.Prop, OnDmgEvent);
        watched = null;
        base.OnEnd();
    }

    protected virtual Fighter? Watched => Defense;

    /// <summary>None lets the hit pass.</summary>
    /// <param name="author">The effect's author.</param>
    /// <param name="other">The other party of the hit.</param>
    protected abstract Fighter? FindHealed(Fighter author, Fighter? other);

    /// <summary>
    /// 0.1 of a hit of 250 with 2 stacks is 50.
    /// </summary>
    protected virtual long Steal(long lost) => BattleScene.Round(UpValue * lost * OverlayCount);

    protected virtual void Used() => MinusTriggerCount();

    private void OnDmgEvent(PropChange change)
    {
        if (change.Prop != damage || Attack is not { } author || this.watched is not { } watched
            || FindHealed(author, change.From) is not { } healed)
        {
            return;
        }

        // The triggers below run other effects, which may end this one; each later step checks for
        // that.
        var use = new EffectRef(this);
        SetLastHeal(author, healed);
        Fire(ESkillTriggerTime.AttackerHpRecover, author);
        if (use.IsLive) Fire(ESkillTriggerTime.DefenderHpRecover, healed);
        if (!use.IsLive) return;

        // Read before the counts below are spent, as spending them could take the bonus away.
        var bonus = BonusOf(author, healed);
        var lost = watched.Data[damage];
        author.Effect.MinusTriggerCount(ESkillEffectType.EffDoRecoverPercent, MinusTriggerEffectState.EffDoRecoverPercent);
        healed.Effect.MinusTriggerCount(ESkillEffectType.EffHpRecoverPercent, MinusTriggerEffectState.EffHpRecoverPercent);
        var heal = TryTurnToDmg(healed, (long)(bonus * Steal(lost)));
        heal = TransHpRecover(healed, heal);
        if (use.IsLive) AddHp(healed, heal);
        if (use.IsLive) Used();
    }
}
