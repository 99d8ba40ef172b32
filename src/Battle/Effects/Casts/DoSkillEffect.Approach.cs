/*
 * Decides how an active cast gets within reach of its target. StartSkillHandler picks the target,
 * works out the allowed squared distance and either casts, gives up or calls Approach, which casts
 * from the spot or sends the caster off through RunTo. The run reports back through the
 * ReachTargetDoSkill event, and OnReachTargetDoSkill checks everything again before DoSkill.
 * mDistance must be set before StartSkillHandler, as OnBegin does, and mMaxDisQ is kept from the
 * start of the run for the check on arrival.
 */
using static BattleDef;

// Casts from where the caster stands, or lets it run up to the target first.
public sealed partial class DoSkillEffect
{
    /// <summary>
    /// A squared distance, like those it caps: about 94.9 units.
    /// </summary>
    private const double FarAway = 9000;

    public void StartSkillHandler()
    {
        if (Scene?.Battle == null || data is not { } skill)
        {
            Log.Error($"[BattleSystem] StartSkillHandler Scene == null, 终止技能[{SkillSid}]释放.");
            return;
        }
        if (mFighter is not { Trans: not null } caster)
        {
            Log.Error($"[BattleSystem] StartSkillHandler mFighter == null, 终止技能[{SkillSid}]释放.");
            return;
        }
        // These casts need neither a target nor a distance.
        if (skill.Cfg?.SkillPos == ESkillType.GhostSkill || caster is VirtualFighter)
        {
            DoSkill();
            return;
        }

        TargetFighter = null;
        if (FindTarget(caster, skill, out var distanceQ) is not { } target)
        {
            Log.Info($"[BattleSystem] StartSkillHandler skillTarget == null, 终止技能[{SkillSid}]释放.");
            return;
        }
        // Compared as squares: a target of size 1 and an mDistance of 3 give a reach of 4, so
        // mMaxDisQ is 16. A distanceQ of exactly 16 is still in reach.
        var reach = SizeOf(target) + mDistance;
        mMaxDisQ = BattleScene.Fixed(reach * reach);
        var isInReach = !BattleUtils.Greater(distanceQ, mMaxDisQ);
        // The dead don't run: they cast from where they lie or not at all.
        if (caster.IsDie)
        {
            if (skill.Cfg?.CastInDie == true && BattleUtils.GreaterEqual(mMaxDisQ, distanceQ)) DoSkill();
            return;
        }
        if (ReferenceEquals(caster, target))
        {
            DoSkill();
            return;
        }
        // A caster in hit stun, or about to be, neither casts nor runs unless the skill may be
        // cast under control.
        if (skill.Cfg?.CastInControl != true && (caster.ReadyDoBehavior is HitStunBehavior || caster.RunningBehavior is HitStunBehavior))
            return;
        // Who can't move casts whatever the distance. A caster without a BaseCfg counts as
        // movable.
        if (caster.Data.BaseCfg?.moveable == false)
        {
            DoSkill();
            return;
        }

        caster.LastDistances = mDistance;
        Approach(caster, target, distanceQ, isInReach);
    }

    /// <summary>The approach is over. A caster who gives way to something else has not arrived.</summary>
    public void OnReachTargetDoSkill()
    {
        var caster = mFighter;
        // Stops listening first, so one run sets off one cast at most.
        caster?.ObjBehavior.Unhear(ESceneObjectEvent.ReachTargetDoSkill, onReachTarget);
        if (caster == null) return;
        // Another behavior is waiting, or a state holds the caster, so the effect is removed
        // without a cast.
        if (caster.ReadyDoBehavior != null || caster.RunningBehavior is HitStunBehavior
            || caster.HasState(EFightState.Disappear, EFightState.Hold, EFightState.HoldEX))
        {
            caster.Effect.RemoveEffect(Sid, 1);
            return;
        }
        if (data is not { } skill) return;
        if (TargetFighter is not { } target)
        {
            Log.Error("跑动到目标后，施法目标为空 或者目标没有在当前技能的目标中");
            return;
        }
        // Target, caster and distance may have changed during the run, so all three are checked
        // anew.
        if (caster.CheckCanBeDoSkill(target) && Check() && IsStillInReach(caster, target, skill)) DoSkill();
    }

    private void Approach(Fighter caster, Fighter target, double distanceQ, bool isInReach)
    {
        // A charging or chasing caster is already being moved, so it never starts a run: it casts
        // if in reach, otherwise it only turns to the target.
        var isCharging = caster.HasState(EFightState.Charge, EFightState.Chase);
        // Being in reach isn't enough while bImpactPos is set: such a caster still runs to find a
        // place, unless it is charging or held.
        var castsFromHere = BattleUtils.LessEqual(mDistance, 0)
            || (isInReach && (!caster.bImpactPos || isCharging || caster.HasState(EFightState.Hold, EFightState.HoldEX)));
        if (castsFromHere || isCharging)
        {
            FaceAndAnnounce(caster, target);
            if (castsFromHere) DoSkill();
            return;
        }

        // Who stands inside somebody looks for a place, close by if the target is.
        var distance = mDistance;
        if (isInReach)
        {
            // With a target of size 1 and a minAttackDis of 0.5, near is 1.5 and its square 2.25.
            // At a distanceQ of 2 the caster stops at 0.5 instead of mDistance.
            var near = (target.VirtualType != EVirtualUnitType.None ? 0 : target.Size) + caster.minAttackDis;
            if (BattleUtils.LessEqual(distanceQ, BattleScene.Fixed(near * near))) distance = caster.minAttackDis;
        }
        RunTo(caster, target, distance);
    }

    private void RunTo(Fighter caster, Fighter target, double distance)
    {
        TargetFighter = target;
        if (caster.AI?.CheckControllState() == true) return;

        FaceAndAnnounce(caster, target);
        caster.NextState = RushToNearestFrontBehavior.RushState.LockedEnemy;
        var machine = caster.ObjBehavior;
        // A run that is already on is kept and given the new target; only other behaviors are
        // stopped.
        var running = caster.RunningBehavior as RushToNearestFrontBehavior;
        var use = new EffectRef(this);
        if (running == null) machine.StopBehavior(false);
        if (!use.IsLive)
            return; // the end of the last cast has set off another one
        // Registered before the run starts, so an arrival reported during DoBehavior is heard. If
        // no run starts, OnEnd takes the listener away.
        machine.Hear(ESceneObjectEvent.ReachTargetDoSkill, onReachTarget);
        var run = running ?? machine.DoBehavior<RushToNearestFrontBehavior>();
        if (run == null) return;
        run.SetSkillData(data);
        run.TargetFighter = target;
        run.Distances = distance;
        // Sent after the new data, target and distance are set, so the run finds them when it
        // reacts.
        running?.OnEvent(EBehaviorEvent.ChangeEnemy, []);
    }

    private void FaceAndAnnounce(Fighter caster, Fighter target)
    {
        if (data?.SkillPos != ESkillType.GhostSkill) caster.Trans.LookAt(target.Trans.Pos);
        if (MainBehavior) Scene.Battle.DispatchEvent(EBattleStateView.ChangeFight, caster);
    }

    /// <summary>A skill that aims at places prefers them; any other one prefers its fighters.</summary>
    private static Fighter? FindTarget(Fighter caster, SkillData skill, out double distanceQ)
    {
        // Also what the caller gets when there is no target.
        distanceQ = FarAway;
        var fighter = skill.lstPositionFighter is [var first, ..] ? first : null;
        var point = skill.lstVirtualFighter is [var place, ..] ? place : null;
        // Only the first of each list counts. With both present isVirtualOne decides; with one
        // present that one is taken.
        if (fighter != null && (point == null || !skill.isVirtualOne))
        {
            distanceQ = Math.Min(caster.GetDistanceQ(fighter), FarAway);
            return fighter;
        }
        if (point == null) return null;

        var toPoint = QVMath.ToVector2(point.Trans.Pos) - QVMath.ToVector2(caster.Trans.Pos);
        // For a place that isn't isVirtualOne the distance runs to its edge: 5 units away with a
        // VirtualSize of 2 leaves a gap of 3, so distanceQ is 9.
        var gap = BattleScene.Fixed(toPoint.Magnitude) - point.VirtualSize;
        distanceQ = Math.Min(skill.isVirtualOne ? BattleScene.Fixed(toPoint.SqrMagnitude) : gap * gap, FarAway);
        return point;
    }

    /// <summary>
    /// Measures afresh against the mMaxDisQ of the start. A target that has left both lists of the
    /// skill fails, and an mDistance of 0 or less sets no limit.
    /// </summary>
    private bool IsStillInReach(Fighter caster, Fighter target, SkillData skill)
    {
        if (mDistance <= 0) return true;

        double distanceQ;
        if (skill.lstVirtualFighter.Contains(target)) distanceQ = BattleScene.Fixed(caster.Trans.Pos.DistanceSquared(target.Trans.Pos));
        else if (skill.lstPositionFighter.Contains(target)) distanceQ = caster.GetDistanceQ(target);
        else
        {
            Log.Error("跑动到目标后，技能释放失败");
            return false;
        }
        return BattleUtils.GreaterEqual(mMaxDisQ, distanceQ);
    }

    private static double SizeOf(Fighter target) => target.VirtualType != EVirtualUnitType.None ? target.VirtualSize : target.Size;
}
