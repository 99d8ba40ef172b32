/*
 * Measures whether a running scene still allocates memory or creates device objects. Ten puppets,
 * a particle system with trails and a trail renderer are set up and run for 60 frames, and then
 * the same scene is measured over 60 more. Chooser keeps the scene busy by moving its node and
 * switching the puppets' states from frame to frame.
 */
using Engine.Tests.Rendering;

namespace Engine.Tests.Animation;

public sealed class SteadyFrameTests : IDisposable
{
    private readonly DrawnWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void What_moves_allocates_nothing_once_it_runs()
    {
        var paint = DrawnWorld.NewMaterial();
        for (var i = 0; i < 10; i++)
        {
            var puppet = new Puppet(Puppet.ByNumber(0.2f));
            puppet.Node.Add<Heard>();
            puppet.Node.Add<Chooser>();
            // The clip starts over every 0.1 seconds, so its event comes due again and again while
            // allocations are counted.
            puppet.Animator.PlayClip(new AnimationClip { Length = 0.1f, Loop = true, Events = [new ClipEvent { Method = "Ignore", Text = "" }] });
        }
        // 300 particles a second that live 0.4 seconds settle at about 120 alive, so their number
        // stops growing.
        var sparks = new Node("Sparks").Add<ParticleSystem>();
        (sparks.StartLifetime, sparks.EmissionRate, sparks.Trails, sparks.TrailLifetime) = (0.4f, 300, true, 0.2f);
        sparks.Node.Get<ParticleRenderer>()!.Material = sparks.Node.Get<ParticleRenderer>()!.TrailMaterial = paint;
        sparks.Transform.LocalPosition = new Vector3(0, 0, 10);
        var trail = sparks.Node.Add<TrailRenderer>();
        (trail.Material, trail.Lifetime) = (paint, 0.3f);
        sparks.Node.Add<Chooser>();
        // What is made on first use has to be made in these frames, before the count is taken.
        world.RunFrames(60);
        var created = world.Device.CreatedCount;
        // A tuple is evaluated from left to right, so the device's count is read after the
        // measured frames have run.
        Assert.Equal((0, created), (Allocations.Least(() => world.RunFrames(60)), world.Device.CreatedCount));
    }

    private sealed class Chooser : Component
    {
        protected override void OnUpdate()
        {
            Transform.LocalPosition = new Vector3(MathF.Sin((float)Clock.Now * 3), 0, 10);
            // The state changes every 10 frames: frame 25 gives 2 and frame 30 gives 0 again. 60
            // frames thus go through the three states twice. The node of the sparks has no
            // animator and just moves.
            if (Node.Get<Animator>() is { } animator) animator.SetParameter("state", Clock.Frame / 10 % 3);
        }
    }
}
