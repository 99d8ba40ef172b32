namespace FrameWork.module;

/// <summary>What happens at the end of a way.</summary>
public enum SplineWalkerMode
{
    Once = 0,
    Loop = 1,
    PingPong = 2,
}
