/*
 * Works out where the summoned fighter stands and which way it looks. Place picks a point and a
 * base direction by the reference point, Beside turns the offset to fit a direction, and the
 * result is brought into the field before it is set.
 */
using static BattleDef;

// Where the summoned one stands, and where it looks.
public sealed partial class EffSummon
{
    /// <summary>
    /// An InheritHpPercent of this or more starts the fighter with its full maximum.
    /// </summary>
    private const double FullHp = 999;

    private void Place(Fighter slave, Fighter author, Fighter owner, SkillData skill)
    {
        var sideDirection = Scene.Cfg?.GetTeamDir(BindSceneObject.TeamType == ETeamType.Defender ? ETeamType.Defender : ETeamType.Attacker, 0)
            ?? QVVector3d.UnitX;
        QVVector3d place;
        var ahead = author.Trans.Forward;
        switch (ReferencePoint)
        {
            case EEffectPos.Attacker:
                place = Beside(author.Trans.Pos, author.Trans.Direction);
                break;
            case EEffectPos.Target:
                // With a TargetUid the stored TargetPos is used, so the place is known even if the
                // target has gone; the offset is then left out, as there is no direction to turn
                // it by.
                place = TargetUid < 1 ? owner.Trans.Pos : TargetPos;
                if ((TargetUid < 1 ? owner : Scene.GetSceneObject(TargetUid)) is { } target) place = Beside(place, target.Trans.Direction);
                ahead = owner.Trans.Forward;
                break;
            case EEffectPos.Center:
                place = Beside(Scene.Cfg?.GetCenterPos() ?? QVVector3d.Zero, sideDirection);
                ahead = sideDirection;
                break;
            case EEffectPos.SkillFirstFighter:
                var points = skill.lstVirtualFighter.Count > 0 ? skill.lstVirtualFighter : skill.lstBeginPositionFighter;
                // Without such a fighter the summoned one keeps the position and direction it
                // already has.
                if (points is not [{ } first, ..]) return;
                place = Beside(first.Trans.Pos, sideDirection);
                ahead = sideDirection;
                break;
            default:
                // The offset is added unturned here, to the position the fighter was born with.
                place = slave.Trans.Pos + RelativePosition;
                break;
        }
        slave.SetPos(Scene.LimitArea(place), true);
        slave.Trans.Direction = (QVQuaternion.FromAngleAxis(QVVector3d.UnitY, RelativeAngle) * ahead).Normalized;
    }

    /// <summary>The row's offset, from the nearest point in the field.</summary>
    private QVVector3d Beside(QVVector3d place, QVVector3d direction) =>
        Scene.LimitArea(place) + (QVQuaternion.FromToRotation(QVVector3d.UnitZ, new QVVector3d(direction.x, 0, direction.z)) * RelativePosition);
}
