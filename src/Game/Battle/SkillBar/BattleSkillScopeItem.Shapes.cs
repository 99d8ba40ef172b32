// The shapes are parts of the template; they are only moved, turned and stretched.
public sealed partial class BattleSkillScopeItem
{
    /// <summary>
    /// Lifts shapes, rings and tags a little, so that they do not lie in the ground plane itself.
    /// </summary>
    private static readonly Vector3 AboveGround = new(0, 0.1f, 0);

    /// <summary>
    /// Null where the template lacks the shape; the drawing methods then return without showing
    /// anything.
    /// </summary>
    private Node? FX_point, FX_rectangle, FX_columns, FX_fan, FX_circle;
    private Transform? FX_point_target, FX_rectangle_target, FX_columns_target, FX_fan_target, FX_circle_target, FX_circle_line;
    private Transform? FX_fan_line1, FX_fan_line2, FX_fan_line3;

    public void HideEffect()
    {
        // Called before a new shape is drawn, this keeps the former one from staying beside it,
        // since the drawing methods only switch their own shape on.
        foreach (var shape in (ReadOnlySpan<Node?>)[FX_point, FX_rectangle, FX_columns, FX_fan, FX_circle]) shape.Show(false);
    }

    private void BindShapes()
    {
        (FX_point, FX_point_target) = Shape("fx_skill_effect_point");
        (FX_rectangle, FX_rectangle_target) = Shape("fx_skill_effect_rectangle");
        (FX_columns, FX_columns_target) = Shape("fx_skill_effect_columns");
        (FX_fan, FX_fan_target) = Shape("fx_skill_effect_fan");
        FX_fan_line1 = Transform.Find("fx_skill_effect_fan/line1");
        FX_fan_line2 = Transform.Find("fx_skill_effect_fan/line2");
        FX_fan_line3 = Transform.Find("fx_skill_effect_fan/line3");
        (FX_circle, FX_circle_target) = Shape("fx_skill_effect_circle");
        FX_circle_line = Transform.Find("fx_skill_effect_circle/line");
        foreach (var shape in (ReadOnlySpan<Node?>)[FX_circle, FX_point, FX_rectangle, FX_columns]) KeepBright(shape);
        // The template's shapes may be active, so they start hidden until one is drawn.
        HideEffect();
    }

    /// <summary>
    /// Root is the node that is switched, moved and turned; Target is the child that is placed and
    /// stretched.
    /// </summary>
    private (Node? Root, Transform? Target) Shape(string name) => (Transform.NodeAt(name), Transform.Find(name + "/target"));

    private void DrawSkillScopeCircle(in Aim aim)
    {
        if (FX_circle == null || FX_circle_target == null || FX_circle_line == null) return;
        // The root moves first, because the target's local position, read below for the line,
        // depends on where the root is.
        FX_circle.Transform.Position = aim.Caster;
        FX_circle_target.Position = aim.Target + AboveGround;
        // The circle's scale is a fifth of its radius: AttackR 5 at Scale 1 gives 1, at Scale 1.5
        // gives 1.5.
        FX_circle_target.LocalScale = new(0.2f * (float)(aim.Skill.AttackR * aim.Scale));
        FX_circle_line.LocalPosition = Vector3.Zero;
        FX_circle_line.LocalScale = new(FX_circle_target.LocalPosition.Z, 3, 1);
        FX_circle.Active = true;
    }

    private void DrawSkillScopeRect(in Aim aim)
    {
        if (FX_rectangle == null || FX_rectangle_target == null) return;
        FX_rectangle.Transform.Position = aim.Target;
        FX_rectangle.Transform.Euler = new(0, (float)aim.Turn, 0);
        // Placed after the root is turned, since turning the root would carry its child along.
        FX_rectangle_target.Position = aim.Target + AboveGround;
        // AttackHeight runs along x and AttackWidth along z, as in RectDetection. Height 2 and
        // width 1 at Scale 1 give 5 by 2.5.
        FX_rectangle_target.LocalScale = new((float)(aim.Skill.AttackHeight * aim.Scale * 2.5), 1, (float)(aim.Skill.AttackWidth * aim.Scale * 2.5));
        FX_rectangle.Active = true;
    }

    private void DrawSkillScopeColumns(in Aim aim)
    {
        if (FX_columns == null || FX_columns_target == null) return;
        FX_columns.Transform.Position = aim.Target;
        FX_columns.Transform.Euler = new(0, (float)aim.Turn, 0);
        // Z is 0 whatever the depth aimed at, so the column stays on the middle of the field,
        // where ColumnsDetection centres its box too.
        FX_columns_target.Position = new(aim.Target.X, aim.Target.Y + AboveGround.Y, 0);
        // AttackHeight 2 and a field depth of 20 at Scale 1 give 4.8 by 5.
        FX_columns_target.LocalScale = new((float)(aim.Skill.AttackHeight * aim.Scale * 2.4), 1, (float)(FieldDepth * aim.Scale * 0.25));
        FX_columns.Active = true;
    }

    private void DrawSkillScopeSingle(in Aim aim, FighterView picked)
    {
        if (FX_point == null || FX_point_target == null) return;
        var place = picked.Transform.Position;
        FX_point.Transform.Position = aim.Caster;
        // Needs the root's position set first, as the direction is taken from there. The target
        // follows afterwards, because this turn would move it.
        FX_point.Transform.LookAt(place);
        FX_point_target.Position = place + AboveGround;
        FX_point.Active = true;
    }

    /// <summary>The sector lies flat; its filled picture begins at one edge, so the whole is turned by half its angle.</summary>
    private void DrawSkillScopeFan(in Aim aim)
    {
        // The fan is drawn whole or not at all; only the filled picture further down is optional.
        if (FX_fan == null || FX_fan_target == null || FX_fan_line1 == null || FX_fan_line2 == null || FX_fan_line3 == null) return;
        var root = FX_fan.Transform;
        // AttackAngel is half the opening: 30 means a sector of 60 degrees.
        float radius = (float)aim.Skill.AttackR, half = (float)aim.Skill.AttackAngel;
        root.Position = aim.Caster + AboveGround;
        FX_fan_target.LocalScale = new((float)(radius * aim.Scale));
        Lengthen(FX_fan_line1, (float)(radius * 100 * aim.Scale));
        Lengthen(FX_fan_line2, (float)(radius * 100 * aim.Scale));
        // The third line is a little shorter than the edges: radius 5 at Scale 1 gives 490 against
        // 500.
        Lengthen(FX_fan_line3, (float)(radius * 98 * aim.Scale));

        // Both points are raised alike, so the lift does not tilt the direction.
        root.Forward = aim.Target + AboveGround - root.Position;
        // Tips the root by a quarter turn, so its own z axis stands upright and turning around it
        // swings the fan over the ground.
        root.LocalRotation *= Rotations.FromEuler(new(-90, 0, 0));
        // A half angle of 30 fills 60 / 360, a sixth of the full circle.
        if (FX_fan_target.Node.Get<LumoImage>() is { } picture) picture.FillAmount = 2 * half / 360;
        // The lines are set back to fixed angles on each draw, because the turns below add to what
        // is there and would pile up.
        FX_fan_line1.LocalEuler = new(0, 180, 90);
        FX_fan_line2.LocalEuler = new(0, 0, 90);
        FX_fan_line3.LocalEuler = new(0, 0, -90);
        root.Turn(Vector3.UnitZ, half);
        var turned = root.LocalEuler;
        root.Euler = new(-90, 0, turned.Y + turned.Z); // lying flat, both turn around the same axis
        // Against the root's turn: with a half angle of 30 this line goes back by 60 and the next
        // by 30, while the first keeps its angle.
        FX_fan_line2.Turn(Vector3.UnitZ, -2 * half);
        FX_fan_line3.Turn(Vector3.UnitZ, -half);
        FX_fan.Active = true;
    }

    /// <summary>
    /// Sets the size along axis 0 only; a line that is not a UiRect keeps its length.
    /// </summary>
    private static void Lengthen(Transform line, float width) => (line as UiRect)?.SetSize(0, width);
}
