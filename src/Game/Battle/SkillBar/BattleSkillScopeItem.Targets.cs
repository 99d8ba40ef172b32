/*
 * Decides whom an aimed skill would meet. TeamsOf turns the skill's camp into teams, a detection
 * tests their fighters against its shape, and Mark gets the answer for ring and tag; light and
 * grey go through ChangeLayerOfFighterView. Places and distances come from the present positions,
 * so a detection must run again when the aim or a fighter moves. SingleDetection differs: it picks
 * one fighter, draws the shape itself and reports the pick to the skill view.
 */
using static BattleDef;

// Whom the skill would meet where it is aimed now.
public sealed partial class BattleSkillScopeItem
{
    /// <summary>
    /// Starting value for the search of the nearest: a fighter this far away or farther is not
    /// picked.
    /// </summary>
    private const float Unreachable = 999;

    /// <summary>
    /// 0 without a stage or its position config, which leaves a column with no depth.
    /// </summary>
    private static double FieldDepth => Manager.Scene?.Cfg?.Pos_Cfg?.FightAreaHeight ?? 0;

    private void CircleDetection(in Aim aim)
    {
        foreach (var team in TeamsOf(aim.Skill.Camp))
        {
            foreach (var fighter in team?.AllFighters ?? [])
            {
                // Those passed over here are not marked as outside either; their ring and light
                // stay as they were.
                if (!IsEligible(fighter) || ViewOf(fighter) is not { } view) continue;
                // Touching with the edge is enough: AttackR 3 at Scale 1 and Size 0.5 reach a
                // centre 3.5 away, not one 3.6 away.
                var isInside = aim.Skill.AttackR * aim.Scale + fighter!.Size >= Vector3.Distance(view.Transform.Position, aim.Target);
                Mark(view, isInside, aim.Scale);
                ChangeLayerOfFighterView(view, isInside);
            }
        }
    }

    private void FanDetection(in Aim aim)
    {
        var way = aim.Target - aim.Caster;
        // The test is flat: world x and z become the two coordinates, and height is left out.
        var apex = new QVVector2d(aim.Caster.X, aim.Caster.Z);
        var direction = new QVVector2d(way.X, way.Z).Normalized;
        foreach (var team in TeamsOf(aim.Skill.Camp))
        {
            foreach (var fighter in team?.AllFighters ?? [])
            {
                // Fighters who cannot be selected are tested too; ShowChooseEffect gives their
                // ring no size.
                if (ViewOf(fighter) is not { } view) continue;
                // The angle goes in as radians, 30 degrees being about 0.524, and is the half
                // angle that DrawSkillScopeFan uses. Scale lengthens the radius but does not widen
                // the angle.
                var isInside = CollectionFrame.IsSectorDiskIntersect(apex, direction, aim.Skill.AttackAngel * Math.PI / 180, aim.Skill.AttackR * aim.Scale,
                    QVMath.ToVector2(fighter!.Trans.Pos), fighter.Size);
                Mark(view, isInside, aim.Scale);
            }
        }
    }

    /// <summary>
    /// The sizes are half extents, so AttackHeight 2 reaches 2 to either side of the aimed point.
    /// </summary>
    private void RectDetection(in Aim aim) =>
        BoxDetection(aim, new(aim.Target.X, aim.Target.Z), new(aim.Skill.AttackHeight * aim.Scale, aim.Skill.AttackWidth * aim.Scale), onlyEligible: false);

    /// <summary>
    /// Only x follows the aim; the box is centred on depth 0.
    /// </summary>
    private void ColumnsDetection(in Aim aim) =>
        BoxDetection(aim, new(aim.Target.X, 0), new(aim.Skill.AttackHeight * aim.Scale, FieldDepth * aim.Scale), onlyEligible: true);

    private void BoxDetection(in Aim aim, QVVector2d centre, QVVector2d half, bool onlyEligible)
    {
        // A skill without any trigger data marks nobody and leaves earlier marks alone.
        if (aim.Skill.AI?.TriggerData is not [_, ..]) return;
        var turn = RotationMatrix.RotateAngle(aim.Turn * Erla2Arc);
        foreach (var team in TeamsOf(aim.Skill.Camp))
        {
            foreach (var fighter in team?.AllFighters ?? [])
            {
                if (onlyEligible && !IsEligible(fighter) || ViewOf(fighter) is not { } view) continue;
                // Brings the fighter into the box's own axes, so a turned box can be tested as an
                // upright one around zero. The centre must be subtracted before turning. With
                // centre (5, 0), no turn and half extents (2, 1), a fighter at (7.3, 0) lands at
                // (2.3, 0): 0.3 outside, so Size 0.5 still touches.
                var place = turn.Dot(QVMath.ToVector2(fighter!.Trans.Pos) - centre);
                var isInside = CollectionFrame.IsAabbDiskIntersect(QVVector2d.Zero, half, place, fighter.Size);
                Mark(view, isInside, aim.Scale);
                ChangeLayerOfFighterView(view, isInside);
            }
        }
    }

    /// <summary>Whole teams: nobody is outside.</summary>
    private void NoAreaDetection(in Aim aim)
    {
        foreach (var team in TeamsOf(aim.Skill.Camp))
        {
            foreach (var fighter in team?.AllFighters ?? [])
            {
                // IsKind narrows the team by the skill's AttackRange; those it rejects keep the
                // marks they had.
                if (!IsEligible(fighter) || !IsKind(fighter!, aim.Skill.AttackRange) || ViewOf(fighter) is not { } view) continue;
                Mark(view, true, aim.Scale);
                ChangeLayerOfFighterView(view, true);
            }
        }
    }

    private void SingleDetection(in Aim aim)
    {
        // The pick is made within one team, so a skill for both camps is not handled here.
        if (aim.Skill.Camp is not (EAttackCampType.Enemy or EAttackCampType.Army)) return;
        var team = TeamsOf(aim.Skill.Camp)[0];
        // With nobody to pick, the method ends before drawing, and the former pick stays on show.
        if (CalculateSingleVec(team, aim.Target) is not { BindBattleTarget: { } target } picked) return;
        DrawSkillScopeSingle(aim, picked);
        foreach (var fighter in team?.AllFighters ?? [])
        {
            // The whole team is gone through, so the one picked before turns dark again.
            if (ViewOf(fighter) is { } view) ChangeLayerOfFighterView(view, ReferenceEquals(view, picked));
        }
        // Rings and tags are cleared before the new mark is set; the other way round the new one
        // would vanish as well.
        HideAllXuanzhongEffect();
        HideAllTags();
        Mark(picked, true, aim.Scale);
        // Tells the skill view whose Uid the skill is now aimed at.
        if (Manager.View != null && Manager.View.SkillView != null) Manager.View.SkillView.SetFUid(target.Uid);
    }

    /// <summary>The nearest to the point; large bodies are measured from their edge.</summary>
    private FighterView? CalculateSingleVec(TeamData? team, Vector3 target)
    {
        FighterView? nearest = null;
        var least = Unreachable;
        foreach (var fighter in team?.AllFighters ?? [])
        {
            if (!IsEligible(fighter) || ViewOf(fighter) is not { } view) continue;
            var distance = Vector3.Distance(view.Transform.Position, target);
            // From singleJudgeSize upwards the body's Size is taken off: a large one of Size 1.5
            // at distance 4 counts as 2.5 and wins over a small one at 3. The result can fall
            // below zero when the point lies inside the body.
            if (fighter!.Size >= singleJudgeSize) distance -= (float)fighter.Size;
            // Strictly less, so of two equally near the earlier in the team's order stays.
            if (distance < least) (nearest, least) = (view, distance);
        }
        return nearest;
    }

    /// <summary>
    /// Army stands for the attackers and Enemy for the defenders, whoever casts. Another camp, or
    /// no battle, gives an empty span, so loops over it do nothing; an entry may itself be null.
    /// </summary>
    private static ReadOnlySpan<TeamData?> TeamsOf(EAttackCampType camp)
    {
        if (Manager.Scene?.Battle is not { } battle) return [];
        return camp switch
        {
            EAttackCampType.Enemy => new[] { battle.Defenders },
            EAttackCampType.Army => new[] { battle.Attackers },
            EAttackCampType.All => new[] { battle.Attackers, battle.Defenders },
            _ => [],
        };
    }

    /// <summary>
    /// False for null, which is why callers may use the fighter as present once this has passed.
    /// </summary>
    private static bool IsEligible(Fighter? fighter) => fighter is { IsDie: false } && !fighter.HasState(EFightState.CannotBeSelected, EFightState.Disappear);

    /// <summary>
    /// Null for a missing fighter and for one whose Uid has no view in the scene, so callers need
    /// only this one check.
    /// </summary>
    private static FighterView? ViewOf(Fighter? fighter) =>
        fighter is not null && Manager.GetSceneObject<FighterView>(fighter.Uid) is { } view && view != null ? view : null;
}
