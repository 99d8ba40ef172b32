/*
 * Puts the bearer's LXYState on Decrease, raises its attack and speed, and heals it by a share of
 * its LastFinalAtkDamage through LifeStealEffect. It listens for property changes and ends itself
 * once LXYState is Increase. OnEnd undoes the listening and the bonuses only if isBursting shows
 * that OnBegin got that far.
 */
using static BattleDef;

public sealed class EffLXYStateTransCfg : EffectCfg<EffLXYStateTrans>
{
    public readonly long AtkPercent;
    public readonly long AtkSpeedPercent;
    public readonly double UpValue;

    public EffLXYStateTransCfg(battle_effect_cfg row) : base(row, 3)
    {
        AtkPercent = TenThousandths(0);
        AtkSpeedPercent = TenThousandths(1);
        UpValue = Plain(2);
    }

    protected override void Fill(EffLXYStateTrans effect)
    {
        effect.AtkPercent = AtkPercent;
        effect.AtkSpeedPercent = AtkSpeedPercent;
        effect.UpValue = UpValue;
    }
}

/// <summary>The bearer's burst: it is faster, hits harder and lives on its hits, until its meter is empty.</summary>
public sealed class EffLXYStateTrans() : LifeStealEffect(EFightProp.LastFinalAtkDamage)
{
    public long AtkPercent;
    public long AtkSpeedPercent;
    private bool isBursting;

    public override void OnBegin()
    {
        if (Bearer is not { IsDie: false } fighter) return;

        var use = new EffectRef(this);
        fighter.dLXYChangeTime = 0; // empties from the next frame on
        fighter.SetProp(EFightProp.LXYState, (long)ELXYState.Decrease, false, null, 0, true, null);
        // SetProp can end this effect; going on would then leave a listener and bonuses behind.
        if (!use.IsLive) return;
        fighter.Hear<PropChange>(ESceneObjectEvent.Prop, OnLXYChange);
        isBursting = true;
        AddBonuses(fighter, 1);
        if (use.IsLive) base.OnBegin();
    }

    public override void OnEnd()
    {
        if (isBursting && Bearer is { } fighter)
        {
            // Cleared before the bonuses come off, so that a nested end cannot take them off
            // twice.
            isBursting = false;
            fighter.Unhear<PropChange>(ESceneObjectEvent.Prop, OnLXYChange);
            AddBonuses(fighter, -1);
        }
        base.OnEnd();
    }

    protected override Fighter? FindHealed(Fighter author, Fighter? other) => Defense is { IsDie: false } bearer ? bearer : null;

    /// <summary>
    /// Stacks do not count here and the fraction is cut: 0.25 of 303 is 75.75 and heals 75.
    /// </summary>
    protected override long Steal(long lost) => Math.Max((long)(UpValue * lost), 0);

    /// <summary>
    /// Hits use up no trigger count, so the state change decides the end rather than the number of
    /// hits.
    /// </summary>
    protected override void Used()
    {
    }

    private void OnLXYChange(PropChange change)
    {
        if (change.Prop == EFightProp.LXYState && Bearer is { IsDie: false } fighter && fighter.Data[EFightProp.LXYState] == (long)ELXYState.Increase)
            EndSelf();
    }

    /// <summary>The same for any number of stacks, so that the end takes off what the begin has added.</summary>
    private void AddBonuses(Fighter fighter, int sign)
    {
        // One speed value feeds both movement and event speed; a sign of -1 gives the exact
        // opposites.
        var (attack, speed) = (sign * AtkPercent, sign * AtkSpeedPercent);
        fighter.AddProp(EFightProp.EffAtkPercent, attack);
        fighter.AddProp(EFightProp.EffMoveSpeedChange, speed);
        fighter.AddProp(EFightProp.EffEventSpeedPercent, speed);
    }
}
