/*
 * Runs immediate-mode developer widgets inside one bare ImGui window that covers the screen.
 * BeginFrame hands ImGui the screen size, time and pointer and opens that window; the widget calls
 * then go through Put, which sets style, place and ID around a small drawing callback. EndFrame
 * closes what is still open, renders, and passes the result to OverlayPicture. Places and sizes
 * arrive unscaled and are multiplied by Scale here, so ImGui itself works in screen pixels.
 */
using ImGuiNET;

namespace Engine.Desktop.Debugging;

/// <summary>Developer widgets through Dear ImGui. Nothing is loaded until the first component wants to draw.</summary>
public sealed unsafe class ImGuiOverlay(Func<ReadOnlyMemory<byte>> typeface) : Overlay
{
    private const float LoadedSize = 18;
    private static readonly Vector2 Padding = new(4, 2), Spacing = new(5, 4);

    private const ImGuiWindowFlags Bare = ImGuiWindowFlags.NoDecoration | ImGuiWindowFlags.NoBackground | ImGuiWindowFlags.NoMove
        | ImGuiWindowFlags.NoSavedSettings | ImGuiWindowFlags.NoBringToFrontOnFocus | ImGuiWindowFlags.NoNav;

    private readonly OverlayPicture picture = new();
    /// <summary>
    /// Cursor positions from before each open area, innermost on top, so areas can nest.
    /// </summary>
    private readonly Stack<Vector2> areas = new();
    private readonly OverlayLetters letters = new(typeface, LoadedSize);
    private nint context;
    private int widgets;
    private bool isInRow, isFirstInRow, isTouched;

    public override bool WantsPointer => isTouched;

    public override bool Button(string text, Rect? at, OverlayStyle? style) => Put(at, style, size => ImGui.Button(letters.Know(text), size));

    public override void Label(string text, Rect? at, OverlayStyle? style) => Put(at, style, _ =>
    {
        ImGui.TextUnformatted(letters.Know(text));
        return false;
    }, isWidget: false);

    public override void Box(string text, Rect? at, OverlayStyle? style) => Put(at, style, size =>
    {
        var corner = ImGui.GetCursorScreenPos();
        // The padding is twice the text inset of (6, 4): at Scale 1, a text of 50 by 13 needs a
        // box of 62 by 21. A larger requested size wins, a smaller one is raised to this.
        var textSize = ImGui.CalcTextSize(letters.Know(text)) + new Vector2(12, 8) * Scale;
        ImGui.GetWindowDrawList().AddRectFilled(corner, corner + Vector2.Max(size, textSize), 0xb0201810, 4);
        ImGui.SetCursorScreenPos(corner + new Vector2(6, 4) * Scale);
        ImGui.TextUnformatted(text);
        return false;
    }, isWidget: false);

    public override bool Toggle(bool on, string text, Rect? at, OverlayStyle? style)
    {
        // The checkbox writes into the captured parameter, so the answer of Put, which only says
        // whether it changed, can be dropped.
        Put(at, style, _ => ImGui.Checkbox(letters.Know(text), ref on));
        return on;
    }

    public override float Slider(float value, float min, float max, Rect? at, OverlayStyle? style)
    {
        Put(at, style, size =>
        {
            ImGui.SetNextItemWidth(size.X > 0 ? size.X : 160 * Scale);
            return ImGui.SliderFloat("", ref value, min, max);
        });
        return value;
    }

    public override void BeginArea(Rect area)
    {
        areas.Push(ImGui.GetCursorScreenPos());
        ImGui.SetCursorScreenPos(area.Position * Scale);
        ImGui.BeginGroup();
    }

    public override void EndArea()
    {
        // An EndArea without a BeginArea is ignored, because ending a group that was never begun
        // is an error in ImGui.
        if (areas.Count == 0) return;
        ImGui.EndGroup();
        // Has to follow EndGroup, which moves the cursor itself. Widgets after the area continue
        // where they would have been without it.
        ImGui.SetCursorScreenPos(areas.Pop());
    }

    public override void BeginRow() => (isInRow, isFirstInRow) = (true, true);

    public override void EndRow() => isInRow = false;

    /// <summary>
    /// The size runs along the current direction: at Scale 2, Space(10) is 20 pixels wide inside a
    /// row and 20 pixels high outside one.
    /// </summary>
    public override void Space(float size)
    {
        size *= Scale;
        if (isInRow && !isFirstInRow) ImGui.SameLine();
        ImGui.Dummy(isInRow ? new(size, 0) : new(0, size));
    }

    protected override void BeginFrame()
    {
        if (context == 0) Load();
        ImGui.SetCurrentContext(context);
        // New characters rebuild the font atlas, which ImGui locks between NewFrame and Render, so
        // this has to come before NewFrame.
        letters.Draw(picture);
        var io = ImGui.GetIO();
        io.DisplaySize = new(Screen.Width, Screen.Height);
        // ImGui demands a delta above zero, also when the clock stands still.
        io.DeltaTime = Math.Max(Clock.RealDelta, 1e-4f);
        // The pointer counts from the bottom and ImGui from the top: at a height of 1080, a Y of
        // 1000 becomes 80.
        io.AddMousePosEvent(Pointer.Position.X, Screen.Height - Pointer.Position.Y);
        io.AddMouseButtonEvent(0, Pointer.IsDown(PointerButton.Left));
        ImGui.NewFrame();
        ImGui.SetNextWindowPos(Vector2.Zero);
        ImGui.SetNextWindowSize(io.DisplaySize);
        ImGui.Begin("Overlay", Bare);
        (widgets, isTouched) = (0, false);
    }

    protected override void BeginDrawer()
    {
        while (areas.Count > 0) EndArea();
        // An area or row that one drawer leaves open must not shift the widgets of the next.
        isInRow = false;
    }

    protected override void EndFrame()
    {
        BeginDrawer();
        // The last item has to have a size, or the window complains about the moved cursor.
        ImGui.Dummy(Vector2.Zero);
        ImGui.End();
        ImGui.Render();
        // ImGui's draw data is valid only until the next NewFrame, so it is taken over at once.
        picture.Take(ImGui.GetDrawData().NativePtr);
    }

    protected override void Hide()
    {
        isTouched = false;
        picture.Clear();
    }

    /// <summary>
    /// Draws one widget and returns what the callback answers. Without a place the widget follows
    /// the layout; with one it is drawn there and the cursor goes back, so its neighbours don't
    /// move.
    /// </summary>
    private bool Put(Rect? at, OverlayStyle? style, Func<Vector2, bool> draw, bool isWidget = true)
    {
        ImGui.PushStyleVar(ImGuiStyleVar.FramePadding, Padding * Scale);
        ImGui.PushStyleVar(ImGuiStyleVar.ItemSpacing, Spacing * Scale);
        ImGui.PushStyleVar(ImGuiStyleVar.ItemInnerSpacing, new Vector2(Padding.X) * Scale);
        if (isInRow && !isFirstInRow && at is null) ImGui.SameLine();
        isFirstInRow = false;
        var back = ImGui.GetCursorScreenPos();
        if (at is { } place) ImGui.SetCursorScreenPos(place.Position * Scale);
        // Scales from the size the face was loaded at: the default of 13 at Scale 2 gives 26 / 18,
        // about 1.44.
        ImGui.SetWindowFontScale((style?.FontSize ?? 13) * Scale / LoadedSize);
        if (style?.Color is { } color) ImGui.PushStyleColor(ImGuiCol.Text, color.ToVector4());
        // The ID is the widget's position in the frame, so equal or empty texts don't collide.
        // ImGui tracks a held widget by its ID, so a drag is lost if the number of widgets before
        // it changes.
        ImGui.PushID(widgets++);
        // The place decides the size before the style does. Zero remains if neither gives one,
        // which ImGui buttons take as fit to the text.
        var answer = draw((at?.Size ?? style?.Size ?? default) * Scale);
        ImGui.PopID();
        // Asks about the item drawn last, so nothing else may be drawn in between. Labels and
        // boxes don't claim the pointer.
        if (isWidget) isTouched |= ImGui.IsItemHovered() || ImGui.IsItemActive();
        if (style?.Color is not null) ImGui.PopStyleColor();
        // Has to match the three pushes above, as the colour pop matches its condition; ImGui's
        // stacks must be level at the end of the window.
        ImGui.PopStyleVar(3);
        if (at is not null) ImGui.SetCursorScreenPos(back);
        return answer;
    }

    private void Load()
    {
        context = ImGui.CreateContext();
        ImGui.SetCurrentContext(context);
        // Without a file name ImGui neither reads nor writes its settings file.
        ImGui.GetIO().NativePtr->IniFilename = null;
    }
}
