/*
 * Carries out a frame that has become due. Fire announces it, settles the MP and end flags,
 * gathers the candidates and hands over to RunGroups, which works through the frame's target
 * groups in order. Each HitGroup gives effects, then launches missiles, then summons, and Choose
 * filters the candidates afresh for each of these. The skill's lstFillterFighter is working space
 * for both FindCandidates and Choose, so results that must outlive an effect are copied into lists
 * from the scene's pool.
 */
using static BattleDef;

// What an event frame does when it is due: places its hit area, finds out who stands in it and gives them effects, missiles
// and summons.
public sealed partial class TriggerDatas
{
    private void Fire(TriggerData frame, SceneObject self, SkillData data)
    {
        self.Scene.Tell(self, frame);
        // AddMpTriggerIndex counts from 1 and TriggerIndex from 0: with 3, the flag comes on at
        // index 2 and stays until the next reset.
        if (TriggerIndex >= AddMpTriggerIndex - 1) IsAddMp = true;
        if (frame.IsSkillOver)
        {
            // The frame still does its hits below; only the frames after it are dropped, because
            // the update loop checks this flag before it takes another.
            IsEventFrameOver = true;
            LastAfter(frame);
        }
        ShowReadingBar(frame, self);
        FindCandidates(frame, self, data);
        if (frame.Hit.TargetTypes is { Length: > 0 } groups && self.Scene != null) RunGroups(frame, groups.Length, self, data);
    }

    /// <summary>Announces the bar once a cast, with the time until the last frame that belongs to it.</summary>
    private void ShowReadingBar(TriggerData frame, SceneObject self)
    {
        if (bReadingBar || frame.ReadingBar == EReadingBarType.None) return;

        bReadingBar = true;
        var total = fCurDelay;
        // Stops at the first frame without a bar: delays of 0.5, 0.3 and 0.2 followed by such a
        // frame give 1.0, even if later frames have a bar again.
        for (var i = TriggerIndex + 1; i < Datas?.Length && Datas[i].ReadingBar != EReadingBarType.None; i++) total += Datas[i].Delay;
        self.DispatchEvent(ESceneObjectViewEvent.SkillGuide, new SkillReading(frame.ReadingBar, total));
    }

    /// <summary>
    /// Without an area those that the cast has chosen. With one, whoever stands in the area at the last of them; with none
    /// chosen, still those of the frame before.
    /// </summary>
    private void FindCandidates(TriggerData frame, SceneObject self, SkillData data)
    {
        if (frame.AttackRange is not (EAttackRangeType.Circle or EAttackRangeType.Fan or EAttackRangeType.Rect))
        {
            lstFillterFighter.Clear();
            lstFillterFighter.AddRange(data.lstPositionFighter);
            return;
        }

        var listed = data.lstFillterFighter;
        listed.Clear();
        listed.AddRange(data.lstPositionFighter);
        listed.AddRange(data.lstVirtualFighter);
        for (var i = 0; i < listed.Count; i++)
        {
            var target = listed[i];
            if (target == null) continue;
            var (centre, direction) = PlaceArea(frame, self, target);
            // Written before the event goes out, so that listeners who read the frame find this
            // target's area. Each further target overwrites it.
            frame.TargetPos = self.LastAttackPos = centre;
            frame.TargetForward = direction;
            frame.OrginPos = target.OrginPos;
            self.DispatchEvent(ESceneObjectViewEvent.AtkColliderChange, frame);
            // The test empties lstFillterFighter first, so the hits of several targets don't add
            // up.
            CollideTest(frame.AttackRange, frame.AttackR, frame.AttackAngel, frame.AttackWidth, frame.AttackHeight,
                self.Scene.Battle.AllFighters, lstFillterFighter, centre, direction);
        }
    }

    /// <summary>
    /// The offset runs along the turned direction, so RelativeAngle also swings the centre around
    /// the reference point. A caster at (1, 0, 0) facing (1, 0, 0), with angle 0 and distance 2,
    /// gets the centre (3, 0, 0).
    /// </summary>
    private static (QVVector3d Centre, QVVector3d Direction) PlaceArea(TriggerData frame, SceneObject self, Fighter target)
    {
        var toTarget = (target.Trans.Pos - self.Trans.Pos).Normalized;
        QVVector3d reference, ahead;
        switch (frame.ReferencePoint)
        {
            case EEffectPos.Attacker:
                (reference, ahead) = (self.Trans.Pos, self.Trans.Forward);
                break;
            case EEffectPos.Target or EEffectPos.SceneFaceByTarget:
                (reference, ahead) = (target.Trans.Pos, toTarget);
                break;
            case EEffectPos.Center:
                (reference, ahead) = (self.Scene.Cfg?.GetCenterPos() ?? QVVector3d.Zero, QVVector3d.UnitX);
                break;
            case EEffectPos.OrginAttacker:
                (reference, ahead) = (target.OrginPos, target.Trans.Forward);
                break;
            default:
                Log.Error("[TriggerData] unknown referencepoint.");
                return (target.Trans.Pos, toTarget);
        }

        var direction = QVQuaternion.FromAngleAxis(QVVector3d.UnitY, frame.RelativeAngle) * ahead;
        return (reference + (direction * frame.RelativePosition), direction);
    }

    private void RunGroups(TriggerData frame, int groups, SceneObject self, SkillData data)
    {
        // Kept in a local because self.Scene may be null once effects have run, and the lists
        // still have to go back.
        var pool = self.Scene.Pool;
        var candidates = pool.Create<FighterList>();
        // Effects may restart the skill, and a reset clears lstFillterFighter; the copy lets later
        // groups work on the same candidates.
        candidates.AddRange(lstFillterFighter);
        for (var i = 0; i < groups; i++)
        {
            var excluded = pool.Create<FighterList>();
            if (At(frame.Hit.XorTargetTypes, i) is { Length: > 0 } kinds)
            {
                // Settled before the group acts, so its own effects can't change who is excluded.
                SkillData.AIFilterFighters(candidates.lst, self, data, kinds, At(frame.Hit.XorTargetParams, i), At(frame.Hit.XorTargetCondition, i),
                    null, excluded.lst, self.TeamType, null, null, data.mSkillTeamType, null);
            }
            var group = new HitGroup(frame, i, self, data, candidates, excluded);
            group.GiveEffects();
            group.LaunchMissiles();
            group.Summon();
            pool.Release(excluded);
        }
        pool.Release(candidates);
    }

    /// <summary>
    /// The lists of a hit run parallel to TargetTypes but may be missing or shorter. Both give
    /// null, which for effects, missiles and summons means that there is nothing to do.
    /// </summary>
    private static T? At<T>(T[]? parts, int index) where T : class => index < parts?.Length ? parts[index] : null;

    /// <summary>
    /// One group of a frame. Each of its parts chooses its fighters anew. Casts that it sets off use the skill's lists too,
    /// so it works on a copy.
    /// </summary>
    private readonly struct HitGroup(TriggerData frame, int index, SceneObject self, SkillData data, FighterList candidates, FighterList excluded)
    {
        public void GiveEffects()
        {
            // The effects are looked up first because Choose has consequences of its own: it can
            // turn the caster, and it notes virtual fighters.
            if (At(frame.Hit.TargetEffects, index) is not { Length: > 0 } effects || Choose(true) is not { } chosen) return;

            for (var i = 0; i < chosen.Count; i++)
            {
                var target = chosen[i];
                if (target.UnitType == EUnitType.None) continue;
                target.Effect.AddEffects(effects, self.Uid, data, null);
                Engage(target);
            }
            self.Scene?.Pool.Release(chosen);
        }

        public void LaunchMissiles()
        {
            if (At(frame.Hit.Missle, index) is not { Length: > 0 } missiles || Choose(true) is not { } chosen) return;

            for (var i = 0; i < chosen.Count; i++)
                self.Effect.AddEffects(missiles, self.Uid, chosen[i].Uid, chosen[i].Trans.Pos, data, null);
            self.Scene?.Pool.Release(chosen);
        }

        public void Summon()
        {
            if (At(frame.Hit.Summon, index) is not { } summon || Choose(false) is not { } chosen) return;

            for (var i = 0; i < chosen.Count; i++)
            {
                var target = chosen[i];
                if (target.UnitType == EUnitType.None) continue;
                var holder = summon.SummonParent == ESummonParent.Defender ? target : self;
                holder.Effect.AddEffects(summon, self.Uid, target.Uid, target.Trans.Pos, data, null);
            }
            self.Scene?.Pool.Release(chosen);
        }

        /// <summary>The fighters of the group, on loan from the pool; none when nobody was chosen.</summary>
        private FighterList? Choose(bool mayLook)
        {
            if (self.Scene == null) return null;

            var output = data.lstFillterFighter;
            output.Clear();
            SkillData.AIFilterFighters(candidates.lst, self, data, At(frame.Hit.TargetTypes, index), At(frame.Hit.TargetParams, index),
                At(frame.Hit.TargetCondition, index), data.lstVirtualFighter, output, self.TeamType, null, null, data.mSkillTeamType, At(frame.Hit.SelfSort, index));
            // Done before the check for an empty result, so even a choice that finds nobody leaves
            // its virtual fighters in the dictionary.
            for (var i = 0; i < data.lstVirtualFighter.Count; i++) data.dicAllVirtualFighter[data.lstVirtualFighter[i]] = true;
            // Only an empty result of the filter gives null. If the exclusions remove everybody,
            // an empty list is returned, which the callers loop over zero times and still release.
            if (output.Count == 0) return null;

            for (var i = 0; i < excluded.Count; i++) output.Remove(excluded[i]);
            var chosen = self.Scene.Pool.Create<FighterList>();
            chosen.AddRange(output);
            // Only the first group turns the caster, towards the first fighter left after the
            // exclusions.
            if (mayLook && index == 0 && chosen.Count > 0 && frame.IsLookAtTarget) self.Trans.LookAt(chosen[0].Trans.Pos);
            return chosen;
        }

        /// <summary>
        /// A hit on another team is entered on both sides, on the target's only when the caster is
        /// a fighter. A target of the same team notes the caster in its assist list instead.
        /// </summary>
        private void Engage(Fighter target)
        {
            if (ReferenceEquals(target, self)) return;

            var caster = self as Fighter;
            if (target.TeamType == self.TeamType)
            {
                target.AddAssistEnmityList(caster);
                return;
            }
            self.AddEnmityList(target);
            if (caster != null) target.AddEnmityList(caster);
        }
    }
}
