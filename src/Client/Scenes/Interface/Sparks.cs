namespace Client.Scenes.Interface;

/// <summary>Embers that rise and fade, in canvas units. They can be kept within a rectangle of the interface.</summary>
internal sealed class Sparks : Component
{
    private const float Life = 2.6f, SpriteUnits = 100;

    private readonly List<(SpriteRenderer Shown, float Phase, float Drift, float Size)> embers = [];
    private Material material = null!;
    private Vector2 area;
    private UiRect? window;

    /// <param name="room">How far they spread and how high they rise.</param>
    public void Light(Sprite shape, int count, int order, Vector2 room, UiRect? keptIn = null)
    {
        (area, window) = (room, keptIn);
        material = Stage.Material("Duskhollow/Effect");
        if (window != null) material.Set("_UseClipRect", 1);
        for (var i = 0; i < count; i++)
        {
            var ember = new Node("Ember", Transform) { Layer = Node.Layer }.Add<SpriteRenderer>();
            (ember.Sprite, ember.Material, ember.SortingOrder) = (shape, material, order);
            embers.Add((ember, i * 0.7548777f % 1, i * 0.5698403f % 1 - 0.5f, 0.4f + i * 0.3247f % 1 * 0.8f));
        }
    }

    protected override void OnLateUpdate()
    {
        if (window != null) KeepIn(window);
        foreach (var (shown, phase, drift, size) in embers)
        {
            var age = (float)((Clock.Now / Life + phase) % 1);
            var sway = MathF.Sin(age * 9 + phase * 20) * 0.06f;
            shown.Transform.LocalPosition = new((drift * (0.3f + age) + sway) * area.X, age * age * 0.4f * area.Y + age * 0.6f * area.Y, 0);
            shown.Transform.LocalScale = new(SpriteUnits * size * (1 - age * 0.6f));
            shown.Color = Color.Lerp(Paper.Lamp, Paper.Ember, age) with { A = MathF.Sin(age * MathF.PI) };
        }
    }

    private void KeepIn(UiRect rect)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetWorldCorners(corners);
        material.Set("_ClipRect", new Vector4(corners[0].X, corners[0].Y, corners[2].X, corners[2].Y));
    }
}
