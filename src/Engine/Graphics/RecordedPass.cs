/*
 * Keeps one pass with its draws and reuses the draw objects. Begin moves the draws of the last use
 * to spare, and Add takes from there before it makes new ones. A RecordedDraw held from outside
 * can therefore change once its pass is begun again.
 */
namespace Engine.Graphics;

public sealed class RecordedPass
{
    private readonly List<RecordedDraw> draws = [], spare = [];

    public string Name { get; private set; } = "";

    /// <summary>Name of the colour texture, or of the depth texture without one.</summary>
    public string Target { get; private set; } = "";

    public PixelRect Viewport { get; private set; }
    public Color? ClearColor { get; private set; }
    public bool ClearDepth { get; private set; }
    public IReadOnlyList<RecordedDraw> Draws => draws;

    internal void Begin(in PassInfo info, string target)
    {
        (Name, Target, Viewport, ClearColor, ClearDepth) = (info.Name, target, info.Viewport, info.ClearColor, info.ClearDepth);
        spare.AddRange(draws);
        draws.Clear();
    }

    internal void Add(in DrawCall call, ProgramText program, RecordingDevice device)
    {
        RecordedDraw draw;
        if (spare.Count == 0) draw = new RecordedDraw();
        else
        {
            // Taken from the end, so that removing it moves no other entry.
            draw = spare[^1];
            spare.RemoveAt(spare.Count - 1);
        }
        draw.Take(call, program, device);
        draws.Add(draw);
    }
}
