using static BattleDef;

/// <summary>Lets the player choose a skill's target by a tap on a figure.</summary>
public sealed class SuperSlectView : Component
{
    private const string EnemyMark = "Effect/Battle/FX_H_Common/xuanzhong_effect/Prefabs/FX_H_xuanzhong01_effect",
        OwnMark = "Effect/Battle/FX_H_Common/xuanzhong_effect/Prefabs/FX_H_xuanzhong02_effect";
    private const float SecondsToArm = 0.6f;

    private static readonly Vector3 BodyCentre = new(0, 0.72f, 0), BodySize = new(0.64f, 1.19f, 0.7f), MarkPlace = new(0, 0.01f, 0);

    /// <summary>Makes room while the choice is open.</summary>
    public Transform? HideRoot;

    private readonly List<HitBox> mList = [];
    private readonly List<FighterView> mAllView = [];
    private readonly List<Node> mObjList = [];
    private SkillData? UseSkill;
    private CallBack<long>? mBack;
    private FighterView? CurFightView;
    private Node? EnemyObj, SelfObj;
    private bool IsOnclick, isOpen;

    /// <summary>Who was chosen last.</summary>
    public long TargetUid { get; private set; }

    private static BattleManager Manager => BattleManager.Inst;

    /// <param name="Cal">Gets the uid of the chosen fighter; a cancelled choice tells nothing.</param>
    public void ShowSuper(Fighter fighter, SkillData useSkill, CallBack<long> Cal)
    {
        if (isOpen) Exit();
        isOpen = true;
        (mBack, UseSkill) = (Cal, useSkill);
        Node.Active = true;
        if (HideRoot != null) HideRoot.LocalScale = Vector3.Zero;
        GameUtility.DelayRun(this, SecondsToArm, () => IsOnclick = true);
        var team = UseSkill.Cfg?.Camp == EAttackCampType.Army ? Manager.Scene?.Battle.Attackers : Manager.Scene?.Battle.Defenders;
        SetBoxClider(team?.AllFighters ?? []);
        CurFightView = Manager.GetSceneObject<FighterView>(fighter.Uid);
        if (CurFightView != null) CurFightView.IsAnimPos = 1;
    }

    public void SuperOnclick()
    {
        if (!IsOnclick) return;
        IsOnclick = false;
        Exit();
    }

    public void Exit()
    {
        isOpen = false;
        if (CurFightView != null) CurFightView.IsAnimPos = 0;
        Node.Active = false;
        if (HideRoot != null) HideRoot.LocalScale = Vector3.One;
        foreach (var box in mList)
        {
            if (box != null) box.Destroy();
        }
        foreach (var mark in mObjList)
        {
            if (mark != null) mark.Destroy();
        }
        mList.Clear();
        mObjList.Clear();
        mAllView.Clear();
    }

    /// <summary>Makes the living ones ready for a tap.</summary>
    public void SetBoxClider(Fighter?[] all)
    {
        foreach (var fighter in all)
        {
            if (fighter?.Data is not { } data || data[EFightProp.Hp] < 1 || Manager.GetSceneObject<FighterView>(fighter.Uid) is not { } view) continue;
            var box = view.Node.Add<HitBox>();
            (box.Center, box.Size) = (BodyCentre, BodySize);
            mList.Add(box);
            view.Transform.LocalScale = Vector3.One;
            mAllView.Add(view);
            Mark(view);
        }
    }

    protected override void OnCreate()
    {
        if (Transform.Part<LumoButton>("Btn") is { } button) button.Clicked.Add(SuperOnclick);
        Load(EnemyMark, mark => EnemyObj = mark);
        Load(OwnMark, mark => SelfObj = mark);
    }

    /// <summary>Unless it has been asked for already.</summary>
    protected override void OnStart()
    {
        if (!isOpen) Node.Active = false;
    }

    protected override void OnUpdate()
    {
        if (!IsOnclick || mBack is null || !Pointer.WasReleased(PointerButton.Left)) return;
        var camera = GraphicsManager.Instance != null ? GraphicsManager.Instance.MainCamera : Camera.Main;
        if (camera == null || !Rays.First(camera.ScreenToRay(Pointer.Position), out var hit)) return;
        if (hit.Shape.Node.Get<FighterView>() is not { BindBattleTarget: { } target }) return;
        TargetUid = target.Uid;
        var call = mBack;
        mBack = null;
        Exit();
        call(TargetUid);
    }

    private void Mark(FighterView view)
    {
        var template = view.BindBattleTarget?.TeamType == ETeamType.Attacker ? SelfObj : EnemyObj;
        if (template == null) return;
        var mark = template.Clone(view.Transform);
        mark.Active = true;
        mark.Transform.LocalPosition = MarkPlace;
        mObjList.Add(mark);
    }

    private void Load(string path, Action<Node> arrived) => FPoolManager.Instance.LoadObjectFromPool(path, Transform, (_, mark) =>
    {
        if (mark == null) return;
        mark.Show(false);
        arrived(mark.Node);
        if (mObjList.Count > 0) return;
        foreach (var view in mAllView) Mark(view); // it was opened before its marks had come
    });
}
