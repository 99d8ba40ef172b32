/// <summary>Keeps the picture of an aimed skill's reach in the world of the fighters, and passes on what it is told.</summary>
public sealed class BattleSkillScopeView : Component
{
    private Transform? mSkillItem;
    private BattleSkillScopeItem? skillScopeItem;
    private bool bInit;

    private BattleSkillScopeItem? Scope => skillScopeItem != null ? skillScopeItem : null;

    public void Init()
    {
        if (bInit) return;
        bInit = true;
        mSkillItem = Transform.Find("SkillScopeBar");
        skillScopeItem = mSkillItem != null ? mSkillItem.Node.GetOrAdd<BattleSkillScopeItem>() : null;
    }

    /// <summary>The scope stands among the fighters from now on.</summary>
    public void SetSkillView(Transform? parent)
    {
        if (parent == null) return;
        SetParent(parent);
        Scope?.SetData();
    }

    /// <summary>Without a parent it outlives the fighters' root.</summary>
    public void SetParent(Transform? parent)
    {
        if (mSkillItem != null) mSkillItem.SetParent(parent, keepWorld: true);
    }

    public void SetSkillScope(Fighter? f, Vector3 target, SkillData? skilldata, JointSkillItem? jsk)
    {
        if (Scope is not { } scope || f is null || skilldata is null || jsk == null) return;
        scope.BindSceneObject = f;
        scope.SetSkillScope(f, target, skilldata, jsk);
    }

    public void HideEffect() => Scope?.HideEffect();

    public void HideAllXuanzhongEffect() => Scope?.HideAllXuanzhongEffect();

    public void HideAllTags() => Scope?.HideAllTags();

    public void RemoveTag(FighterView fView) => Scope?.RemoveTag(fView);

    public void ReSetAllFootTag() => Scope?.ReStart();

    public void SetArmyFootTag() => Tag(BattleManager.Inst.Scene?.Battle.Attackers, static (scope, view) => scope.SetArmyFootTag(view));

    public void SetEnemyFootTag() => Tag(BattleManager.Inst.Scene?.Battle.Defenders, static (scope, view) => scope.SetEnemyFootTag(view));

    protected override void OnCreate() => Init();

    private void Tag(TeamData? team, Action<BattleSkillScopeItem, FighterView?> tag)
    {
        if (Scope is not { } scope) return;
        foreach (var fighter in team?.AllFighters ?? [])
        {
            if (fighter is not null) tag(scope, BattleManager.Inst.GetSceneObject<FighterView>(fighter.Uid));
        }
    }
}
