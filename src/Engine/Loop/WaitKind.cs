/*
 * Serves both as a routine's wait and as a resuming pass.
 */
namespace Engine.Loop;

internal enum WaitKind { Frame, GameTime, RealTime, FixedStep, EndOfFrame, Waitable }
