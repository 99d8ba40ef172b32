/*
 * Adds a further share of damage each time a matching hit on the bearer is recorded. OnBegin
 * listens to the bearer's property changes, OnDmgEvent answers them and OnEnd stops listening.
 */
using static BattleDef;

public sealed class EffExtraDamageCfg : DamageCfg<EffExtraDamage>
{
    public readonly double Percent;
    public readonly EExtraDamageSourceType SourceType;

    public EffExtraDamageCfg(battle_effect_cfg row) : base(row, 2)
    {
        Percent = Plain(0);
        SourceType = (EExtraDamageSourceType)Whole(1);
    }

    protected override void Fill(EffExtraDamage effect)
    {
        base.Fill(effect);
        effect.Percent = Percent;
        effect.SourceType = SourceType;
    }
}

/// <summary>Every hit on the bearer hurts a little more.</summary>
public sealed class EffExtraDamage : BaseDamageTransEffect
{
    public double Percent;
    public EExtraDamageSourceType SourceType;

    public override void OnBegin()
    {
        // Without an author Defense stays null, so nothing is heard and OnEnd has nothing to undo.
        Defense = Attack == null ? null : Bearer;
        Defense?.Hear<PropChange>(ESceneObjectEvent.Prop, OnDmgEvent);
    }

    public override void OnEnd()
    {
        // Comes before the base call, while Defense still names the fighter that OnBegin listened
        // to.
        Defense?.Unhear<PropChange>(ESceneObjectEvent.Prop, OnDmgEvent);
        base.OnEnd();
    }

    private void OnDmgEvent(PropChange change)
    {
        if (change.Prop != EFightProp.LastFinalDefDamage || Defense is not { } bearer) return;
        // OnlyAuthor compares references, so just hits by this effect's own author pass.
        if (SourceType != EExtraDamageSourceType.AllAttacker && !(SourceType == EExtraDamageSourceType.OnlyAuthor && ReferenceEquals(change.From, Attack)))
            return;
        // Taken before the damage, which may end this effect; the count is then lowered through
        // it.
        var use = new EffectRef(this);
        // A hit of 500 at 0.1 with 2 stacks adds 100.
        var damage = BattleScene.Round(Percent * bearer.Data[EFightProp.LastFinalDefDamage] * OverlayCount);
        CaculateFinalGuard(change.From!, bearer, damage, false); // nobody is credited without an attacker
        use.MinusTriggerCount();
    }
}
