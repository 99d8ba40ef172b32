/*
 * Puts up a wall that the scene can test missiles against, and keeps its shape in step with its
 * position. OnBegin places the effect and has Build make the shape; the wall enters the scene at
 * once, or from OnUpdate when its pause is over. While it follows somebody, OnFollowTarget calls
 * Shape again, so corners and blocks move along. Stops answers whether a missile may be stopped,
 * and CountStop keeps the tally that ends the wall. Both ways of ending go through TearDown, which
 * drops the shape and takes the wall out of the scene.
 */
using static BattleDef;

/// <summary>Stands in the way of other missiles, or is carried by a fighter, until it has stopped enough of them.</summary>
public sealed class EffWall : EffMissle
{
    private const int MostBlocks = 10_000;

    /// <summary>Its shape, while it stands.</summary>
    public CollideWall? collide;

    /// <summary>How many missiles it has stopped.</summary>
    public long WallHP { get; private set; }

    protected override bool IsLegFromOwner => true;

    /// <summary>The corners, from 0 to 3.</summary>
    public QVVector2d this[int index]
    {
        get
        {
            if (collide == null)
            {
                Log.Error("[EffWall] collide is null.");
                return QVVector2d.Zero;
            }
            if (index is < 0 or > 3) Log.Error("[EffWall] index is out of range.");
            // An index out of range has been logged by now and gets the first corner.
            return index switch
            {
                1 => collide.p2,
                2 => collide.p3,
                3 => collide.p4,
                _ => collide.p1,
            };
        }
    }

    public override void OnBegin()
    {
        // Both sizes must be above zero, because Build divides by the shorter one and AddBlocks
        // counts down by it.
        if (data == null || BattleUtils.LessEqual(AttackHeight, 0) || BattleUtils.LessEqual(AttackWidth, 0)) return;
        var use = new EffectRef(this);
        Place();
        if (IsFlying) Offset();
        else
        {
            PlaceArea(Trans.Direction);
            MoveTo = CollidePos;
        }
        React(ELockEvent.Begin);
        Prepare(true);
        Build();
        // Either time is enough to hold the wall back; OnUpdate then enters it in the scene
        // instead of the next line.
        pauseShow = BattleUtils.Greater(DelayTime, 0) || BattleUtils.Greater(PauseShowTime, 0) ? StatePauseShow.Wait : StatePauseShow.None;
        if (pauseShow == StatePauseShow.None) Scene.AddWallObject(this);
        BornFollow();
        if (use.IsLive) PosPrev = Trans.Pos;
    }

    public override bool OnUpdate()
    {
        if (pauseShow == StatePauseShow.Wait)
        {
            OnFollowTarget(false);
            if (GetRealTime() - BeginTime <= PauseShowTime) return true;
            // There is no shape if OnBegin gave up early or the wall has been torn down meanwhile.
            if (collide != null) Scene.AddWallObject(this);
            pauseShow = StatePauseShow.None;
            return true;
        }
        Grow();
        return OnFollowTarget(false) == Following.Vanished || OnCollider();
    }

    public override void OnEnd()
    {
        TearDown();
        base.OnEnd();
    }

    public override void OnExEnd()
    {
        TearDown();
        base.OnExEnd();
    }

    /// <summary>Whether its row lets it stop that missile.</summary>
    public bool Stops(EffMissle missile)
    {
        // A list of sids decides alone, and the levels are then not compared. Without a list a
        // level of 2 stops missiles up to 2 and lets a 3 through.
        if (Cfg.BlockMissleSids.Length > 0 ? Array.IndexOf(Cfg.BlockMissleSids, missile.AloneSid) < 0 : Cfg.IgnoreMissle < missile.Cfg.IgnoreWall)
            return false;
        return Cfg.BlockCamp switch
        {
            EWallBlockCampType.We => missile.TeamType == TeamType,
            EWallBlockCampType.Enemy => missile.TeamType == (TeamType == ETeamType.Attacker ? ETeamType.Defender : ETeamType.Attacker),
            EWallBlockCampType.Self => missile.AuthorUid == AuthorUid,
            _ => false,
        };
    }

    /// <summary>The last stop that its row allows ends it.</summary>
    public void CountStop()
    {
        WallHP++;
        // Counts upwards: with 3 in the row the third stop ends the wall, and with 0 the first one
        // does.
        if (WallHP >= Cfg.WallHp) EndSelf();
    }

    protected override QVVector3d DirectionAtTarget(QVVector3d owner) => CollideForward;

    /// <summary>Across its way.</summary>
    protected override void PlaceAtMissile(EffMissle main)
    {
        Trans.SetPos(main.Trans.Pos);
        Trans.Direction = main.Trans.Forward.Normalized;
        MoveFrom = MoveTo = Trans.Pos;
    }

    protected override Following OnFollowTarget(bool isBornEvent)
    {
        var following = base.OnFollowTarget(isBornEvent);
        // Nobody to follow means that the wall hasn't been moved, so its shape still fits.
        if (following != Following.Nobody) Shape();
        return following;
    }

    /// <summary>It leans as the fighter does.</summary>
    protected override QVVector3d TurnWith(QVVector3d direction) => direction;

    private void TearDown()
    {
        // Also runs for a wall that ended during its pause and was never entered in the scene,
        // hence the null check.
        collide?.Clear();
        collide = null;
        Scene.RemoveWallObject(Sid);
    }

    private void Offset()
    {
        var offset = RelativePosition;
        if (RelativeAngle is [var x, var y, var z, ..])
            offset += new QVVector3d(PortableMath.Cos(x), PortableMath.Cos(y), PortableMath.Cos(z));
        Trans.SetPos(Trans.Pos + (YawOf(Trans.Forward) * offset));
        MoveFrom = Trans.Pos;
        CollideForward = Trans.Forward;
    }

    private void Build()
    {
        var (longer, shorter) = (Math.Max(AttackWidth, AttackHeight), Math.Min(AttackWidth, AttackHeight));
        // Sizes of 10 and 3 give 4. Other ranges get 0, and so an empty shape without blocks.
        var count = AttackRange == EAttackRangeType.Rect ? Math.Ceiling(longer / shorter) : 0;
        // The number of blocks grows with this ratio, so it is capped: 50,000 by 4 would give
        // 12,500 and is refused.
        var isBuildable = !(count > MostBlocks || longer > 0 && shorter < 0);
        // Made even when the wall is refused, so the indexer and the scene find a shape, though
        // one without blocks.
        collide = new CollideWall(isBuildable ? (int)count : 0) { parent = this };
        if (!isBuildable) Log.Error($"[EffWall] the wall {Sid} of {AttackWidth} x {AttackHeight} cannot be built: left out");
        if (AttackRange != EAttackRangeType.Rect || !isBuildable) return;
        var side = SideOf(QVMath.ToVector2(Trans.Forward));
        // The middle block; the two rows below start one radius away from it.
        AddBlock(QVVector2d.Zero, ECollideCustom.Left, shorter);
        AddBlocks(side, ECollideCustom.Left, longer, shorter);
        AddBlocks(-side, ECollideCustom.Right, longer, shorter);
        Shape();
    }

    private void AddBlocks(QVVector2d side, ECollideCustom dir, double length, double radius)
    {
        var offset = QVVector2d.Zero;
        // The radius is also the step, so neighbours overlap. A length of 10 with radius 3 leaves
        // 10, 7, 4 and 1, which makes four blocks at 3, 6, 9 and 12.
        for (var rest = length; rest > 0; rest -= radius)
        {
            offset += side * radius;
            AddBlock(offset, dir, radius);
        }
    }

    /// <summary>
    /// The offset counts from the wall's middle; the block has no place in the scene until Shape
    /// adds the position.
    /// </summary>
    private void AddBlock(QVVector2d offset, ECollideCustom dir, double radius) =>
        collide!.Blocks.Add(new CollideCircle { localpos = offset, dir = dir, r = radius, parent = this }); // just built

    /// <summary>Puts corners and blocks where the wall is. The row of blocks doesn't turn.</summary>
    private void Shape()
    {
        if (collide == null || AttackRange != EAttackRangeType.Rect) return;
        var (pos, forward) = (QVMath.ToVector2(Trans.Pos), QVMath.ToVector2(Trans.Forward));
        // Both sizes reach out from the middle, so the wall is twice as long and wide. At the
        // origin, looking along (0, 1) with width 2 and height 5, the corners are (5, 2), (-5, 2),
        // (5, -2) and (-5, -2): two pairs, not a walk round the edge.
        var (along, across) = (forward * AttackWidth, SideOf(forward) * AttackHeight);
        collide.p1 = pos + along + across;
        collide.p2 = pos + along - across;
        collide.p3 = pos - along + across;
        collide.p4 = pos - along - across;
        collide.localpos = QVVector2d.Zero;
        collide.pos = pos;
        collide.forward = forward;
        foreach (var block in collide.Blocks) block.pos = pos + block.localpos;
    }

    /// <summary>
    /// A quarter turn: (0, 1) becomes (1, 0).
    /// </summary>
    private static QVVector2d SideOf(QVVector2d forward) => new QVVector2d(forward.y, -forward.x).Normalized;
}
