namespace Engine.Events;

/// <summary>Takes every kind of event and passes it to the callbacks that ask for it.</summary>
public sealed class EventTrigger : Component
{
    public List<Entry> Entries { get; set; } = [];

    internal void Call(EventKind kind, UiEvent e)
    {
        var called = Lists<Entry>.Take();
        called.AddRange(Entries ?? []);
        foreach (var entry in called)
        {
            if (entry.Kind == kind) entry.Callback?.Raise(e);
        }
        Lists<Entry>.Return(called);
    }

    public sealed record Entry(EventKind Kind, Signal<UiEvent> Callback);
}
