namespace Engine.Loop;

/// <summary>The parts of a frame, in their order.</summary>
public enum FramePhase { Input, FixedStep, Update, Resume, LateUpdate, Canvas, Draw, Finish }
