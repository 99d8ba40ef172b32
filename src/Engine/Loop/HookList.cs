namespace Engine.Loop;

/// <summary>
/// The running components that override one frame hook, in run order. An entry counts as long as its component still has
/// the ticket of that entry, so leaving costs nothing and coming back gives a new place.
/// </summary>
internal sealed class HookList<TCall> where TCall : struct, IHookCall
{
    private readonly List<Entry> entries = [];
    private readonly List<Entry> joining = [];
    private bool hasLeft;

    public void Join(Component component, int ticket) => joining.Add(new(component, ticket, component.Class.RunOrder));

    public void Leave() => hasLeft = true;

    public void Clear()
    {
        entries.Clear();
        joining.Clear();
    }

    /// <summary>Those who join after this are called from the next frame on.</summary>
    public void Prepare()
    {
        if (hasLeft)
        {
            entries.RemoveAll(static e => e.IsOver);
            joining.RemoveAll(static e => e.IsOver);
            hasLeft = false;
        }
        if (joining.Count == 0) return;
        entries.AddRange(joining);
        joining.Clear();
        entries.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Ticket.CompareTo(b.Ticket));
    }

    public void Run()
    {
        var next = 0;
        while (next < entries.Count)
        {
            try
            {
                while (next < entries.Count)
                {
                    var entry = entries[next++];
                    if (entry.Component.Ticket == entry.Ticket && entry.Component.IsStarted) default(TCall).Call(entry.Component);
                }
            }
            catch (Exception e)
            {
                Boundary.Report(entries[next - 1].Component, default(TCall).Name, e);
            }
        }
    }

    private readonly record struct Entry(Component Component, int Ticket, int Order)
    {
        public bool IsOver => Component.Ticket != Ticket;
    }
}
