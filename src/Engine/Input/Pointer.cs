namespace Engine.Input;

/// <summary>Mouse and fingers, as they stood when the frame began. Positions are drawing pixels from the lower left.</summary>
public static class Pointer
{
    /// <summary>For each notch of the wheel.</summary>
    private const float WheelUnits = 10;

    /// <summary>Axis units for each pixel.</summary>
    private const float AxisUnits = 0.05f;

    private static readonly List<Touch> Held = [];
    private static Vector2 firstBefore;
    private static int firstId;
    private static int down, pressed, released;

    /// <summary>Of the first finger, else of the mouse.</summary>
    public static Vector2 Position { get; private set; }

    /// <summary>This frame's turn, up and right positive; a notch is 10.</summary>
    public static Vector2 Wheel { get; private set; }

    /// <summary>Everything pressed, and what ended in this frame.</summary>
    public static IReadOnlyList<Touch> Touches => Held;

    /// <summary>Off: only the first finger counts.</summary>
    public static bool MultiTouch { get; set; } = true;

    /// <summary>Where the mouse stands; null until it has moved once.</summary>
    internal static Vector2? Mouse { get; private set; }

    /// <summary>Whatever is released in this frame was not let go by the player.</summary>
    internal static bool IsCancelled { get; private set; }

    public static bool IsDown(PointerButton b) => (down & 1 << (int)b) != 0 || b == PointerButton.Left && HasFinger(static t => !t.IsOver);
    public static bool WasPressed(PointerButton b) => (pressed & 1 << (int)b) != 0 || b == PointerButton.Left && HasFinger(static t => t.Phase == TouchPhase.Began);
    public static bool WasReleased(PointerButton b) => (released & 1 << (int)b) != 0 || b == PointerButton.Left && HasFinger(static t => t.IsOver);

    /// <summary>"Mouse X" and "Mouse Y": how far the first touch has moved in this frame, -1 to 1; 0 with nothing pressed.</summary>
    public static float GetAxis(string name)
    {
        if (name is not ("Mouse X" or "Mouse Y")) throw new ArgumentException($"No axis is called '{name}'");
        if (Held.Count == 0 || Held[0].Phase == TouchPhase.Began) return 0;
        var way = (Held[0].Position - firstBefore) * AxisUnits;
        return Math.Clamp(name == "Mouse X" ? way.X : way.Y, -1, 1);
    }

    internal static bool WasMousePressed(PointerButton b) => (pressed & 1 << (int)b) != 0;
    internal static bool WasMouseReleased(PointerButton b) => (released & 1 << (int)b) != 0;

    internal static void Start()
    {
        Held.Clear();
        (Position, Wheel, Mouse, firstBefore) = (default, default, null, default);
        (down, pressed, released) = (0, 0, 0);
        (MultiTouch, IsCancelled) = (true, false);
    }

    internal static void BeginFrame()
    {
        (pressed, released, Wheel, IsCancelled) = (0, 0, default, false);
        Held.RemoveAll(static t => t.IsOver);
        for (var i = 0; i < Held.Count; i++) Held[i] = Held[i] with { Phase = TouchPhase.Stationary };
        if (Held.Count > 0) (firstId, firstBefore) = (Held[0].Id, Held[0].Position);
    }

    internal static void EndCollection()
    {
        if (Held.Count > 0 && Held[0].Id != firstId) (firstId, firstBefore) = (Held[0].Id, Held[0].Position);
        if (Held.Count > 0 && Held[0].Id != 0) Position = Held[0].Position;
    }

    internal static void Move(int id, Vector2 position)
    {
        if (id == 0) Mouse = Position = position;
        var place = IndexOf(id);
        if (place < 0 || Held[place].IsOver || Held[place].Position == position) return;
        Held[place] = Held[place] with { Position = position, Phase = Held[place].Phase == TouchPhase.Began ? TouchPhase.Began : TouchPhase.Moved };
    }

    internal static void Press(int id, PointerButton button, bool isDown, Vector2 position)
    {
        Move(id, position);
        if (id == 0)
        {
            var bit = 1 << (int)button;
            if ((down & bit) != 0 == isDown) return;
            down ^= bit;
            if (isDown) pressed |= bit;
            else released |= bit;
        }
        if (button != PointerButton.Left) return;
        var place = IndexOf(id);
        if (!isDown)
        {
            if (place >= 0) Held[place] = Held[place] with { Phase = TouchPhase.Ended };
        }
        else if (place < 0 && (MultiTouch || Held.Count == 0)) Held.Add(new(id, position, TouchPhase.Began));
    }

    internal static void Turn(Vector2 notches) => Wheel += notches * WheelUnits;

    internal static void LoseFocus()
    {
        IsCancelled = true;
        released |= down;
        down = 0;
        for (var i = 0; i < Held.Count; i++) Held[i] = Held[i] with { Phase = TouchPhase.Cancelled };
    }

    private static int IndexOf(int id)
    {
        for (var i = 0; i < Held.Count; i++)
        {
            if (Held[i].Id == id) return i;
        }
        return -1;
    }

    private static bool HasFinger(Func<Touch, bool> test)
    {
        foreach (var touch in Held)
        {
            if (touch.Id != 0 && test(touch)) return true;
        }
        return false;
    }
}
