/// <summary>
/// Makes the author the bearer's enemy, unless both are of one team. Enemy isn't put back at the
/// end.
/// </summary>
public sealed class EffTauntCfg(battle_effect_cfg row) : EffectCfg<EffTaunt>(row);

/// <summary>The bearer fights the author.</summary>
public sealed class EffTaunt : BaseEffect
{
    public Fighter? Defense;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense is not { } fighter || Attack is not { } author) return;
        if (author.TeamType == fighter.TeamType)
        {
            // Let go first, so that OnEnd leaves the fighter's EffTauntEnemy alone.
            Defense = null;
            author.Effect.ClearEffect(Sid);
            return;
        }
        fighter.EffTauntEnemy = author;
        fighter.Enemy = author;
        // Only a turnable set to false keeps the fighter from turning; without a BaseCfg it turns.
        if (fighter.Data.BaseCfg?.turnable != false) fighter.Trans.LookAt(author.Trans.Pos);
    }

    public override void OnEnd()
    {
        if (Defense != null) Defense.EffTauntEnemy = null;
        Attack = Defense = null;
    }
}
