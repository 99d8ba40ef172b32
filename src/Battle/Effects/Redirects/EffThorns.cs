using static BattleDef;

/// <summary>Hurts whoever hits the bearer.</summary>
public sealed class EffThorns : BaseDamageTransEffect
{
    public double PassPercent;
    public ETransDamageType PassType;
    public EFightProp LimitPropType;
    public double LimitPropPercent;

    public override void OnBegin() => Raise(MinusTriggerEffectState.EffThorns);

    public override void OnEnd()
    {
        Lower();
        base.OnEnd();
    }

    /// <summary>Returns what the bearer is spared: the amount before its cap.</summary>
    public long DoThorns(Fighter fighterAttack, Fighter fighterDenfense, long dmgFinal)
    {
        var limit = BattleScene.Round(LimitPropPercent * fighterAttack.Data[LimitPropType] * OverlayCount);
        var back = BattleScene.Round(PassPercent * dmgFinal * OverlayCount);
        var isKept = PassType == ETransDamageType.Ignore;
        CaculateTransDmgFinal(fighterAttack, fighterDenfense, Math.Min(limit, back));
        return isKept ? 0 : back;
    }
}
