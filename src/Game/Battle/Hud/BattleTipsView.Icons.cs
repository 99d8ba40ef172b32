// Words and icons that fade. Those that effects ask for come one after another.
public sealed partial class BattleTipsView
{
    /// <summary>Battle frames between two icons of one fighter.</summary>
    private const int frameOffset = 7;

    /// <summary>
    /// Each pair is a start time and a length; the last number is when the tip returns to the pool,
    /// so it must lie behind the last fade. EarlyFading runs from 0.3 to 0.5 and from 0.5 to 0.8,
    /// and the tip goes back at 0.85.
    /// </summary>
    private static readonly Fading BreakFading = new([(0.8f, 0.2f), (1, 0.2f)], 1.45f), ShortFading = new([(0.5f, 0.3f)], 0.85f),
        EarlyFading = new([(0.3f, 0.2f), (0.5f, 0.3f)], 0.85f);

    /// <summary>
    /// Icons that wait, by fighter, in the order of the requests. An emptied queue keeps its key
    /// until the whole dictionary is cleared.
    /// </summary>
    private readonly Dictionary<FighterView, List<TipsViewShowData>> tipsViewShowDatas = [];

    /// <summary>A blow that is shared out may be refused many times within one picture; the word stands there once.</summary>
    private readonly HashSet<(FighterView, string)> words = [];
    /// <summary>
    /// The picture that the entries of words belong to; ShowWord empties the set once Clock.Frame
    /// differs.
    /// </summary>
    private int wordsFrame;

    public void ShowBreakTips(FighterView? f, string value) => ShowWord(f, BreakBar, "break", BreakFading, nameof(ShowBreakTips));

    public void ShowDodgeTips(FighterView? f, string value) => ShowWord(f, DamageBar, "dodge", ShortFading, nameof(ShowDodgeTips));

    public void ShowBlockTips(FighterView? f, string value) => ShowWord(f, DamageBar, "block", EarlyFading, nameof(ShowBlockTips));

    public void ShowImmuneTips(FighterView? f, string value) => ShowWord(f, DamageBar, "immune", EarlyFading, nameof(ShowImmuneTips));

    /// <summary>Queues an icon; those asked for in one picture follow each other.</summary>
    public void AddUiTips(FighterView? f, string tipsIcon, string tipsParentPoint)
    {
        if (f == null || Manager.Scene is not { } scene) return;
        if (!tipsViewShowDatas.TryGetValue(f, out var queue)) tipsViewShowDatas[f] = queue = [];
        // The last icon in the queue carries the delay for the next. Three requests at frame 100
        // get frames 100, 107 and 114, and leave addFrame at 7, 14 and 21.
        var delay = queue.Count > 0 ? queue[^1].addFrame : 0;
        queue.Add(new() { frame = scene.Frame + delay, addFrame = delay + frameOffset, tipsIcon = tipsIcon, tipsParentPoint = tipsParentPoint });
    }

    public void ShowUiTips(FighterView? f, string tipsIcon, string tipsParentPoint)
    {
        const string child = "CommondTips";
        if (f == null) return;
        Float(DamageBar, child, tip =>
        {
            // Without a point name the tip is not placed at all; with a name that the fighter
            // lacks, it goes to TopPoint.
            if (!string.IsNullOrEmpty(tipsParentPoint)) Place(tip, f, f.Find(tipsParentPoint) is { } point ? point : f.TopPoint, nameof(ShowUiTips));
            if (tip.Part<LumoImage>(child) is { } icon)
            {
                icon.SpriteName = tipsIcon;
                // The size is taken from the sprite, so this has to follow the change of sprite.
                icon.SetNativeSize();
            }
            Fade(tip, child, ShortFading);
        });
    }

    private void ShowDueIcons(uint now)
    {
        foreach (var (fighter, queue) in tipsViewShowDatas)
        {
            for (var i = 0; i < queue.Count; i++)
            {
                var icon = queue[i];
                // The due frame was fixed when the icon was queued, so clearing this moves no
                // waiting icon; it only serves as the delay for a later request.
                icon.addFrame = 0;
                if (icon.frame > now) continue;
                // Stepping back after the removal keeps the icon that slides into this place from
                // being skipped.
                queue.RemoveAt(i--);
                ShowUiTips(fighter, icon.tipsIcon, icon.tipsParentPoint);
            }
        }
    }

    private void ShowWord(FighterView? f, Transform? layer, string child, Fading fading, string kind)
    {
        if (wordsFrame != Clock.Frame) words.Clear();
        wordsFrame = Clock.Frame;
        // Add answers false for a word this fighter has already had in this picture. HideFloat is
        // not asked here, so words appear even when numbers are hidden.
        if (f == null || !words.Add((f, child))) return;
        Float(layer, child, tip =>
        {
            Place(tip, f, f.Find("Point_Hp") is { } point ? point : f.Transform, kind);
            Fade(tip, child, fading);
        });
    }

    private static void Fade(UiRect tip, string child, Fading fading)
    {
        var fader = tip.Node.Get<UiGroup>();
        foreach (var (at, seconds) in fading.Steps)
        {
            if (fader is not null) After(at, () => FadeOut(fader, seconds));
        }
        // This stands outside the check for a fader, so a tip that cannot fade still goes back to
        // the pool.
        After(fading.End, () => PutBack(tip, child));
    }

    private static void FadeOut(UiGroup fader, float seconds)
    {
        // The timer may fire after the tip was destroyed, hence the second check. The fader is the
        // target of the tween, which lets PutBack stop it by the same key.
        if (fader != null) Tweens.To(fader, () => fader.Alpha, alpha => fader.Alpha = alpha, 0, seconds);
    }

    /// <summary>When a tip begins to fade, for how long each time, and when it has gone.</summary>
    private sealed record Fading((float At, float Seconds)[] Steps, float End);
}
