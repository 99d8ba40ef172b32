/*
 * Logs its lifecycle hooks through Note into one static list, shared by all recorders, so calls on
 * different components stand in the order they came; Take returns the text and empties the list
 * for the next check.
 */
namespace Engine.Tests;

/// <summary>Writes down each hook that is called on it.</summary>
public class Recorder : Component
{
    public static readonly List<string> Calls = [];

    public string Label = "";
    [NotStored] public Action<Recorder, string>? On;

    public static string Take()
    {
        var text = string.Join(" ", Calls);
        Calls.Clear();
        return text;
    }

    protected override void OnCreate() => Note("create");
    protected override void OnEnable() => Note("enable");
    protected override void OnStart() => Note("start");
    protected override void OnFixedStep() => Note("fixed");
    protected override void OnUpdate() => Note("update");
    protected override void OnLateUpdate() => Note("late");
    protected override void OnDisable() => Note("disable");
    protected override void OnDestroy() => Note("destroy");

    private void Note(string hook)
    {
        // Logged before On runs, so hooks set off by the callback come after this one.
        Calls.Add(Label + hook);
        On?.Invoke(this, hook);
    }
}
