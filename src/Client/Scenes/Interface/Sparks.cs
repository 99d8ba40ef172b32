/*
 * Builds one particle system with a material of its own in Light, and from then on only keeps that
 * material's clip rectangle up to date. Without a rectangle to stay in, the late update has
 * nothing to do.
 */
namespace Client.Scenes.Interface;

/// <summary>Embers that rise and fade, in canvas units. They can be kept within a rectangle of the interface.</summary>
internal sealed class Sparks : Component
{
    private Material material = null!;
    private UiRect? window;

    public void Light(Sprite shape, float rate, int order, float width, float height, UiRect? keptIn = null)
    {
        material = Stage.Material("Duskhollow/Effect");
        material.MainTexture = shape.Texture;
        window = keptIn;
        // The sprite may be one part of a larger atlas, so the texture is scaled and shifted to
        // that part; otherwise each ember would show the whole atlas.
        var uv = shape.UvRect;
        material.SetTextureScale("_MainTex", uv.Size);
        material.SetTextureOffset("_MainTex", uv.Position);
        if (window != null) material.Set("_UseClipRect", 1);

        var embers = Node.Add<ParticleSystem>();
        (embers.EmissionRate, embers.StartLifetime, embers.StartSpeed) = (rate, new(1.6f, 2.8f), new(height * 0.25f, height * 0.45f));
        (embers.Shape, embers.ShapeSize, embers.ShapeAngle) = (ParticleShape.Cone, new(width / 2), 10);
        (embers.StartSize, embers.SizeOverLife) = (new(10, 26), Curve.Linear(0, 1, 1, 0.3f));
        embers.StartColor = new(Paper.Lamp, Paper.Ember);
        embers.Seed = 7;
        embers.AutomaticSeed = false;
        Transform.LocalEuler = new(-90, 0, 0);
        var renderer = Node.Get<ParticleRenderer>()!;
        (renderer.Material, renderer.SortingOrder) = (material, order);
    }

    protected override void OnLateUpdate()
    {
        if (window == null) return;
        // Read anew each frame, as the rectangle may move or change size; corners 0 and 2 lie
        // opposite each other and so give both ends of the clip rectangle.
        Span<Vector3> corners = stackalloc Vector3[4];
        window.GetWorldCorners(corners);
        material.Set("_ClipRect", new Vector4(corners[0].X, corners[0].Y, corners[2].X, corners[2].Y));
    }
}
