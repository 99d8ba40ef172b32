/*
 * Prepares a view that loads no model: SetData binds the object, subscribes to its skill and
 * effect events and then to its behaviours, and OnDoBehavior passes on the start of main skills.
 */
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
        // True picks FollowsNothing and false FollowsFighter; a param that is no bool, null
        // included, leaves IsAnimPos as it was.
        if (param is bool isStill) IsAnimPos = isStill ? FollowsNothing : FollowsFighter;
        NameNode((battleObject as Fighter)?.Data?.Sid ?? 0, Title);
        ListenToBehaviors(battleObject);
    }

    protected override void ListenToBehaviors(SceneObject battleObject)
    {
        heard.Add<BaseBehavior>(battleObject, ESceneObjectViewEvent.DoBehavior, OnDoBehavior);
        heard.Add(battleObject, ESceneObjectViewEvent.DoPauseAnim, OnPause);
        heard.Add(battleObject, ESceneObjectViewEvent.DoResumeAnim, OnResume);
        heard.Add<PropChange>(battleObject, ESceneObjectViewEvent.Prop, OnPropChange);
    }

    private void OnDoBehavior(BaseBehavior behavior)
    {
        // Ignored are minor behaviours of a skill, and everything while the view is disabled.
        if (Enabled && behavior is SkillBehavior { MainBehavior: true } skill) TellSkillStart(skill);
    }
}
