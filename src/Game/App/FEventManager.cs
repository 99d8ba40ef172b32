namespace Game.App;

/// <summary>The program's event bus. It goes with its scene; the next one begins empty.</summary>
public sealed class FEventManager : FGameEvent
{
    private static FEventManager? _inst;

    public static Node? ManagerGO { get; private set; }

    public static FEventManager Inst
    {
        get
        {
            if (_inst != null) return _inst;
            ManagerGO = new Node("FEventManager");
            return _inst = ManagerGO.Add<FEventManager>();
        }
    }

    public void Init() { }

    public void SetParent(Transform parent) => Transform.SetParent(parent, keepWorld: true);

    protected override void EventHandlerError(Exception error) { }

    protected override void OnUpdate() => UpdateEvent();
}
