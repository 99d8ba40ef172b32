using ContentBuilder.Figures;

namespace ContentBuilder.Clips;

/// <summary>
/// One movement of a figure, written as a pose for each moment. What trails behind (head, back, ears) is not written:
/// it follows the body's lean by two, three and five frames.
/// </summary>
public sealed class FigureClip(string name, float seconds, bool loop, Action<Pose, float> act, float hit = 0)
{
    private const float Frame = 1 / 30f;
    private readonly Pose early = new();

    public string Name { get; } = name;
    public float Seconds { get; } = seconds;
    public bool Loop { get; } = loop;

    /// <summary>When the blow lands or the spell leaves the hand; 0 when nothing does.</summary>
    public float Hit { get; } = hit;

    /// <summary>Moments that the scripts are told.</summary>
    public (float At, string Key)[] Marks { get; init; } = [];

    public int Frames => (int)MathF.Round(Seconds / Frame);

    public void At(float time, Pose pose)
    {
        pose.Clear();
        act(pose, time);
        Follow(pose, time, 2, FigureBone.Head, 0.55f);
        Follow(pose, time, 3, FigureBone.Back1, 1.1f);
        Follow(pose, time, 5, FigureBone.Back2, 1.3f);
        Follow(pose, time, 5, FigureBone.EarL, 1.2f);
        Follow(pose, time, 5, FigureBone.EarR, 1.2f);
    }

    private void Follow(Pose pose, float time, int late, FigureBone bone, float share)
    {
        var before = time - late * Frame;
        before = Loop ? (before % Seconds + Seconds) % Seconds : Math.Max(before, 0);
        early.Clear();
        act(early, before);
        BonePose now = pose[FigureBone.Body], then = early[FigureBone.Body];
        pose[bone].Turn += (then.Turn - now.Turn) * share;
        pose[bone].Move += (then.Move - now.Move) * share * 0.35f;
    }
}
