/*
 * Adds a part of the author's recorded attack damage to its LXY property. OnBegin starts listening
 * to the author, provided there is also a bearer, and OnEnd stops.
 */
using static BattleDef;

public sealed class EffLXYAbsorptionCfg : EffectCfg<EffLXYAbsorption>
{
    public readonly double RecoverPercent;

    public EffLXYAbsorptionCfg(battle_effect_cfg row) : base(row, 1)
    {
        RecoverPercent = Plain(0);
    }

    protected override void Fill(EffLXYAbsorption effect) => effect.RecoverPercent = RecoverPercent;
}

/// <summary>The author's hits fill its meter.</summary>
public sealed class EffLXYAbsorption : BaseEffect
{
    public double RecoverPercent;
    /// <summary>
    /// Remembers whom it listens to, so OnEnd leaves that same fighter even if Attack has changed
    /// since.
    /// </summary>
    private Fighter? watched;

    public override void OnBegin()
    {
        if (Bearer == null || Attack == null) return;
        watched = Attack;
        watched.Hear<PropChange>(ESceneObjectEvent.Prop, OnDmgEvent);
    }

    public override void OnEnd()
    {
        watched?.Unhear<PropChange>(ESceneObjectEvent.Prop, OnDmgEvent);
        watched = null;
    }

    private void OnDmgEvent(PropChange change)
    {
        // A recorded 250 at 0.1 adds 25; a negative result adds 0, so the property is never
        // lowered here.
        if (change.Prop == EFightProp.LastAtkDamage && watched is { IsDie: false } author)
            author.AddProp(EFightProp.LXY, Math.Max(BattleScene.Round(RecoverPercent * author.Data[EFightProp.LastAtkDamage]), 0));
    }
}
