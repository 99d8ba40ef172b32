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
        Defense = Attack == null ? null : Bearer;
        Defense?.AddEvent(ESceneObjectEvent.Prop, OnDmgEvent);
    }

    public override void OnEnd()
    {
        Defense?.RemoveEvent(ESceneObjectEvent.Prop, OnDmgEvent);
        base.OnEnd();
    }

    private void OnDmgEvent(object[] args)
    {
        if (args.Length < 5 || args[0] is not EFightProp.LastFinalDefDamage || Defense is not { } bearer) return;
        var attacker = args[4] as Fighter;
        if (SourceType != EExtraDamageSourceType.AllAttacker && !(SourceType == EExtraDamageSourceType.OnlyAuthor && ReferenceEquals(attacker, Attack)))
            return;
        var use = new EffectRef(this);
        var damage = BattleScene.Round(Percent * bearer.Data[EFightProp.LastFinalDefDamage] * OverlayCount);
        CaculateFinalGuard(attacker!, bearer, damage, false); // nobody is credited without an attacker
        use.MinusTriggerCount();
    }
}
