namespace Game.Cameras.Stages;

/// <summary>The last stage: moves the camera a little away from where the others want it.</summary>
public interface IVisualCameraNoiseComponent
{
    bool IsValid { get; }

    void MutateCameraState(float deltaTime);
}
