using static BattleDef;

// What the card hears of its hero.
public sealed partial class SkillItem
{
    private readonly Subscriptions heard = new();

    private void AddEvent(Fighter? hero)
    {
        heard.Add<FighterSkill>(hero, ESceneObjectViewEvent.SkillEnd, UseSkillEnd);
        heard.Add<MpChange>(hero, ETeamEvent.ChangeMp, change => Mp = change.Mp);
        heard.Add<PropChange>(hero, ESceneObjectViewEvent.Prop, OnPropChange);
        heard.Add(hero, ESceneObjectViewEvent.CommonCdOver, OnCdClear);
        heard.Add(hero, ESceneObjectViewEvent.Die, () => SetDie(true));
        heard.Add<CastStart>(hero, ESceneObjectViewEvent.SkillStart, UseSkillSucceed);
        heard.Add<BaseEffect>(hero, ESceneObjectViewEvent.EffectBegin, OnEffectBegin);
        heard.Add<BaseEffect>(hero, ESceneObjectViewEvent.EffectEnd, OnEffectEnd);
    }

    private void OnPropChange(PropChange change)
    {
        if (change.Prop is EFightProp.Hp or EFightProp.EffGuardTotal or EFightProp.EffGuardDmg) RefreshHpAndGuard();
        else if (change.Prop == EFightProp.LXY) ShowExtra();
    }

    private void UseSkillSucceed(CastStart start)
    {
        if (start.Cast.Data is not { SkillPos: ESkillType.MasterSkill }) return;
        isUseSkill = true;
        UseSkillUI.Show(true);
        PlaySkillEff();
        PlaySkillAni();
    }

    private void UseSkillEnd(FighterSkill cast)
    {
        if (cast.Skill is not { SkillPos: ESkillType.MasterSkill or ESkillType.GhostSkill or ESkillType.PetSkill } || !ReferenceEquals(cast.Fighter, fighter)) return;
        EndCast();
    }

    private void EndCast()
    {
        isUseSkill = false;
        UseSkillUI.Show(false);
    }
}
