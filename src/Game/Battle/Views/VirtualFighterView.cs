using static BattleDef;

/// <summary>Shows the skills and effects of a side as a whole; there is no figure.</summary>
public sealed class VirtualFighterView : FighterView
{
    private const string Title = "团队虚拟单位";

    public override void SetData(SceneObject battleObject, object? param)
    {
        bUpdateAnimName = false;
        Bind(battleObject, param);
        Listen(battleObject);
        bTrans = false;
        if (param is bool isStill) IsAnimPos = isStill ? FollowsNothing : FollowsFighter;
        NameNode((battleObject as Fighter)?.Data?.Sid ?? 0, Title);
        ListenToBehaviors(battleObject);
    }

    protected override void Listen(SceneObject battleObject)
    {
        base.Listen(battleObject);
        battleObject.RemoveEvent(ESceneObjectViewEvent.SkillChange, OnSkillChange);
    }

    protected override void ListenToBehaviors(SceneObject battleObject)
    {
        battleObject.AddEvent(ESceneObjectViewEvent.DoBehavior, OnDoBehavior);
        battleObject.AddEvent(ESceneObjectViewEvent.DoPauseAnim, OnPause);
        battleObject.AddEvent(ESceneObjectViewEvent.DoResumeAnim, OnResume);
        battleObject.AddEvent(ESceneObjectViewEvent.Prop, OnPropChange);
    }

    protected override void StopListeningToBehaviors(SceneObject battleObject)
    {
        battleObject.RemoveEvent(ESceneObjectViewEvent.DoBehavior, OnDoBehavior);
        battleObject.RemoveEvent(ESceneObjectViewEvent.DoPauseAnim, OnPause);
        battleObject.RemoveEvent(ESceneObjectViewEvent.DoResumeAnim, OnResume);
        battleObject.RemoveEvent(ESceneObjectViewEvent.Prop, OnPropChange);
    }

    private void OnDoBehavior(object[] args)
    {
        if (Enabled && args is [SkillBehavior { MainBehavior: true } skill, ..]) TellSkillStart(skill);
    }
}
