/*
 * Changes an interface at random and compares it with a new clone of itself after each round. The
 * clone has none of the history, so a difference in draws, places or hits points to state that
 * wasn't brought up to date. Act picks a node and a change, Grow adds nodes, and both draw from
 * one seeded generator, so a failing seed can be run again. The canvas is the first entry of the
 * node list and is only ever grown, never switched, moved or destroyed.
 */
namespace Engine.Tests.UI;

/// <summary>However an interface has come to what it is now: it is drawn, hit and laid out like a fresh copy of it.</summary>
public sealed class WildInterfaceTests : IDisposable
{
    private const int Rounds = 300, MostNodes = 40;

    private readonly UiWorld world = new();
    private readonly List<Node> nodes = [];
    /// <summary>
    /// Replaced by a seeded generator before its first use.
    /// </summary>
    private Random random = new();
    /// <summary>
    /// Numbers the nodes across the whole test, so a name isn't used again after its node is gone.
    /// </summary>
    private int count;

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Looks_and_answers_like_a_fresh_copy(int seed)
    {
        random = new(seed);
        var events = new Node("EventSystem").Add<EventSystem>();
        var canvas = world.NewCanvas();
        nodes.Add(canvas.Node);
        for (var round = 0; round < Rounds; round++)
        {
            // One to three changes, then one or two frames, so that changes also meet within a
            // frame.
            for (var i = random.Next(1, 4); i > 0; i--) Act();
            world.Run(random.Next(1, 3));

            var copy = canvas.Node.Clone();
            // Puts the copy above the original, so its draws come second in the recorded list.
            copy.Get<Canvas>()!.SortingOrder = 9999;
            world.Run();
            // Textures carry the name of their node, so a line tells which node was drawn, with
            // which stencil state and scissor.
            var drawn = world.Device.Passes.SelectMany(pass => pass.Draws).Select(d => $"{d.Texture("_MainTex")} {d.State.Stencil} {d.Scissor}").ToArray();
            // The first half belongs to the original and the second to the copy; an odd count
            // fails as well, since the halves then differ in length.
            Assert.Equal(drawn[..(drawn.Length / 2)], drawn[(drawn.Length / 2)..]);
            Assert.Equal(Places(copy), Places(canvas.Node));
            for (var i = 0; i < 5; i++)
            {
                var hits = new List<RaycastResult>();
                events.Raycast(new() { Position = new(random.Next(0, 400), random.Next(0, 400)) }, hits);
                // Both canvases are hit by the same ray. Splitting the hits by root keeps their
                // order, so the order is compared too.
                string[] Of(Node root) => [.. hits.Where(hit => hit.Node!.Transform.Root == root.Transform).Select(hit => hit.Node!.Name)];
                Assert.Equal(Of(copy), Of(canvas.Node));
            }
            // Must go before the next round, or its draws and hits would mix with those of the
            // next copy.
            copy.DestroyNow();
        }
        Assert.Empty(world.TakeErrors());
    }

    private static string[] Places(Node root)
    {
        var places = new List<string>();
        foreach (var at in root.Transform.Below(false))
        {
            var rect = (UiRect)at;
            // Adding zero turns a negative zero into a plain one; otherwise "-0" and "0" would
            // count as different places.
            if (at.Node != root) places.Add($"{at.Node.Name} {Vector2.Round(rect.AnchoredPosition) + Vector2.Zero} {Vector2.Round(rect.Rect.Size)}");
        }
        return [.. places];
    }

    private void Act()
    {
        // Destroyed nodes compare equal to null, including those that went down with a parent.
        nodes.RemoveAll(node => node == null);
        var node = nodes[random.Next(nodes.Count)];
        // Also keeps growing while there are fewer than eight nodes, so that destruction can't
        // empty the scene for long.
        if (node == nodes[0] || nodes.Count < 8)
        {
            Grow(node.Transform);
            return;
        }
        var rect = (UiRect)node.Transform;
        switch (random.Next(12))
        {
            case 0: Grow(node.Transform); break;
            case 1 or 2: node.Active = !node.Active; break;
            case 3 or 4: Switch(node.Get<RawImage>()); break;
            case 5: Switch(Any<SizeFitter>(node) ?? Any<LayoutGroup>(node)); break;
            case 6: Switch(Any<RectMask>(node) ?? Any<Mask>(node) ?? Any<UiGroup>(node)); break;
            case 7: rect.SizeDelta = new(random.Next(5, 200), random.Next(5, 200)); break;
            // A layout group places its children itself, so under one this draw changes nothing.
            case 8 when rect.Parent!.Node.Get<LayoutGroup>() == null: rect.AnchoredPosition = new(random.Next(0, 300), random.Next(0, 300)); break;
            case 9: rect.SiblingIndex = random.Next(4); break;
            case 10:
                var target = nodes[random.Next(nodes.Count)];
                // Moving a node beneath one of its own descendants would close the tree into a
                // ring.
                if (!node.GetAll<Transform>(Reach.AllBelow).Contains(target.Transform)) rect.SetParent(target.Transform, random.Next(2) == 0);
                break;
            case 11:
                // Pictures only turn invisible or visible; nodes without one are destroyed
                // together with what is below them.
                if (node.Get<RawImage>() is { } picture) picture.Color = Color.White with { A = random.Next(2) };
                else node.Destroy();
                break;
        }
    }

    /// <summary>
    /// Returns the base type, so that ?? can chain lookups of different component types.
    /// </summary>
    private static Component? Any<T>(Node node) where T : Component => node.Get<T>();

    private static void Switch(Component? component)
    {
        if (component != null) component.Enabled = !component.Enabled;
    }

    private void Grow(Transform parent)
    {
        if (nodes.Count >= MostNodes) return;
        var rect = UiWorld.NewRect(parent, $"n{count++}", random.Next(0, 200), random.Next(0, 200), random.Next(20, 200), random.Next(20, 200));
        var node = rect.Node;
        nodes.Add(node);
        // Four nodes in five get a picture; the others exist only to group, mask or lay out.
        if (random.Next(5) > 0) node.Add<RawImage>().Texture = new Texture(4, 4) { Name = node.Name };
        // Seven draws in ten add something; 7, 8 and 9 leave the node as it is.
        switch (random.Next(10))
        {
            case 0: node.Add<Mask>(); break;
            case 1 or 2: node.Add<RectMask>(); break;
            case 3: node.Add<UiGroup>().Alpha = random.Next(2); break;
            case 4: node.Add<VerticalLayout>(); break;
            case 5: node.Add<HorizontalLayout>(); break;
            case 6:
                node.Add<VerticalLayout>();
                node.Add<SizeFitter>().Vertical = FitMode.Preferred;
                break;
        }
    }
}
