/*
 * Supplies a skinned mesh with its bone matrices and with bounds that follow the root bone. The
 * base class calls Prepare whenever it builds draw options, which creates the bone buffer on first
 * use or after a change of device generation. WriteBones then uploads matrices only if the pose
 * has changed, so several passes over one pose share one upload.
 */
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>A mesh whose corners follow bones.</summary>
public sealed class SkinnedRenderer : Renderer
{
    /// <summary>A limb may reach this much farther than in the pose that the mesh was built in.</summary>
    private const float Reach = 1.3f;

    /// <summary>
    /// Scratch space shared by all skinned renderers, valid only between filling and writing in
    /// WriteBones.
    /// </summary>
    private static readonly Matrix4x4[] Matrices = new Matrix4x4[Mesh.MaxBones];

    private BufferHandle buffer;
    private int generation;
    private long pose;

    ~SkinnedRenderer() => DeviceMemory.Release(generation, buffer);

    [Stored] public Mesh? Mesh { get; set; }
    [Stored] public Transform?[] Bones { get; set; } = [];
    [Stored] public Transform? RootBone { get; set; }

    internal override Mesh? DrawnMesh => Mesh;
    private protected override Transform? BoundsSpace => RootBone is { } root && root != null ? root : Transform;

    private protected override Bounds LocalBounds
    {
        get
        {
            if (Mesh is not { } mesh || mesh == null) return default;
            var bounds = mesh.Bounds;
            var root = Array.IndexOf(Bones, RootBone);
            // The bind pose takes the mesh's bounds into the root bone's space, from which the
            // base class takes them to the world.
            if (root >= 0 && root < mesh.BindPoseSpan.Length) bounds = bounds.Transformed(mesh.BindPoseSpan[root]);
            return bounds with { Extents = bounds.Extents * Reach };
        }
    }

    private protected override void Prepare(ref DrawOptions options)
    {
        if (Mesh is not { } mesh || mesh == null || !mesh.IsSkinned) return;
        if (generation != DeviceMemory.Generation)
        {
            // 64 bytes are one matrix of 16 floats. The pose is set to 0 below because the new
            // buffer holds no matrices yet.
            buffer = DeviceMemory.Device.CreateBuffer(BufferUse.Bones, Mesh.MaxBones * 64);
            (generation, pose) = (DeviceMemory.Generation, 0);
        }
        WriteBones(mesh.BindPoseSpan);
        options.Bones = buffer;
    }

    protected override void OnDestroy()
    {
        DeviceMemory.Release(generation, buffer);
        (buffer, generation) = (default, 0);
    }

    private void WriteBones(ReadOnlySpan<Matrix4x4> bindPoses)
    {
        var count = Math.Min(bindPoses.Length, Math.Min(Bones.Length, Mesh.MaxBones));
        // Running hash of the bone versions: 2 bind poses and versions 5 and 7 give (2 * 31 + 5) *
        // 31 + 7 = 2084.
        long now = bindPoses.Length;
        for (var i = 0; i < count; i++)
            if (Bones[i] is { } bone && bone != null) now = now * 31 + bone.Version;
        if (now == pose) return;
        pose = now;
        for (var i = 0; i < count; i++)
            Matrices[i] = bindPoses[i] * (Bones[i] is { } bone && bone != null ? bone.LocalToWorld : Transform.LocalToWorld);
        DeviceMemory.Device.Write(buffer, MemoryMarshal.AsBytes(Matrices.AsSpan(0, count)));
    }
}
