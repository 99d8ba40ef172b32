namespace Game.Cameras.Stages;

/// <summary>Stands where the target stands.</summary>
public class HardLockToTarget : VisualCameraComponentBase, IVisualCameraBodyComponent
{
    public override bool IsValid => IsOn && FollowTarget is not null;

    public override void MutateCameraState(float deltaTime)
    {
        if (IsValid) extension!.RawPosition = FollowTarget!.Position;
    }
}
