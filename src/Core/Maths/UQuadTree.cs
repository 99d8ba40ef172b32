/*
 * Sorts rectangles into a tree of quarters so that a query visits just the areas it overlaps.
 * Insert collects leaves in a node until it is too full, then splits it and hands them down to
 * each child they overlap. Select walks down the same way and joins the lists of the unsplit nodes
 * it reaches. Move climbs to the root to clear out the old entries before it stores the leaf
 * again, so a leaf's id must be unique within the tree.
 */
namespace TamselCore;

/// <summary>
/// Rectangles with an id, kept in the leaf nodes whose area they overlap. A query answers candidates for an exact test.
/// y grows downwards.
/// </summary>
public class UQuadTree
{
    /// <summary>
    /// The eleventh leaf makes a node split, unless the node is at MAX_LEVEL, where its list simply
    /// goes on growing.
    /// </summary>
    public const int MAX_COUNT = 10;
    public const int MAX_LEVEL = 7;

    private const float PointSize = 0.1f;

    private readonly int level;
    private readonly int index;
    private readonly UQuadTree? parent;
    /// <summary>
    /// The slots are null until Split fills them, so loops go through Children instead.
    /// </summary>
    private readonly UQuadTree[] nodes = new UQuadTree[4];
    private readonly List<Leaf> items = [];
    /// <summary>
    /// Calculated like the xMax of the left children, so neighbouring quarters meet without a gap.
    /// </summary>
    private readonly float middleX;
    private readonly float middleY;
    private bool splitStatus;

    public UQuadTree(Rect bounds) : this(0, bounds, null, 0)
    {
    }

    public UQuadTree(int level, Rect bounds, UQuadTree? parent, int index)
    {
        this.level = level;
        this.parent = parent;
        this.index = index;
        Bounds = bounds;
        middleX = bounds.x + (bounds.width * 0.5f);
        middleY = bounds.y + (bounds.height * 0.5f);
    }

    public Rect Bounds { get; }

    public int Level => level;

    /// <summary>Where this node stands in its parent: top right, top left, bottom left, bottom right.</summary>
    public int Index => index;

    public bool IsSplit => splitStatus;

    public UQuadTree ChildAt(int position) => nodes[position];

    public void Insert(Leaf quad)
    {
        if (splitStatus)
        {
            InsertIntoChildren(quad);
            return;
        }
        items.Add(quad);
        if (items.Count <= MAX_COUNT || level >= MAX_LEVEL) return;
        // Split must come first, because Children is empty until then. The list is cleared last,
        // after each leaf has been handed down.
        Split();
        foreach (var item in items) InsertIntoChildren(item);
        items.Clear();
    }

    /// <summary>The leaves of every node that the rectangle overlaps; a leaf stored in several nodes comes once for each.</summary>
    public List<Leaf> Select(Rect rect)
    {
        var trees = new List<UQuadTree>();
        // An unsplit root is taken without a test, so its leaves may lie outside the rectangle.
        SelectTrees(rect, trees);
        var leaves = new List<Leaf>();
        foreach (var tree in trees) leaves.AddRange(tree.items);
        return leaves;
    }

    public void GetAll(List<Leaf> resultList)
    {
        resultList.AddRange(items);
        foreach (var node in Children) node.GetAll(resultList);
    }

    /// <summary>Removes the leaf from this node only.</summary>
    public void Remove(Leaf quad) => items.Remove(quad);

    /// <summary>Stores a leaf anew whose corner has left this node.</summary>
    public void Move(Leaf quad)
    {
        // Only the top left corner counts, and a corner lying exactly on the border is not held.
        if (HoldsCorner(quad.Bounds)) return;
        var root = this;
        while (root.parent != null) root = root.parent;
        // The leaf may be stored in several nodes, so the whole tree is searched. It goes by id
        // because the bounds have changed and a comparison of whole leaves would find nothing.
        root.RemoveEverywhere(quad.Id);
        if (parent == null)
        {
            Insert(quad);
            return;
        }
        parent.MoveInsert(quad);
    }

    /// <summary>Inserts the leaf into the nearest node upwards that holds its corner, else into the root.</summary>
    public void MoveInsert(Leaf quad)
    {
        // The root accepts the leaf without a test, which ends the climb.
        if (parent == null || HoldsCorner(quad.Bounds))
        {
            Insert(quad);
            return;
        }
        parent.MoveInsert(quad);
    }

    public void Split()
    {
        // A second call would replace the children and lose the leaves in them.
        if (splitStatus) return;
        var (width, height) = (Bounds.width * 0.5f, Bounds.height * 0.5f);
        // For bounds at (0, 0) of size 100 by 100, the children start at (50, 0), (0, 0), (0, 50)
        // and (50, 50). The positions must match the order given for Index.
        AddChild(0, new Rect(middleX, Bounds.y, width, height));
        AddChild(1, new Rect(Bounds.x, Bounds.y, width, height));
        AddChild(2, new Rect(Bounds.x, middleY, width, height));
        AddChild(3, new Rect(middleX, middleY, width, height));
        splitStatus = true;
    }

    /// <summary>For each child of a split node: 1 when the rectangle overlaps it, else -1.</summary>
    public int[] GetIndex(Rect pRect)
    {
        // A node that is not split has no children to visit, so the four values stay -1.
        int[] result = [-1, -1, -1, -1];
        foreach (var node in Children) result[node.index] = Overlap(pRect, node.Bounds) ? 1 : -1;
        return result;
    }

    /// <summary>
    /// A rectangle without area overlaps nothing, so the point is widened to a small square around
    /// it. Near a border it can therefore hit several children.
    /// </summary>
    public int[] GetIndex(Vector2 pos) =>
        GetIndex(new Rect(pos.x - (PointSize / 2f), pos.y - (PointSize / 2f), PointSize, PointSize));

    /// <summary>
    /// Empty for an unsplit node, which hides the null slots and ends each recursion.
    /// </summary>
    private ReadOnlySpan<UQuadTree> Children => splitStatus ? nodes : [];

    private void AddChild(int position, Rect bounds) => nodes[position] = new UQuadTree(level + 1, bounds, this, position);

    private void InsertIntoChildren(Leaf quad)
    {
        foreach (var node in Children)
        {
            if (Overlap(quad.Bounds, node.Bounds)) node.Insert(quad);
        }
    }

    private void SelectTrees(Rect rect, List<UQuadTree> trees)
    {
        if (!splitStatus)
        {
            trees.Add(this);
            return;
        }
        foreach (var node in Children)
        {
            if (Overlap(rect, node.Bounds)) node.SelectTrees(rect, trees);
        }
    }

    private void RemoveEverywhere(int id)
    {
        items.RemoveAll(item => item.Id == id);
        foreach (var node in Children) node.RemoveEverywhere(id);
    }

    private bool HoldsCorner(Rect rect) =>
        rect.x > Bounds.x && rect.y > Bounds.y && rect.x < Bounds.x + Bounds.width && rect.y < Bounds.y + Bounds.height;

    /// <summary>
    /// The strict comparison means that rectangles sharing just an edge do not overlap.
    /// </summary>
    private static bool Overlap(Rect a, Rect b) =>
        Math.Max(a.x, b.x) < Math.Min(a.xMax, b.xMax) && Math.Max(a.y, b.y) < Math.Min(a.yMax, b.yMax);

    public readonly struct Rect(float left, float top, float Width, float Height) : IEquatable<Rect>
    {
        public readonly float x = left;
        public readonly float y = top;
        public readonly float xMax = left + Width;
        public readonly float yMax = top + Height;
        public readonly float width = Width;
        public readonly float height = Height;

        public static bool operator ==(Rect a, Rect b) =>
            a.x == b.x && a.y == b.y && a.width == b.width && a.height == b.height;

        public static bool operator !=(Rect a, Rect b) => !(a == b);

        public bool Equals(Rect other) => this == other && xMax == other.xMax && yMax == other.yMax;

        public override bool Equals(object? obj) => obj is Rect other && Equals(other);

        public override int GetHashCode() => HashCode.Combine(x, y, width, height);
    }

    /// <summary>
    /// Equality covers both bounds and id, so Remove finds a leaf only with the bounds it was
    /// stored with.
    /// </summary>
    public readonly record struct Leaf(Rect Bounds, int Id);

    public readonly record struct Vector2(float x, float y);
}
