using static BattleDef;

/// <summary>A hit that a reflex has caught and gives back when it ends.</summary>
internal sealed class ReflectedHit
{
    private readonly BaseBattle _battle;
    private readonly SkillData? _skill;
    private readonly long _dealerUid;
    private readonly long _reflectorUid;
    private readonly long _damage;
    private readonly bool _isCri;
    private readonly bool _isIgnoreShield;

    private ReflectedHit(in FinalHit hit, long damage)
    {
        _battle = hit.Battle;
        _skill = hit.Skill;
        _dealerUid = hit.IsTrans ? hit.Attacker.Uid : hit.AuthorUid;
        _reflectorUid = hit.Defender.Uid;
        _damage = damage;
        _isCri = hit.IsCri;
        _isIgnoreShield = hit.IsIgnoreShield;
    }

    /// <summary>The first reflex of the defender that holds no hit yet catches this one.</summary>
    public static bool TryCatch(in FinalHit hit, double dmg5)
    {
        var defender = hit.Defender;
        if (defender.Effect.GetSkillEffectType(static (_, effect) => IsFree(effect)) is not EffReflex reflex)
            return false;

        defender.DispatchEvent(ESceneObjectViewEvent.Immune);
        reflex.Damage = Math.Min(
            BattleScene.Round(reflex.LimitPropPercent * defender.Data[reflex.LimitPropType]),
            BattleScene.Round(reflex.ReflexPercent * dmg5));
        reflex.AddEvent(ESceneObjectEvent.EffReflex, new ReflectedHit(hit, reflex.Damage).GiveBack);
        return true;
    }

    private static bool IsFree(BaseEffect effect) =>
        effect is EffReflex { SkillEffectType: ESkillEffectType.EffReflex } && !effect.ContainedEvent(ESceneObjectEvent.EffReflex);

    private void GiveBack(object[] args)
    {
        var scene = _battle.Scene;
        if (scene.GetSceneObject(_dealerUid) is not Fighter receiver || scene.GetSceneObject(_reflectorUid) is not Fighter reflector)
            return;

        reflector.SetProp(EFightProp.LastAtkDamage, _damage, true, receiver, 0, true, null);
        receiver.SetProp(EFightProp.LastDefDamage, _damage, true, reflector, 0, true, null);
        _battle.DispatchEvent(EStatisticsEvent.DmgOut, _damage, reflector, receiver, _skill);
        FinalHit.AddToTotals(reflector, receiver, _damage);
        FinalHit.TakeHp(_battle, reflector, receiver, _skill, _damage, _isCri, _isIgnoreShield);
    }
}
