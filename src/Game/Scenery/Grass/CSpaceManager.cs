/*
 * Sorts instance data into a grid so that only cells in view need drawing. Initialize drops the
 * old grid, checks the new one against a cell budget shared between grounds and builds the cells
 * row by row. AddObjectData then turns a place into a cell index and stores the copy there. Clear
 * empties the cells but keeps them, while Destroy removes them and returns their number to the
 * budget.
 */
namespace Game.Scenery.Grass;

/// <summary>A ground of square cells, with whatever stands in each. Places are counted from its corner.</summary>
public sealed class CSpaceManager
{
    /// <summary>Ten kilometres of grass each way, of all grounds together.</summary>
    private const long MostCells = 1 << 22;

    /// <summary>
    /// Initialize adds its cells here and Destroy takes them off; a change to nodes elsewhere would
    /// upset the count.
    /// </summary>
    private static readonly PerWorld<long> allCells = new();

    public float grid_size { get; private set; }
    public float grid_size_half { get; private set; }
    public Vector2 terrain_size { get; private set; }
    public int num_grid_x { get; private set; }
    public int num_grid_y { get; private set; }

    /// <summary>What whole cells cover.</summary>
    public Vector2 terrain_grid_size { get; private set; }

    /// <summary>Row by row.</summary>
    public List<CNode> nodes { get; } = [];

    public void Initialize(float fTerrainWidth, float fTerrainLength, float fGridSize)
    {
        // Returns this ground's own cells first, so that they do not count against its new size.
        Destroy();
        (grid_size, grid_size_half, terrain_size) = (fGridSize, fGridSize / 2, new(fTerrainWidth, fTerrainLength));
        (num_grid_x, num_grid_y) = ((int)(fTerrainWidth / fGridSize), (int)(fTerrainLength / fGridSize));
        // Multiplied as long, because the product of two large counts can overflow an int.
        if ((long)num_grid_x * num_grid_y > MostCells - allCells.Value)
        {
            GameConsole.Error($"CSpaceManager: a ground of {fTerrainWidth} x {fTerrainLength} has too many cells of {fGridSize}, and none is made");
            (num_grid_x, num_grid_y) = (0, 0);
        }
        (num_grid_x, num_grid_y) = (Math.Max(num_grid_x, 0), Math.Max(num_grid_y, 0));
        // Only whole cells are made: a width of 102 with cells of 5 gives 20 cells that cover 100,
        // and the last 2 have none.
        terrain_grid_size = new(num_grid_x * fGridSize, num_grid_y * fGridSize);
        for (var i = 0; i < num_grid_x * num_grid_y; i++) nodes.Add(new(i));
        allCells.Value += nodes.Count;
    }

    /// <summary>-1 outside.</summary>
    public int ConvertPosToIndex(float world_pos_x, float world_pos_z)
    {
        // Floor, not a plain cast, which would turn -0.1 into 0 and put places just outside into
        // the first cell. With cells of 5 and 20 to a row, (12, 7) gives x 2, y 1 and index 22.
        var (x, y) = ((int)MathF.Floor(world_pos_x / grid_size), (int)MathF.Floor(world_pos_z / grid_size));
        // As uint a negative number becomes huge, so one comparison checks both ends.
        return (uint)x < (uint)num_grid_x && (uint)y < (uint)num_grid_y ? x + y * num_grid_x : -1;
    }

    /// <summary>Outside the ground nothing is kept.</summary>
    public void AddObjectData(float world_pos_x, float world_pos_z, in SNodeData data)
    {
        var index = ConvertPosToIndex(world_pos_x, world_pos_z);
        if (index >= 0) nodes[index].Add(data);
    }

    public CNode? GetNode(int x, int y) => (uint)x < (uint)num_grid_x && (uint)y < (uint)num_grid_y ? nodes[x + y * num_grid_x] : null;

    /// <summary>The middle of a cell.</summary>
    public void ConvertGridPosToWorldPos(int grid_x, int grid_y, out float world_x, out float world_y) =>
        (world_x, world_y) = (grid_size * grid_x + grid_size_half, grid_size * grid_y + grid_size_half);

    public void Clear()
    {
        foreach (var node in nodes) node.Clear();
    }

    public void Destroy()
    {
        Clear();
        // Before the list is emptied, as its count is needed; a second call takes off 0.
        allCells.Value -= nodes.Count;
        nodes.Clear();
    }

    public sealed class CNode(int index)
    {
        public readonly List<SNodeData> m_listObjects = [];

        /// <summary>
        /// Place in nodes: the column is index % num_grid_x, the row index / num_grid_x.
        /// </summary>
        public int index { get; } = index;

        public void Add(in SNodeData data) => m_listObjects.Add(data);

        public void Clear() => m_listObjects.Clear();
    }
}
