/// <summary>
/// Frames a duel by itself: it stays beside the first living attacker, looks at the middle between the two sides and comes
/// closer when they meet.
/// </summary>
public sealed partial class BattleCamera : Component
{
    private const float SwingFrom = 2.5f, SwingTo = 10, Swing = -0.015f;

    /// <summary>Where it looks.</summary>
    [NotStored] public Transform? Target;

    [NotStored] public BaseBattle? Script;
    public float Distance = 4;
    public Vector3 Offset = new(-2, 0.11f, 2);

    /// <summary>How near the two stand for the close view.</summary>
    public float FloorDis = 2.5f;

    /// <summary>Neither may stand higher in the close view.</summary>
    public float UpDis = 2.5f;

    public float Minimum = 2, NearOffset = 1.5f;

    // Added to the parts of the rotation, by who is in the air.
    public Vector3 NearRot, BackOffset;
    public Vector3 EnemyOffset = new(0.15f, -0.02f, 0.09f);
    public Vector3 SelfOffset = new(-0.1f, -0.02f, -0.08f);
    public Vector3 AllUpOffset;

    /// <summary>Shares of the way and of the turn made in a second.</summary>
    public float Speed = 6, RotSpeed = 15;

    private Vector3 RotOffset;

    public void NormalBattleCamPos()
    {
        if (Target == null || ViewOf(Script?.Attackers) is not { CamPosTarget: { } ownAnchor } own || ViewOf(Script?.Defenders) is not { CamPosTarget: { } otherAnchor } other) return;
        Target.Position = (ownAnchor.Position + otherAnchor.Position) / 2;
        Target.Forward = own.Transform.Right;
        Vector3 ownPlace = own.Transform.Position, otherPlace = other.Transform.Position;
        var dis = Vector2.Distance(new(ownPlace.X, ownPlace.Z), new(otherPlace.X, otherPlace.Z));
        if (dis <= FloorDis && ownPlace.Y < UpDis && otherPlace.Y < UpDis)
        {
            ShowFowAnim(dis);
            return;
        }
        RotOffset = BackOffset;
        if (dis is > SwingFrom and <= SwingTo) RotOffset.Y = (dis - SwingFrom) * Swing;
        MoveTo(ownAnchor.Position + ownAnchor.Right * Distance + Offset);
        if ((own.IsUp && otherPlace.Y > 0) || (other.IsUp && ownPlace.Y > 0)) RotOffset = AllUpOffset;
        else if (ownPlace.Y > 0) RotOffset = SelfOffset;
        else if (otherPlace.Y > 0) RotOffset = EnemyOffset;
        TurnTo(RotOffset);
    }

    /// <summary>The close view.</summary>
    public void ShowFowAnim(float dis)
    {
        if (Target == null) return;
        MoveTo(Target.Position + Target.Forward * Math.Max(dis, Minimum) * NearOffset);
        TurnTo(NearRot);
    }

    protected override void OnStart()
    {
        Script = BattleManager.Inst.Scene?.Battle;
        Target = new Node("CamTarget", BattleManager.Inst.Transform).Transform;
    }

    protected override void OnUpdate()
    {
        if (BattleManager.IsBattleRun && BattleManager.Inst.Scene?.Battle is NormalBattle) NormalBattleCamPos();
    }

    private static FighterView? ViewOf(TeamData? team) => team?.AnyAliveFighter is { } fighter ? BattleManager.Inst.GetSceneObject<FighterView>(fighter.Uid) : null;

    private void MoveTo(Vector3 goal) => Transform.Position = Maths.Slerp(Transform.Position, goal, Share(Speed));

    private void TurnTo(Vector3 offset)
    {
        var look = Rotations.Look(Target!.Position - Transform.Position, Vector3.UnitY); // both callers have looked
        var goal = new Quaternion(look.X + offset.X, look.Y + offset.Y, look.Z + offset.Z, look.W);
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, Quaternion.Normalize(goal), Share(RotSpeed));
    }

    private static float Share(float rate) => Math.Clamp(Clock.Delta * rate, 0, 1);
}
