/*
 * Guards the frame loop against garbage from hooks, routines, tweens and walks through the
 * hierarchy. A hundred Movers under one parent get their routines and tweens first; ten frames
 * then warm up the code before 200 are measured. Whatever a Mover needs again in each frame is
 * therefore kept in fields.
 */
using System.Collections;

namespace Engine.Tests.Loop;

public sealed class SteadyFrameTests : IDisposable
{
    private readonly TestWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        var top = new Node("Top").Transform;
        for (var i = 0; i < 100; i++)
        {
            var mover = new Node("Mover", top).Add<Mover>();
            mover.StartRoutine(mover.Walk());
            // The delays and tweens of 1000 s outlast the measured frames, so none of them ends
            // while allocations are counted.
            mover.RunAfter(1000, () => { });
            mover.Transform.LocalMove(new(i, 0, 0), 1000);
            mover.Transform.Shake(Vector3.One, 1000, 1);
            mover.Transform.Path([Vector3.One, Vector3.Zero], 1000);
            mover.Transform.LocalRotate(new(0, 90, 0), 1000);
        }
        world.RunFrames(10);
        Assert.Equal(0, Allocations.Least(() => world.RunFrames(200)));
    }

    private sealed class Mover : Component
    {
        /// <summary>
        /// Made once, so that the endless Walk creates no new wait on each round.
        /// </summary>
        private static readonly Wait Short = Wait.Seconds(0.2f);
        /// <summary>
        /// GetAll fills this list anew in each update, which saves a new array per call.
        /// </summary>
        private readonly List<Transform> found = [];

        public IEnumerator Walk()
        {
            while (true)
            {
                yield return Short;
                yield return null;
                yield return Wait.EndOfFrame;
                yield return Wait.FixedStep;
            }
        }

        protected override void OnFixedStep() => Transform.Turn(Vector3.UnitY, 1);

        protected override void OnUpdate()
        {
            Transform.Position += Vector3.UnitX;
            Node.GetAll(found, Reach.Below);
            foreach (var at in Transform.Root.Below(true)) _ = at.Version;
        }

        /// <summary>
        /// The inner assignment disables the component and yields false, which is negated to enable
        /// it again. Both changes thus happen in each frame, and Walk survives them because
        /// disabling does not end routines.
        /// </summary>
        protected override void OnLateUpdate() => Enabled = !(Enabled = false);
    }
}
