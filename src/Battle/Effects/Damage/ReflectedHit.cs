/*
 * Lets a reflex on the defender swallow a hit and deal it back later. TryCatch fixes the amount
 * and hooks GiveBack to the reflex's EffReflex event; GiveBack then swaps the roles and goes
 * through FinalHit's totals and hit point loss. Fighters are kept by uid and looked up again,
 * since either may be gone by then.
 */
using static BattleDef;

/// <summary>A hit that a reflex has caught and gives back when it ends.</summary>
internal sealed class ReflectedHit
{
    private readonly BaseBattle battle;
    private readonly SkillData? skill;
    private readonly long dealerUid;
    private readonly long reflectorUid;
    private readonly long damage;
    private readonly bool isCri;
    private readonly bool isIgnoreShield;

    private ReflectedHit(in FinalHit hit, long damage)
    {
        battle = hit.Battle;
        skill = hit.Skill;
        // The blow returns to the effect's author, but to the attacker when IsTrans is set.
        dealerUid = hit.IsTrans ? hit.Attacker.Uid : hit.AuthorUid;
        reflectorUid = hit.Defender.Uid;
        this.damage = damage;
        isCri = hit.IsCri;
        isIgnoreShield = hit.IsIgnoreShield;
    }

    /// <summary>The first reflex of the defender that holds no hit yet catches this one.</summary>
    public static bool TryCatch(in FinalHit hit, double dmg5)
    {
        var defender = hit.Defender;
        if (defender.Effect.GetSkillEffectType(static (_, effect) => IsFree(effect)) is not EffReflex reflex) return false;

        defender.DispatchEvent(ESceneObjectViewEvent.Immune);
        // A limit of 0.2 on a property of 1000 allows 200; half of a hit of 600 would be 300, so
        // 200 goes back.
        reflex.Damage = Math.Min(
            BattleScene.Round(reflex.LimitPropPercent * defender.Data[reflex.LimitPropType]),
            BattleScene.Round(reflex.ReflexPercent * dmg5));
        reflex.Hear(ESceneObjectEvent.EffReflex, new ReflectedHit(hit, reflex.Damage).GiveBack);
        return true;
    }

    /// <summary>
    /// The listener that TryCatch adds marks a reflex as taken, so a second hit needs another one.
    /// </summary>
    private static bool IsFree(BaseEffect effect) =>
        effect is EffReflex { SkillEffectType: ESkillEffectType.EffReflex } && !effect.ContainedEvent(ESceneObjectEvent.EffReflex);

    private void GiveBack()
    {
        var scene = battle.Scene;
        if (scene.GetSceneObject(dealerUid) is not Fighter receiver || scene.GetSceneObject(reflectorUid) is not Fighter reflector)
            return;

        reflector.SetProp(EFightProp.LastAtkDamage, damage, true, receiver, 0, true, null);
        receiver.SetProp(EFightProp.LastDefDamage, damage, true, reflector, 0, true, null);
        battle.DispatchEvent(EStatisticsEvent.DmgOut, new Deed(damage, reflector, receiver, skill));
        FinalHit.AddToTotals(reflector, receiver, damage);
        FinalHit.TakeHp(battle, reflector, receiver, skill, damage, isCri, isIgnoreShield);
    }
}
