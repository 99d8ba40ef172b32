namespace Battle.Tests.Harness;

/// <summary>Notes the events of some emitters as short texts, in the order in which they come.</summary>
public sealed class Heard
{
    private readonly List<string> events = [];

    public string Text => string.Join(' ', events);

    public Heard On(QVEvent emitter, params Enum[] keys)
    {
        foreach (var key in keys)
            emitter.AddEvent(key, args => events.Add(key + (args is [var first, ..] ? "(" + NameOf(first) + ")" : "")));
        return this;
    }

    public string Take()
    {
        var text = Text;
        events.Clear();
        return text;
    }

    private static string NameOf(object? value) => value switch
    {
        BaseBehavior behavior => behavior.Name,
        Fighter fighter => fighter.TeamType.ToString(),
        _ => value?.ToString() ?? "-",
    };
}
