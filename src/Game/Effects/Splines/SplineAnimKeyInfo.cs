namespace FrameWork.module;

/// <summary>What happens at a place of the way.</summary>
public record struct SplineAnimKeyInfo(string animationName, Vector3 direction, float delayTime);
