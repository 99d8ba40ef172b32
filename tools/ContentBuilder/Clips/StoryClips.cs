/*
 * Builds the looping and one-shot dialogue clips for the two figures that Has accepts. All pairs a
 * clip name, a length and a loop flag with a function that poses the figure at a given time.
 * Waiting and Talking lay down the base motion, Smile and Startle go on top, and both bases end in
 * HandsOnHips. Its share picks the stance: 0 for the daiji clips, 1 for the chayao clips, and
 * Turning moves between the two.
 */
using ContentBuilder.Figures;
using static ContentBuilder.Clips.Motion;
using static ContentBuilder.Figures.FigureBone;

namespace ContentBuilder.Clips;

/// <summary>How heroes wait, look and talk in dialogues: pose, mood and action make the name. Only those who have something to say.</summary>
public static class StoryClips
{
    /// <summary>
    /// The lengths double as periods in Breathe and Swing, so clip and motion stay in step when one
    /// is changed here.
    /// </summary>
    private const float Wait = 3.2f, Talk = 1.6f, Change = 0.5f;

    /// <summary>
    /// A null figure gives false, as the type pattern does not match it.
    /// </summary>
    public static bool Has(Figure figure) => figure is Tansy or Merrin;

    public static FigureClip[] All() =>
    [
        new("daiji_moren_zl", Wait, true, (pose, time) => Waiting(pose, time, 0)),
        new("daiji_moren_zl_z", 0.5f, false, (pose, time) =>
        {
            // Time is held at 0, so the body stays in the first pose of the wait and only the
            // blink moves.
            Waiting(pose, 0, 0);
            FigureClips.Blink(pose, time, 0.2f);
        }),
        new("daiji_moren_sh", Talk, true, (pose, time) => Talking(pose, time, 0)),
        new("daiji_weixiao_zl", Wait, true, (pose, time) =>
        {
            Waiting(pose, time, 0);
            Smile(pose);
        }),
        new("daiji_weixiao_sh", Talk, true, (pose, time) =>
        {
            Talking(pose, time, 0);
            Smile(pose);
        }),
        new("daiji_jingya_sh", Talk, true, (pose, time) =>
        {
            Talking(pose, time, 0);
            Startle(pose, time);
        }),
        new("chayao_moren_zl", Wait, true, (pose, time) => Waiting(pose, time, 1)),
        new("chayao_moren_sh", Talk, true, (pose, time) => Talking(pose, time, 1)),
        new("daiji_to_chayao", Change, false, (pose, time) => Turning(pose, time, Keys(time, (0, 0), (0.3f, 1.1f), (Change, 1)))),
        new("chayao_to_daiji", Change, false, (pose, time) => Turning(pose, time, Keys(time, (0, 1), (0.3f, -0.1f), (Change, 0)))),
    ];

    private static void Waiting(Pose pose, float time, float hips)
    {
        FigureClips.Breathe(pose, time, Wait, 1, -1);
        pose.Turn(Head, 1.5f * Swing(time, Wait), 5 * Swing(time, Wait, 1, 0.25f), 2 * Swing(time, Wait, 1, 0.1f));
        HandsOnHips(pose, hips);
    }

    private static void Talking(Pose pose, float time, float hips)
    {
        FigureClips.Breathe(pose, time, Talk, 1, 1.2f);
        // With Swing between -1 and 1 the second factor runs from 0.2 to 1, so syllables differ in
        // strength and word stays within 0 to 1. The mouth height then goes from 0.5 at word 0 to
        // 2 at word 1.
        var word = MathF.Abs(Swing(time, Talk, 3)) * (0.6f + 0.4f * Swing(time, Talk, 2, 0.2f));
        pose.Scale(Mouth, 1 + 0.15f * word, 0.5f + 1.5f * word, 1);
        pose.Turn(Head, 4 * Swing(time, Talk, 2), 6 * Swing(time, Talk), 0);
        pose.Move(HandL, 0.02f, 0.06f + 0.05f * Swing(time, Talk), 0.08f);
        pose.Turn(Body, 0, 4 * Swing(time, Talk), 0);
        HandsOnHips(pose, hips);
    }

    /// <summary>
    /// The keys that feed hips overshoot: 1.1 before settling at 1, and -0.1 before 0 on the way
    /// back.
    /// </summary>
    private static void Turning(Pose pose, float time, float hips)
    {
        FigureClips.Flicker(pose, time, Change);
        HandsOnHips(pose, hips);
        pose.Stretch(Body, 0.05f * Bounce(time, Change, 1));
    }

    private static void HandsOnHips(Pose pose, float share)
    {
        pose.Move(HandL, -0.07f * share, 0.03f * share, 0.02f * share);
        pose.Move(HandR, 0.05f * share, 0.03f * share, 0.02f * share);
        // Head hangs on Body, so its 6 works against the body's -8 and the face stays nearly
        // forward. A share of 0 adds no offset at all.
        pose.Turn(Body, -3 * share, -8 * share, 2 * share);
        pose.Turn(Head, -3 * share, 6 * share, -5 * share);
        FigureClips.Brows(pose, 6 * share);
    }

    private static void Smile(Pose pose)
    {
        pose.Scale(EyeL, 1.05f, 0.62f, 1);
        pose.Scale(EyeR, 1.05f, 0.62f, 1);
        pose.Scale(Mouth, 1.5f, 1.25f, 1);
        FigureClips.Brows(pose, -5);
    }

    private static void Startle(Pose pose, float time)
    {
        pose.Scale(EyeL, 1.18f, 1.22f, 1);
        pose.Scale(EyeR, 1.18f, 1.22f, 1);
        pose.Move(BrowL, 0, 0.02f, 0);
        pose.Move(BrowR, 0, 0.02f, 0);
        pose.Move(HandL, 0, 0.06f, 0.03f);
        // The tremble is timed by Talk, so this belongs on clips of that length.
        pose.Stretch(Body, 0.05f + 0.01f * Swing(time, Talk, 4));
    }
}
