/*
 * Guards the frame loop against garbage from ray casts, trigger callbacks and playing sounds.
 * Twenty nodes with hit boxes stand in a row along one ray, and a local function runs frames and
 * casts. Its first run checks the hits and warms up the code, so that only the second is measured.
 */
using Engine.Audio;
using Engine.Physics;

namespace Engine.Tests.Host;

public sealed class SteadyFrameTests
{
    [Fact]
    public void Rays_triggers_and_sounds_allocate_nothing()
    {
        using var world = new TestWorld();
        for (var i = 0; i < 20; i++)
        {
            var node = new Node($"thing {i}");
            node.Transform.Position = new(0, 0, i * 0.7f + 5);
            node.Add<HitBox>().IsTrigger = i % 2 == 0;
            node.Add<Ears>();
            var player = node.Add<SoundPlayer>();
            player.Sound = new("sound"u8.ToArray());
            player.Loop = true;
            player.Play();
        }
        // Has room for exactly the 20 boxes, and is made once so that casting can refill it.
        var hits = new RayHit[20];
        var ray = new Ray(Vector3.Zero, Vector3.UnitZ);
        // 60 frames of 100 casts with 20 hits each make 120,000.
        Assert.Equal(60 * 100 * 20, Run(60));
        Assert.Equal(0, Allocations.Least(() => Run(200)));

        int Run(int frames)
        {
            var found = 0;
            for (var i = 0; i < frames; i++)
            {
                world.RunFrames();
                for (var n = 0; n < 100; n++) found += Rays.All(ray, hits);
            }
            return found;
        }
    }

    private sealed class Ears : Component, ITriggerListener
    {
        private int steps;
        public void Inside(HitShape other) => steps++;
    }
}
