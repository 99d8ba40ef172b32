namespace Game.StartUp.Developer;

/// <summary>The developers' window: the last log lines, the frame rate, how many assets are held, and a line that runs Lua.</summary>
[OwnContentOnly]
public sealed class DebuggerComponent : Component, IOverlayDrawer
{
    private const int MostLines = 20, LongestLine = 140;

    private readonly Lock gate = new();
    private readonly Queue<string> lines = new();
    private readonly FpsInfo fpsInfo = new(0.5f);
    private string command = "";
    private bool isTyping;

    public bool ActiveWindow { get; set; }

    public void OnOverlay(Overlay ui)
    {
        if (!ActiveWindow) return;
        ui.Box("", new(10, 10, 900, 560));
        ui.BeginArea(new(20, 20, 880, 540));
        ui.BeginRow();
        if (ui.Button("Close")) Close();
        ui.Label($"{fpsInfo.CurrentFps:F1} frames a second, {ResourceManager.Instance.ResMap.Count} assets held");
        ui.EndRow();
        ui.BeginRow();
        var wants = ui.Toggle(isTyping, "Lua");
        if (wants != isTyping) Type(wants);
        ui.Label($"> {command}{(isTyping ? "_" : "")}");
        ui.EndRow();
        lock (gate)
        {
            foreach (var line in lines) ui.Label(line);
        }
        ui.EndArea();
    }

    protected override void OnEnable() => GameConsole.Written += Note;

    protected override void OnDisable()
    {
        GameConsole.Written -= Note;
        if (isTyping) Type(false);
    }

    protected override void OnUpdate()
    {
        fpsInfo.Update(Clock.Delta, Clock.RealDelta);
        while (isTyping && Keyboard.TryRead(out var key)) Take(key);
    }

    private void Close()
    {
        Type(false);
        ActiveWindow = false;
    }

    private void Type(bool isOn) => Keyboard.TextInput = isTyping = isOn;

    private void Take(in KeyEvent key)
    {
        switch (key.Key)
        {
            case KeyCode.None: command += key.Character; break;
            case KeyCode.Backspace when command.Length > 0: command = command[..^1]; break;
            case KeyCode.Return:
                LuaManager.Instance.SafeDoString(command);
                command = "";
                break;
            case KeyCode.Escape: Type(false); break;
        }
    }

    private void Note(MessageKind kind, string text, EngineObject? about)
    {
        var line = text.Split('\n')[0];
        lock (gate)
        {
            lines.Enqueue($"{kind}: {(line.Length > LongestLine ? line[..LongestLine] + "..." : line)}");
            if (lines.Count > MostLines) lines.Dequeue();
        }
    }
}
