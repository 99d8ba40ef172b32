using System.Collections;

namespace Game.Widgets.Input;

/// <summary>Selects with the pointer.</summary>
public partial class LumoInputField
{
    /// <summary>Seconds between two steps while the pointer is held outside.</summary>
    private const float kHScrollSpeed = 0.05f, kVScrollSpeed = 0.1f;

    private bool m_UpdateDrag, m_DragPositionOutOfBounds;
    private Routine? m_DragRoutine;

    /// <summary>The first press selects everything, the next ones place the caret.</summary>
    public override void OnPointerDown(PointerEvent e)
    {
        if (!MayDrag(e)) return;
        var wasFocused = isFocused;
        base.OnPointerDown(e);
        if (!InPlaceEditing)
        {
            OnSelect(e);
            return;
        }
        if (wasFocused) m_CaretPosition = m_CaretSelectPosition = IndexAt(textComponent!, e);
        UpdateLabel();
        e.Use();
    }

    public virtual void OnBeginDrag(PointerEvent e) => m_UpdateDrag |= MayDrag(e);

    public virtual void OnDrag(PointerEvent e)
    {
        if (!MayDrag(e) || textComponent is not { } label) return;
        m_CaretSelectPosition = IndexAt(label, e);
        UiRebuild.MarkGraphic(this);
        m_DragPositionOutOfBounds = !label.UiRect.Contains(e.Position, e.PressCamera);
        if (m_DragPositionOutOfBounds && m_DragRoutine is null or { IsDone: true }) m_DragRoutine = StartRoutine(MouseDragOutsideRect(e));
        e.Use();
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        if (MayDrag(e)) m_UpdateDrag = false;
    }

    private bool MayDrag(PointerEvent e) =>
        Running && IsInteractable && e.Button == PointerButton.Left && textComponent != null && m_Keyboard.Value is null;

    /// <summary>In the space of the text.</summary>
    public Vector2 ScreenToLocal(Vector2 screen)
    {
        if (textComponent is not { Canvas: { } canvas } label) return screen;
        label.UiRect.ScreenToLocal(screen, CameraOf(canvas), out var local);
        return local;
    }

    private static Camera? CameraOf(Canvas canvas) => canvas.Root switch
    {
        { Mode: CanvasMode.Overlay } => null,
        { Mode: CanvasMode.World, Camera: null } => Camera.Main,
        var root => root.Camera,
    };

    /// <summary>The place in the text that lies under the pointer.</summary>
    private int IndexAt(Label label, PointerEvent e) =>
        ClampPos(m_DrawStart + GetCharacterIndexFromPosition(label, ScreenToLocal(e.Position)));

    private int GetCharacterIndexFromPosition(Label label, Vector2 point)
    {
        var gen = label.Generator;
        var unit = label.PixelsPerUnit;
        if (gen.Lines.Count == 0) return 0;
        if (multiLine && point.Y > PlaceOf(label, 0).Y) return 0;
        if (multiLine && point.Y <= PlaceOf(label, gen.Lines[^1].Start).Y - gen.Lines[^1].Height / unit) return gen.VisibleCount;
        var line = 0;
        while (multiLine && line + 1 < gen.Lines.Count && point.Y <= PlaceOf(label, gen.Lines[line + 1].Start).Y) line++;
        var end = EndOfLine(line, gen);
        // where a line runs on into the next one, its last letter has a right side too
        if (line + 1 < gen.Lines.Count && end < label.Text.Length && !char.IsWhiteSpace(label.Text[end])) end++;
        for (var i = gen.Lines[line].Start; i < end; i++)
        {
            if (gen.Characters[i].Width > 0 && point.X * unit < gen.Characters[i].Cursor.X + gen.Characters[i].Width / 2) return i;
        }
        return end;
    }

    /// <summary>Held outside, the pointer pulls the selection on.</summary>
    private IEnumerator MouseDragOutsideRect(PointerEvent e)
    {
        while (m_UpdateDrag && m_DragPositionOutOfBounds && textComponent is { } label)
        {
            var (local, rect) = (ScreenToLocal(e.Position), label.UiRect.Rect);
            if (multiLine && local.Y > rect.Top) MoveUp(true);
            else if (multiLine && local.Y < rect.Y) MoveDown(true);
            else if (!multiLine && local.X < rect.X) MoveSideways(-1, true, false);
            else if (!multiLine && local.X > rect.Right) MoveSideways(1, true, false);
            UpdateLabel();
            yield return Wait.Seconds(multiLine ? kVScrollSpeed : kHScrollSpeed);
        }
    }
}
