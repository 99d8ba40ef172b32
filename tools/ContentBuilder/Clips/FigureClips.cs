using ContentBuilder.Figures;
using static ContentBuilder.Clips.Motion;
using static ContentBuilder.Figures.FigureBone;

namespace ContentBuilder.Clips;

/// <summary>The seventeen clips of every figure, in the order of the animation table. Figures replace single ones.</summary>
public static class FigureClips
{
    public static readonly string[] Order =
        ["stand_1", "run_1", "fall_1", "debut_1", "idle_1", "sleep_1", "restand_1", "hit_1", "death_1", "summon_1", "attack_1", "victory_1", "skill1_1", "skill2_1", "skill3_1", "entrance_1", "habit_1"];

    public static FigureClip[] For(Figure figure)
    {
        var own = Habits.For(figure).ToDictionary(clip => clip.Name);
        return Order.Select(name => own.GetValueOrDefault(name) ?? Common(name)).ToArray();
    }

    private static FigureClip Common(string name) => name switch
    {
        "stand_1" => new(name, 1.6f, true, Stand),
        "run_1" => new(name, 0.5f, true, Run) { Marks = [(0.12f, "step"), (0.37f, "step")] },
        "fall_1" => new(name, 0.3f, false, Fall),
        "sleep_1" => new(name, 1.0f, true, Lie),
        "restand_1" => new(name, 0.3f, false, Rise),
        "debut_1" or "entrance_1" => new(name, 1.2f, false, DropIn),
        "idle_1" or "habit_1" => new(name, 4.0f, name == "idle_1", Idle),
        "hit_1" => new(name, 0.35f, false, Struck),
        "death_1" => new(name, 1.1f, false, GoOut) { Marks = [(0.85f, "out")] },
        "summon_1" => new(name, 1.0f, false, PopUp, 0.5f),
        "attack_1" => new(name, 0.8f, false, Strike, 0.3f),
        "victory_1" => new(name, 2.0f, true, Cheer),
        "skill1_1" => new(name, 1.0f, false, BigStrike, 0.45f),
        "skill2_1" => new(name, 1.2f, false, Cast, 0.5f),
        "skill3_1" => new(name, 1.8f, false, Leap, 0.9f),
        _ => throw new ArgumentException($"no clip is called {name}"),
    };

    /// <summary>Breathing, a flickering wick and a blink: what never stops while somebody is awake.</summary>
    public static void Breathe(Pose pose, float time, float length, int breaths, float blink)
    {
        var breath = Swing(time, length, breaths);
        pose.Stretch(Body, 0.02f * breath);
        pose.Move(Head, 0, 0.008f * breath, 0);
        pose.Move(HandL, 0, 0.006f * breath, 0);
        pose.Move(HandR, 0, 0.006f * breath, 0);
        Flicker(pose, time, length);
        Blink(pose, time, blink);
    }

    public static void Flicker(Pose pose, float time, float length)
    {
        var turns = Math.Max((int)MathF.Round(length * 4), 1);
        pose.Stretch(Wick, 0.10f * Swing(time, length, turns) + 0.06f * Swing(time, length, turns * 2 + 1, 0.3f));
    }

    public static void Blink(Pose pose, float time, float at)
    {
        var open = 1 - 0.9f * Math.Min(Blip(time, at, 0.075f) * 1.6f, 1);
        pose.Scale(EyeL, 1, open, 1);
        pose.Scale(EyeR, 1, open, 1);
    }

    public static void Brows(Pose pose, float angry)
    {
        pose.Turn(BrowL, 0, 0, -angry);
        pose.Turn(BrowR, 0, 0, angry);
        pose.Move(BrowL, 0, -MathF.Abs(angry) * 0.0006f, 0);
        pose.Move(BrowR, 0, -MathF.Abs(angry) * 0.0006f, 0);
    }

    private static void Stand(Pose pose, float time)
    {
        Breathe(pose, time, 1.6f, 1, 1.1f);
        var sway = Swing(time, 1.6f, 1, 0.2f);
        pose.Turn(Body, 4, 8, 1.5f * sway);
        pose.Move(Body, 0.006f * sway, 0, 0);
        pose.Move(HandR, 0, 0.05f + 0.014f * sway, 0.05f);
        pose.Turn(HandR, 6 * sway, 0, 4 * sway);
        pose.Move(HandL, 0.02f, 0.04f - 0.01f * sway, 0.04f);
        pose.Move(FootL, -0.015f, 0, 0.035f);
        pose.Move(FootR, 0.015f, 0, -0.03f);
        Brows(pose, 8);
    }

    private static void Run(Pose pose, float time)
    {
        float step = Swing(time, 0.5f), other = -step, lift = Bounce(time, 0.5f, 2);
        pose.Move(Root, 0, 0.045f * lift, 0);
        pose.Turn(Body, 16, 0, 3 * step);
        pose.Stretch(Body, 0.05f * (lift - 0.5f));
        pose.Move(FootL, 0, Math.Max(Swing(time, 0.5f, 1, 0.25f), 0) * 0.10f, 0.15f * step);
        pose.Move(FootR, 0, Math.Max(Swing(time, 0.5f, 1, 0.75f), 0) * 0.10f, 0.15f * other);
        pose.Turn(FootL, -28 * step, 0, 0);
        pose.Turn(FootR, -28 * other, 0, 0);
        pose.Move(HandL, 0.02f, 0.04f, 0.12f * other);
        pose.Move(HandR, -0.02f, 0.05f, 0.10f * step);
        pose.Turn(EarL, -22 + 8 * step, 0, 0);
        pose.Turn(EarR, -22 - 8 * step, 0, 0);
        pose.Turn(Back1, -24, 0, 0);
        pose.Turn(Back2, -20 + 10 * lift, 0, 0);
        pose.Turn(Head, -8, 0, 0);
        Flicker(pose, time, 0.5f);
    }

    private static void Fall(Pose pose, float time) =>
        Topple(pose, Keys(time, (0, 0), (0.06f, -0.12f), (0.22f, 1.08f), (0.3f, 1)), Math.Min(time / 0.2f, 1));

    private static void Lie(Pose pose, float time)
    {
        Topple(pose, 1 + 0.035f * Swing(time, 1), 1);
        Flicker(pose, time, 1);
        pose.Turn(FootL, 12 * Swing(time, 1, 1, 0.2f), 0, 0);
        pose.Turn(FootR, -12 * Swing(time, 1, 1, 0.2f), 0, 0);
    }

    private static void Rise(Pose pose, float time) =>
        Topple(pose, Keys(time, (0, 1), (0.05f, 1.04f), (0.2f, -0.16f), (0.3f, 0)), 1 - Math.Min(time / 0.15f, 1));

    // over backwards, like a skittle
    private static void Topple(Pose pose, float share, float shut)
    {
        pose.Turn(Root, -84 * share, 0, 0);
        pose.Move(Root, 0, 0.17f * share, -0.1f * share);
        pose.Move(HandL, -0.05f * share, 0.1f * share, -0.05f);
        pose.Move(HandR, 0.05f * share, 0.1f * share, -0.05f);
        pose.Scale(EyeL, 1, 1 - 0.85f * shut, 1);
        pose.Scale(EyeR, 1, 1 - 0.85f * shut, 1);
        Brows(pose, -12 * shut);
    }

    private static void DropIn(Pose pose, float time)
    {
        pose.Move(Root, 0, Keys(time, (0, 2.6f), (0.30f, 0), (0.42f, 0.10f), (0.52f, 0)), 0);
        pose.Stretch(Root, Keys(time, (0, 0.22f), (0.28f, 0.18f), (0.34f, -0.34f), (0.46f, 0.12f), (0.6f, 0)));
        var dust = time is > 0.62f and < 1.05f ? Swing(time - 0.62f, 0.43f, 3) * (1.05f - time) * 2 : 0;
        pose.Turn(Body, 0, 16 * dust, 0);
        pose.Turn(Head, 0, -10 * dust, 0);
        pose.Move(HandL, 0, Keys(time, (0, 0.2f), (0.3f, 0.16f), (0.4f, -0.04f), (0.55f, 0)), 0);
        pose.Move(HandR, 0, Keys(time, (0, 0.2f), (0.3f, 0.16f), (0.4f, -0.04f), (0.55f, 0)), 0);
        Blink(pose, time, 0.36f);
        Flicker(pose, time, 1.2f);
    }

    private static void Idle(Pose pose, float time)
    {
        Breathe(pose, time, 4, 2, 1.2f);
        Blink(pose, time, 3.1f);
        var look = Keys(time, (0.5f, 0), (0.8f, 24), (1.6f, 24), (2.0f, -20), (2.9f, -20), (3.3f, 0));
        pose.Turn(Head, 0, look, -look * 0.12f);
        pose.Turn(Body, 0, look * 0.2f, Swing(time, 4));
    }

    private static void Struck(Pose pose, float time)
    {
        float back = Keys(time, (0, 0), (0.07f, 1), (0.18f, 0.55f), (0.35f, 0)), late = Keys(time, (0.03f, 0), (0.12f, 1), (0.35f, 0));
        pose.Turn(Head, -26 * back, 12 * back, 0);
        pose.Turn(Body, -16 * late, 0, 0);
        pose.Move(Root, 0, 0, -0.09f * late);
        pose.Stretch(Body, -0.12f * late);
        pose.Move(HandL, -0.04f * late, 0.09f * late, 0);
        pose.Move(HandR, 0.04f * late, 0.09f * late, 0);
        pose.Scale(EyeL, 1.1f, 1 - 0.8f * back, 1);
        pose.Scale(EyeR, 1.1f, 1 - 0.8f * back, 1);
        Brows(pose, -16 * back);
    }

    private static void GoOut(Pose pose, float time)
    {
        pose.Turn(Root, 0, Keys(time, (0, 0), (0.08f, -24), (0.55f, 360)), 0);
        var sit = Keys(time, (0.4f, 0), (0.62f, 1.15f), (0.75f, 1));
        pose.Move(Body, 0, -0.11f * sit, 0);
        pose.Move(Head, 0, -0.06f * sit, 0.02f * sit);
        pose.Turn(Head, 26 * Keys(time, (0.6f, 0), (0.95f, 1)), 0, 6 * sit);
        pose.Move(FootL, -0.03f * sit, 0.01f, 0.15f * sit);
        pose.Move(FootR, 0.03f * sit, 0.01f, 0.15f * sit);
        pose.Turn(FootL, -50 * sit, 0, 0);
        pose.Turn(FootR, -50 * sit, 0, 0);
        pose.Move(HandL, 0.02f, -0.16f * sit, 0.02f);
        pose.Move(HandR, -0.02f, -0.16f * sit, 0.02f);
        var flame = Keys(time, (0, 1), (0.6f, 1.25f), (0.85f, 0.3f), (0.95f, 0.02f));
        pose.Scale(Wick, flame, flame, flame);
        var shut = Keys(time, (0.55f, 0), (0.85f, 1));
        pose.Scale(EyeL, 1, 1 - 0.9f * shut, 1);
        pose.Scale(EyeR, 1, 1 - 0.9f * shut, 1);
        Brows(pose, -14 * shut);
    }

    private static void PopUp(Pose pose, float time)
    {
        var size = Keys(time, (0, 0.02f), (0.3f, 0.1f), (0.5f, 1.14f), (0.65f, 0.95f), (0.8f, 1));
        pose.Scale(Root, size, size, size);
        pose.Turn(Root, 0, Keys(time, (0.2f, -200), (0.6f, 0)), 0);
        pose.Move(Root, 0, Keys(time, (0.25f, 0), (0.45f, 0.28f), (0.65f, 0)), 0);
        pose.Move(HandL, 0, Keys(time, (0.4f, 0), (0.55f, 0.18f), (0.9f, 0)), 0);
        pose.Move(HandR, 0, Keys(time, (0.4f, 0), (0.55f, 0.18f), (0.9f, 0)), 0);
        Flicker(pose, time, 1);
    }

    private static void Strike(Pose pose, float time) => Swipe(pose, time, 0.3f, 0.8f, 1);
    private static void BigStrike(Pose pose, float time) => Swipe(pose, time, 0.45f, 1.0f, 1.55f);

    // up and over with the weapon hand
    private static void Swipe(Pose pose, float time, float hit, float end, float force)
    {
        float act = Act(time, 0, hit, end, 0.5f), wind = Keys(time, (0, 0), (hit * 0.6f, 1), (hit, 0));
        pose.Turn(Body, 14 * act * force, -34 * act * force + 20 * wind, 0);
        pose.Move(Root, 0, 0.05f * wind * force, 0.13f * act * force);
        pose.Stretch(Body, 0.08f * wind - 0.06f * Math.Max(act, 0));
        pose.Move(HandR, -0.16f * act, 0.26f * wind - 0.05f * Math.Max(act, 0), 0.22f * act * force - 0.08f * wind);
        pose.Turn(HandR, 92 * Math.Max(act, 0) - 55 * wind, 0, 0);
        pose.Move(HandL, -0.04f * act, 0.05f * wind, -0.09f * act);
        pose.Move(FootR, 0, 0.05f * wind, 0.14f * Math.Max(act, 0));
        Brows(pose, 18 * Keys(time, (0, 0), (0.1f, 1), (end - 0.2f, 1), (end, 0)));
        Flicker(pose, time, end);
    }

    private static void Cheer(Pose pose, float time)
    {
        float hop = time < 1 ? Bounce(time, 1, 2) : 0, pose1 = Keys(time, (0.9f, 0), (1.1f, 1), (1.8f, 1), (2, 0));
        pose.Move(Root, 0, 0.16f * hop, 0);
        pose.Stretch(Root, 0.08f * (hop - 0.4f) * (time < 1 ? 1 : 0));
        pose.Move(HandR, 0, 0.12f * hop + 0.30f * pose1, 0.02f);
        pose.Move(HandL, 0.03f * pose1, 0.12f * hop - 0.02f * pose1, 0.05f * pose1);
        pose.Turn(Body, 0, 14 * pose1, -5 * pose1);
        pose.Turn(Head, -6 * pose1, -10 * pose1, 8 * pose1);
        pose.Scale(EyeL, 1, 1 - 0.75f * pose1, 1);
        pose.Scale(EyeR, 1, 1 - 0.75f * pose1, 1);
        pose.Scale(Mouth, 1 + 0.4f * pose1, 1 + 0.7f * pose1, 1);
        Flicker(pose, time, 2);
    }

    public static void Cast(Pose pose, float time)
    {
        float gather = Keys(time, (0, 0), (0.32f, 1), (0.45f, 1), (0.5f, 0)), send = Keys(time, (0.42f, 0), (0.5f, 1.12f), (0.62f, 1), (0.9f, 1), (1.2f, 0));
        pose.Move(HandL, 0.06f * gather, 0.06f * gather + 0.30f * send, -0.05f * gather + 0.12f * send);
        pose.Move(HandR, -0.06f * gather, 0.06f * gather + 0.30f * send, -0.05f * gather + 0.12f * send);
        pose.Turn(Body, 10 * gather - 12 * send, 0, 0);
        pose.Move(Body, 0, -0.04f * gather + 0.02f * send, 0);
        pose.Stretch(Body, -0.09f * gather + 0.08f * send);
        pose.Turn(Head, 14 * gather - 14 * send, 0, 0);
        var flame = 1 + 0.5f * gather + 0.9f * send;
        pose.Scale(Wick, flame, flame, flame);
        Brows(pose, 12 * Math.Max(gather, send));
        pose.Scale(EyeL, 1, 1 - 0.9f * gather, 1);
        pose.Scale(EyeR, 1, 1 - 0.9f * gather, 1);
    }

    private static void Leap(Pose pose, float time)
    {
        float crouch = Keys(time, (0, 0), (0.3f, 1), (0.55f, 1), (0.62f, 0)), air = Keys(time, (0.56f, 0), (0.76f, 1), (0.9f, 0)), land = Keys(time, (0.86f, 0), (0.93f, 1), (1.3f, 0.7f), (1.7f, 0));
        pose.Move(Root, 0, 0.85f * air, 0.3f * Keys(time, (0.56f, 0), (0.9f, 1), (1.4f, 1), (1.8f, 0)));
        pose.Move(Body, 0, -0.07f * crouch - 0.06f * land, 0);
        pose.Stretch(Body, -0.16f * crouch + 0.12f * air - 0.16f * land);
        pose.Turn(Body, 18 * crouch - 20 * air + 26 * land, 0, 0);
        pose.Move(HandR, 0, -0.05f * crouch + 0.42f * air - 0.08f * land, -0.12f * crouch + 0.30f * land);
        pose.Turn(HandR, -70 * air + 85 * land, 0, 0);
        pose.Move(HandL, 0, 0.22f * air, -0.08f * crouch);
        pose.Move(FootL, 0, 0.05f * air, -0.1f * air + 0.04f * land);
        pose.Move(FootR, 0, 0.05f * air, -0.06f * air - 0.08f * land);
        var flame = 1 + 1.3f * Math.Max(crouch, air);
        pose.Scale(Wick, flame, flame, flame);
        Brows(pose, 20 * Keys(time, (0, 0), (0.25f, 1), (1.3f, 1), (1.8f, 0)));
    }
}
