namespace Client.Scenes;

/// <summary>Sends a figure from place to place and lets it do something at each, over and over.</summary>
internal sealed class Errand : Component
{
    private const float Pace = 1.5f, TurnRate = 9;

    private int now = -1;
    private double until;
    private Vector3 face;

    /// <summary>A place to run to, or none to stay; what to do there, and for how long.</summary>
    public (Vector3? At, FigureClip Clip, float Seconds)[] Steps { get; set; } = [];

    /// <summary>Where it looks while it stands.</summary>
    public Vector3 Audience { get; set; }

    protected override void OnUpdate()
    {
        if (Steps.Length == 0) return;
        if (now < 0 || Clock.Now >= until && until > 0) Begin((now + 1) % Steps.Length);
        var goal = until > 0 ? null : Steps[now].At;
        if (goal is { } at && !Walk(at)) Arrive();
        if (face == default) return;
        var share = Math.Min(Clock.Delta * TurnRate, 1);
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, Rotations.Look(face, Vector3.UnitY), share);
    }

    private void Begin(int step)
    {
        (now, until) = (step, 0);
        if (Steps[step].At is null) Arrive();
        else Show(FigureClip.Run);
    }

    private void Arrive()
    {
        face = (Audience - Transform.Position) with { Y = 0 };
        until = Clock.Now + Steps[now].Seconds;
        Show(Steps[now].Clip);
    }

    /// <summary>False once it is there.</summary>
    private bool Walk(Vector3 to)
    {
        face = to - Transform.Position;
        var step = Pace * Clock.Delta;
        var isThere = face.Length() <= step;
        Transform.Position = isThere ? to : Transform.Position + Vector3.Normalize(face) * step;
        return !isThere;
    }

    private void Show(FigureClip clip) => Node.Get<Animator>()!.SetParameter(Stage.State, (int)clip);
}
