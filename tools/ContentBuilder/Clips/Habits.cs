using ContentBuilder.Figures;
using static ContentBuilder.Clips.FigureClips;
using static ContentBuilder.Clips.Motion;
using static ContentBuilder.Figures.FigureBone;

namespace ContentBuilder.Clips;

/// <summary>What only one figure does: six seconds each in the Lampyard, and their own way to fight.</summary>
public static class Habits
{
    public static IEnumerable<FigureClip> For(Figure figure) => figure switch
    {
        Tansy => [new("habit_1", 2.4f, false, Juggle), new("skill2_1", 1.2f, false, FourStrokes, 0.4f)],
        Osk => [new("habit_1", 2.6f, false, HideUnderLid), new("attack_1", 0.8f, false, Punch, 0.3f), new("skill2_1", 1.2f, false, DropBarrel, 0.5f), new("skill3_1", 1.8f, false, Ground, 0.9f)],
        Pell => [new("habit_1", 2.8f, false, DrinkHimself), new("attack_1", 0.8f, false, Point, 0.3f), new("skill3_1", 2.4f, false, LongBreath, 1.5f)],
        Merrin => [new("habit_1", 2.8f, false, PolishLantern), new("attack_1", 0.8f, false, Point, 0.3f), new("skill3_1", 1.8f, false, LiftLantern, 0.9f)],
        Fenn => [new("habit_1", 2.4f, false, Preen), new("attack_1", 0.8f, false, Shoot, 0.3f), new("skill1_1", 1.0f, false, Volley, 0.45f), new("skill3_1", 1.8f, false, FiveShots, 0.5f)],
        Ibbet => [new("habit_1", 2.4f, false, Trip)],
        Sootling or Spark => [new("attack_1", 0.8f, false, Throw, 0.3f), new("skill1_1", 1.0f, false, Throw, 0.3f)],
        WetMoth => [new("stand_1", 1.6f, true, Flutter), new("run_1", 0.5f, true, Flutter), new("idle_1", 4.0f, true, Flutter), new("attack_1", 0.8f, false, Throw, 0.3f)],
        PaperWisp => [new("run_1", 0.5f, true, Glide)],
        GrandmotherSnuffer => [new("run_1", 0.5f, true, Glide), new("skill1_1", 1.0f, false, ShortBreath, 0.6f), new("skill3_1", 2.4f, false, LongBreath, 1.5f)],
        Clinker => [new("attack_1", 0.8f, false, Punch, 0.3f)],
        StrawWarden => [new("hit_1", 0.35f, false, Wobble), new("run_1", 0.5f, true, Wobble)],
        _ => [],
    };

    // tosses the match, watches it turn twice, catches it a little late
    private static void Juggle(Pose pose, float time)
    {
        Breathe(pose, time, 2.4f, 1, 2.2f);
        var toss = Keys(time, (0.2f, 0), (0.4f, -0.15f), (0.55f, 1), (1.5f, 1), (1.62f, -0.2f), (1.85f, 0));
        float air = time is > 0.55f and < 1.55f ? (time - 0.55f) : 0, height = 4 * air * (1 - air);
        pose.Move(HandR, 0, 0.16f * toss, 0.03f);
        pose.Move(Weapon, 0, 0.72f * height, 0);
        pose.Turn(Weapon, 720 * air, 0, 0);
        pose.Turn(Head, -24 * Keys(time, (0.5f, 0), (0.8f, 1), (1.25f, 1), (1.55f, 0)), 14 * toss, 0);
        pose.Stretch(Body, -0.06f * Blip(time, 1.62f, 0.15f));
        pose.Turn(Body, 6 * Blip(time, 1.62f, 0.2f), 0, 0);
        Brows(pose, -8 * Blip(time, 1.5f, 0.4f));
    }

    // a noise? down, lid up, and one eye over the rim
    private static void HideUnderLid(Pose pose, float time)
    {
        Flicker(pose, time, 2.6f);
        float hide = Keys(time, (0.35f, 0), (0.5f, 1.1f), (0.6f, 1), (2.0f, 1), (2.35f, 0)), peek = Keys(time, (1.0f, 0), (1.2f, 1), (1.75f, 1), (1.9f, 0));
        pose.Turn(Head, 0, Keys(time, (0, 0), (0.12f, 26), (0.3f, 26), (0.45f, 0)), 0);
        pose.Move(Body, 0, -0.05f * hide, 0);
        pose.Stretch(Body, -0.14f * hide);
        pose.Move(Head, 0, -0.16f * hide + 0.09f * peek, -0.02f * hide);
        pose.Move(HandL, 0.34f * hide, 0.32f * hide - 0.08f * peek, 0.14f * hide);
        pose.Turn(HandL, 0, 18 * hide, 0);
        Brows(pose, -18 * hide);
        Blink(pose, time, 1.45f);
    }

    private static void DrinkHimself(Pose pose, float time)
    {
        Flicker(pose, time, 2.8f);
        float sip = Keys(time, (0.2f, 0), (0.7f, 1), (1.6f, 1), (2.0f, 0)), tip = Keys(time, (0.7f, 0), (0.95f, 1), (1.5f, 1), (1.75f, 0)), shiver = time is > 1.9f and < 2.4f ? Swing(time - 1.9f, 0.5f, 4) : 0;
        pose.Move(HandR, -0.12f * sip, -0.06f * sip, 0.06f * sip);
        pose.Turn(HandR, -18 * sip - 34 * tip, 0, 26 * sip);
        pose.Turn(Head, -22 * tip, 0, 5 * shiver);
        pose.Turn(Body, -6 * tip, 0, 3 * shiver);
        pose.Scale(EyeL, 1, 1 - 0.85f * tip, 1);
        pose.Scale(EyeR, 1, 1 - 0.85f * tip, 1);
    }

    private static void PolishLantern(Pose pose, float time)
    {
        Breathe(pose, time, 2.8f, 1, 2.5f);
        float near = Keys(time, (0.2f, 0), (0.6f, 1), (2.0f, 1), (2.4f, 0)), rub = near > 0.9f ? Swing(time, 2.8f, 10) : 0;
        pose.Turn(HandR, 0, 0, 13 * near);
        pose.Move(HandR, -0.03f * near, -0.1f * near, 0.05f * near);
        pose.Move(HandL, 0.3f * near + 0.035f * rub, 0.34f * near, 0.1f * near);
        pose.Turn(Head, -10 * near, 20 * near, 0);
        pose.Turn(Body, 0, 12 * near, 0);
        var glow = 1 + 0.35f * Blip(time, 2.1f, 0.4f);
        pose.Scale(Wick, glow, glow, glow);
    }

    private static void Preen(Pose pose, float time)
    {
        Breathe(pose, time, 2.4f, 1, 2.1f);
        float down = Keys(time, (0.2f, 0), (0.5f, 1), (1.5f, 1), (1.8f, 0)), nibble = down > 0.9f ? Swing(time, 2.4f, 12) : 0, proud = Keys(time, (1.7f, 0), (1.9f, 1), (2.2f, 1), (2.4f, 0));
        pose.Turn(Head, 34 * down + 6 * nibble - 12 * proud, -52 * down, 18 * down);
        pose.Turn(Body, 0, -10 * down, 0);
        pose.Move(HandR, 0, 0.16f * down, 0.02f * down);
        pose.Turn(HandR, 0, 0, 24 * down);
        pose.Stretch(Body, 0.05f * proud);
    }

    // one step, one ear, the floor
    private static void Trip(Pose pose, float time)
    {
        Flicker(pose, time, 2.4f);
        float step = Keys(time, (0.1f, 0), (0.35f, 1), (1.9f, 1), (2.2f, 0)), fall = Keys(time, (0.38f, 0), (0.62f, 1.06f), (0.72f, 1), (1.35f, 1), (1.65f, -0.08f), (1.8f, 0));
        pose.Move(FootR, 0, 0.06f * Blip(time, 0.22f, 0.14f), 0.12f * step);
        pose.Turn(Root, 78 * fall, 0, 0);
        pose.Move(Root, 0, 0.12f * fall, 0.08f * fall);
        pose.Move(HandL, -0.06f * fall, 0.22f * fall, 0.08f * fall);
        pose.Move(HandR, 0.06f * fall, 0.22f * fall, 0.08f * fall);
        pose.Turn(Head, -58 * Keys(time, (0.85f, 0), (1.0f, 1), (1.35f, 1), (1.6f, 0)), 0, 0);
        pose.Turn(EarL, -50 * Blip(time, 0.6f, 0.25f), 0, 0);
        pose.Turn(EarR, -50 * Blip(time, 0.6f, 0.25f), 0, 0);
        Blink(pose, time, 1.1f);
        Brows(pose, -14 * fall);
    }

    private static void Punch(Pose pose, float time)
    {
        var act = Act(time, 0, 0.3f, 0.8f, 0.55f);
        pose.Turn(Body, 8 * Math.Max(act, 0), -30 * act, 0);
        pose.Move(Root, 0, 0, 0.12f * act);
        pose.Move(HandR, -0.18f * Math.Max(act, 0), 0.08f * Math.Max(act, 0), 0.42f * act);
        pose.Move(HandL, 0, 0.04f, -0.06f * act);
        Brows(pose, 18 * Keys(time, (0, 0), (0.1f, 1), (0.6f, 1), (0.8f, 0)));
        Flicker(pose, time, 0.8f);
    }

    // leans into the run, then strikes from the right and from the left
    private static void FourStrokes(Pose pose, float time)
    {
        float run = Keys(time, (0, 0), (0.1f, 1), (0.3f, 1), (0.36f, 0)), side = Blip(time, 0.4f, 0.1f) - Blip(time, 0.6f, 0.1f) + Blip(time, 0.8f, 0.1f) - 1.4f * Blip(time, 1.1f, 0.1f), act = MathF.Abs(side);
        pose.Turn(Body, 26 * run + 10 * act, -36 * side, 0);
        pose.Move(Root, 0, 0.06f * run, 0.12f * act);
        pose.Move(HandR, -0.18f * side, 0.1f, 0.24f * act - 0.1f * run);
        pose.Turn(HandR, 80 * act, 0, 0);
        Brows(pose, 18 * Keys(time, (0, 0), (0.1f, 1), (1.0f, 1), (1.2f, 0)));
        Flicker(pose, time, 1.2f);
    }

    private static void DropBarrel(Pose pose, float time)
    {
        float air = Keys(time, (0.1f, 0), (0.32f, 1), (0.5f, 0)), land = Keys(time, (0.48f, 0), (0.54f, 1), (0.8f, 0.6f), (1.15f, 0));
        pose.Move(Root, 0, 0.9f * air, 0);
        pose.Stretch(Body, 0.1f * air - 0.24f * land - 0.16f * Blip(time, 0.08f, 0.08f));
        pose.Move(HandL, -0.05f * air, 0.26f * air - 0.06f * land, 0);
        pose.Move(HandR, 0.05f * air, 0.26f * air - 0.06f * land, 0);
        Brows(pose, 18 * Keys(time, (0, 0), (0.1f, 1), (0.9f, 1), (1.2f, 0)));
        Flicker(pose, time, 1.2f);
    }

    // stands like a rock and brings the lid down
    private static void Ground(Pose pose, float time)
    {
        float lift = Keys(time, (0, 0), (0.45f, 0.9f), (0.78f, 1), (0.9f, 0)), slam = Keys(time, (0.82f, 0), (0.9f, 1.12f), (1.0f, 1), (1.35f, 1), (1.8f, 0)), shake = time is > 0.9f and < 1.3f ? Swing(time - 0.9f, 0.4f, 4) : 0;
        pose.Stretch(Body, 0.08f * lift - 0.2f * slam);
        pose.Turn(Body, -12 * lift + 16 * slam, 0, 2 * shake);
        pose.Turn(Head, -14 * lift + 6 * slam, 0, 0);
        pose.Move(HandL, 0.16f * lift + 0.12f * slam, 0.5f * lift - 0.16f * slam, 0.1f * lift + 0.26f * slam);
        pose.Turn(HandL, -30 * lift + 70 * slam, 0, 0);
        pose.Move(HandR, -0.1f * lift, 0.42f * lift - 0.12f * slam, 0.1f * lift + 0.22f * slam);
        var flame = 1 + 1.1f * Math.Max(lift, slam);
        pose.Scale(Wick, flame, flame, flame);
        Brows(pose, 20 * Keys(time, (0, 0), (0.25f, 1), (1.4f, 1), (1.8f, 0)));
    }

    // a staff answers when it is pointed
    private static void Point(Pose pose, float time)
    {
        var act = Act(time, 0, 0.3f, 0.8f, 0.4f);
        pose.Turn(Body, 5 * act, -16 * act, 0);
        pose.Move(HandR, -0.06f * act, 0.14f * MathF.Abs(act), 0.18f * act);
        pose.Turn(HandR, 38 * act, 0, 0);
        pose.Move(HandL, 0, 0.12f * Math.Max(act, 0), 0.08f * act);
        var flame = 1 + 0.6f * Math.Max(act, 0);
        pose.Scale(Wick, flame, flame, flame);
        Brows(pose, 12 * Math.Max(act, 0));
    }

    // swells until nothing more goes in, then lets go of all of it
    private static void LongBreath(Pose pose, float time)
    {
        float breath = Keys(time, (0, 0), (0.5f, 0.55f), (1.2f, 1), (1.44f, 1.08f), (1.5f, 0)), blow = Keys(time, (1.42f, 0), (1.5f, 1.12f), (1.62f, 1), (1.95f, 1), (2.4f, 0));
        var full = 1 + 0.2f * breath - 0.07f * blow;
        pose.Scale(Body, full, 1 + 0.08f * breath - 0.06f * blow, full);
        pose.Turn(Body, -14 * breath + 20 * blow, 0, 0);
        pose.Turn(Head, -16 * breath + 8 * blow, 0, 0);
        pose.Move(Root, 0, 0, -0.06f * breath + 0.14f * blow);
        pose.Move(HandL, -0.05f * breath, 0.1f * breath + 0.16f * blow, 0.12f * blow);
        pose.Move(HandR, 0.05f * breath, 0.2f * breath + 0.12f * blow, -0.05f * breath + 0.24f * blow);
        pose.Turn(HandR, -20 * breath + 52 * blow, 0, 0);
        var flame = 1 + 0.5f * breath + 0.9f * blow;
        pose.Scale(Wick, flame, flame, flame);
        pose.Scale(EyeL, 1, 1 - 0.85f * Math.Min(breath, 1), 1);
        pose.Scale(EyeR, 1, 1 - 0.85f * Math.Min(breath, 1), 1);
        Brows(pose, 14 * Math.Max(breath, blow));
    }

    private static void ShortBreath(Pose pose, float time) => LongBreath(pose, time * 2.5f);

    // as with every spell, only that she takes her time
    private static void LiftLantern(Pose pose, float time) => Cast(pose, time < 0.9f ? time / 1.8f : time - 0.4f);

    private static void Shoot(Pose pose, float time) => Draw(pose, time, 0.3f, 0.8f);
    private static void Volley(Pose pose, float time) => Draw(pose, time, 0.45f, 1.0f);

    private static void Draw(Pose pose, float time, float hit, float end)
    {
        Aim(pose, Keys(time, (0, 0), (hit * 0.45f, 1), (end - 0.25f, 1), (end, 0)), Keys(time, (hit * 0.3f, 0), (hit * 0.85f, 1), (hit, 1), (hit + 0.05f, -0.15f), (hit + 0.2f, 0)));
        pose.Move(Root, 0, 0, -0.05f * Blip(time, hit + 0.06f, 0.1f));
        Flicker(pose, time, end);
    }

    // the bow stays up, and the string hand never comes to rest
    private static void FiveShots(Pose pose, float time)
    {
        const float First = 0.5f, Between = 0.15f, Last = First + 4 * Between;
        var pull = time < First ? Keys(time, (0.15f, 0), (0.42f, 1))
            : time < Last ? Keys((time - First) % Between, (0, 1), (0.05f, -0.15f), (0.13f, 1))
            : Keys(time, (Last, 1), (Last + 0.05f, -0.15f), (Last + 0.2f, 0));
        Aim(pose, Keys(time, (0, 0), (0.22f, 1), (1.35f, 1), (1.6f, 0)), pull);
        Flicker(pose, time, 1.8f);
    }

    // bow arm out, string hand back
    private static void Aim(Pose pose, float aim, float pull)
    {
        pose.Turn(Body, 0, 42 * aim, 0);
        pose.Move(HandL, 0.12f * aim, 0.08f * aim, 0.26f * aim);
        pose.Move(HandR, -0.22f * aim, 0.12f * aim, 0.3f * aim - 0.2f * pull);
        pose.Turn(Head, 0, -30 * aim, 0);
        pose.Scale(EyeR, 1, 1 - 0.7f * aim, 1);
        Brows(pose, 10 * aim);
    }

    private static void Throw(Pose pose, float time)
    {
        var act = Act(time, 0, 0.3f, 0.8f, 0.45f);
        pose.Move(Root, 0, 0.22f * Keys(time, (0.12f, 0), (0.24f, 1), (0.34f, 0.1f), (0.5f, 0)), 0.5f * act);
        pose.Turn(Body, 24 * act, 0, 0);
        pose.Stretch(Body, 0.2f * Math.Max(act, 0) - 0.12f * Blip(time, 0.14f, 0.12f));
        Brows(pose, 16 * Keys(time, (0, 0), (0.1f, 1), (0.6f, 1), (0.8f, 0)));
        Flicker(pose, time, 0.8f);
    }

    private static void Flutter(Pose pose, float time)
    {
        const float beat = 0.25f;
        float flap = MathF.Sin(time / beat * MathF.Tau), late = MathF.Sin((time / beat - 0.12f) * MathF.Tau);
        pose.Move(Root, 0, 0.25f - 0.04f * flap, 0);
        pose.Turn(EarL, 0, -38 * flap, 0);
        pose.Turn(EarR, 0, 38 * flap, 0);
        pose.Turn(Back1, 0, -30 * late, 0);
        pose.Turn(Back2, 0, 30 * late, 0);
        pose.Turn(Body, 6, 0, 0);
    }

    private static void Glide(Pose pose, float time)
    {
        pose.Move(Root, 0, 0.05f + 0.025f * Swing(time, 0.5f), 0);
        pose.Turn(Body, 15, 0, 5 * Swing(time, 0.5f, 1, 0.25f));
        Flicker(pose, time, 0.5f);
    }

    private static void Wobble(Pose pose, float time)
    {
        var swing = Keys(time, (0, 0), (0.07f, 1), (0.17f, -0.6f), (0.27f, 0.3f), (0.35f, 0));
        pose.Turn(Root, -18 * swing, 0, 6 * swing);
        pose.Turn(Head, -10 * swing, 0, 0);
    }
}
