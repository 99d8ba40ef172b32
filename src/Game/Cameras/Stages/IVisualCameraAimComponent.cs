namespace Game.Cameras.Stages;

/// <summary>The second stage: turns the camera.</summary>
public interface IVisualCameraAimComponent
{
    bool IsValid { get; }

    void MutateCameraState(float deltaTime);
}
