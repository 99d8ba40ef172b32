/*
 * Passes a share of the damage that teammates take on to the bearer, by chance. OnBegin listens to
 * each teammate and remembers it in watched, OnDmgEvent rolls and deals the damage, and OnEnd
 * stops listening.
 */
using static BattleDef;

public sealed class EffFocusDamageCfg : DamageCfg<EffFocusDamage>
{
    public readonly double Percent;
    public readonly double Rate;

    public EffFocusDamageCfg(battle_effect_cfg row) : base(row, 2)
    {
        Percent = Plain(0);
        Rate = Plain(1);
    }

    protected override void Fill(EffFocusDamage effect)
    {
        base.Fill(effect);
        effect.Percent = Percent;
        effect.Rate = Rate;
    }
}

/// <summary>Hits on the bearer's teammates may hurt it too.</summary>
public sealed class EffFocusDamage : BaseDamageTransEffect
{
    public double Percent;
    public double Rate;
    /// <summary>
    /// Holds just the fighters listened to, so that OnEnd undoes exactly those even if the team has
    /// changed since.
    /// </summary>
    private readonly List<Fighter> watched = [];

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense == null) return;
        foreach (var fighter in Scene.Battle.GetTeamData(Defense.TeamType)?.AllFighters ?? [])
        {
            // The bearer's own damage must not feed this effect.
            if (fighter.Uid == Defense.Uid) continue;
            watched.Add(fighter);
            fighter.Hear<PropChange>(ESceneObjectEvent.Prop, OnDmgEvent);
        }
    }

    public override void OnEnd()
    {
        foreach (var fighter in watched) fighter.Unhear<PropChange>(ESceneObjectEvent.Prop, OnDmgEvent);
        watched.Clear();
        base.OnEnd();
    }

    private void OnDmgEvent(PropChange change)
    {
        if (change.Prop != EFightProp.LastFinalDefDamage || Defense is not { } bearer) return;
        // Draws once per recorded hit, after the property check, so other property changes use up
        // no random number. At a Rate of 0.3 a draw of 0.25 passes and 0.5 doesn't.
        if (!BattleUtils.GreaterEqual(Rate, Scene.Random.randomDouble())) return;
        var use = new EffectRef(this);
        // A teammate's 1000 at 0.2 with 2 stacks costs the bearer 400.
        CaculateTransDmgFinal(change.Fighter, bearer, BattleScene.Round(Percent * change.Fighter.Data[EFightProp.LastFinalDefDamage] * OverlayCount));
        use.MinusTriggerCount();
    }
}
