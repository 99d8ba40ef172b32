/*
 * Listens to the author's property changes and hurts the bearer for a part of each damage figure
 * the author records. It hears them from OnBegin to OnEnd, and only if there was a bearer at the
 * start.
 */
using static BattleDef;

public sealed class EffSplitDamageCfg : DamageCfg<EffSplitDamage>
{
    public readonly double Percent;

    public EffSplitDamageCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffSplitDamage effect)
    {
        base.Fill(effect);
        effect.Percent = Percent;
    }
}

/// <summary>The bearer also takes a part of all damage that the author deals.</summary>
public sealed class EffSplitDamage : BaseDamageTransEffect
{
    public double Percent;

    private readonly Action<PropChange> onDmgEvent;

    public EffSplitDamage() => onDmgEvent = OnDmgEvent;

    public override void OnBegin()
    {
        Attack = Scene.GetSceneObject(AuthorUid) as Fighter;
        Defense = BindSceneObject as Fighter;
        if (Defense != null) Attack?.Hear(ESceneObjectEvent.Prop, onDmgEvent);
    }

    public override void OnEnd()
    {
        Attack?.Unhear(ESceneObjectEvent.Prop, onDmgEvent);
        base.OnEnd();
    }

    private void OnDmgEvent(PropChange change)
    {
        // Changes of other properties arrive here too and are dropped, as are those of a dead
        // author.
        if (change.Prop != EFightProp.LastFinalAtkDamage || Attack is not { IsDie: false } author || Defense == null) return;

        var use = new EffectRef(this);
        // A recorded 500 at 0.2 with two stacks hurts the bearer for 200.
        CaculateTransDmgFinal(author, Defense, BattleScene.Round(Percent * author.Data[EFightProp.LastFinalAtkDamage] * OverlayCount));
        use.MinusTriggerCount();
    }
}
