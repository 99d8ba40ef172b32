/*
 * Plays thousands of random deeds on a growing set of nodes, whose hooks and routines may
 * themselves carry out further deeds in the middle of a change. Each Wild component writes a
 * letter per hook into its Life, and Check compares that text with the component's state and its
 * place with one reckoned by hand. Static fields hold the list of components, the depth of nesting
 * and the random source, so Begin must run before a test's first Act.
 */
using System.Collections;

namespace Engine.Tests.Objects;

/// <summary>Hooks that change the tree while it changes: whatever happens, each component's life stays in order, and each node in its place.</summary>
public sealed class WildTreeTests : IDisposable
{
    private readonly TestWorld world = new();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Every_life_keeps_its_order(int seed)
    {
        Wild.Begin(seed);
        for (var round = 0; round < 3000; round++)
        {
            Wild.Act();
            if (round % 10 == 0) world.RunFrames();
            // Checking the latest 60 keeps a round cheap; the whole list is checked at the end.
            foreach (var one in Wild.All.TakeLast(60)) one.Check();
        }
        // At full depth Act returns at once, so the hooks that run while the loop stops cannot
        // make new nodes.
        Wild.Depth = Wild.Deepest;
        FrameLoop.Stop();
        foreach (var one in Wild.All)
        {
            one.Check();
            Assert.EndsWith("x", one.Life);
        }
        // A refused change of parent is the one error that random deeds may cause.
        Assert.All(world.TakeErrors(), e => Assert.Contains("cannot move to", e));
    }

    private sealed class Wild : Component, IHierarchyListener
    {
        public const int Deepest = 3;
        public static readonly List<Wild> All = [];
        public static int Depth;
        /// <summary>
        /// Act, Any, Check and the hooks all draw from this one source, so another call anywhere
        /// changes the course that a seed gives.
        /// </summary>
        private static Random random = new();

        /// <summary>
        /// A clone must begin with an empty text: had it taken "ce" along, its own create would
        /// give "cec", which Check refuses.
        /// </summary>
        [NotStored] public string Life = "";

        public static void Begin(int seed)
        {
            All.Clear();
            Depth = 0;
            random = new(seed);
        }

        public static void Act()
        {
            // Deeds call hooks and hooks call deeds; this limit ends the recursion.
            if (Depth >= Deepest) return;
            Depth++;
            var one = Any();
            switch (random.Next(14))
            {
                case 0 or 1: Grow(one == null ? null : one.Transform); break;
                case 2 or 3: if (one != null) one.Node.Active = !one.Node.Active; break;
                case 4: if (one != null) one.Enabled = !one.Enabled; break;
                case 5: if (one != null) one.Transform.SetParent(Any() is var other && other != null ? other.Transform : null, random.Next(2) == 0); break;
                // Only one in three of these goes through, so that the trees get time to grow.
                case 6: if (one != null && random.Next(3) == 0) one.Node.DestroyNow(); break;
                case 7: if (one != null) one.Node.Destroy(); break;
                case 8 or 9: if (one != null) one.Transform.LocalEuler = one.Transform.LocalPosition = new(random.Next(9), random.Next(9), 0); break;
                // Trees with ten or more components are not cloned, since repeated cloning would
                // multiply them without end.
                case 10: if (one != null && one.Node.GetAll<Wild>(Reach.AllBelow).Length < 10) Remember(one.Node.Clone()); break;
                case 11: if (one != null) one.DestroyNow(); break;
                case 12: if (one != null) one.Node.Add<UiRect>(); break;
                case 13: if (one != null && one.Running) one.StartRoutine(Steps()); break;
            }
            Depth--;
        }

        public void ParentChanged() => ActSometimes();

        public void ChildrenChanged() => ActSometimes();

        public void Check()
        {
            // Create comes first, then enable and disable in turn, then destroy: "", "x", "ce" and
            // "cedx" pass, "cee" does not. Start is taken out because it may fall after any
            // enable, and is counted below.
            Assert.Matches("^(c(ed)*e?)?x?$", Life.Replace("s", ""));
            Assert.Equal(Running, Life.Replace("s", "").EndsWith('e'));
            Assert.True(Life.Count(c => c == 's') <= 1);
            // The comparison with null is the engine's, so it holds exactly for a destroyed
            // component.
            Assert.Equal(this == null, Life.EndsWith('x'));
            if (this != null && random.Next(4) == 0) Near.Equal(PlaceByHand(), Transform.Position, 0.01f);
        }

        /// <summary>
        /// Climbs to the root and applies scale, rotation and position of each parent, using local
        /// values only, so it does not lean on the world position under test.
        /// </summary>
        private Vector3 PlaceByHand()
        {
            var place = Transform.LocalPosition;
            for (var at = Transform.Parent; at != null; at = at.Parent)
                place = Vector3.Transform(place * at.LocalScale, at.LocalRotation) + at.LocalPosition;
            return place;
        }

        protected override void OnCreate() => Note('c');
        protected override void OnEnable() => Note('e');
        protected override void OnStart() => Note('s');
        protected override void OnDisable() => Note('d');
        protected override void OnDestroy() => Note('x');
        protected override void OnUpdate() => Assert.Contains('s', Life);

        private static Wild? Any()
        {
            if (All.Count == 0) return null;
            // Chooses among the last 40: with 50 in the list, index 10 to 49.
            var one = All[random.Next(Math.Max(0, All.Count - 40), All.Count)];
            // Turns a destroyed component into a real null.
            return one == null ? null : one;
        }

        private static void Grow(Transform? parent)
        {
            var node = new Node("Wild", parent);
            // The hooks of the first component may destroy the node before the second is added.
            for (var i = 0; i < 2 && node != null; i++) node.Add<Wild>();
            Remember(node);
        }

        private static void Remember(Node? node)
        {
            // Nested deeds may have listed some of these already. Except reads the whole list
            // before it yields anything, so the list is not being read while it grows.
            if (node != null) All.AddRange(node.GetAll<Wild>(Reach.AllBelow).Except(All));
        }

        private void Note(char what)
        {
            // The letter goes in before any further deed, which might call this component's next
            // hook and write that letter first.
            Life += what;
            ActSometimes();
        }

        private static void ActSometimes()
        {
            if (random.Next(4) == 0) Act();
        }

        private static IEnumerator Steps()
        {
            try
            {
                while (random.Next(9) > 0) yield return null;
            }
            finally
            {
                ActSometimes();
            }
        }
    }
}
