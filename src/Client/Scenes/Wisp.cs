namespace Client.Scenes;

/// <summary>A little light that circles the court and draws its way into the air.</summary>
internal sealed class Wisp : Component
{
    public Vector3 Middle { get; set; }
    public Vector3 Reach { get; set; }

    protected override void OnUpdate()
    {
        var time = (float)Clock.Now * 0.9f;
        Transform.LocalPosition = Middle + Reach * new Vector3(MathF.Cos(time), MathF.Sin(time * 2.3f) * 0.5f, MathF.Sin(time));
    }
}
