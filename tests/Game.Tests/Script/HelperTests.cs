/*
 * Runs the helper methods that scripts call on nodes, mostly through Lua and partly straight from
 * C#. The constructor fills a ScriptWorld with a small tree, a destroyed node, an image and a
 * label, and defines the Lua names E and order. The large theory runs one script per case and
 * compares the returned values as text. Separate tests cover what needs frames, a walkable ground,
 * a log or typed C# results. xUnit builds the class anew for each case, so no case sees the
 * changes of another.
 */
using Engine.Navigation;
using Game.Script.Helpers;

namespace Game.Tests.Script;

/// <summary>The helpers as the scripts call them. In each world stand a node with children a to e, and things on a canvas.</summary>
public sealed class HelperTests : IDisposable
{
    private readonly ScriptWorld world = new();

    public HelperTests()
    {
        var root = new Node("root");
        foreach (var name in (string[])["a", "b", "c", "d", "e"]) new Node(name, root.Transform);
        world.Globals.Set("root", root);
        // The globals are set before the node is destroyed, so the scripts hold references to an
        // object, and to its transform, that no longer live.
        var gone = new Node("gone");
        world.Globals.Set("gone", gone);
        world.Globals.Set("goneRect", gone.Transform);
        gone.DestroyNow();
        var image = world.Place<Image>("image", 10, 20, 100, 50);
        // The pivot lies in the middle of the rectangle, which the cases on position and size
        // depend on.
        image.UiRect.Pivot = new(0.5f, 0.5f);
        world.Globals.Set("image", image);
        world.Globals.Set("text", world.Place<Label>("text", 0, 0, 100, 50));
        // order() writes the names of the children in sibling order, with "-" for one that is off.
        // After hiding the last three of five it gives "ab---", so one text checks both order and
        // visibility.
        world.Run("""
            E = app.EngineObjectExtends
            function order() local s = "" for i = 0, root:GetChildCountE() - 1 do
              local c = root:GetChildE(i) s = s .. (c:GetActiveSelf() == 1 and c:GetName() or "-") end return s end
            """);
    }

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Activity is passed as 0 or 1, not as a bool. SetChildrenActiveNumber(2) returns 1 when it
    /// changed something and 0 when repeated. With c already off, asking for 1 gives "a--de": b
    /// goes off, while d and e behind the hidden c stay on. SetActivePosition(0) called twice moves
    /// x to 5000, not 10000, and a later non-zero value brings it back to 0. Under a parent of
    /// scale 2, a world scale of 6 becomes a local 3; under a parent of scale 0 it becomes 1, since
    /// no division is possible.
    /// </summary>
    [Theory]
    // on and off, in the order of the children
    [InlineData("root:SetActiveE(2) return root:GetActiveSelf(), root:GetChildE(0):GetActiveSelf(), root:GetChildE(0):GetctiveInHierarchy()", "0, 1, 0")]
    [InlineData("return root:SetChildrenActiveNumber(2), order(), root:SetChildrenActiveNumber(2), root:SetChildrenActiveNumber(9), order()", "1, ab---, 0, 1, abcde")]
    [InlineData("root:GetChildE(2):SetActiveE(0) return root:SetChildrenActiveNumber(1), order(), root:SetChildrenActiveNumber(-4), order()", "1, a--de, 1, ---de")]
    [InlineData("root:ShowChildrenByIndex(0) return order()", "-----")]
    [InlineData("local t = root.Transform t:GetChildE(0):SetPosition(0, 0, 1) t:GetChildE(1):SetPosition(0, 0, 5) t:GetChildE(1):SetActiveE(0) t:GetChildE(2):SetPosition(0, 0, 3) t:SortChildByZ() return order(), #E.SortList", "cade-, 0")]
    [InlineData("root:FindE('b'):SetAsFirstSiblingE() root:FindE('a'):SetAsLastSiblingE() root:FindE('e'):SetSiblingIndexE(1) return order(), root:FindE('c'):GetSiblingIndexE()", "becda, 2")]
    [InlineData("root:ClearChildren(2) return root:GetChildCountE()", "5")]
    [InlineData("root:RemoveAllChildren() return root:GetChildCountE()", "0")]
    // nodes by name
    [InlineData("local c = root:GetChildE(0) return E.FindObjectByParnet('x/y', root, 2), E.FindObjectByParnet('x/y', root, 1), root:GetChildCountE(), E.FindNodeByRoot('root/c'), E.FindNodeByRoot('no')", "nil, x/y, 6, c, nil")]
    [InlineData("root:SetActiveE(0) return E.FindObjectByRoot('root') == root, E.FindObjectByRoot('root'):GetChildCountE()", "false, 0")]
    // dates
    [InlineData("local d = app.TimeKit.GetDateTime(90061) return d.Year, d.Month, d.Day, d.Hour, d.Minute, d.Second, d.DayOfWeek == app.DayOfWeek.Friday", "1970, 1, 2, 9, 1, 1, true")]
    [InlineData("return app.TimeKit.GetLastDayOfMonth(2024, 2).Day, app.TimeKit.GetFirstDayOfMonth(2024, 2).DayOfWeek, app.TimeKit.GetNowDateTime().Year > 0", "29, Thursday, true")]
    [InlineData("return pcall(function() return app.Environment.Exit end), app.DateTime ~= nil", "false, true")]
    // components
    [InlineData("root:AddComponentE(app.Canvas) return root:GetComponentInParentE(app.Canvas)", "nil, 0")]
    [InlineData("root:AddComponentE(app.Canvas) local c, id = root:FindE('a'):GetComponentInParentE(app.Canvas) return c, id == root.InstanceId", "root, true")]
    [InlineData("root:FindE('a'):RequireComponentE(app.SoundPlayer) root:FindE('a'):SetActiveE(0) return #root:GetComponentsInChildrenE(app.SoundPlayer), #root:GetComponentsInChildrenE(app.SoundPlayer, 1), root:GetComponentInChildrenE(app.SoundPlayer)", "0, 1, nil")]
    [InlineData("local copy = root:FindE('a'):InstantiatE(root:FindE('b')) return copy:GetParent(), copy:GetRoot(), copy:GetNode(true) == copy", "b, root, true")]
    // layers
    [InlineData("root:SetLayerAndChild('UI') root:SetLayerAndChild('nobody') root:SetLayer(40) return root:GetLayer(), root:FindE('a'):GetLayer()", "5, 5")]
    [InlineData("root.Transform:SetLayer('Scene') root:SetLayer(2) return root:GetLayer(), root:FindE('a'):GetLayer()", "2, 9")]
    [InlineData("root:SetLayer(3) local layers = {} root.Transform:SetLayerAndSaveDic(8, layers) local l = root:GetLayer() root.Transform:SetLayerByDic(layers) return l, root:GetLayer(), root:FindE('a'):GetLayer()", "8, 3, 0")]
    // places
    [InlineData("root:SetTransfrom(1, 2, 3, 0, 90, 0, 2, 2, 2) return root:TransformPointE(0, 0, 1)", "3, 2, 3")]
    [InlineData("root:SetTransfrom(1, 2, 3, 0, 90, 0, 2, 2, 2) return root:GetInverseTransformPoint(root:FindE('a'))", "0, 0, 0")]
    [InlineData("root.Transform:SetPos(nil, 7, nil, false) root:AddLocalPosition(1, 0, 0) return root:GetLocalPosition()", "1, 7, 0")]
    [InlineData("root:SetActivePosition(0) root:SetActivePosition(0) local x = root:GetLocalPosition() root:SetActivePosition(2) return x, (root:GetLocalPosition())", "5000, 0")]
    [InlineData("return root:SetMoveDirect(0, 0, 10, 4, 0)", "0, 0, 4")]
    [InlineData("return root.Transform:SetDirection(3, 0, 0, 1.5), root:GetEulerAngles()", "2, 0, 90, 0")]
    [InlineData("return root.Transform:SetDirectionByDis(0, 0, 0.1), root.Transform:SetDirectionByDis(0, 0, 0.2)", "true, false")]
    [InlineData("root:SetEulerAngles(10, 5, 0) root:SetTowardsToTarget(image) return select(2, root:GetEulerAngles())", "90, 0")]
    [InlineData("root:FindE('a'):SetLocalScale(2, 3, 4) root:SetLocalScaleXYZ(2) root:FindE('a').Transform:SetworldScaleXYZ(6) return root:FindE('a'):GetLocalScale()", "3, 3, 3")]
    [InlineData("root:SetLocalScaleXYZ(2) local a = root:FindE('a') a:SetLocalScaleXYZ(0) a.Transform:SetworldScaleXYZ(6) return a:GetLocalScale()", "3, 3, 3")]
    [InlineData("root:SetLocalScaleXYZ(0) local a = root:FindE('a') a.Transform:SetworldScaleXYZ(6) return a:GetLocalScale()", "1, 1, 1")]
    // geometry
    [InlineData("return E.GetRotatePoint(1, 0, 0, 0, 2)", "0, 1")]
    [InlineData("local p = E.RotatePoint({ x = 1, y = 0 }, { x = 0, y = 0 }, math.pi / 2, true) return p.x, p.y", "0, -1")]
    [InlineData("return E.radPOX(0, -1), E.radPOX(-1, 0), E.radPOX(0, 0)", "4.7124, 3.1416, 0")]
    [InlineData("return E.GetClosestPointByTwoTarget(root.Transform, 10, 5, 0, 2)", "8, 5, 0")]
    [InlineData("return E.GetClosestPointByTwoTarget(root.Transform, 0, 5, -9, 2)", "0, 5, -7")]
    [InlineData("root:SetPosition(3, 9, 5) local o = E.FindObjectByRoot('o') return root.Transform:GetPositionOnTarget(o)", "3, 5")]
    [InlineData("local x, y, z = E.GetRandomPointByR(1, 2, 3, 0.505) return E.DistanceTo({ x = x, y = z }, { x = 1, y = 3 }), y", "0.5, 2")]
    [InlineData("return E.GetDivision64(10, 0), E.GetDivision32(7, 2)", "0, 3")]
    // rectangles and colours
    [InlineData("return image:GetRectTransformRectInfo()", "100, 50, 100, 50")]
    [InlineData("image:SetRectTransformAnchor(0, 0, 1, 1) image:SetRectOffSetToZero() local w, h = image:GetRectTransformSizeDelta() return w, h, image:GetRectTransformSize()", "0, 0, 1280, 720")]
    [InlineData("image:SetRectTransformSize(30, 40) image:SetAnchorPosition(5, 6) local x, y = image:GetAnchorPosition() return x, y, image:GetRectTransformWidthHeight()", "5, 6, 30, 40")]
    [InlineData("text:SetTextColor(255, 51, 0, 255) text:SetTextAlpha(0.5) local c = text.Color return c.r, c.g, c.b, c.a", "1, 0.2, 0, 0.5")]
    [InlineData("image:AddComponentE(app.LumoImage).Color = { r = 0.2, g = 0.2, b = 0.2, a = 0.8 } image:SetLumoImageColor(255, 0.5, -1, 2) local c = image:GetComponentE(app.LumoImage).Color return c.r, c.g, c.b, c.a", "1, 0.5, 0.2, 0.8")]
    // what is missing
    [InlineData("return gone:GetName(), gone:IsNull(), gone:GetPosition()", ", true, 0, 0, 0")]
    [InlineData("return gone:GetRotation()", "0, 0, 0, 0")]
    [InlineData("return gone:GetChildCountE(), gone:GetParent(), gone:GetActiveSelf(), gone:GetComponentsInChildrenE(app.Canvas), gone:GetComponentInParentE(app.Canvas)", "0, nil, 0, nil, nil, 0")]
    [InlineData("goneRect:SetLocalPosition(1, 2, 3) gone:SetParentE(root, 0) gone:DestroyObject() return root:GetAnchorPosition()", "0, 0")]
    [InlineData("return pcall(gone.SortChildByZ, gone), pcall(root.SetRectTransformAnchor, root, 0, 0, 1, 1)", "false, false, test:1: Node.SetRectTransformAnchor: The object is missing or has been destroyed")]
    public void ScriptsMoveWhatIsOnTheScreen(string script, string expected)
    {
        // The results are joined by ", ". Lua keeps only the first value of a call unless it
        // stands last, so "w, h, image:GetRectTransformSize()" gives four texts, and brackets
        // around a last call cut it to one. A destroyed node returns an empty name, which is why
        // one expectation begins with a comma.
        Assert.Equal(expected, world.Run(script));
        // Calls on missing objects that return a default must also stay silent; those that raise
        // an error are caught by pcall within the script.
        Assert.Empty(world.TakeErrors());
    }

    [Fact]
    public void MistakesAreToldToTheScriptsLog()
    {
        // LogError is a global the scripts may define, and the helpers report to it. The root is
        // switched off first, so that the call with true has something to change.
        world.Run("function LogError(text) heard = (heard or '') .. text .. ';' end root:SetActiveE(0) root:SetActiveE(true) root:FindE('a'):SetParentE(nil, 1)");
        Assert.Equal("SetActiveE临时支持bool值传参，请及时修正成int （0为false,1为true)，或者使用GoHelp.SetActive(bool);a parent is nil;", world.Take("heard"));
        // Both calls complain but still act: the bool switches the root on, and the nil parent
        // detaches a, which is then found among the roots.
        Assert.Equal("1, nil", world.Run("return root:GetActiveSelf(), E.FindNodeByRoot('a'):GetParent()"));
    }

    [Fact]
    public void ClearedChildrenLeaveAtTheEndOfTheFrame()
    {
        // ClearChildren only marks the children from index 2 on; the count is still 5 until the
        // frame ends. RemoveAllChildren, by contrast, empties the node at once.
        world.Run("root:ClearChildren(2)");
        world.RunFrames();
        Assert.Equal("ab", world.Run("return order()"));
    }

    [Fact]
    public void MovementsEndWhereTheyShouldAndCallBack()
    {
        // The place of the callback differs: TweenMove takes it before the duration, TweenScale
        // after it. TweenLocalRotate accepts nil for it.
        world.Run("""
            heard = ""
            local function done(name) return function() heard = heard .. name end end
            root:TweenMove(1, 2, 3, done "a", 0.1, 2)
            root:FindE("a"):TweenLocalMoveX(5, 0.1)
            root:FindE("b"):TweenScale(2, 2, 2, 0.1, done "b")
            root:FindE("c"):TweenLocalRotate(0, 90, 0, 0.1, nil)
            root:FindE("d"):TweenMoveY(9.4, 0.1, nil, 1)
            """);
        // Six frames are enough for all the movements of 0.1 seconds.
        world.RunFrames(6);
        Assert.Equal("1, 2, 3", world.Run("return root:GetPosition()"));
        // The values of a, b and c are local, so the moving root does not disturb them. The height
        // of d is a world height, and with 1 as the last argument the 9.4 ends on the whole number
        // 9.
        Assert.Equal("5, 2, 90, 9", world.Run("""
            return (root:FindE("a"):GetLocalPosition()), (root:FindE("b"):GetLocalScale()), (select(2, root:FindE("c"):GetLocalEulerAngles())), (select(2, root:FindE("d"):GetPosition()))
            """));
        // The callbacks come in the order in which the movements were started, and each comes
        // once.
        Assert.Equal("ab", world.Take("heard"));
    }

    [Fact]
    public void WaysFollowTheGround()
    {
        // The ground is a flat square at height 1 that reaches from -5 to 5 in x and z, made of
        // two triangles that share the diagonal from corner 0 to corner 2.
        var mesh = DataAsset.Create<NavMesh>();
        (mesh.Vertices, mesh.Triangles, mesh.Areas) = ([new(-5, 1, -5), new(-5, 1, 5), new(5, 1, 5), new(5, 1, -5)], [0, 1, 2, 0, 2, 3], [0, 0]);
        // Ground is static and outlives the test, hence the clearing in the finally block.
        Ground.Add(mesh, Vector3.Zero);
        try
        {
            world.Run("path = app.NavPath() function LogError(text) heard = text end root:SetPosition(0, 1, 0)");
            // The first result says whether a way was found, the second whether the target is
            // already close: it is false at a distance of 3 and true at 0.1. A target at height
            // 1.5 is still brought down to the ground.
            Assert.Equal("true, false", world.Run("return E.CalculatePath(root.Transform, 3, 1.5, 0, path)"));
            Assert.Equal("true, true", world.Run("return E.CalculatePath(root.Transform, 0.1, 1, 0, path)"));
            Assert.Equal("false, false", world.Run("return E.CalculatePath(nil, 3, 1, 0, path)"));
            // x = 30 lies far beyond the edge at 5, so there is no way.
            Assert.Equal("false, false", world.Run("return E.CalculatePathByPos(0, 1, 0, 30, 1, 0, path)"));
            // Corners are written as x#y#z with "|" between them. Nothing stands in the way, so
            // only start and end appear.
            Assert.Equal("0#1#0|3#1#0", world.Run("return E.CalculatePathString(0, 1, 0, 3, 1, 0)"));
            // A point at height 90 is put on the ground at 1, but one at 150 is out of reach and
            // comes back unchanged.
            Assert.Equal("2, 1, 0", world.Run("return E.FixedPath(2, 90, 0)"));
            Assert.Equal("2, 150, 0", world.Run("return E.FixedPath(2, 150, 0)"));
            // The first call lowers 1.5 to the ground at 1. The second, at height 9, finds no
            // ground near enough, so it leaves the node in place and reports the failure.
            Assert.Equal("2, 1, 1", world.Run("root.Transform:SamplePosition(2, 1.5, 1) root.Transform:SamplePosition(2, 9, 1) return root:GetPosition()"));
            Assert.Equal("位置矫正失败x2y9z1", world.Take("heard"));
            // The node stands at z = 1 and looks along z, so 2 forward gives 3. Going on by 50
            // would leave the ground, and the node does not move.
            Assert.Equal("2, 1, 3", world.Run("root:SetForwardPosition(2, 1, 0) root:SetForwardPosition(50, 1, 0) return root:GetPosition()"));
        }
        finally
        {
            Ground.Clear();
        }
    }

    [Fact]
    public void SearchesGiveNullWhenNothingFits()
    {
        // The tree is top, middle and low, with two components on middle and one on the inactive
        // low. This separates searches that take one per node, skip the node asked, or skip
        // inactive nodes.
        var root = new Node("top");
        var middle = new Node("middle", root.Transform);
        var low = new Node("low", middle.Transform) { Active = false };
        var (first, second, third) = (middle.Add<Marked>(), middle.Add<Marked>(), low.Add<Marked>());
        var heard = new List<Component>();

        // With false the node asked is left out, so its own component does not count, and the
        // result is null rather than an empty list.
        Assert.Null(low.FindComponentsInChildren<Marked>(false));
        // The callback hears the components the condition refuses. It also hears third on the
        // inactive node, so the false is not about inactive ones.
        Assert.Null(root.FindComponentsInChildren<Marked>(false, _ => false, heard.Add));
        Assert.Equal([first, second, third], heard);
        // Only the first component of each node is taken, so second is missing.
        Assert.Equal([first, third], middle.FindComponentsInChildren<Marked>(true, _ => true)!);
        // The node asked is taken without consulting the condition; only what lies below it is
        // tested.
        Assert.Equal([first], middle.FindComponentsInChildren<Marked>(true, _ => false)!);
        // The search covers the whole tree even when it starts at the bottom, and goes from the
        // top down.
        Assert.Equal([first, third], low.FindAllComponentsInOrder<Marked>()!);
        Assert.Equal([first, second], low.FindComponentsInParent<Marked>(false)!);
        // Without the flag the inactive low is skipped; the next search is told to include it.
        Assert.Equal([first, second], root.GetInterfacesInChlidren<IMarked>()!);
        Assert.Equal([first, second, third], root.FindInterfacesInChildren<IMarked>(true)!);
        // Here the node asked does not count, so the two components on middle are missing.
        Assert.Equal([third], middle.FindInterfacesInChildren<IMarked>(true)!);
        // Marked is a class, and this search accepts interfaces only, so it gives null although
        // components of that type exist.
        Assert.Null(root.GetInterfacesInChlidren<Marked>());
        Assert.Equal("top/middle/low", low.GetHierarchyPath());
    }

    [Fact]
    public void SavedLayersComeBack()
    {
        var root = new Node("top") { Layer = 3 };
        var low = new Node("low", root.Transform) { Layer = 4 };
        var saved = new Dictionary<int, int>();
        root.Transform.SetLayerAndSaveDic(8, saved);
        // Saving a second time must not replace the first entries: the layer is 8 by now, yet 3
        // and 4 have to come back.
        root.Transform.SetLayerAndSaveDic(9, saved);
        Assert.Equal((9, 9), (root.Layer, low.Layer));
        root.Transform.SetLayerByDic(saved);
        Assert.Equal((3, 4), (root.Layer, low.Layer));
        // The root has the ignored layer 3 and keeps it, but its child is still visited and goes
        // from 4 to 5.
        root.Transform.SetLayer(5, ignoreLayer: 3);
        Assert.Equal((3, 5), (root.Layer, low.Layer));
    }

    /// <summary>
    /// Start and length count width: 1 for a Latin letter, 2 for a Chinese character, 4 for the
    /// emoji. Five units of "一二三四" hold two characters, since a third would need 6. A start inside
    /// a character takes that character whole: in "a😀b" the emoji covers 1 to 5, so starting at 3
    /// with length 4 gives it, but with length 2 it does not fit. A length of int.MaxValue must not
    /// overflow when the start is added, and null gives an empty text.
    /// </summary>
    [Theory]
    [InlineData("一二三四", 0, 5, "一二")]
    [InlineData("一二三四", 0, 1, "")]
    [InlineData("abc", 0, 10, "abc")]
    [InlineData("abc", 1, 10, "bc")]
    [InlineData("abc", 3, 1, "")]
    [InlineData("ab一二", 3, 2, "一")]
    [InlineData("abc", 1, 1, "b")]
    [InlineData("abc", 1, int.MaxValue, "bc")]
    [InlineData(null, 2, 3, "")]
    [InlineData("a😀b", 0, 3, "a")]
    [InlineData("a😀b", 0, 5, "a😀")]
    [InlineData("a😀b", 2, 4, "😀")]
    [InlineData("a😀b", 3, 4, "😀")]
    [InlineData("a😀b", 4, 5, "😀b")]
    [InlineData("a😀b", 3, 2, "")]
    public void TextsAreCutByTheirWidth(string? text, int start, int length, string expected) =>
        Assert.Equal(expected, GlobalExtends.CutByteString(text, start, length));

    [Fact]
    public void SmallHelpers()
    {
        // The accented letter counts 1 although it is not ASCII; "一é" is 2 + 1 = 3.
        Assert.Equal([1, 3, 4], ((string[])["é", "一é", "😀"]).Select(GlobalExtends.GetUWidthLength));
        // The array becomes a Lua table that counts from 1, so "a" is at t[1].
        world.Globals.Set("names", new[] { "a", "b", "c" });
        Assert.Equal("3, a, c", world.Run("local t = app.GlobalExtends.ToLuaTable(names) return #t, t[1], t[3]"));
        List<(int Key, char Name)> items = [(3, 'a'), (1, 'b'), (3, 'c'), (2, 'd'), (1, 'e')];
        // The copy is taken before either sort, so both start from the same disorder.
        var byComparison = items.Clone()!;
        byComparison.BubbleSort((a, b) => a.Key - b.Key);
        items.BubbleSort((a, b) => a.Key > b.Key);
        // Equal keys keep their order: b before e for key 1, a before c for key 3. Sorting that
        // also swapped equal items would break this.
        Assert.Equal("bedac", string.Concat(items.Select(item => item.Name)));
        Assert.Equal(items, byComparison);
        // A Lua comparison may answer with a bool or with a number, and both must sort alike. The
        // list remains a .NET list, so the script reads it from index 0.
        foreach (var order in (string[])["a.Layer > b.Layer", "a.Layer - b.Layer"])
        {
            world.Globals.Set("nodes", new List<Node> { new("c") { Layer = 3 }, new("a") { Layer = 1 }, new("b") { Layer = 2 } });
            Assert.Equal("a, b, c", world.Run($"app.ListEntends.BubbleSort(app.Node, nodes, function(a, b) return {order} end) return nodes[0], nodes[1], nodes[2]"));
        }
        Assert.Equal(new Vector4(0, 0, 0, 1), new Quaternion(0, 0, 0, 2).Normalized());
        // A quaternion too short to be scaled gives all zeros, not the identity and not a division
        // by almost nothing.
        Assert.Equal(Vector4.Zero, new Quaternion(0, 0, 0, 0.000001f).Normalized());
    }

    private interface IMarked;

    /// <summary>
    /// Found both by its class and by its interface, so the two families of searches can be
    /// compared on the same components.
    /// </summary>
    private sealed class Marked : Component, IMarked;
}
