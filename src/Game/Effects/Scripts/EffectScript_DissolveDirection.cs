/*
 * Drives a dissolve shader on the skinned renderers of a figure through values set for each
 * renderer. Init must come first, as it stores the settings and collects the renderers. DoDissolve
 * then measures the figure's height, writes the starting values and resets _time, and OnUpdate
 * moves threshold and highlight through their windows. Once the total time has passed, IsInWindow
 * takes the dissolve off again, calls the restore callback and hides a figure that has
 * disappeared.
 */
namespace Game.Effects.Scripts;

/// <summary>Burns a figure away from the feet up, or brings it back.</summary>
public sealed class EffectScript_DissolveDirection : Component
{
    /// <summary>Wholly dissolved.</summary>
    public const float DissoveThreshod = 1;

    private const string Keyword = "Dissove";
    /// <summary>
    /// Added to the highest point, so the upper border lies half a unit above the figure.
    /// </summary>
    private const float Above = 0.5f;
    private static readonly ShaderProperty Highlight = "_DissoveHLIndensity", Threshold = "_DissoveThreshold", DistanceEffect = "_DissoveDistanceEffect",
        Way = "_DissoveDirection", Bottom = "_DissoveBorderMinY", Top = "_DissoveBorderMaxY", Edge = "_DissoveEdgeLenth",
        Noise = "_DissoveNoiseTex", NoisePlace = "_DissoveNoiseTex_ST", EdgeColor = "_DissoveColor";

    /// <summary>
    /// One reusable set of values for each renderer, filled in Init. Read needs an entry for every
    /// renderer in _skinnedMeshRenderers and throws without it.
    /// </summary>
    private readonly Dictionary<SkinnedRenderer, ShaderValues> _materialPropertyBlockDic = [];
    private SkinnedRenderer[] _skinnedMeshRenderers = [];
    private RoleDissolveEffectSO? Data;
    private ResRef? dataUse;
    private Action<SkinnedRenderer>? _RestoreEvent;
    private Action? _CompleteEvent;
    private float _time;
    private bool _isAppear, _isPlay;

    public enum Direction
    {
        ePositiveDirection = 1,
        eNegativeDirectioon = 2,
    }

    public void Init(RoleDissolveEffectSO? data)
    {
        // Null is stored too: DoDissolve and OnUpdate then do nothing, while the renderers and
        // callbacks stay as they were.
        Data = data;
        if (data == null) return;
        (_RestoreEvent, _CompleteEvent) = (null, null);
        _skinnedMeshRenderers = Node.GetAll<SkinnedRenderer>(Reach.Below);
        foreach (var renderer in _skinnedMeshRenderers) renderer.GetValues(_materialPropertyBlockDic[renderer] = new());
    }

    /// <summary>The restore call comes for each part before the start and after the end, then perhaps more than once.</summary>
    public void DoDissolve(bool isAppear, Action<SkinnedRenderer>? restoreEvent, Action? completeEvent)
    {
        if (Data is not { } data || data == null) return;
        (_RestoreEvent, _CompleteEvent, _isAppear) = (restoreEvent, completeEvent, isAppear);
        (_isPlay, Enabled, _time) = (true, true, 0);
        // The two start the wrong way round so that the first renderer replaces both. This holds
        // for heights between -9999 and 9999.
        float lowest = 9999, highest = -9999;
        foreach (var renderer in _skinnedMeshRenderers)
        {
            if (renderer == null) continue;
            lowest = Math.Min(lowest, renderer.Bounds.Min.Y);
            highest = Math.Max(highest, renderer.Bounds.Max.Y);
        }
        foreach (var renderer in _skinnedMeshRenderers)
        {
            if (renderer == null) continue;
            // Comes before the keyword and the values, so that these are laid over whatever the
            // callback changes on the renderer.
            _RestoreEvent?.Invoke(renderer);
            renderer.Enabled = true;
            renderer.OwnMaterial?.SetKeyword(Keyword, true);
            var values = Read(renderer);
            values.Set(Highlight, isAppear && data._isEnableHighlight > 0 ? 1 : 0);
            values.Set(Way, (int)Direction.ePositiveDirection);
            // The lower border never goes below 0: a figure whose lowest point is at -0.3 still
            // gets 0.
            values.Set(Bottom, Math.Max(lowest, 0));
            values.Set(Top, highest + Above);
            // Appearing starts wholly dissolved at 1 and disappearing starts whole at 0, so
            // nothing jumps before the window opens.
            values.Set(Threshold, isAppear ? DissoveThreshod : 0);
            values.Set(Edge, data._DissoveEdgeLenth);
            values.Set(DistanceEffect, data._DissoveDistanceEffect);
            values.Set(NoisePlace, new Vector4(data._noiseTexScale, 0, 0));
            values.Set(EdgeColor, GameUtility.ToHdrColor(data._DissoveColor, data._hdrIntensity));
            if (data._noiseTexture != null) values.Set(Noise, data._noiseTexture);
            renderer.SetValues(values);
        }
    }

    /// <summary>Keeps the settings loaded until the next ones come.</summary>
    internal void Hold(ResRef? use)
    {
        dataUse?.Release();
        dataUse = use;
    }

    protected override void OnUpdate()
    {
        if (!_isPlay || Data is not { } data) return;
        _time += Clock.Delta;
        if (_time > data._totalTime)
        {
            (_isPlay, Enabled) = (false, false);
            // Runs before the loop below, so the parts still have their dissolve look during the
            // callback. If it starts a new DoDissolve, _time is back at 0 and the loop goes on
            // with the new run instead of restoring the parts.
            _CompleteEvent?.Invoke();
        }
        foreach (var renderer in _skinnedMeshRenderers)
        {
            if (renderer == null) continue;
            if (IsInWindow(renderer, _isAppear ? data._dissoveAppearTimeline : data._dissoveDisappearTimeline, data, out var threshold, out var distance))
            {
                var values = Read(renderer);
                if (data._isUpdateDistanceEffect > 0) values.Set(DistanceEffect, distance);
                values.Set(Threshold, threshold);
                renderer.SetValues(values);
            }
            // With the highlight on, this is the second call of IsInWindow for the same renderer.
            // After the total time each call restores the part, which is why the restore callback
            // can come twice.
            if (data._isEnableHighlight > 0
                && IsInWindow(renderer, _isAppear ? data._highlightAppearTimeline : data._highlightDisappearTimeline, data, out var highlight, out _))
            {
                var values = Read(renderer);
                values.Set(Highlight, highlight);
                renderer.SetValues(values);
            }
        }
    }

    protected override void OnDestroy()
    {
        Hold(null);
        _materialPropertyBlockDic.Clear();
        (_RestoreEvent, _CompleteEvent, _skinnedMeshRenderers) = (null, null, []);
    }

    /// <summary>
    /// Takes the renderer's present values into its stored set. The caller then changes only its
    /// own entries, and writing the set back keeps the others, such as the threshold when the
    /// highlight is set.
    /// </summary>
    private ShaderValues Read(SkinnedRenderer renderer)
    {
        var values = _materialPropertyBlockDic[renderer];
        renderer.GetValues(values);
        return values;
    }

    /// <summary>False before the window, and when all is over: then the part gets its plain look back.</summary>
    private bool IsInWindow(SkinnedRenderer renderer, RoleDissolveEffectSO.TimeParam window, RoleDissolveEffectSO data, out float value, out float distance)
    {
        (value, distance) = (0, 0);
        if (_time > data._totalTime)
        {
            renderer.OwnMaterial?.SetKeyword(Keyword, false);
            _RestoreEvent?.Invoke(renderer);
            // Only a figure that has disappeared is hidden; one that has appeared stays visible.
            if (!_isAppear) renderer.Enabled = false;
            return false;
        }
        if (_time < window.StartTime) return false;
        // The window's ends must differ, as their distance is the divisor. Past EndTime the share
        // isn't held at 1: in a window from 0 to 1 it is 2 after two seconds, and the curve
        // decides what that gives.
        var share = (_time - window.StartTime) / (window.EndTime - window.StartTime);
        // Appearing reads the curve backwards: a quarter into the window it is read at 0.75, so
        // the threshold falls from the curve's end to its beginning.
        value = data._commonCurve.Evaluate(_isAppear ? 1 - share : share);
        distance = _isAppear ? data._appearCurve.Evaluate(share) : data._disappearCurve.Evaluate(1 - share);
        return true;
    }
}
