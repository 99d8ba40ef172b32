using static BattleDef;

// What the card hears of its hero.
public sealed partial class SkillItem
{
    private (Enum Key, EventCallBack Handler)[]? subscriptions;

    private (Enum Key, EventCallBack Handler)[] Subscriptions => subscriptions ??=
    [
        (ESceneObjectViewEvent.SkillEnd, UseSkillEnd),
        (ETeamEvent.ChangeMp, OnMpChange),
        (ESceneObjectViewEvent.Prop, OnPropChange),
        (ESceneObjectViewEvent.CommonCdOver, OnCommonCdOver),
        (ESceneObjectViewEvent.Die, OnDie),
        (ESceneObjectViewEvent.SkillStart, UseSkillSucceed),
        (ESceneObjectViewEvent.EffectBegin, OnEffectBegin),
        (ESceneObjectViewEvent.EffectEnd, OnEffectEnd),
    ];

    private void AddEvent(Fighter? hero)
    {
        if (hero is null) return;
        foreach (var (key, handler) in Subscriptions) hero.AddEvent(key, handler);
    }

    private void RemoveEvent(Fighter? hero)
    {
        if (hero is null) return;
        foreach (var (key, handler) in Subscriptions) hero.RemoveEvent(key, handler);
    }

    private void OnMpChange(object[] args)
    {
        if (args is [long value, ..]) Mp = value;
    }

    private void OnPropChange(object[] args)
    {
        if (args is [EFightProp.Hp or EFightProp.EffGuardTotal or EFightProp.EffGuardDmg, ..]) RefreshHpAndGuard();
        else if (args is [EFightProp.LXY, ..]) ShowExtra();
    }

    private void OnCommonCdOver(object[] args) => OnCdClear();

    private void OnDie(object[] args) => SetDie(true);

    private void UseSkillSucceed(object[] args)
    {
        if (args is not [_, SkillBehavior { Data.SkillPos: ESkillType.MasterSkill }, ..]) return;
        isUseSkill = true;
        UseSkillUI.Show(true);
        PlaySkillEff();
        PlaySkillAni();
    }

    private void UseSkillEnd(object[] args)
    {
        if (args is not [Fighter caster, SkillData { SkillPos: ESkillType.MasterSkill or ESkillType.GhostSkill or ESkillType.PetSkill }, ..]) return;
        if (!ReferenceEquals(caster, fighter)) return;
        isUseSkill = false;
        UseSkillUI.Show(false);
    }
}
