using static BattleDef;

public sealed class EffPosChangeBackCfg : EffectCfg<EffPosChangeBack>
{
    public readonly int TouchType;
    public readonly int MoveDirection;

    public EffPosChangeBackCfg(battle_effect_cfg row) : base(row, 2, EFightState.Disappear)
    {
        TouchType = Whole(0);
        MoveDirection = Whole(1);
    }

    /// <summary>It is the author who moves.</summary>
    protected override bool Refuses(SceneObject target, long authorUid) =>
        base.Refuses(target, authorUid) || (target.Scene.GetSceneObject(authorUid)?.HasState(EFightState.Hold, EFightState.HoldEX) ?? false);

    protected override void Fill(EffPosChangeBack effect)
    {
        effect.TouchType = TouchType;
        effect.MoveDirection = MoveDirection;
    }
}

/// <summary>The author is next to the bearer at once, and looks at it.</summary>
public sealed class EffPosChangeBack() : ForcedMoveEffect(EMoveType.EffPosChangeBack)
{
    /// <summary>1 touches the bearer, 0 keeps it in reach, everything else stands in its place.</summary>
    public int TouchType;
    /// <summary>0 behind the bearer, 1 and 2 along the way that the author's side looks and against it, everything else before the bearer.</summary>
    public int MoveDirection;

    public override void OnBegin()
    {
        Defense = Attack; // who moves
        if (Bearer is not { } bearer || Defense is not { } author || !Seize(author)) return;
        var direction = DirectionFrom(bearer, author);
        var distance = TouchType switch
        {
            1 => bearer.Size + author.Size,
            0 => bearer.Size + author.minAttackDis,
            _ => 0,
        };
        author.SetPos(Bounded(bearer.Trans.Pos, bearer.Trans.Pos + (direction * distance), direction), true);
        Scene.UpdateOneInAllDis(author);
        author.Trans.LookAt(bearer.Trans.Pos);
    }

    public override bool OnUpdate() => IsLastTime;

    private QVVector3d DirectionFrom(Fighter bearer, Fighter author) => MoveDirection switch
    {
        0 => -bearer.Trans.Forward,
        1 => Scene.Cfg?.GetTeamDir(author.TeamType, 0) ?? QVVector3d.Zero,
        2 => -(Scene.Cfg?.GetTeamDir(author.TeamType, 0) ?? QVVector3d.Zero),
        _ => bearer.Trans.Forward,
    };
}
