/*
 * Turns the overlaps found in each fixed step into Entered, Inside and Left calls on the listeners
 * of both shapes. Step stamps each running pair it finds with the current step number, and EndOld
 * ends the contacts with another stamp. Leave ends those of one shape at once. A listener may
 * switch off or destroy a shape while it is being called, so a contact can end in the middle of
 * its own telling; IsTelling and IsOver keep track of that.
 */
namespace Engine.Physics;

/// <summary>Which shapes are inside which triggers, and who is told.</summary>
internal static class Contacts
{
    private static readonly Dictionary<(int, int), Contact> Known = [];
    private static readonly List<(HitShape, HitShape)> Pairs = [];
    private static readonly List<Contact> Ended = [];
    private static int step;

    public static void Reset()
    {
        Known.Clear();
        step = 0;
    }

    /// <summary>After the hooks of each fixed step.</summary>
    public static void Step()
    {
        step++;
        Pairs.Clear();
        Space.FindContacts(Pairs);
        foreach (var (a, b) in Pairs)
        {
            // A listener told earlier in this loop may have switched one off. Without a new stamp,
            // a contact still known ends below.
            if (!a.Running || !b.Running) continue;
            var key = KeyOf(a, b);
            var isNew = !Known.TryGetValue(key, out var contact);
            if (isNew) Known[key] = contact = new(a, b);
            // If 7 is stamped here and the pair is missing in step 8, EndOld finds the 7 and ends
            // it.
            contact!.Step = step;
            Tell(contact, isNew ? Change.Entered : Change.Inside);
        }
        EndOld();
    }

    /// <summary>The shape is going while its node can still be read.</summary>
    public static void Leave(HitShape shape)
    {
        if (Known.Count == 0) return;
        // Gathered first, because End changes Known and calls listeners, which may change it too.
        var left = Lists<Contact>.Take();
        foreach (var contact in Known.Values)
            if (ReferenceEquals(contact.A, shape) || ReferenceEquals(contact.B, shape)) left.Add(contact);
        foreach (var contact in left) End(contact);
        Lists<Contact>.Return(left);
    }

    private static void EndOld()
    {
        Ended.Clear();
        foreach (var contact in Known.Values)
            if (contact.Step != step) Ended.Add(contact);
        foreach (var contact in Ended) End(contact);
    }

    /// <summary>When one side is destroyed while the pair is being told something, the rest is left out.</summary>
    private static void End(Contact contact)
    {
        // Only the first call finds the pair, so nested endings tell Left once.
        if (!Known.Remove(KeyOf(contact.A, contact.B))) return;
        contact.IsOver = true;
        // The && binds first: when a shape is merely switched off during the telling, Left is told
        // at once, inside the running call.
        if (!contact.IsTelling || !contact.A.IsGoing && !contact.B.IsGoing) TellLeft(contact);
    }

    private static void Tell(Contact contact, Change change)
    {
        contact.IsTelling = true;
        Tell(contact, contact.A, contact.B, change);
        Tell(contact, contact.B, contact.A, change);
        contact.IsTelling = false;
    }

    /// <summary>Whoever has heard of the other hears that it is gone, also when it was switched off meanwhile itself.</summary>
    private static void TellLeft(Contact contact)
    {
        // IsOver is already set, so no Tell adds to this list meanwhile.
        foreach (var (listener, other) in contact.Told)
        {
            if (other == null || ((Component)listener).IsGoing) continue;
            try
            {
                listener.Left(other);
            }
            catch (Exception error)
            {
                Boundary.Report((Component)listener, nameof(listener.Left), error);
            }
        }
    }

    private static void Tell(Contact contact, HitShape self, HitShape other, Change change)
    {
        if (contact.IsOver || self == null || other == null) return;
        var listeners = Lists<ITriggerListener>.Take();
        self.Node.GetAll(listeners, Reach.Self);
        foreach (var listener in listeners)
        {
            if (listener is not Component { Running: true } component) continue;
            // Noted before the call, so that a listener that throws or ends the contact can still
            // hear Left. One that turns up later is noted at its first Inside, without an Entered.
            if (!contact.Told.Contains((listener, other))) contact.Told.Add((listener, other));
            try
            {
                if (change == Change.Entered) listener.Entered(other);
                else listener.Inside(other);
            }
            catch (Exception error)
            {
                Boundary.Report(component, change.ToString(), error);
            }
            if (contact.IsOver) break;
        }
        Lists<ITriggerListener>.Return(listeners);
    }

    /// <summary>The same whichever of the two is the trigger.</summary>
    private static (int, int) KeyOf(HitShape a, HitShape b) =>
        (Math.Min(a.InstanceId, b.InstanceId), Math.Max(a.InstanceId, b.InstanceId));

    /// <summary>
    /// The names also serve as the hook names in error reports.
    /// </summary>
    private enum Change { Entered, Inside }

    private sealed class Contact(HitShape a, HitShape b)
    {
        public readonly HitShape A = a, B = b;
        public readonly List<(ITriggerListener Listener, HitShape Other)> Told = [];
        public int Step;
        public bool IsTelling, IsOver;
    }
}
