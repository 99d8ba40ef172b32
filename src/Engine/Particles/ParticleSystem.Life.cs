namespace Engine.Particles;

public sealed partial class ParticleSystem
{
    private const float LongestStep = 1 / 30f, CoarseStep = 0.1f, EarthGravity = 9.81f;

    /// <summary>Of a run ahead, which covers minutes in exact steps, and of a frame.</summary>
    private const int MostSteps = 10_000, MostStepsOfFrame = 30;

    /// <summary>Effects wait in pools for their next use, and most keep what they need for it.</summary>
    private const int LargeRoom = 4096;

    private Particle[] particles = [];
    private bool isEmitting, isPaused, boundsKnown;
    private float due;
    private uint random;
    private Vector3? lastPlace;
    private Bounds bounds;

    internal ReadOnlySpan<Particle> Living => particles.AsSpan(0, Count);

    /// <summary>The most that lived at a time since the system was switched on. It keeps the memory for them.</summary>
    internal int Peak { get; private set; }

    /// <summary>Whose space positions are in; null: the world's.</summary>
    internal Transform? ParticleSpaceNode =>
        Space == ParticleSpace.Local ? Transform : Space == ParticleSpace.Custom && CustomSpace is { } custom && custom != null ? custom : null;

    /// <summary>Around all particles, in their space.</summary>
    internal Bounds ParticleBounds
    {
        get
        {
            if (!boundsKnown) MeasureBounds();
            return bounds;
        }
    }

    internal void Step()
    {
        if (isPaused || !IsPlaying) return;
        var seconds = Clock.Delta * Math.Max(SimulationSpeed, 0);
        if (seconds > 0) Run(seconds, LongestStep, MostStepsOfFrame);
    }

    private bool HasRunOut => !Loop && Time >= Duration;

    private void Restart()
    {
        Count = 0;
        BeginRun();
    }

    /// <summary>Births begin anew; what still lives from the last run lives on.</summary>
    private void BeginRun()
    {
        if (Count > 0) ShiftTrails(-Time);
        (Time, due, isEmitting, isPaused, IsPlaying, boundsKnown) = (0, 0, true, false, true, false);
        random = AutomaticSeed ? (uint)SharedRandom.Next(1, int.MaxValue) : Seed * 2654435761 + 1;
        // whoever starts it may put it into place afterwards
        lastPlace = null;
    }

    private void Run(float seconds, float longest, int mostSteps)
    {
        // a moment far away comes in longer steps instead of never
        longest = Math.Max(longest, seconds / mostSteps);
        // what rounding leaves is no step of its own
        for (var left = seconds; left > 1e-5f; left -= longest) Step(left > longest - 1e-5f ? longest : left);
    }

    private void Step(float seconds)
    {
        var before = Time;
        Time += seconds;
        Age(seconds);
        if (isEmitting) Emit(before, seconds);
        isEmitting &= !HasRunOut;
        if (Count == 0 && !isEmitting) IsPlaying = false;
        if (Trails) KeepTrails();
        boundsKnown = false;
    }

    private void Age(float seconds)
    {
        var pull = PullOfGravity() * seconds;
        for (var i = 0; i < Count; i++)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Lifetime)
            {
                Remove(i--);
                continue;
            }
            particle.Velocity += pull;
            particle.Position += particle.Velocity * seconds;
            if (SpinOverLife != null) particle.Rotation += new Vector3(SpinOverLife.Evaluate(particle.Age / particle.Lifetime) * seconds);
        }
    }

    private Vector3 PullOfGravity()
    {
        if (Gravity == 0) return default;
        var pull = new Vector3(0, -EarthGravity * Gravity, 0);
        return ParticleSpaceNode is { } space ? space.DirectionToLocal(pull) : pull;
    }

    /// <summary>The last one takes the place of one that is gone.</summary>
    private void Remove(int index)
    {
        particles[index] = particles[--Count];
        if (Trails) MoveTrail(Count, index);
    }

    private void Emit(float before, float seconds)
    {
        Vector3 place = Transform.Position, way = (lastPlace ?? place) - place;
        lastPlace = place;
        // a step may reach over the end of a run that does not begin again
        var open = Loop ? seconds : Math.Min(seconds, Duration - before);
        due += Math.Max(EmissionRate, 0) * Math.Max(open, 0);
        var count = (int)Math.Min(due + 1e-3f, MaxParticles + 1f);
        due -= count;
        for (var i = 0; i < count; i++)
        {
            // spread over the step, along the way of the node
            var share = (i + 0.5f) / count;
            if (!Add(way * share, share * seconds)) break;
        }
        foreach (var burst in Bursts)
            if (IsDue(burst.Time, before))
                for (var left = burst.Count; left > 0 && Add(default, 0); left--) { }
    }

    /// <summary>Whether the step that began at this time reaches the moment, which comes again in every round.</summary>
    private bool IsDue(float moment, float before)
    {
        if (!Loop || Duration <= 0) return moment >= before && moment < Time;
        var next = moment + MathF.Ceiling((before - moment) / Duration) * Duration;
        return next >= moment && next < Time;
    }

    /// <summary>False when there is no room for more.</summary>
    private bool Add(Vector3 offset, float age)
    {
        if (Count >= MaxParticles || Grow(Count + 1) == Count)
        {
            if (Count >= MostParticles || Count < MaxParticles) ParticleLoop.Full.Tell(this);
            return false;
        }
        var seed = Next();
        (var at, var direction) = FindBirthplace();
        float scale = 1;
        if (Space != ParticleSpace.Local)
        {
            scale = Transform.WorldScale.X;
            at = Transform.PointToWorld(at) + offset;
            direction = Transform.DirectionToWorld(direction);
            if (ParticleSpaceNode is { } space) (at, direction) = (space.PointToLocal(at), space.DirectionToLocal(direction));
        }
        var velocity = direction * StartSpeed.At(NextShare()) * scale;
        var born = new Particle
        {
            Position = at + velocity * age, Velocity = velocity, Age = age, Lifetime = StartLifetime.At(NextShare()), Size = StartSize.At(NextShare()),
            Rotation = new Vector3(StartRotation.At(NextShare()), StartRotation.At(NextShare()), StartRotation.At(NextShare())), Color = Color.Lerp(StartColor.From, StartColor.To, NextShare()), Seed = seed,
        };
        // what is dead at once takes its time all the same
        if (born.Age >= born.Lifetime) return ParticleLoop.Room-- > 0;
        particles[Count] = born;
        if (Trails) BeginTrail(Count);
        Count++;
        return true;
    }

    private (Vector3 At, Vector3 Direction) FindBirthplace()
    {
        switch (Shape)
        {
            case ParticleShape.Sphere:
                var outwards = NextDirection();
                return (outwards * ShapeSize.X * MathF.Cbrt(NextShare()), outwards);
            case ParticleShape.Box:
                return (new Vector3(NextShare() - 0.5f, NextShare() - 0.5f, NextShare() - 0.5f) * ShapeSize, Vector3.UnitZ);
            case ParticleShape.Cone or ParticleShape.Circle:
                (var sine, var cosine) = MathF.SinCos(NextShare() * MathF.Tau);
                var share = MathF.Sqrt(NextShare());
                var side = new Vector3(cosine, sine, 0);
                var angle = Shape == ParticleShape.Cone ? ShapeAngle * share * MathF.PI / 180 : 0;
                return (side * share * ShapeSize.X, side * MathF.Sin(angle) + Vector3.UnitZ * MathF.Cos(angle));
            default:
                return (default, Vector3.UnitZ);
        }
    }

    private Vector3 NextDirection()
    {
        float z = NextShare() * 2 - 1, side = MathF.Sqrt(1 - z * z);
        (var sine, var cosine) = MathF.SinCos(NextShare() * MathF.Tau);
        return new Vector3(side * cosine, side * sine, z);
    }

    private float NextShare() => (Next() >> 8) * (1f / (1 << 24));

    private uint Next()
    {
        random ^= random << 13;
        random ^= random >> 17;
        return random ^= random << 5;
    }

    /// <summary>As many of them as there is room for.</summary>
    private int Grow(int count)
    {
        if (count > Peak)
        {
            count = Math.Min(count, Peak + Math.Max(ParticleLoop.Room, 0));
            ParticleLoop.Room -= count - Peak;
            Peak = count;
        }
        if (count > particles.Length) Array.Resize(ref particles, (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(count, 16)));
        if (Trails) GrowTrails(particles.Length);
        return count;
    }

    private void LeaveRoom()
    {
        Peak = 0;
        if (particles.Length <= LargeRoom) return;
        (particles, trails, trailLengths) = ([], [], []);
        if (Node.Get<ParticleRenderer>() is { } renderer && renderer != null) renderer.DropMeshes();
    }

    private void MeasureBounds()
    {
        boundsKnown = true;
        if (Count == 0)
        {
            bounds = default;
            return;
        }
        Vector3 min = particles[0].Position, max = min;
        float size = 0;
        foreach (ref readonly var particle in Living)
        {
            (min, max) = (Vector3.Min(min, particle.Position), Vector3.Max(max, particle.Position));
            size = Math.Max(size, particle.Size);
        }
        bounds = Bounds.FromCorners(min, max);
        bounds.Extents += new Vector3(size * (Trails ? 1 + TrailWidth : 1));
        if (Trails) IncludeTrails(ref bounds);
    }
}
