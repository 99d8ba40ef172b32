namespace Game.Cameras.Stages;

/// <summary>The first stage: places the camera.</summary>
public interface IVisualCameraBodyComponent
{
    bool IsValid { get; }

    void MutateCameraState(float deltaTime);
}
