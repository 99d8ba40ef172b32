/*
 * Turns the living particles of a system into corners and triangles in the shared buffers of
 * FacingMesh, with positions brought into world space. AddParticles writes four corners for each
 * particle, or hands over to AddMeshes when each is drawn as a copy of a mesh; AddTrails writes a
 * ribbon for each particle with a trail. FacingMesh.Begin must have run for the current camera, as
 * it empties the buffers and sets the axes and eye that pictures and ribbons use. Triangles refer
 * to the corners added last, so the two steps must stay together.
 */
namespace Engine.Particles;

public sealed partial class ParticleRenderer
{
    private const int MostTiles = 1024;

    /// <summary>Corners and indices in a frame, of all particles that are meshes: many may draw a large one.</summary>
    private const int MostInMeshes = 1 << 22;

    /// <summary>
    /// Shared by all renderers: what mesh particles have used up so far, and the frame for which
    /// that counts.
    /// </summary>
    private static int inMeshes, meshFrame;

    /// <summary>
    /// Reused for each trail; the extra place is for the particle itself at the head.
    /// </summary>
    private static readonly RibbonPoint[] Ribbon = new RibbonPoint[ParticleSystem.TrailPoints + 1];

    private void AddParticles(ParticleSystem living)
    {
        var space = living.ParticleSpaceNode;
        var toWorld = space == null ? Matrix4x4.Identity : space.LocalToWorld;
        var scale = Transform.WorldScale.X;
        // At least 1, so that a sheet with 0 columns or rows doesn't divide by zero below.
        int columns = Math.Clamp((int)living.SheetTiles.X, 1, MostTiles), rows = Math.Clamp((int)living.SheetTiles.Y, 1, MostTiles);
        var tile = new Vector2(1f / columns, 1f / rows);
        // Without a mesh this mode falls through to pictures that face the camera.
        if (Mode == ParticleMode.Mesh && Mesh is { } shape && shape != null)
        {
            AddMeshes(living, shape, toWorld, scale);
            return;
        }
        var particles = living.Living;
        // The span points into the shared list, so it must be filled before anything else is added
        // there.
        var corners = FacingMesh.AddCorners(particles.Length * 4);
        var corner = new Vertex { Normal = FacingMesh.Backward, Tangent = new Vector4(FacingMesh.Right, 1) };
        for (var i = 0; i < particles.Length; i++)
        {
            ref readonly var particle = ref particles[i];
            float life = particle.Age / particle.Lifetime, half = SizeOf(living, particle, life) * scale / 2;
            var at = Vector3.Transform(particle.Position, toWorld);
            (var right, var up) = FindAxes(particle, space, at);
            (right, up) = (right * half, up * half);
            Vector2 low = FindTile(living, life, columns, rows) * tile, high = low + tile;
            corner.Color = ColorOf(living, particle, life);
            // The upper 24 bits of the seed fit a float exactly and give each particle a fixed
            // number from 0 to just below 1.
            corner.Uv1 = new Vector2(life, (particle.Seed >> 8) * (1f / (1 << 24)));
            // The order of the four must match the indices that AddPictures writes.
            var four = corners.Slice(i * 4, 4);
            (corner.Position, corner.Uv0) = (at - right - up, low);
            four[0] = corner;
            (corner.Position, corner.Uv0) = (at - right + up, new Vector2(low.X, high.Y));
            four[1] = corner;
            (corner.Position, corner.Uv0) = (at + right + up, high);
            four[2] = corner;
            (corner.Position, corner.Uv0) = (at + right - up, new Vector2(high.X, low.Y));
            four[3] = corner;
        }
        FacingMesh.AddPictures(particles.Length);
    }

    /// <summary>Half a width to the right and to the top of a picture, for a size of 1.</summary>
    private (Vector3 Right, Vector3 Up) FindAxes(in Particle particle, Transform? space, Vector3 at)
    {
        Vector3 right = FacingMesh.Right, up = FacingMesh.Up;
        if (Mode == ParticleMode.Stretched)
        {
            var way = space == null ? particle.Velocity : space.DirectionToWorld(particle.Velocity);
            var across = Vector3.Cross(way, at - FacingMesh.Eye);
            // A particle that stands still or flies along the line of sight has no direction
            // across, and takes the camera's axes.
            if (across.LengthSquared() < 1e-12f) return (right, up);
            return (Vector3.Normalize(across), Vector3.Normalize(way) * Stretch);
        }
        if (Mode == ParticleMode.Horizontal) (right, up) = (Vector3.UnitX, Vector3.UnitZ);
        if (particle.Rotation.Z == 0) return (right, up);
        (var sine, var cosine) = MathF.SinCos(particle.Rotation.Z * MathF.PI / 180);
        // At 90 degrees right becomes up, and up becomes the reverse of right.
        return (right * cosine + up * sine, up * cosine - right * sine);
    }

    private static void AddMeshes(ParticleSystem living, Mesh shape, in Matrix4x4 toWorld, float scale)
    {
        var corners = shape.Vertices;
        var triangles = shape.Triangles;
        var size = corners.Length + triangles.Length;
        if (meshFrame != Clock.Frame) (meshFrame, inMeshes) = (Clock.Frame, 0);
        foreach (ref readonly var particle in living.Living)
        {
            // Subtracted rather than added, so that no sum can overflow. A mesh of 1000 corners
            // and 3000 indices costs 4000 a copy, so 1048 copies fit in a frame; the remaining
            // particles of this system are left out.
            if (size > MostInMeshes - inMeshes)
            {
                ParticleLoop.Full.Tell(living);
                return;
            }
            inMeshes += size;
            var life = particle.Age / particle.Lifetime;
            var place = Matrix4x4.CreateScale(SizeOf(living, particle, life) * scale)
                * Matrix4x4.CreateFromQuaternion(Rotations.FromEuler(particle.Rotation));
            place.Translation = Vector3.Transform(particle.Position, toWorld);
            Color color = ColorOf(living, particle, life);
            var added = FacingMesh.AddCorners(corners.Length);
            for (var i = 0; i < corners.Length; i++)
            {
                added[i] = corners[i];
                added[i].Position = Vector3.Transform(corners[i].Position, place);
                added[i].Normal = Vector3.TransformNormal(corners[i].Normal, place);
                added[i].Color = color * corners[i].Color;
            }
            FacingMesh.AddTriangles(triangles, corners.Length);
        }
    }

    private static void AddTrails(ParticleSystem living)
    {
        var space = living.ParticleSpaceNode;
        var toWorld = space == null ? Matrix4x4.Identity : space.LocalToWorld;
        var particles = living.Living;
        for (var i = 0; i < particles.Length; i++)
        {
            var trail = living.TrailOf(i);
            if (trail.Length == 0) continue;
            ref readonly var particle = ref particles[i];
            float life = particle.Age / particle.Lifetime, width = SizeOf(living, particle, life) * living.TrailWidth;
            Color color = ColorOf(living, particle, life);
            Ribbon[0] = new RibbonPoint(Vector3.Transform(particle.Position, toWorld), width, color, 0);
            for (var point = 0; point < trail.Length; point++)
            {
                // A point of age 0.5 with a trail lifetime of 2 has a share of 0.25, and keeps
                // three quarters of its width and opacity.
                var share = Math.Clamp((float)(living.Time - trail[point].Time) / living.TrailLifetime, 0, 1);
                Ribbon[point + 1] = new RibbonPoint(Vector3.Transform(trail[point].Position, toWorld), width * (1 - share), color with { A = color.A * (1 - share) }, share);
            }
            // Only the filled part, as later places may still hold points of another trail.
            FacingMesh.AddRibbon(Ribbon.AsSpan(0, trail.Length + 1));
        }
    }

    private static float SizeOf(ParticleSystem living, in Particle particle, float life) =>
        living.SizeOverLife == null ? particle.Size : particle.Size * living.SizeOverLife.Evaluate(life);

    private static Color32 ColorOf(ParticleSystem living, in Particle particle, float life) =>
        living.ColorOverLife == null ? particle.Color : living.ColorOverLife.At(life) * particle.Color;

    private static Vector2 FindTile(ParticleSystem living, float life, int columns, int rows)
    {
        var count = columns * rows;
        if (count == 1) return default;
        // A life of 1 would give the frame after the last, hence the clamp. SheetFrame gives the
        // number of a frame, not a share of the sheet.
        var frame = Math.Clamp((int)(living.SheetFrame == null ? life * count : living.SheetFrame.Evaluate(life)), 0, count - 1);
        // Frames count from the top left, but texture rows from the bottom: with 4 columns and 2
        // rows, frame 5 is column 1 of row 0.
        return new Vector2(frame % columns, rows - 1 - frame / columns);
    }
}
