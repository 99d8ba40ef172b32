using Engine.Assets;

namespace Engine.Animation;

/// <summary>Moves all that plays clips, once a frame.</summary>
internal static class AnimationLoop
{
    private const int Order = 200;

    public static readonly RunningSet<Animator> Animators = new("Animation", static animator => animator.Step());
    public static readonly RunningSet<ClipPlayer> Players = new("Animation", static player => player.Step());

    public static void Start()
    {
        Animators.Clear();
        Players.Clear();
        AssetKinds.Add("clip", typeof(AnimationClip), static (_, file, _) =>
        {
            var clip = ClipFile.Read(file);
            return () => clip;
        }, AssetKinds.CountParts);
        FrameLoop.Attach(FramePhase.Resume, Order, Animators.Run);
        FrameLoop.Attach(FramePhase.Resume, Order, Players.Run);
        FrameLoop.Attach(FramePhase.LateUpdate, Order, ShowNewcomers);
    }

    /// <summary>Whoever was switched on after the step of this frame would be drawn once without a pose.</summary>
    private static void ShowNewcomers()
    {
        Newcomers.Run();
        Newcomers.Clear();
    }

    public static readonly RunningSet<Component> Newcomers = new("Animation", static component =>
    {
        if (component is Animator animator) animator.ShowFirst();
        else if (component is ClipPlayer player) player.ShowFirst();
    });
}
