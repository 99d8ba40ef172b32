/*
 * Checks when UQuadTree divides and what Select then returns. Select may give the same leaf
 * several times, so Ids drops repeats and sorts before comparing.
 */
namespace Core.Tests.Maths;

public class UQuadTreeTests
{
    private static readonly UQuadTree.Rect Whole = new(0, 0, 100, 100);

    [Fact]
    public void Splits_with_the_eleventh_leaf_and_finds_by_area()
    {
        var tree = new UQuadTree(Whole);
        for (var i = 0; i < 10; i++) tree.Insert(Leaf(i * 9, i * 9, i));
        Assert.False(tree.IsSplit);
        // An undivided tree returns all its leaves, however small the area.
        Assert.Equal(10, tree.Select(new UQuadTree.Rect(1, 1, 1, 1)).Count);

        // Lies across the centre at (50, 50) and so goes into all four quarters, which is why
        // Select over the whole gives it four times.
        tree.Insert(new UQuadTree.Leaf(new UQuadTree.Rect(45, 45, 10, 10), 10));
        Assert.True(tree.IsSplit);
        Assert.Equal([0, 1, 2, 3, 4, 5, 10], Ids(tree.Select(new UQuadTree.Rect(0, 0, 50, 50))));
        Assert.Equal(4, tree.Select(Whole).Count(leaf => leaf.Id == 10));
    }

    [Fact]
    public void Moved_leaf_is_found_at_its_new_place_only()
    {
        var tree = new UQuadTree(Whole);
        for (var i = 0; i < 12; i++) tree.Insert(Leaf(5 + i, 5, i));
        var node = tree;
        while (node.IsSplit) node = node.ChildAt(1);
        // Called on an undivided node deep below the root, with a new leaf that matches the old
        // one only by its id. The searches from the root must still see the move.
        node.Move(Leaf(80, 80, 3));
        Assert.Equal([3], Ids(tree.Select(new UQuadTree.Rect(75, 75, 20, 20))));
        Assert.DoesNotContain(3, Ids(tree.Select(new UQuadTree.Rect(0, 0, 40, 40))));
    }

    private static UQuadTree.Leaf Leaf(float x, float y, int id) => new(new UQuadTree.Rect(x, y, 2, 2), id);

    private static int[] Ids(List<UQuadTree.Leaf> leaves) => [.. leaves.Select(leaf => leaf.Id).Distinct().Order()];
}
