namespace Engine.Input;

/// <summary>
/// The only entrance for input. What arrives is played back in order, once a frame. Those who look once a frame hear of keys and of
/// where the pointers stand, then of the buttons, then of the wheel; whatever would be told before its turn waits for the next frame.
/// </summary>
public sealed class InputFrame
{
    /// <summary>Pixels. A hand that turns the wheel moves the mouse a little: if that waited, both would lag.</summary>
    private const float Jump = 50;

    private static InputFrame current = new();

    private readonly Queue<Entry> waiting = new();
    private readonly HashSet<int> changed = [];

    internal static IInputSource? Source { get; private set; }

    /// <summary>Positions are drawing pixels. Id 0 is the mouse.</summary>
    public void PointerMoved(int id, Vector2 position) => waiting.Enqueue(new(EntryKind.Move) { Id = id, Position = position });

    public void PointerButton(int id, PointerButton button, bool down, Vector2 position) =>
        waiting.Enqueue(new(EntryKind.Button) { Id = id, Button = button, Down = down, Position = position });

    /// <summary>Up and right are positive.</summary>
    public void WheelTurned(Vector2 notches) => waiting.Enqueue(new(EntryKind.Wheel) { Position = notches });

    /// <summary>Again and again while a key is held.</summary>
    public void KeyChanged(KeyCode key, bool down, KeyModifiers modifiers) =>
        waiting.Enqueue(new(EntryKind.Key) { Key = key, Down = down, Modifiers = modifiers });

    public void TextTyped(string text) => waiting.Enqueue(new(EntryKind.Text) { Text = text });

    /// <summary>What the input method holds but has not committed.</summary>
    public void CompositionChanged(string text) => waiting.Enqueue(new(EntryKind.Composition) { Text = text });

    public void FocusChanged(bool focused) => waiting.Enqueue(new(EntryKind.Focus) { Down = focused });

    internal static void Start(IInputSource? source)
    {
        Source = source;
        current = new();
        Pointer.Start();
        Keyboard.Start();
    }

    internal static void Collect()
    {
        Pointer.BeginFrame();
        Keyboard.BeginFrame();
        Source?.Collect(current);
        current.Play();
        Pointer.EndCollection();
    }

    private void Play()
    {
        changed.Clear();
        var turn = 0;
        while (waiting.TryPeek(out var entry) && !Waits(entry, turn))
        {
            turn = Math.Max(turn, TurnOf(entry.Kind));
            waiting.Dequeue();
            Play(entry);
            // all that was held has been let go
            if (entry is { Kind: EntryKind.Focus, Down: false }) break;
        }
    }

    /// <summary>A pointer changes one button a frame, so that nobody misses a tap.</summary>
    private bool Waits(in Entry entry, int turn)
    {
        if (TurnOf(entry.Kind) < turn && (changed.Count > 0 || !IsSmallStep(entry) && !IsRepeat(entry))) return true;
        return entry.Kind == EntryKind.Button && !changed.Add(entry.Id);
    }

    private static bool IsSmallStep(in Entry entry) => entry.Kind == EntryKind.Move && Vector2.Distance(entry.Position, Pointer.Position) < Jump;

    /// <summary>A held key says the same thirty times a second: if that waited for each turn of the wheel, slow frames would never catch up.</summary>
    private static bool IsRepeat(in Entry entry) => entry is { Kind: EntryKind.Key, Down: true } && Keyboard.IsDown(entry.Key);

    private static int TurnOf(EntryKind kind) => kind switch { EntryKind.Button => 1, EntryKind.Wheel => 2, _ => 0 };

    private static void Play(in Entry entry)
    {
        switch (entry.Kind)
        {
            case EntryKind.Move: Pointer.Move(entry.Id, entry.Position); break;
            case EntryKind.Button: Pointer.Press(entry.Id, entry.Button, entry.Down, entry.Position); break;
            case EntryKind.Wheel: Pointer.Turn(entry.Position); break;
            case EntryKind.Key: Keyboard.Press(entry.Key, entry.Down, entry.Modifiers); break;
            case EntryKind.Text: Keyboard.Type(entry.Text!); break;
            case EntryKind.Composition: Keyboard.Compose(entry.Text!); break;
            default:
                if (entry.Down) break;
                Pointer.LoseFocus();
                Keyboard.LoseFocus();
                break;
        }
    }

    private enum EntryKind : byte { Move, Button, Wheel, Key, Text, Composition, Focus }

    private struct Entry(EntryKind kind)
    {
        public readonly EntryKind Kind = kind;
        public bool Down;
        public int Id;
        public PointerButton Button;
        public Vector2 Position;
        public KeyCode Key;
        public KeyModifiers Modifiers;
        public string? Text;
    }
}
