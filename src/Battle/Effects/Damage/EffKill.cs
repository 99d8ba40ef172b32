/*
 * Kills the bearer by setting its hit points to 0, with the passive skills for BeforeDie run first
 * and those for Die last.
 */
using static BattleDef;

public sealed class EffKillCfg(battle_effect_cfg row) : EffectCfg<EffKill>(row);

/// <summary>Kills the bearer, whatever protects it.</summary>
public sealed class EffKill : BaseEffect
{
    public override void OnBegin()
    {
        if (Bearer is not { isBeforeDie: false } victim) return;
        // Kept in locals because the skills started below may end this effect, and OnEnd clears
        // Attack.
        var (author, authorUid, skill, battle) = (Attack, AuthorUid, data, Scene.Battle);
        victim.isBeforeDie = true;
        battle.StartPassiveSkill(ESkillTriggerTime.BeforeDie, victim, skill, null);
        victim.DispatchKill(author, skill);
        // Read after those skills and before the hit points drop, so a victim already dead isn't
        // credited or announced again.
        var wasDead = victim.IsDie;
        victim.Data[EFightProp.Hp] = 0;
        victim.IsKillByEffKill = true;
        if (wasDead) return;
        if (author != null) victim.CreditKill(author);
        victim.DispatchEvent(ESceneObjectViewEvent.Kill);
        victim.Data[EFightProp.LastKillAttacker] = authorUid;
        battle.StartPassiveSkill(ESkillTriggerTime.Die, victim, skill, null);
    }

    public override void OnEnd() => Attack = null;
}
