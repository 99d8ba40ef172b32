/*
 * Copies the follow target's rotation, not the look-at target's, undamped into RawOrientation
 * whenever a step finds it valid.
 */
namespace Game.Cameras.Stages;

/// <summary>Looks where the target looks.</summary>
public class SameAsFollowObject : VisualCameraComponentBase, IVisualCameraAimComponent
{
    public override bool IsValid => IsOn && FollowTarget is not null;

    public override void MutateCameraState(float deltaTime)
    {
        if (IsValid) extension!.RawOrientation = FollowTarget!.Rotation;
    }
}
