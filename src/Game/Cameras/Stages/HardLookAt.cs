namespace Game.Cameras.Stages;

/// <summary>Has the target in the middle of the picture.</summary>
public class HardLookAt : VisualCameraComponentBase, IVisualCameraAimComponent
{
    public override bool IsValid => IsOn && LookAtTarget is not null;

    public override void MutateCameraState(float deltaTime)
    {
        if (!IsValid || extension is not { HasLookAt: true } state) return;
        var way = state.ReferenceLookAt - state.CorrectedPosition;
        if (way.Length() <= Epsilon) return;
        var isAlongUp = Vector3.Cross(Vector3.Normalize(way), state.ReferenceUp).Length() < Epsilon;
        state.RawOrientation = isAlongUp ? Rotations.Between(Vector3.UnitZ, way) : Rotations.Look(way, state.ReferenceUp);
    }
}
