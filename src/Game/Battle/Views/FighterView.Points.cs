using static BattleDef;

// The points of the figure that effects, bars and the camera hold on to, and the round shadow under it.
public partial class FighterView
{
    public const string ShadowPathAtk = "Effect/Z_Prefabs/prf_fakeshadow_Atk", ShadowPathDef = "Effect/Z_Prefabs/prf_fakeshadow_Def";

    private const string CameraPoint = "Point_Camera", ShadowPoint = "Point_Shadow", Head = "Point_Head", Chest = "Point_Chest", Top = "Point_Top",
        HpPoint = "Point_Hp", CameraTarget = "CamTargetPos";
    private const float Lifted = 0.2f, ScaleUnit = 0.0001f;

    /// <summary>Stays at the figure's camera point, without its turns.</summary>
    public Transform? CamPosTarget;

    public Transform? CamLockNode;
    public Transform? HeadPoint;
    public Transform? ChestPoint;
    public Transform? TopPoint;
    public Transform? HpFollowPoint;

    /// <summary>The figure that the points belong to.</summary>
    public Transform? CurBinder;

    /// <summary>From the figure's root to its point for the bar.</summary>
    public Vector3 OffsetHpPos;

    public Transform? Point_Shadow;
    public Transform? Point_Fake_Shadow;

    /// <summary>The height of the camera point on the ground.</summary>
    public float TargetY;

    public Vector3 ShadowOriginScale;
    public Quaternion ShadowOriginRot;
    public bool hasLoadShadow;

    public bool IsUp => CamPosTarget != null && CamPosTarget.Position.Y - TargetY > Lifted;

    public override Transform? Find(string name, Transform? trans = null) => name switch
    {
        CameraPoint => CamLockNode,
        ShadowPoint => Point_Shadow,
        Head => HeadPoint,
        Chest => ChestPoint,
        Top => TopPoint,
        HpPoint => HpFollowPoint,
        _ => (bTrans && TransLoaded != null ? TransLoaded : Loaded) is { } model && model != null ? base.Find(name, model.Transform) : null,
    };

    public override void RebindAni(Node? binder)
    {
        if (binder == null)
        {
            Log.Error("[FighterView]RebindAni is null binder.");
            return;
        }
        CurBinder = binder.Transform;
        FindPoints(CurBinder);
        if (CamLockNode == null) CamLockNode = CurBinder;
        if (HeadPoint == null) HeadPoint = CurBinder;
        if (ChestPoint == null) ChestPoint = CurBinder;
        CamPosTarget = Transform.Find(CameraTarget);
        if (CamPosTarget == null) CamPosTarget = new Node(CameraTarget, Transform).Transform;
        TargetY = CamLockNode.Position.Y;
        StopShadows(binder);
        if (Point_Shadow == null || hasLoadShadow) return;
        Point_Shadow.LocalEuler = Vector3.Zero;
        hasLoadShadow = true;
        var path = BindBattleTarget?.TeamType == ETeamType.Defender ? ShadowPathDef : ShadowPathAtk;
        FPoolManager.Instance.LoadObjectFromPool(path, Point_Shadow, (_, shadow) => TakeShadow(shadow, CurBinder), PoolName);
    }

    private void FindPoints(Transform binder)
    {
        foreach (var node in binder.Below(includeInactive: false))
        {
            switch (node.Name)
            {
                case CameraPoint: CamLockNode = node; break;
                case ShadowPoint: Point_Shadow = node; break;
                case Head: HeadPoint = node; break;
                case Chest: ChestPoint = node; break;
                case Top: TopPoint = node; break;
                case HpPoint:
                    HpFollowPoint = node;
                    OffsetHpPos = node.Position - binder.Position;
                    break;
            }
        }
    }

    private void TakeShadow(Transform? shadow, Transform binder)
    {
        if (shadow == null) return;
        if (BindBattleTarget is not { } fighter)
        {
            shadow.Node.Destroy();
            return;
        }
        Point_Fake_Shadow = shadow;
        ShadowOriginRot = shadow.LocalRotation;
        ShadowOriginScale = shadow.LocalScale;
        shadow.Euler = binder.Euler + Rotations.ToEuler(ShadowOriginRot);
        var row = ConfigManager.Instance.GetConfigFromDic<monster_base_cfg>(fighter.Data?.Cfg?.MonsterID ?? 0);
        var size = row is null ? 1 : row.ModelScale * ScaleUnit;
        shadow.LocalScale = new(ShadowOriginScale.X * size, ShadowOriginScale.Y * size, 1);
    }

    private void ReturnShadow()
    {
        if (!hasLoadShadow || Point_Fake_Shadow == null) return;
        Point_Fake_Shadow.LocalScale = ShadowOriginScale;
        Point_Fake_Shadow.LocalRotation = ShadowOriginRot;
        FPoolManager.Instance.PutInPool(Point_Fake_Shadow, PoolName, true);
        Point_Fake_Shadow = null;
        hasLoadShadow = false;
    }
}
