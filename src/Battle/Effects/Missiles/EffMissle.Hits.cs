/*
 * Runs one frame of a missile's touching. OnCollider works out the area; for each group of targets
 * FindTouched and FindWalls collect what lies in it, HitTouched goes through the fighters in order
 * of distance, and HitWalls charges the walls. Fighters and walls draw on one count,
 * PenetrationNum, and the missile ends when it reaches Cfg.PenetrationNum. The lists are fields
 * that each pass refills. Effects and events can end the missile in the middle of a step, so an
 * EffectRef goes along, and false tells the caller to stop at once.
 */
using static BattleDef;

// One frame of touching: who is near enough, which walls stand in the way, who is hit and in which order.
public abstract partial class EffMissle
{
    private const double LeastSplash = 0.01;

    private readonly List<Fighter> touched = [];
    private readonly List<Fighter> candidates = [];
    private readonly List<CollideCircle> blocks = [];
    private readonly List<EffectRef> walls = [];
    private readonly List<Fighter> one = [];
    private readonly object[] self;
    private readonly Comparison<Fighter> byDistance;
    private EffectRef blockWall;
    private QVVector2d center;

    protected EffMissle()
    {
        // One array and one delegate serve all frames, which spares an allocation on each pass.
        self = [this];
        byDistance = CompareDistance;
    }

    /// <summary>The angle of a sector. No row gives one.</summary>
    private static double AttackAngel => 0;

    /// <summary>False when the missile is over.</summary>
    public virtual bool OnCollider()
    {
        if (data is not { } skill) return false;
        // Groups and effects are matched by index, so lists of unequal length touch nobody and the
        // missile flies on. Null counts as -1 and thus differs from an empty list.
        if ((TargetTypes?.Length ?? -1) != (Cfg.TargetEffects?.Length ?? -1))
        {
            PosPrev = Trans.Pos;
            return true;
        }
        center = QVMath.ToVector2(Trans.Pos);
        var half = QVVector2d.Zero;
        if (IsFlying)
        {
            center = QVMath.ToVector2((PosPrev + Trans.Pos) * 0.5);
            var way = center.Distance(QVMath.ToVector2(PosPrev));
            // The area covers the whole stretch since the last frame. From x 0 to x 4 the center
            // is 2 and the half length 2; a missile that has not moved gets a square of
            // MissleRangeAll.
            half = new QVVector2d(BattleUtils.LessEqual(way, 0) ? MissleRangeAll : way, MissleRangeAll);
        }
        var matrix = IsFlying || AttackRange == EAttackRangeType.Rect ? ToOwnFrame() : default;
        skill.NowProps[(int)EFightProp.MissleLocked] = TargetUid;
        var use = new EffectRef(this);
        for (var i = 0; i < TargetTypes?.Length; i++)
        {
            FindTouched(i, half, matrix);
            FindWalls(half, matrix);
            QVUtils.BubbleSort(touched, byDistance);
            if (IsFlying) (AttackWidth, AttackHeight) = (half.x, half.y);
            BindSceneObject.LastAttackPos = Trans.Pos;
            BindSceneObject.DispatchEvent(ESceneObjectViewEvent.AtkColliderChange, self);
            if (!use.IsLive || !HitTouched(skill, i, use) || !HitWalls(use)) return false;
        }
        // The next stretch starts where this one ended, so a fast missile skips no ground between
        // frames.
        PosPrev = Trans.Pos;
        return true;
    }

    /// <summary>A wall takes its price. Nothing for one that has ended.</summary>
    public bool WallBlock(EffWall? virtualWall)
    {
        if (virtualWall == null) return false;
        // The price is cut to what is left: with a limit of 5, 3 used and a price of 4, only 2 are
        // paid and the count stops at 5.
        var rest = Cfg.PenetrationNum - PenetrationNum;
        var price = virtualWall.Cfg.DeductPenetration;
        if (rest < 1 || price < 1) return false;
        PenetrationNum += Math.Min(price, rest);
        // Taken before the event, whose listeners may end the wall; only a live wall counts the
        // stop.
        var wall = new EffectRef(virtualWall);
        virtualWall.BindSceneObject?.DispatchEvent(ESceneObjectViewEvent.EffectHit, virtualWall);
        if (wall.IsLive) virtualWall.CountStop();
        return true;
    }

    /// <summary>Fills the skill's list with those that a group of targets names.</summary>
    private void Choose(List<Fighter> from, ETargetType[]? types, long[]? parameters, long[]? condition, long[]? sort)
    {
        var skill = data!; // only called with one
        // The skill has one such list, and each call overwrites the last choice.
        skill.lstFillterFighter.Clear();
        SkillData.AIFilterFighters(from, BindSceneObject, skill, types, parameters, condition, null, skill.lstFillterFighter, BindSceneObject.TeamType,
            null, null, mEffectTeamType, sort);
    }

    /// <summary>Turns the ground so that the missile flies along x.</summary>
    private QVMatrix2X2 ToOwnFrame()
    {
        var forward = Trans.Forward;
        // Rounding can push the dot product just past 1, where Acos has no result, hence the
        // clamp. Acos covers only half a turn, so the sign of z picks the side: a forward of (0,
        // 0, -1) gives a quarter turn, which becomes three quarters.
        var angle = PortableMath.Acos(QVMath.Clamp(forward.Dot(QVVector3d.UnitX), -1, 1));
        return RotationMatrix.RotateAngle(-(forward.z < 0 ? (2 * Math.PI) - angle : angle));
    }

    private void FindTouched(int group, QVVector2d half, QVMatrix2X2 matrix)
    {
        touched.Clear();
        candidates.Clear();
        Choose(Scene.Battle.AllFighters, TargetTypes![group], At(TargetParams, group), At(TargetCondition, group), null); // one for each pass
        var now = GetRealTime();
        foreach (var fighter in data!.lstFillterFighter) // checked by the caller
        {
            if (!CanTouch(fighter) || (Cfg.IgnoreSelf && ReferenceEquals(fighter, BindSceneObject))) continue;
            // A fighter that was hit is left alone until dTimeClearHit has passed: hit at 2.0 with
            // a wait of 0.5, it is skipped at 2.3 and can be touched again at 2.5.
            if (dicHitedFighter.TryGetValue(fighter, out var time))
            {
                if (!BattleUtils.GreaterEqual(now - time, dTimeClearHit)) continue;
                if (IsFlying) dicHitedFighter[fighter] = now;
            }
            // For a flying missile the fighter is turned into the missile's own frame around
            // center, where the area lies along the axes, and is tested as a disk of its Size. The
            // others are only collected here and go through one shape test after the loop.
            if (!IsFlying) candidates.Add(fighter);
            else if (CollectionFrame.IsAabbDiskIntersect(QVVector2d.Zero, half, matrix.Dot(QVMath.ToVector2(fighter.Trans.Pos) - center), fighter.Size))
                touched.Add(fighter);
        }
        if (!IsFlying)
            TriggerDatas.CollideTest(AttackRange, AttackR, AttackAngel, AttackWidth, AttackHeight, candidates, touched, Trans.Pos, CollideForward);
    }

    private static bool CanTouch(Fighter? fighter) =>
        fighter is { IsDie: false } && !fighter.HasState(EFightState.Disappear, EFightState.CannotBeSelected);

    private void FindWalls(QVVector2d half, QVMatrix2X2 matrix)
    {
        this.walls.Clear();
        blocks.Clear();
        blockWall = default;
        var walls = Scene.AllWalls.Values;
        // A missile that is itself a wall tests no walls; its lists are just left empty.
        for (var i = 0; i < walls.Count && Cfg.Trajectory != EBulletMove.Wall; i++)
        {
            var wall = walls[i];
            if (wall.collide == null || !wall.Stops(this)) continue;
            // A flying missile meets walls with the rectangle of this frame's stretch, whatever
            // its AttackRange says.
            var (range, radius, width, height) = IsFlying
                ? (EAttackRangeType.Rect, 0, half.x, half.y)
                : (AttackRange, AttackR, AttackWidth, AttackHeight);
            var isTouched = TriggerDatas.CollideRectWall(wall.collide, range, radius, IsFlying ? 0 : AttackAngel, width, height,
                QVMath.ToVector2(Trans.Pos), QVMath.ToVector2(Trans.Forward).Normalized, matrix, blocks);
            blockWall = new EffectRef(wall);
            if (isTouched) this.walls.Add(blockWall);
        }
    }

    private int CompareDistance(Fighter a, Fighter b)
    {
        // Squares sort the same as distances and spare the root. For a flying missile center is
        // the middle of this frame's stretch, not its start.
        var left = QVMath.ToVector2(a.Trans.Pos).DistanceSquared(center);
        var right = QVMath.ToVector2(b.Trans.Pos).DistanceSquared(center);
        if (IsFlying) return left.CompareTo(right);
        return BattleUtils.Greater(left, right) ? 1 : BattleUtils.Less(left, right) ? -1 : 0;
    }

    private bool HitTouched(SkillData skill, int group, EffectRef use)
    {
        for (var i = 0; i < touched.Count; i++)
        {
            var fighter = touched[i];
            // What stands before the fighter is paid first, so it can use up the missile before
            // the hit.
            var isStopped = PayBlocks(fighter);
            // Asked before isStopped, because a missile that has already ended must not be ended
            // again.
            if (!use.IsLive) return false;
            if (isStopped) return EndWith(EOverState.BlockOver);
            // Compares first and counts afterwards. With a limit of 2 the first two fighters pass
            // at 0 and 1, and the check after the second hit sees 2 and ends the missile.
            if (PenetrationNum++ >= Cfg.PenetrationNum) return EndWith(EOverState.HitOver);
            if (!Hit(skill, fighter, use) || !TellHit(fighter, use, out var isOver) || !Splash(skill, fighter, group, use)) return false;
            if (!isOver && PenetrationNum < Cfg.PenetrationNum) continue;
            // Stays set while EndWith runs, whereas TellHit clears it after its event.
            NowProps[(int)EFightProp.MissleCurHit] = fighter.Uid;
            return EndWith(EOverState.HitOver);
        }
        return true;
    }

    /// <summary>Walls come after everybody who was touched.</summary>
    private bool HitWalls(EffectRef use)
    {
        for (var i = 0; i < walls.Count; i++)
        {
            // Hitting the fighters or charging an earlier wall may have ended this one.
            if (!walls[i].IsLive || walls[i].Effect is not EffWall wall) continue;
            IsBlockAllowChildMissle = wall.Cfg.BlockAllowChildMissle;
            WallBlock(wall);
            if (!use.IsLive) return false;
            if (PenetrationNum >= Cfg.PenetrationNum) return EndWith(EOverState.BlockOver);
        }
        return true;
    }

    /// <summary>A block beside the way to the fighter takes its price. True when nothing is left to reach the fighter.</summary>
    private bool PayBlocks(Fighter fighter)
    {
        for (var i = 0; i < blocks.Count; i++)
        {
            if (!blockWall.IsLive || blockWall.Effect is not EffWall wall
                || !CollectionFrame.IsPointShadowLineIntersect(center, QVMath.ToVector2(fighter.Trans.Pos), blocks[i].pos))
                continue;
            IsBlockAllowChildMissle = wall.Cfg.BlockAllowChildMissle;
            WallBlock(wall);
            // The first block that fits decides, so one fighter costs at most one price here.
            return PenetrationNum >= Cfg.PenetrationNum;
        }
        return false;
    }

    /// <summary>Every group of targets that takes the fighter gives it its effects.</summary>
    private bool Hit(SkillData skill, Fighter fighter, EffectRef use)
    {
        BindSceneObject.CurrentMissleSkillData = skill;
        // A virtual unit gets no effects from a direct hit; it is only noted as hit below.
        if (fighter.VirtualType == EVirtualUnitType.None)
        {
            dicHitedFighter[fighter] = GetRealTime();
            for (var j = 0; j < TargetTypes!.Length; j++) // passes run over it
            {
                // With a list of one, the filters of each group answer whether it takes this
                // fighter. A group that refuses leaves the choice empty, and Affect then does
                // nothing.
                one.Clear();
                one.Add(fighter);
                Choose(one, TargetTypes[j], At(TargetParams, j), At(TargetCondition, j), null);
                if (!Affect(skill, Cfg.TargetEffects[j], use, fighter)) return false;
            }
        }
        // TryAdd leaves a time that is already there, so it adds only a fighter not noted before.
        dicHitedFighter.TryAdd(fighter, GetRealTime());
        if (!HitUids.Contains(fighter.Uid)) HitUids.Add(fighter.Uid);
        return true;
    }

    /// <summary>Gives effects to whom the skill has just chosen. False: the missile has ended meanwhile.</summary>
    private bool Affect(SkillData skill, battle_effect_cfg?[] effects, EffectRef use, Fighter? hit)
    {
        if (skill.lstFillterFighter.Count == 0) return true;
        // Read up front, since the missile may end in the loop while the rest of the step still
        // needs them.
        var (pool, owner, author) = (Scene.Pool, BindSceneObject, AuthorUid);
        // A copy, because added effects may lead to another Choose, which would overwrite the
        // skill's list during the loop.
        var chosen = pool.Create<FighterList>();
        chosen.AddRange(skill.lstFillterFighter);
        for (var i = 0; i < chosen.Count && use.IsLive; i++)
        {
            if (chosen[i].UnitType == EUnitType.None) continue;
            chosen[i].Effect.AddEffects(effects, author, skill, this);
            if (use.IsLive && hit != null) FollowFirst(hit, chosen[i]);
            // Done even if the effects have just ended the missile: the fighter was affected all
            // the same.
            Engage(owner, chosen[i]);
        }
        pool.Release(chosen);
        return use.IsLive;
    }

    private void FollowFirst(Fighter hit, Fighter affected)
    {
        if (followed == null) React(ELockEvent.ColliderFirstTargetFollow, hit);
        // A TargetUid below 1 means that there is no target to compare with.
        if (TargetUid >= 1 && affected.Uid == TargetUid) AttackedTargetObj = true;
    }

    /// <summary>Who hits is an enemy; who helps is one of those who attack the helped.</summary>
    private static void Engage(SceneObject owner, Fighter fighter)
    {
        // Effects on oneself change no enmity.
        if (ReferenceEquals(owner, fighter)) return;
        if (owner.TeamType == fighter.TeamType)
        {
            fighter.AddAssistEnmityList(owner as Fighter);
            return;
        }
        owner.AddEnmityList(fighter);
        fighter.AddEnmityList(owner as Fighter);
    }

    /// <summary>The first event of its row that waits for a hit. Over: it has found nobody to go on to.</summary>
    private bool TellHit(Fighter fighter, EffectRef use, out bool isOver)
    {
        isOver = false;
        // The order sets the priority: only the first of the three that the missile reacts to is
        // run, and without any the missile simply goes on.
        foreach (var lockEvent in (ReadOnlySpan<ELockEvent>)[ELockEvent.Hit, ELockEvent.HitOnce, ELockEvent.HitPriority])
        {
            if (!Reacts(lockEvent)) continue;
            NowProps[(int)EFightProp.MissleCurHit] = fighter.Uid;
            var isFound = OnEvent((int)lockEvent, [fighter]);
            if (!use.IsLive) return false;
            NowProps[(int)EFightProp.MissleCurHit] = 0;
            // Written after the event, so that during it the previous hit is still the one before
            // this fighter.
            NowProps[(int)EFightProp.MisslePrevHit] = fighter.Uid;
            // Finding nobody ends the missile for HitOnce and HitPriority, but not for Hit.
            isOver = !isFound && lockEvent != ELockEvent.Hit;
            return true;
        }
        return true;
    }

    private bool Splash(SkillData skill, Fighter center, int group, EffectRef use)
    {
        // A radius of 0.01 or less counts as no splash, which is no failure.
        if (!BattleUtils.Greater(MissleSplash, LeastSplash)) return true;
        var (pool, owner, author) = (Scene.Pool, BindSceneObject, AuthorUid);
        // Only the effects of the group that touched the fighter splash, unlike a direct hit,
        // which tries each group.
        var (effects, radius, side) = (Cfg.TargetEffects[group], MissleSplash, TeamType);
        var fighters = pool.Create<FighterList>();
        // A copy, so that effects which add or remove fighters do not disturb the loop.
        fighters.AddRange(Scene.Battle.AllFighters);
        for (var i = 0; i < fighters.Count && use.IsLive; i++)
        {
            var fighter = fighters[i];
            // The fighter in the middle has had its hit already, and the missile's own side is
            // spared. Size counts: a fighter whose edge reaches into the circle is taken.
            if (!CanTouch(fighter) || ReferenceEquals(fighter, center) || fighter.TeamType == side || fighter.UnitType == EUnitType.None
                || !CollectionFrame.IsCircleIntersect(center.Trans.Pos, radius, fighter.Trans.Pos, fighter.Size))
                continue;
            fighter.Effect.AddEffects(effects, author, skill, this);
            Engage(owner, fighter);
        }
        pool.Release(fighters);
        return use.IsLive;
    }
}
