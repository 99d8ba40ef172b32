/*
 * Holds the settings that EffectScript_DissolveDirection reads while a figure appears or
 * disappears. Each way has one window for the dissolve and one for the highlight, and both should
 * end by _totalTime, because playing stops there.
 */
namespace Game.Effects;

/// <summary>How a figure dissolves: noise, edge, and when its parts of the time begin and end.</summary>
public sealed class RoleDissolveEffectSO : DataAsset
{
    public float _DissoveEdgeLenth = 0.1f;
    public float _DissoveDistanceEffect = 0.075f;
    public Color _DissoveColor = Color.White;
    public float _hdrIntensity = 4;
    public Texture? _noiseTexture;
    public Vector2 _noiseTexScale = Vector2.One;
    /// <summary>
    /// Above 0 the distance effect is worked out anew from the curves during the window; otherwise
    /// _DissoveDistanceEffect stays as it was set at the start.
    /// </summary>
    public int _isUpdateDistanceEffect;
    public int _isEnableHighlight = 1;
    public float _totalTime = 3;
    public TimeParam _highlightAppearTimeline = new(1, 3);
    public TimeParam _dissoveAppearTimeline = new(0, 1);
    public TimeParam _highlightDisappearTimeline = new(0, 2);
    public TimeParam _dissoveDisappearTimeline = new(2, 3);
    public Curve _appearCurve = Curve.EaseInOut(0, 0, 1, 1);
    public Curve _disappearCurve = Curve.EaseInOut(0, 0, 1, 1);
    public Curve _commonCurve = Curve.EaseInOut(0, 0, 1, 1);

    /// <summary>In seconds from the start.</summary>
    [Stored]
    public struct TimeParam(float start, float end)
    {
        public float StartTime = start;
        public float EndTime = end;
    }
}
