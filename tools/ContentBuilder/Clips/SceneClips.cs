using Engine.Animation;
using static ContentBuilder.Clips.Motion;

namespace ContentBuilder.Clips;

/// <summary>What moves in the cut-scenes: cameras, who walks where, and what happens when.</summary>
public static class SceneClips
{
    private const float Rate = 30;

    /// <summary>The lamp stands in the pond, the talkers at the edge of the planks.</summary>
    private static readonly Vector3 Lamp = new(0.35f, 0, 5.6f);

    /// <summary>The lamp by the mill is out. Tansy and Merrin come from both sides; the scripts let them talk, then it burns again.</summary>
    public static Asset DeadLamp()
    {
        const float talk = 4.4f, lit = 5.6f, seconds = 9.6f;
        var clip = new AnimationClip
        {
            Name = "dead_lamp", Length = seconds,
            Tracks =
            [
                .. Look("Camera", seconds, Eye, Aim),
                .. Walk("Tansy", seconds, t => new Vector3(Keys(t, (0.9f, -5.2f), (3.1f, -0.8f)), 0, 2.3f), t => Keys(t, (2.9f, 90), (3.3f, 122), (4.6f, 122), (lit - 0.4f, 28), (lit + 0.5f, 28), (lit + 0.9f, 150))),
                .. Walk("Merrin", seconds, t => new Vector3(Keys(t, (1.5f, 6.6f), (3.9f, 1.75f)), 0, 2.45f), t => Keys(t, (3.7f, 270), (4.1f, 236), (4.6f, 236), (lit, 300), (lit + 0.6f, 300), (lit + 1.1f, 215))),
            ],
            Members =
            [
                Does("Tansy", (0, "run_1"), (3.0f, "idle_1"), (4.9f, "skill1_1"), (6.2f, "victory_1")),
                Does("Merrin", (0, "run_1"), (3.8f, "idle_1"), (6.4f, "victory_1")),
                Shown("Dark post", (0, 1), (lit + 0.5f, 0)), Shown("Lit post", (0, 0), (lit + 0.5f, 1)), Shown("Flame", (0, 0), (lit, 1)),
            ],
            Events =
            [
                Mark(0.02f, "FadeInOut@in|1.4"), Mark(0.3f, "PlayAudio@Audio/cast_air"), Mark(3.4f, "PlayAudio@Audio/wick_out"), Mark(3.45f, "CameraShake@0.35|0.05|30"),
                Mark(talk, "Talk@"), Mark(5.3f, "PlayAudio@Audio/swing"), Mark(lit + 0.1f, "CameraShake@0.25|0.04|30"),
                Mark(8.5f, "FadeInOut@out|0.9"), Mark(9.5f, "End@"),
            ],
        };
        return new Asset("Common/Story/dead_lamp", "clip", ClipFile.Write(clip)) { Bundle = "Common/Story" };
    }

    /// <summary>They stop once more before the lamp that burns, then Tansy runs off, and Merrin has to follow.</summary>
    public static Asset WayHome()
    {
        const float seconds = 8;
        var clip = new AnimationClip
        {
            Name = "way_home", Length = seconds,
            Tracks =
            [
                .. Look("Camera", seconds, t => new Vector3(Keys(t, (0, 1.7f), (3, 0.5f), (seconds, 0.3f)), Keys(t, (0, 1.2f), (5.6f, 1.35f), (seconds, 1.6f)), -3.2f),
                    t => Lamp + new Vector3(Keys(t, (0, 0.9f), (3, 0.1f)), Keys(t, (0, 0.8f), (6.2f, 1), (seconds, 2.4f)), 0)),
                .. Walk("Tansy", seconds, t => new Vector3(Keys(t, (0, 2.8f), (2.3f, -0.5f), (4.9f, -0.5f), (7.2f, -7)), 0, 2.2f), t => Keys(t, (2.1f, 270), (2.6f, 385), (4.5f, 385), (5, 270))),
                .. Walk("Merrin", seconds, t => new Vector3(Keys(t, (0, 4.4f), (2.9f, 1.3f), (5.3f, 1.3f), (seconds, -5.6f)), 0, 2.4f), t => Keys(t, (2.7f, 270), (3.1f, 340), (4.9f, 340), (5.3f, 270))),
            ],
        };
        return new Asset("Common/Story/way_home", "clip", ClipFile.Write(clip)) { Bundle = "Common/Story" };
    }

    // While they talk, one shot shows what they look at.
    private static bool IsTalk(float time) => time is > 4.34f and < 4.56f;

    private static Vector3 Eye(float t) => IsTalk(t) ? new Vector3(0.5f, 1.2f, 2.7f)
        : new Vector3(Keys(t, (0, 0.9f), (3.8f, 0.5f), (9.6f, 0.7f)), Keys(t, (0, 1.25f), (3.8f, 1.35f), (9.6f, 1.7f)), Keys(t, (0, 3.0f), (3.8f, -2.9f), (5.6f, -2.3f), (9.6f, -3.4f)));

    private static Vector3 Aim(float t) => IsTalk(t) ? Lamp + new Vector3(0.1f, 1.5f, 0)
        : Lamp + new Vector3(0, Keys(t, (0, 1.75f), (2.2f, 1.5f), (3.8f, 0.85f), (5.6f, 1.0f), (7.6f, 1.1f), (9.6f, 2.6f)), 0);

    private static TransformTrack[] Look(string path, float seconds, Func<float, Vector3> eye, Func<float, Vector3> at) =>
        [Track(path, TrackPart.Position, seconds, t => new Vector4(eye(t), 0)), Track(path, TrackPart.Rotation, seconds, t => Turn(Rotations.Look(at(t) - eye(t), Vector3.UnitY)))];

    private static TransformTrack[] Walk(string path, float seconds, Func<float, Vector3> place, Func<float, float> direction) =>
        [Track(path, TrackPart.Position, seconds, t => new Vector4(place(t), 0)), Track(path, TrackPart.Rotation, seconds, t => Turn(Rotations.FromEuler(0, direction(t), 0)))];

    private static TransformTrack Track(string path, TrackPart part, float seconds, Func<float, Vector4> value)
    {
        var samples = new Vector4[(int)(seconds * Rate) + 1];
        for (var i = 0; i < samples.Length; i++) samples[i] = value(i / Rate);
        return TransformTrack.FromSamples(path, part, samples, Rate);
    }

    private static Vector4 Turn(Quaternion q) => new(q.X, q.Y, q.Z, q.W);

    private static MemberTrack Does(string path, params (float At, string Clip)[] acts) =>
        new() { Path = path, Class = "CinemaCharacter", Member = "BehaviourID", Curve = Steps(acts.Select(act => (act.At, (float)Array.IndexOf(FigureClips.Order, act.Clip)))) };

    private static MemberTrack Shown(string path, params (float At, float On)[] switches) => new() { Path = path, Class = "Node", Member = "Active", Curve = Steps(switches) };

    private static Curve Steps(IEnumerable<(float At, float Value)> keys) => new(keys.Select(key => new CurveKey(key.At, key.Value, float.PositiveInfinity, float.PositiveInfinity)));

    private static ClipEvent Mark(float time, string command) => new() { Time = time, Method = "DispatchEvent", Text = command };
}
