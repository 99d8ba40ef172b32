/*
 * Ties a missile to one fighter: Follow picks it and listens for its death, OnFollowTarget moves
 * the missile to it, and its death ends the missile. The first call of OnFollowTarget fixes the
 * offset and rotation that later calls reuse.
 */
using static BattleDef;

// A missile that is fixed to a fighter goes where it goes, and ends with it.
public abstract partial class EffMissle
{
    protected static readonly QVVector3d Nowhere = new(-999, -999, -999);
    protected QVQuaternion FollowQuaternion = QVQuaternion.Identity;
    protected QVVector3d FollowQvVector3d;
    private Fighter? followed;
    private bool isFixed;

    protected enum Following
    {
        Nobody = 0,
        Somebody = 1,
        Vanished = 2,
    }

    protected bool IsFollowing => followed != null;

    /// <summary>Goes with the fighter, unless that is dead.</summary>
    /// <param name="isBornEvent">It keeps its place beside the fighter, rather than sitting on it.</param>
    protected virtual Following OnFollowTarget(bool isBornEvent)
    {
        // Checked first, so that the offset is never fixed against a dead fighter.
        if (followed is not { IsDie: false } fighter) return Following.Nobody;
        if (!isFixed)
        {
            isFixed = true;
            if (isBornEvent && ReferencePoint != EEffectPos.SceneFaceByTarget)
            {
                FollowQuaternion = QVQuaternion.FromToRotation(fighter.Trans.Direction, Trans.Direction);
                // The offset is in world axes and does not turn with the fighter. A missile at x 5
                // beside a fighter at x 3 keeps 2, so a fighter at x 10 puts it at x 12.
                FollowQvVector3d = Trans.Pos - fighter.Trans.Pos;
            }
        }
        // A hidden fighter takes the missile out of the way; the offset is kept for its return.
        if (fighter.HasState(EFightState.Disappear))
        {
            Trans.SetPos(Nowhere);
            return Following.Vanished;
        }
        if (ReferencePoint != EEffectPos.SceneFaceByTarget)
            Trans.Direction = TurnWith(FollowQuaternion != QVQuaternion.Identity ? FollowQuaternion * fighter.Trans.Direction : fighter.Trans.Direction);
        Trans.SetPos(fighter.Trans.Pos + FollowQvVector3d);
        return Following.Somebody;
    }

    /// <summary>It stays level.</summary>
    protected virtual QVVector3d TurnWith(QVVector3d direction) => new(direction.x, 0, direction.z);

    private void Follow(object target, bool isBornEvent)
    {
        // The first fighter stays; later calls and targets that are no fighter change nothing.
        if (followed != null || target is not Fighter fighter) return;
        followed = fighter;
        OnFollowTarget(isBornEvent);
        fighter.Hear<Fighter>(ESceneObjectEvent.Die, OnFollwFighterDie);
    }

    /// <summary>
    /// Only drops the listener; followed stays set, so IsFollowing keeps its answer.
    /// </summary>
    private void StopFollowing() => followed?.Unhear<Fighter>(ESceneObjectEvent.Die, OnFollwFighterDie);

    private void OnFollwFighterDie(Fighter fighter)
    {
        if (ReferenceEquals(fighter, followed)) EndSelf();
    }
}
