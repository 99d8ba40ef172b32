/*
 * Pauses the node's Director at a chosen moment. Until OnStart has set loginPd, enabling changes
 * nothing and OnUpdate pauses once the time passes StopTime; a later enabling jumps straight to
 * LaterMoment.
 */
namespace Game.Story.Roles;

/// <summary>Holds the title's scene where it is most beautiful.</summary>
[Requires(typeof(Director))]
public sealed class LoginCG : Component
{
    private const double LaterMoment = 5.066667079925537;

    public float StopTime = 3;
    public float DelTime;

    private Director? loginPd;

    protected override void OnStart() => loginPd = Node.Get<Director>();

    protected override void OnEnable()
    {
        if (loginPd == null) return;
        loginPd.Play();
        loginPd.Pause();
        loginPd.Time = LaterMoment;
        StopTime = 0;
    }

    protected override void OnUpdate()
    {
        if (loginPd == null || StopTime <= 0 || loginPd.Time <= StopTime) return;
        loginPd.Pause();
        // Zero switches the check above off, so the pause happens once.
        StopTime = 0;
    }
}
