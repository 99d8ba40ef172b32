using static BattleDef;

/// <summary>Coming back to life at the fighter's place in the formation, as if the fight had just begun.</summary>
public sealed class RebornBehavior : BaseBehavior
{
    public override void ResetData()
    {
    }

    public override bool OnReady() => true;

    public override void OnBegin()
    {
        var fighter = (Fighter)BindSceneObject;
        if (fighter.Scene.Cfg is { } stage) fighter.SetPos(stage.GetTeamPos(fighter.TeamType, fighter.PosIndex - 1), true);
        fighter.SetProp(EFightProp.Hp, fighter.Data[EFightProp.MaxHp], null, null, true, null, false, 0, true, true, false);
        fighter.ResetInitialiseSkillCommonCD();
        fighter.ResetState();
        fighter.Effect.ClearAll(false);
        fighter.OnStart();
        fighter.Scene.DispatchEvent(ESceneObjectViewEvent.SceneObjectReborn, fighter);
    }

    public override void OnUpdate()
    {
    }

    public override void OnEnd()
    {
    }
}
