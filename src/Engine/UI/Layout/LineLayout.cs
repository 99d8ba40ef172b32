/*
 * Places children in a row or column, with LineAxis deciding which. Measure adds sizes up along
 * the line and takes the largest across it. Arrange then shares out the actual size by the same
 * numbers, ArrangeAlong for the line and ArrangeAcross for the other axis. ChildSizes and PutInto
 * hide whether the group controls a child's size or only its place.
 */
namespace Engine.UI.Layout;

/// <summary>Places its children one after the other.</summary>
public abstract class LineLayout : LayoutGroup
{
    private float spacing;
    private bool controlWidth, controlHeight, expandWidth, expandHeight;

    [Stored] public float Spacing { get => spacing; set => Change(ref spacing, value); }

    /// <summary>The group chooses the children's widths; else they keep their own.</summary>
    [Stored] public bool ControlWidth { get => controlWidth; set => Change(ref controlWidth, value); }
    [Stored] public bool ControlHeight { get => controlHeight; set => Change(ref controlHeight, value); }

    /// <summary>Free room is shared evenly.</summary>
    [Stored] public bool ExpandWidth { get => expandWidth; set => Change(ref expandWidth, value); }
    [Stored] public bool ExpandHeight { get => expandHeight; set => Change(ref expandHeight, value); }

    private protected abstract int LineAxis { get; }

    private protected override Sizes Measure(int axis)
    {
        float min = 0, preferred = 0, flexible = 0;
        for (var i = 0; i < Children.Count; i++)
        {
            var own = ChildSizes(Children[i], axis);
            if (axis == LineAxis) (min, preferred, flexible) = (min + own.Min + spacing, preferred + own.Preferred + spacing, flexible + own.Flexible);
            else (min, preferred, flexible) = (Math.Max(min, own.Min), Math.Max(preferred, own.Preferred), Math.Max(flexible, own.Flexible));
        }
        // The loop added a spacing after every child, one too many: 3 children with spacing 10
        // need 20, not 30.
        var around = Padding.Both(axis) - (axis == LineAxis && Children.Count > 0 ? spacing : 0);
        return new(min + around, Math.Max(min, preferred) + around, flexible);
    }

    internal override void Arrange(int axis)
    {
        var size = axis == 0 ? UiRect.Rect.Width : UiRect.Rect.Height;
        if (axis == LineAxis) ArrangeAlong(axis, size);
        else ArrangeAcross(axis, size - Padding.Both(axis));
    }

    private void ArrangeAlong(int axis, float size)
    {
        var total = SizesOf(axis);
        var free = size - total.Preferred;
        var place = Padding.Before(axis);
        var share = 0f;
        // Free room goes to flexible children if there are any: 100 free with a flexible total of
        // 2 gives 50 for each unit. Otherwise the whole line is shifted by the anchor.
        if (free > 0 && total.Flexible > 0) share = free / total.Flexible;
        else if (free > 0) place += free * AnchorOn(axis);
        // Says how far children grow from minimum to preferred when room is short. Totals of 100
        // and 200 in a size of 150 give 0.5, so a child with 20 and 60 gets 40. Equal totals would
        // divide by zero and leave nothing to grow.
        var growth = total.Preferred > total.Min ? Math.Clamp((size - total.Min) / (total.Preferred - total.Min), 0, 1) : 0;
        for (var i = 0; i < Children.Count; i++)
        {
            var own = ChildSizes(Children[i], axis);
            var room = own.Min + (own.Preferred - own.Min) * growth + own.Flexible * share;
            PutInto(Children[i], axis, place, room);
            place += room + spacing;
        }
    }

    private void ArrangeAcross(int axis, float inner)
    {
        for (var i = 0; i < Children.Count; i++)
        {
            var own = ChildSizes(Children[i], axis);
            // In 200 of room, a child with minimum 50 and preferred 80 gets 80, or all 200 if
            // flexible. The inner Max keeps the upper bound from falling below the minimum, which
            // would make Clamp throw. A minimum larger than the room sticks out.
            var room = Math.Clamp(inner, own.Min, Math.Max(own.Min, own.Flexible > 0 ? inner : own.Preferred));
            PutInto(Children[i], axis, Padding.Before(axis) + (inner - room) * AnchorOn(axis), room);
        }
    }

    private void PutInto(UiRect child, int axis, float place, float room)
    {
        // Placing an earlier child can run code that destroys this one.
        if (child.IsGone) return;
        if (Controls(axis))
        {
            Put(child, axis, place, room);
            return;
        }
        // The child keeps its size, and the anchor decides where it sits in a larger slot.
        var own = axis == 0 ? child.Rect.Width : child.Rect.Height;
        Put(child, axis, place + (room - own) * AnchorOn(axis), null);
    }

    private Sizes ChildSizes(UiRect child, int axis)
    {
        if (child.IsGone) return default;
        var expands = axis == 0 ? expandWidth : expandHeight;
        if (!Controls(axis))
        {
            var own = axis == 0 ? child.Rect.Width : child.Rect.Height;
            // Without control the current size is both minimum and preferred. Expanding then
            // widens only the slot, not the child.
            return new(own, own, expands ? 1 : 0);
        }
        var flexible = UiLayout.GetFlexible(child, axis);
        // Expanding gives each child a weight of at least 1; a larger weight of its own still gets
        // a larger share.
        return new(UiLayout.GetMin(child, axis), UiLayout.GetPreferred(child, axis), expands ? Math.Max(flexible, 1) : flexible);
    }

    private bool Controls(int axis) => axis == 0 ? controlWidth : controlHeight;
}
