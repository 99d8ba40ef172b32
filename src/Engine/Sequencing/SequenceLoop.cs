/*
 * Runs the directors twice a frame, Step in the Resume phase and ShowJump in LateUpdate, so a time
 * that is set in between still shows in that frame.
 */
namespace Engine.Sequencing;

/// <summary>Moves all sequences, before the animation that they may change.</summary>
internal static class SequenceLoop
{
    private const int Order = 100;

    public static readonly RunningSet<Director> Directors = new("Sequence", static director => director.Step());

    public static void Start()
    {
        Directors.Clear();
        FrameLoop.Attach(FramePhase.Resume, Order, Directors.Run);
        FrameLoop.Attach(FramePhase.LateUpdate, Order, ShowJumps);
    }

    private static void ShowJumps() => Directors.Run(static director => director.ShowJump());
}
