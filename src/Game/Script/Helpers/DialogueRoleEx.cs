/*
 * Tints and fades the materials of the renderers below a figure's node. Each operation starts with
 * Take, which stops the figure's running fades and yields its materials; Fade then starts a tween
 * per material and records it in the shared table under the node, where the next Take finds it.
 * Fading away and showing up also switch the materials to alpha blending, which stays on
 * afterwards until ResetDialogueRole makes them opaque.
 */
using System.Runtime.CompilerServices;

namespace Game.Script.Helpers;

/// <summary>
/// Figures in a dialogue: tinted, faded out and in. Each figure has materials of its own, and does what was asked last.
/// </summary>
public static class DialogueRoleEx
{
    private const string ColorName = "_Color";

    /// <summary>
    /// Keys are held weakly, so the table does not keep a node alive and its entry can go with it.
    /// </summary>
    private static readonly ConditionalWeakTable<Node, List<Tween>> fades = [];

    // Codes of blend factors: 0 zero, 1 one, 5 source alpha, 10 one minus source alpha.
    public static float _srcBlend_alphaBlend = 5;
    public static float _dstBlend_alphaBlend = 10;
    public static float _srcAlphaBlend_alphaBlend = 1;
    public static float _dstAlphaBlend_alphaBlend = 10;
    public static float _srcBlend_normal = 1;
    public static float _dstBlend_normal = 0;
    public static float _srcAlphaBlend_normal = 1;
    public static float _dstAlphaBlend_normal = 0;

    /// <summary>
    /// Not recorded in fades, so a later call for a figure does not stop this tween.
    /// </summary>
    public static Tween To_Color(Tween_Color_Value_Getter getter, Tween_Color_Value_Setter setter, Color endValue, float duration) =>
        TweenEx.To_Color(getter, setter, endValue, duration);

    public static void DialogueRoleToColor(Node target, Color endColor, float duration)
    {
        foreach (var material in Take(target)) Fade(target, material, endColor, duration);
    }

    public static void DialogueRoleSetColor(Node target, Color color)
    {
        foreach (var material in Take(target))
        {
            if (material.HasProperty(ColorName)) material.Set(ColorName, color);
        }
    }

    /// <summary>The node goes off at the end.</summary>
    public static void DialogueRoleFadeAway(Node target, float duration)
    {
        Action end = () =>
        {
            // Runs once for each faded material, which does no harm as it sets the same value; the
            // node may have been destroyed during the fade.
            if (target != null) target.Active = false;
        };
        foreach (var material in Take(target))
        {
            BlendByAlpha(material);
            Fade(target, material, Color.Clear, duration)?.OnComplete(end);
        }
    }

    /// <summary>
    /// Starts from the colour the material has now, so a figure that is to appear out of nothing
    /// must be clear already. Ends at plain white, which drops an earlier tint. The node is not
    /// switched on here.
    /// </summary>
    public static void DialogueRoleShowUp(Node target, float duration)
    {
        foreach (var material in Take(target))
        {
            BlendByAlpha(material);
            Fade(target, material, Color.White, duration);
        }
    }

    /// <summary>Opaque again; the colour stays clear until somebody sets it.</summary>
    public static void ResetDialogueRole(Node target)
    {
        foreach (var material in Take(target))
        {
            SetBlend(material, _srcBlend_normal, _dstBlend_normal, _srcAlphaBlend_normal, _dstAlphaBlend_normal);
            material.Set(ColorName, Color.Clear);
        }
    }

    /// <summary>The figure's materials, on which no earlier fade goes on.</summary>
    private static IEnumerable<Material> Take(Node target)
    {
        var renderers = target.GetAll<Renderer>(Reach.Below);
        // An earlier fade would go on writing the colour against the new request, and the end of a
        // fade away could still switch the node off.
        if (fades.TryGetValue(target, out var running)) running.ForEach(static fade => fade.Kill());
        fades.Remove(target);
        // Evaluated while the caller loops, whereas the fades above are stopped as soon as Take is
        // called. Renderers without a material drop out.
        return renderers.Select(renderer => renderer.OwnMaterial).OfType<Material>();
    }

    private static Tween? Fade(Node target, Material material, Color end, float duration)
    {
        // Callers must expect null here, since such a material gets no tween to attach an end to.
        if (!material.HasProperty(ColorName)) return null;
        var fade = Tweens.To(material, () => material.GetColor(ColorName), color => material.Set(ColorName, color), end, duration);
        fades.GetOrCreateValue(target).Add(fade);
        return fade;
    }

    /// <summary>
    /// With these factors an alpha of 0.25 shows a quarter of the figure and three quarters of what
    /// is behind it.
    /// </summary>
    private static void BlendByAlpha(Material material) =>
        SetBlend(material, _srcBlend_alphaBlend, _dstBlend_alphaBlend, _srcAlphaBlend_alphaBlend, _dstAlphaBlend_alphaBlend);

    private static void SetBlend(Material material, float source, float destination, float sourceAlpha, float destinationAlpha)
    {
        Set("_srcBlend", source);
        Set("_dstBlend", destination);
        Set("_srcAlphaBlend", sourceAlpha);
        Set("_dstAlphaBlend", destinationAlpha);

        void Set(string name, float value)
        {
            // Shaders may lack some of the four properties; those are skipped and the rest still
            // set.
            if (material.HasProperty(name)) material.Set(name, value);
        }
    }
}
