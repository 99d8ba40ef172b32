/*
 * Checks what trigger listeners are told when shapes meet, stay together and part. Add puts a box
 * and an Ears listener on one node; Ears writes "+name", "=name" and "-name" for enter, stay and
 * exit, and the tests compare that transcript. Meetings are found while world.RunFrames runs,
 * whereas a shape that is switched off or destroyed has its exit told within that very call. Boxes
 * from Add start at the origin, so two of them overlap until one is moved.
 */
using Engine.Physics;

namespace Engine.Tests.Physics;

public sealed class TriggerTests : IDisposable
{
    private readonly TestWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void Both_nodes_hear_enter_stay_and_exit()
    {
        var (zone, zoneEars) = Add("zone", isTrigger: true);
        var (walker, walkerEars) = Add("walker", isTrigger: false);
        ((HitBox)zone).Size = new(4.5f, 1, 1);
        walker.Transform.Position = new(-4, 0, 0);
        // The half widths add up to 2.25 + 0.5 = 2.75, so of the walker's stops from -4 to 3 the
        // five from -2 to 2 overlap: one enter, four stays, and the exit at 3 in the last frame.
        for (var i = 0; i < 8; i++)
        {
            world.RunFrames();
            walker.Transform.Position += Vector3.UnitX;
        }
        Assert.Equal("+walker =walker =walker =walker =walker -walker", zoneEars.Heard);
        Assert.Equal("+zone =zone =zone =zone =zone -zone", walkerEars.Heard);
    }

    [Fact]
    public void A_crowd_in_one_place_is_told_at_once()
    {
        // All 400 share one spot, which makes 400 * 399 / 2 = 79800 pairs, so work per pair has to
        // stay small.
        for (var i = 0; i < 400; i++) new Node("guest").Add<HitCapsule>().IsTrigger = true;
        var before = Environment.CpuUsage.TotalTime;
        world.RunFrames(2);
        Assert.InRange((Environment.CpuUsage.TotalTime - before).TotalSeconds, 0, 5);
    }

    [Fact]
    public void Touching_is_not_enough()
    {
        var (_, ears) = Add("zone", isTrigger: true);
        var (other, _) = Add("other", isTrigger: false);
        // At a distance of 1 the unit boxes share just the face at x = 0.5; at 0.99 they overlap
        // by 0.01.
        other.Transform.Position = Vector3.UnitX;
        world.RunFrames(2);
        Assert.Equal("", ears.Heard);
        other.Transform.Position = new(0.99f, 0, 0);
        world.RunFrames();
        Assert.Equal("+other", ears.Heard);
    }

    [Theory]
    [InlineData("component off")]
    [InlineData("component destroyed")]
    [InlineData("node off")]
    [InlineData("node destroyed")]
    public void Whoever_goes_leaves_at_once_with_a_readable_node(string how)
    {
        var (_, ears) = Add("zone", isTrigger: true);
        var (guest, _) = Add("guest", isTrigger: true);
        world.RunFrames();
        if (how == "component off") guest.Enabled = false;
        if (how == "component destroyed") guest.DestroyNow();
        if (how == "node off") guest.Node.Active = false;
        if (how == "node destroyed") guest.Node.DestroyNow();
        // No frame has run since the change, so the exit came from the change itself. Ears.Left
        // reads other.Node.Name, so the node must still be readable then, even while it is being
        // destroyed.
        Assert.Equal("+guest -guest", ears.Heard);
        world.RunFrames(2);
        Assert.Equal("+guest -guest", ears.Heard);
    }

    [Fact]
    public void A_listener_may_destroy_the_other_side()
    {
        var (_, ears) = Add("zone", isTrigger: true);
        var (guest, guestEars) = Add("guest", isTrigger: false);
        ears.DestroysOther = true;
        world.RunFrames(2);
        // The variable still holds the object; a destroyed one compares equal to null. The guest
        // went before its own listener had its turn, so it heard nothing.
        Assert.True(guest == null);
        Assert.Equal("+guest", ears.Heard);
        Assert.Equal("", guestEars.Heard);
        Assert.Empty(world.TakeErrors());
    }

    [Theory]
    [InlineData("+", true)]
    [InlineData("+", false)]
    [InlineData("=", true)]
    [InlineData("=", false)]
    public void Who_has_heard_of_the_other_hears_it_leave_when_a_listener_switches_one_off(string when, bool isOther)
    {
        foreach (var wholeNode in (bool[])[false, true])
        {
            var (zone, ears) = Add("zone", isTrigger: true);
            var (guest, guestEars) = Add("guest", isTrigger: false);
            var gone = isOther ? guest : zone;
            ears.On = heard =>
            {
                if (heard != when) return;
                if (wholeNode) gone.Node.Active = false;
                else gone.Enabled = false;
                // The exit arrives nested inside the call that switches the shape off, before the
                // listener returns.
                Assert.EndsWith("-guest", ears.Heard);
            };
            world.RunFrames(3);
            Assert.Equal(when == "+" ? "+guest -guest" : "+guest =guest -guest", ears.Heard);
            // At "+" the zone is told first, so the guest has not heard of it and gets no exit
            // either. At "=" the guest heard the enter one frame earlier and is owed the exit,
            // though its own stay is left out.
            Assert.Equal(when == "+" ? "" : "+zone -zone", guestEars.Heard);
            // Both go before the second round, whose new pair stands in the same place.
            zone.Node.DestroyNow();
            guest.Node.DestroyNow();
        }
    }

    [Fact]
    public void A_neighbour_that_makes_a_trigger_of_a_new_shape_leaves_nothing_behind()
    {
        // The node starts inactive so that On is in place before the create hook runs. The
        // Recorder is added ahead of the box to change IsTrigger while the box is still coming up.
        var node = new Node("passing") { Active = false };
        var early = node.Add<Recorder>();
        early.On = (self, hook) => { if (hook == "create") self.Node.Get<HitBox>()!.IsTrigger = true; };
        node.Add<HitBox>();
        node.Active = true;
        world.RunFrames();
        node.DestroyNow();

        var (_, zoneEars) = Add("zone", isTrigger: true);
        var (_, guestEars) = Add("guest", isTrigger: false);
        world.RunFrames();
        // A leftover of the destroyed shape would show up here as an extra entry or an error.
        Assert.Equal(("+guest", "+zone"), (zoneEars.Heard, guestEars.Heard));
        Assert.Empty(world.TakeErrors());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_pair_goes_on_when_the_solid_one_becomes_a_trigger_too(bool isGuestOlder)
    {
        if (isGuestOlder) Add("guest", isTrigger: false);
        var (_, ears) = Add("zone", isTrigger: true);
        if (!isGuestOlder) Add("guest", isTrigger: false);
        world.RunFrames();
        Scene.Find("guest")!.Get<HitBox>()!.IsTrigger = true;
        world.RunFrames(2);
        // One enter and two stays for three frames: the change of IsTrigger must not end the pair
        // and begin it anew, whichever shape is older.
        Assert.Equal("+guest =guest =guest", ears.Heard);
    }

    [Fact]
    public void Notices_a_moved_shape_whose_bounds_were_read_before()
    {
        var (_, ears) = Add("zone", isTrigger: true);
        var (guest, _) = Add("guest", isTrigger: false);
        for (var i = 1; i < 5; i++) Add("far", isTrigger: false).Item1.Transform.Position = new(100 * i, 0, 0);
        guest.Transform.Position = new(700, 0, 0);
        world.RunFrames();
        guest.Transform.Position = Vector3.Zero;
        // This read brings the bounds up to date before the frame does; the frame must notice the
        // move all the same.
        Assert.Equal(Vector3.Zero, guest.Bounds.Center);
        world.RunFrames();
        Assert.Equal("+guest", ears.Heard);
    }

    private static (HitShape, Ears) Add(string name, bool isTrigger)
    {
        var node = new Node(name);
        var shape = node.Add<HitBox>();
        shape.IsTrigger = isTrigger;
        return (shape, node.Add<Ears>());
    }

    private sealed class Ears : Component, ITriggerListener
    {
        private readonly List<string> heard = [];
        public bool DestroysOther;
        public Action<string>? On;

        public string Heard => string.Join(' ', heard);

        public void Entered(HitShape other)
        {
            // Written down before the callbacks run, so they find this entry in Heard, and before
            // the other node can be destroyed.
            heard.Add("+" + other.Node.Name);
            if (DestroysOther) other.Node.DestroyNow();
            On?.Invoke("+");
        }

        public void Inside(HitShape other)
        {
            heard.Add("=" + other.Node.Name);
            On?.Invoke("=");
        }

        public void Left(HitShape other) => heard.Add("-" + other.Node.Name);
    }
}
