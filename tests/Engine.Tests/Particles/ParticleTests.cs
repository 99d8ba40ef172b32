/*
 * Checks particle systems and trails by their counts, positions and draw calls in a DrawnWorld.
 * The numbers rest on its frames of 1/30 second, so 30 frames make one second. NewSystem gives a
 * system with a material, Places reads the positions of its particles, and Thinner changes
 * particles late in the frame. Several tests ask for absurd amounts to show that time and particle
 * counts stay bounded.
 */
using Engine.Tests.Rendering;

namespace Engine.Tests.Particles;

public sealed class ParticleTests : IDisposable
{
    private readonly DrawnWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Within one second 500 times the speed are born: 500 at speed 1 and 250 at 0.5, give or take
    /// one. Speed 3 would give 1500, but the count stops at a limit of 1000.
    /// </summary>
    [Theory]
    [InlineData(1, 499, 501)]
    [InlineData(0, 0, 0)]
    [InlineData(3, 1000, 1000)]
    [InlineData(0.5f, 249, 251)]
    public void The_rate_counts_in_the_time_of_the_system(float speed, int least, int most)
    {
        var system = NewSystem();
        (system.EmissionRate, system.SimulationSpeed) = (500, speed);
        world.RunFrames(30);
        Assert.InRange(system.Count, least, most);
        Assert.Empty(world.TakeErrors());
    }

    [Fact]
    public void Running_ahead_gives_the_same_as_the_frames()
    {
        ParticleSystem lived = NewSystem(), ahead = NewSystem();
        foreach (var system in (ParticleSystem[])[lived, ahead])
        {
            (system.AutomaticSeed, system.Seed, system.EmissionRate, system.Gravity) = (false, 7, 90, 0.5f);
            (system.StartLifetime, system.StartSpeed, system.Shape) = (new ValueRange(0.2f, 0.9f), new ValueRange(1, 4), ParticleShape.Sphere);
            // Adding the system has set it playing, so both are emptied to begin from the same
            // state with the same seed.
            system.Stop(clear: true);
        }
        lived.Play();
        ahead.Simulate(1);
        // One second in frames must match one second simulated in a single call. The simulated
        // system then stands still, which is why one more frame sets them apart.
        world.RunFrames(30);
        Assert.Equal(Places(lived), Places(ahead));
        Assert.InRange(lived.Count, 30, 80);
        world.RunFrames();
        Assert.NotEqual(Places(lived), Places(ahead));
    }

    [Fact]
    public void Endless_wishes_take_a_moment_only()
    {
        var system = NewSystem();
        // Stepping through such a time frame by frame would never end, yet the clock must show
        // about the full time.
        system.Simulate(1e30f);
        Assert.InRange(system.Time, 0.99e30f, 1.01e30f);
        (system.MaxParticles, system.EmissionRate, system.StartLifetime) = (int.MaxValue, 1e9f, 5);
        system.Play();
        world.RunFrames();
        // The rate asks for some 33 million in a frame; only a part of that may be made.
        Assert.InRange(system.Count, 10_000, 100_000);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(9)]
    public void Many_endless_wishes_take_a_moment_only(float lifetime)
    {
        for (var i = 0; i < 2000; i++)
        {
            var system = NewSystem();
            (system.MaxParticles, system.EmissionRate, system.StartLifetime, system.Bursts) = (int.MaxValue, 1e9f, lifetime, [new ParticleBurst(0, int.MaxValue)]);
        }
        // Processor time is measured instead of the clock on the wall, so waiting for other
        // programs does not count.
        var before = Environment.CpuUsage.TotalTime;
        world.RunFrames(2);
        Assert.InRange((Environment.CpuUsage.TotalTime - before).TotalSeconds, 0, 5);
    }

    [Fact]
    public void All_systems_together_have_only_so_many_particles()
    {
        var systems = Enumerable.Range(0, 5).Select(_ => NewSystem()).ToArray();
        foreach (var system in systems) (system.MaxParticles, system.Duration, system.Bursts) = (int.MaxValue, 0.1f, [new ParticleBurst(0, int.MaxValue)]);
        int Count() => systems.Where(system => system != null).Sum(system => system.Count);
        world.RunFrames(2);
        // The systems share one limit of 200,000, though each burst alone asks for far more.
        Assert.Equal(200_000, Count());
        systems[0].Node.DestroyNow();
        systems[1].Node.Active = false;
        // The first two systems held all the particles, and both destroying and switching off give
        // their share back.
        Assert.Equal(0, Count());
        // Six frames are 0.2 seconds, enough for the loops of 0.1 to burst again and fill the
        // freed room.
        world.RunFrames(6);
        Assert.Equal(200_000, Count());
        // The limit is met again and again but reported once.
        Assert.Single(world.TakeErrors());
    }

    [Fact]
    public void A_system_ends_with_its_last_particle_and_begins_anew_with_its_node()
    {
        var system = NewSystem();
        (system.Loop, system.Duration, system.StartLifetime, system.EmissionRate, system.Bursts) = (false, 0.5f, 0.3f, 0, [new ParticleBurst(0, 4), new ParticleBurst(0.4f, 3)]);
        var counts = new List<int>();
        for (var i = 0; i < 24; i++)
        {
            world.RunFrames();
            // Keeps changes only. The burst at 0 lives until 0.3, the one at 0.4 until 0.7, so 24
            // frames (0.8 seconds) give 4, 0, 3, 0.
            if (counts.Count == 0 || counts[^1] != system.Count) counts.Add(system.Count);
        }
        Assert.Equal([4, 0, 3, 0], counts);
        Assert.False(system.IsPlaying);
        (system.Node.Active, system.Node.Active) = (false, true);
        // The node has just been switched off and on, which starts the finished system from its
        // beginning, first burst included.
        world.RunFrames();
        Assert.Equal((true, 4), (system.IsPlaying, system.Count));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_burst_can_be_played_again_while_its_particles_live(bool isStopped)
    {
        var system = NewSystem();
        (system.Loop, system.Duration, system.StartLifetime, system.EmissionRate, system.Bursts) = (false, 0.1f, 1, 0, [new ParticleBurst(0, 4)]);
        system.Stop(clear: true);
        foreach (var expected in (int[])[4, 8])
        {
            system.Play();
            // Either the system is stopped after one frame, or six frames carry it past its
            // duration of 0.1. The particles live for a second in both cases, so the second burst
            // brings 4 to 8.
            world.RunFrames(isStopped ? 1 : 6);
            if (isStopped) system.Stop();
            Assert.Equal(expected, system.Count);
        }
        // Forty frames outlast the particles, and only with the last of them does playing end.
        world.RunFrames(40);
        Assert.False(system.IsPlaying);
    }

    [Fact]
    public void A_moving_source_spreads_its_particles_along_its_way_but_not_from_where_it_was_made()
    {
        var system = NewSystem();
        (system.Space, system.StartSpeed, system.EmissionRate, system.Shape) = (ParticleSpace.World, 0, 120, ParticleShape.Point);
        system.Transform.Position = new Vector3(8, 0, 20);
        world.RunFrames();
        // The system was moved before its first frame, so no particle may lie on the way from x =
        // 0 to 8.
        Assert.All(Places(system), place => Assert.Equal(8, place.X));
        system.Transform.Position = new Vector3(9, 0, 20);
        world.RunFrames();
        // A rate of 120 makes four per frame, set at the middle of each quarter of the way from 8
        // to 9. The first four belong to the frame before and are skipped.
        Assert.Equal([8.125f, 8.375f, 8.625f, 8.875f], Places(system).Skip(4).Select(place => place.X).Order());
    }

    [Fact]
    public void What_is_changed_late_in_a_frame_is_drawn_in_it()
    {
        var system = NewSystem();
        system.EmissionRate = 600;
        system.Node.Add<Thinner>();
        world.RunFrames(10);
        // Ten frames would have left about 200 particles. The three set in the late update are
        // drawn instead, with six indices each.
        Assert.Equal(3 * 6, world.Device.Passes.SelectMany(pass => pass.Draws).Single(draw => draw.Mesh == "Particles").Indices);
    }

    [Fact]
    public void A_trail_follows_its_node_until_it_is_cleared()
    {
        var trail = new Node("Trail").Add<TrailRenderer>();
        (trail.Material, trail.Lifetime) = (DrawnWorld.NewMaterial(), 0.2f);
        int Indices() => world.Device.Passes.SelectMany(pass => pass.Draws).Where(draw => draw.Mesh == "Trail").Sum(draw => draw.Indices);
        for (var i = 0; i < 12; i++)
        {
            trail.Transform.Position = new Vector3(i * 0.2f - 1, 0, 10);
            world.RunFrames();
        }
        // A lifetime of 0.2 seconds covers six frames, so about six pieces of six indices remain
        // of the twelve steps.
        Assert.InRange(Indices(), 5 * 6, 7 * 6);
        trail.Transform.Position = new Vector3(0, 3, 10);
        // Clearing after the jump leaves no piece stretched from the old place, so the bounds
        // centre on the new one.
        trail.Clear();
        world.RunFrames();
        Assert.Equal(new Vector3(0, 3, 10), trail.Bounds.Center);
    }

    private static Vector3[] Places(ParticleSystem system)
    {
        var all = new Particle[system.Count];
        system.GetParticles(all);
        return Array.ConvertAll(all, particle => particle.Position);
    }

    private static ParticleSystem NewSystem()
    {
        var node = new Node("Sparks");
        node.Transform.LocalPosition = new Vector3(0, 0, 20);
        var system = node.Add<ParticleSystem>();
        // The renderer has come with the particle system and only lacks a material.
        node.Get<ParticleRenderer>()!.Material = DrawnWorld.NewMaterial();
        return system;
    }

    private sealed class Thinner : Component
    {
        protected override void OnLateUpdate() => Node.Get<ParticleSystem>()!.SetParticles(new Particle[3]);
    }
}
