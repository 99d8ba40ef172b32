/*
 * Checks that FPoolManager lends out, takes back and destroys instances of a template, and that
 * the cache's counts follow. The constructor lays down one bundle, fx/hit.ab, and Spawn fetches
 * instances of it through the default pool. A test returns them with PutInPool and looks at who
 * comes back, who is destroyed and what is reported. Destruction shows after a frame, so most
 * checks run frames first.
 */
using Game.Assets.Pools;
using ResourceLoad;

namespace Game.Tests.Assets;

public sealed class InstancePoolTests : IDisposable
{
    private readonly GameWorld game = new();
    private readonly string file;

    public InstancePoolTests()
    {
        // The child is there for the tests: it shows whether a layer reaches the whole tree and,
        // under another name, whether a newer bundle was read.
        file = game.Put("fx/hit.ab", GameWorld.Template("fx/Hit", """{ "name": "Hit", "children": [ { "name": "Flash" } ] }"""));
        game.Finish();
    }

    /// <summary>
    /// Read from the manager at every use and not kept in a field, so a test works with the
    /// instance that is current at that moment.
    /// </summary>
    private static FPoolManager Pools => FPoolManager.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_newest_is_spawned_and_the_oldest_is_fetched()
    {
        var (a, b) = (Spawn(), Spawn());
        // Both instances exist already, and without the file whatever comes next must come from
        // the pool.
        File.Delete(file);
        Pools.PutInPool(a);
        Pools.PutInPool(b);
        var parent = new Node("Fighter") { Layer = 8 };
        Transform? spawned = null;
        Pools.LoadObjectFromPool("fx/hit", parent, (_, instance) => spawned = instance, isSetLayer: true);
        // b was returned last and is handed out first, inside the call. That leaves a for
        // GetObjectFromPool, which then answers null and makes nothing new.
        Assert.Same(b, spawned);
        Assert.Equal((true, parent.Transform, 8), (b.Node.ActiveInScene, b.Parent, b.Child(0).Node.Layer));
        Assert.Same(a.Node, Pools.GetObjectFromPool("fx/hit"));
        Assert.Null(Pools.GetObjectFromPool("fx/hit"));
    }

    [Fact]
    public void Only_the_default_pool_makes_itself()
    {
        Pools.DestroyPool(FPoolManager.DEFAULTPOOL);
        // Succeeds although the default pool was just destroyed, so that pool is made on demand.
        // "World" is not: loading from it calls nobody back.
        Spawn();
        Pools.LoadObjectFromPool("fx/hit", (Transform?)null, (_, _) => Assert.Fail("nobody spawns here"), "World");
        // Starts with a real object, so that the null below proves that the callback was called
        // with null.
        var cached = new Node().Transform;
        Pools.CacheObjToPool("fx/hit", instance => cached = instance, "World");
        Assert.Null(cached);
        Assert.Equal(2, game.World.TakeErrors().Count(line => line.Contains("没有对应的缓冲池")));
    }

    [Fact]
    public void What_is_returned_twice_or_came_from_elsewhere_is_destroyed()
    {
        // Four fates: the stranger did not come from a pool and is destroyed; late goes to a pool
        // that once existed and is destroyed silently; lost goes to a name no pool has, stays
        // active and causes the one error; hit is returned twice and destroyed.
        var (hit, late, lost, stranger) = (Spawn(), Spawn(), Spawn(), new Node("stranger"));
        Pools.PutInPool(stranger);
        Pools.CreatePool("a pool that has gone");
        Pools.DestroyPool("a pool that has gone");
        Pools.PutInPool(late, "a pool that has gone");
        Pools.PutInPool(lost, "Defualt");
        Pools.PutInPool(hit);
        Pools.PutInPool(hit);
        game.World.RunFrames();
        Assert.True(stranger == null && hit == null && late == null);
        Assert.True(lost.Node.ActiveInScene);
        Assert.Contains("没有对应的缓冲池", Assert.Single(game.World.TakeErrors()));
        // The pool must not hand out the instance that was destroyed while it lay there.
        Assert.True(Spawn() != null);
    }

    [Fact]
    public void What_is_given_to_a_pool_that_never_was_is_told()
    {
        Pools.PutInPool(Spawn().Node.Get<TemplateAutoDestroy>(), "nowhere");
        Assert.Contains("没有对应的缓冲池", Assert.Single(game.World.TakeErrors()));
    }

    [Fact]
    public void Copies_are_made_from_one_parked_instance_and_count_for_themselves()
    {
        var copies = new List<Transform>();
        Pools.InstantiateObjectFromPool("fx/hit", made => copies.Add((Transform)made));
        game.World.RunUntil(() => copies.Count == 1);
        // No frame runs after this call, so the second copy must be made at once from the parked
        // instance.
        Pools.InstantiateObjectFromPool("fx/hit", made => copies.Add((Transform)made));
        Assert.All(copies, copy => Assert.Equal(("Hit", false, null), (copy.Name, copy.Node.Active, copy.Parent)));
        // One parked instance and two copies make 3. Cleaning the pool takes one away and
        // destroying the first copy another, which leaves 1 below.
        Assert.Equal(3, game.Cache.ResMap["fx/hit/hit(eTemplate)"].RefCount);
        Pools.CleanPool(FPoolManager.DEFAULTPOOL);
        copies[0].Node.Destroy();
        game.World.RunFrames(2);
        Assert.Equal(1, game.Cache.ResMap["fx/hit/hit(eTemplate)"].RefCount);
    }

    /// <summary>An update has brought other bundles.</summary>
    [Fact]
    public void After_the_cache_was_emptied_everything_is_made_anew()
    {
        var (parked, used, copied) = (Spawn(), Spawn(), Spawn());
        Pools.PutInPool(parked);
        game.Cache.ReleaseAll();
        var keeper = copied.Node.Get<TemplateAutoDestroy>();
        // Returning an instance from before the reset destroys it instead of storing it, whether
        // it is given as a transform or as its TemplateAutoDestroy.
        Pools.PutInPool(used);
        Pools.PutInPool(keeper);
        game.World.RunFrames();
        Assert.True(parked == null && used == null && copied == null);

        // The new child name shows that neither a parked instance nor the old template was used
        // again.
        game.Write(file, "fx/hit.ab", GameWorld.Template("fx/Hit", """{ "name": "Hit", "children": [ { "name": "Newer flash" } ] }"""));
        Assert.Equal("Newer flash", Spawn().Child(0).Name);
    }

    [Fact]
    public void A_waited_for_instance_alone_holds_its_count()
    {
        var request = game.Cache.LoadTemplateInstanceCoRequest("fx/hit");
        game.World.RunUntil(() => request.isDone);
        // There is no separate use to release: the count hangs on the instance and falls to 0 when
        // that is destroyed.
        Assert.Null(request.ResRef);
        Assert.Equal(1, game.Cache.ResMap["fx/hit/hit(eTemplate)"].RefCount);
        ((Node)request.Asset!).Destroy();
        game.World.RunFrames(2);
        Assert.Equal(0, game.Cache.ResMap["fx/hit/hit(eTemplate)"].RefCount);
    }

    [Fact]
    public void A_closed_manager_takes_nothing_back()
    {
        var hit = Spawn();
        // While the manager is inactive, a return leaves the instance as it is and a load stays
        // unanswered, even after three frames.
        Pools.isActive = false;
        Pools.PutInPool(hit);
        Pools.LoadObjectFromPool("fx/hit", (Transform?)null, (_, _) => Assert.Fail("closed"));
        game.World.RunFrames(3);
        Assert.True(hit.Node.Active);
    }

    [Fact]
    public void Items_of_recycling_lists_are_copies_of_their_sample()
    {
        var sample = new Node("Row");
        var first = Pools.GetLoopListObjectFromPool("bag", sample)!;
        Pools.PutInLoopListPool("bag", first.Transform);
        Assert.False(first.ActiveInScene);
        // A returned row is used again before another copy of the sample is made. The next request
        // finds the list empty and gets a new copy.
        Assert.Same(first, Pools.GetLoopListObjectFromPool("bag", sample));
        Assert.NotSame(first, Pools.GetLoopListObjectFromPool("bag", sample));
        Pools.PutInLoopListPool("bag", first.Transform);
        Pools.ClearLoopListPoolByKey("bag");
        game.World.RunFrames();
        Assert.True(first == null);
    }

    /// <summary>
    /// Names no pool, so the default one serves. The first load needs frames to read the bundle,
    /// hence the wait; an instance from the pool arrives inside the call.
    /// </summary>
    private Transform Spawn()
    {
        Transform? hit = null;
        Pools.LoadObjectFromPool("fx/hit", (Transform?)null, (_, instance) => hit = instance);
        game.World.RunUntil(() => hit != null);
        return hit!;
    }
}
