/*
 * Gathers billboards that share a material into one mesh, with a slot of four vertices and six
 * indices for each. AddSprite and RemoveSprite change the list and fit the buffers to it; nothing
 * of a new billboard is seen until Update sorts the list, writes the corners in world space and
 * hands the arrays to the mesh. Slots past the end of the list keep all corners at zero and so
 * draw nothing.
 */
namespace Game.Cameras.Billboards;

public sealed partial class BillBoardManager
{
    private const int DEFAULT_SPRITE_BUFFER_COUNT = 8;

    /// <summary>Billboards of one material in one mesh.</summary>
    public sealed class SpriteEntity
    {
        private const int RenderQueueReserve = 500, Corners = 4, IndicesEach = 6;

        private readonly List<BillBoardBase> _sprites = [];
        private readonly MeshRenderer _meshRenderer;
        private readonly Mesh Mesh;
        private readonly int _renderQueue;
        private Vertex[] Vertices = [];
        private int[] Indices = [];
        /// <summary>
        /// Counted in slots: 8 of them hold 32 vertices and 48 indices.
        /// </summary>
        private int _bufferCount = DEFAULT_SPRITE_BUFFER_COUNT;
        private int _addShaderSortCache = -1;

        public SpriteEntity(Material material)
        {
            Material = material;
            _renderQueue = material.Shader.Queue;
            Entity = new("BillBoardEntity@" + material.Name);
            _meshRenderer = Entity.Add<MeshRenderer>();
            _meshRenderer.Mesh = Mesh = new("BillBoardMesh@" + material.Name);
            _meshRenderer.Material = material;
            _InitAttributes();
        }

        public Node Entity { get; }
        public Material Material { get; }
        public int Count => _sprites.Count;

        public void AddSprite(BillBoardBase billboard)
        {
            if (_sprites.Contains(billboard)) return;
            _sprites.Add(billboard);
            // The ninth billboard doubles the buffers from 8 slots to 16. The new arrays are blank
            // until the next Update fills them.
            if (_sprites.Count <= _bufferCount) return;
            _bufferCount *= 2;
            _InitAttributes();
        }

        public bool RemoveSprite(BillBoardBase billboard)
        {
            if (!_sprites.Remove(billboard)) return false;
            // Halves the buffers when less than a quarter is in use: of 16 slots, 4 billboards
            // keep all (16 < 16 fails), 3 bring them down to 8. Otherwise only the last used slot
            // is blanked, since the list has closed up and Update rewrites the slots before it.
            if (_bufferCount > DEFAULT_SPRITE_BUFFER_COUNT && Corners * _sprites.Count < _bufferCount)
            {
                _bufferCount /= 2;
                _InitAttributes();
            }
            else Collapse(_sprites.Count);
            return true;
        }

        public void Clear()
        {
            // The buffers keep their size, so that refilling the mesh needs no new arrays.
            for (var i = 0; i < _sprites.Count; i++) Collapse(i);
            _sprites.Clear();
        }

        /// <summary>The farther back in the list, the earlier it is drawn.</summary>
        public void Update(int addRenderQueue)
        {
            if (addRenderQueue != _addShaderSortCache)
            {
                _addShaderSortCache = addRenderQueue;
                // With a shader queue of 3000, place 0 gets 3500 and place 2 gets 3498. The cache
                // starts at -1, so the first Update sets the queue even for place 0.
                _meshRenderer.OwnMaterial!.Queue = _renderQueue - addRenderQueue + RenderQueueReserve;
            }
            // Farthest first, as quads later in the index array are drawn over earlier ones.
            _sprites.Sort(static (a, b) => b.Depth.CompareTo(a.Depth));
            for (var i = 0; i < _sprites.Count; i++) Place(_sprites[i], Vertices.AsSpan(i * Corners, Corners));
            Mesh.Write(Vertices, Indices);
            Mesh.RecalculateBounds();
        }

        public void Dispose()
        {
            Entity.Dispose();
            Mesh.Destroy();
        }

        private static void Place(BillBoardBase billboard, Span<Vertex> quad)
        {
            var (node, camera) = (billboard.Transform, MainCamera);
            if (billboard.Forward && camera is not null && billboard.UseLookAtMethod) Face(billboard, camera.Transform.Position);
            // Read only after Face, which turns the node and so changes this matrix.
            var (toWorld, isFlat) = (node.LocalToWorld, billboard.Forward && !billboard.UseLookAtMethod);
            for (var i = 0; i < Corners; i++)
            {
                // Flat billboards take the camera's axes and only the position of their node, not
                // its rotation or scale. A Forward billboard without a camera keeps the positions
                // already in its slot.
                if (!billboard.Forward) quad[i].Position = Vector3.Transform(billboard.Vertices[i], toWorld);
                else if (camera is not null)
                    quad[i].Position = isFlat ? Vector3.TransformNormal(billboard.Vertices[i], camera.CameraToWorld) + node.Position
                        : Vector3.Transform(billboard.Vertices[i], toWorld);
                (quad[i].Color, quad[i].Uv0) = ((Color32)billboard.Colors[i], billboard.TexCoords[i]);
            }
        }

        private static void Face(BillBoardBase billboard, Vector3 camera)
        {
            var node = billboard.Transform;
            node.LookAt(camera);
            var (x, y, z) = (node.Euler.X, node.Euler.Y, node.Euler.Z);
            // LookAt points the node's forward axis at the camera; the half turn shows the other
            // side, and the pitch changes its sign with it. Angles of (10, 30, 0) become (-10,
            // 210, 0), or (0, 210, 0) with LockToY.
            node.Euler = new(billboard.LockToY ? 0 : -x, y + 180, billboard.LockToY ? 0 : z);
        }

        private void Collapse(int slot)
        {
            // Four corners in one point span no area.
            foreach (ref var corner in Vertices.AsSpan(slot * Corners, Corners)) corner.Position = Vector3.Zero;
        }

        private void _InitAttributes()
        {
            (Vertices, Indices) = (new Vertex[_bufferCount * Corners], new int[_bufferCount * IndicesEach]);
            for (var i = 0; i < _bufferCount; i++)
            {
                var first = i * Corners;
                // Two triangles share the diagonal from top left to bottom right; the second slot
                // gets 4, 5, 7 and 7, 5, 6.
                Span<int> triangles = [first, first + 1, first + 3, first + 3, first + 1, first + 2];
                triangles.CopyTo(Indices.AsSpan(i * IndicesEach));
            }
        }
    }
}
