/*
 * Shows damage, healing, energy and guard numbers over a fighter, and a badge for kills in a row.
 * Float borrows an instance from the pool and turns on one child; the caller then places it,
 * writes the text and decides how it leaves. Stacked numbers enter both dicTips, which pushes
 * older ones away, and lstTipsRemoveDatas, whose counts CountDown lowers on each running update
 * until RemoveTips takes them out. Energy from kills and the badge use timers instead and do not
 * stack. Both ways end in PutBack, which restores the instance for its next user.
 */
using static BattleDef;

// Numbers of one fighter climb as new ones come, and go after a number of pictures: at a higher speed they can still be read.
public sealed partial class BattleTipsView
{
    private const string Cure = "CureText", Crit = "CriText", Normal = "NormalText", Mp = "MpText", Guard = "GuardText", Badge = "Overkill";
    private const float NumberSeconds = 0.75f, GuardSeconds = 0.85f, BadgeSeconds = 1.2f, OwnSize = 0.75f;

    /// <summary>
    /// RemoveTips looks through these names to learn which child is on. A new kind of stacked
    /// number must be listed here, or its tip would never return to the pool.
    /// </summary>
    private static readonly string[] StackedTexts = [Cure, Crit, Normal, Mp, Guard];
    private static readonly Color OwnLoss = new(0.96f, 0.42f, 0.53f), Blow = new(1, 0.945f, 0.84f), CriticalBlow = new(1, 0.77f, 0.353f);
    /// <summary>
    /// Added to each older number when a new one comes: after three numbers the oldest stands at
    /// (20, 40) from its start, the second at (10, 20).
    /// </summary>
    private static readonly Vector2 lstNumOffset = new(10, 20);

    /// <summary>
    /// Tips on show by fighter, oldest first. Each also has a countdown in lstTipsRemoveDatas, and
    /// the two are kept in step.
    /// </summary>
    private readonly Dictionary<FighterView, List<UiRect>> dicTips = [];
    private readonly List<TipsRemoveData> lstTipsRemoveDatas = [];
    /// <summary>
    /// The most stacked tips for one fighter; OnCreate replaces it if the configuration has the
    /// row.
    /// </summary>
    private int limitTextCount = 999;

    /// <param name="value">Below 0 the fighter is healed.</param>
    public void ShowTips(FighterView? f, long value, bool crit)
    {
        if (HideFloat || f == null || f.BindBattleTarget?.HasState(EFightState.Disappear) == true) return;
        // Healing wins over crit, and zero counts as a blow: it is written as "-0" in the normal
        // text.
        var child = value < 0 ? Cure : crit ? Crit : Normal;
        // The minus of a healing value is dropped and a plus written, so -250 gives "+250" and 250
        // gives "-250". Converting to double before Abs avoids the overflow that the lowest long
        // would cause.
        var text = value < 0 ? "+" + ((float)Math.Abs((double)value)).ToString("G7") : "-" + value;
        Float(DamageBar, child, tip =>
        {
            if (f.ChestPoint != null) World2UI(f.ChestPoint.Position, tip);
            var number = tip.Part<LumoText>(child);
            number.Write(text);
            if (value >= 0) ShowWhose(f, tip, number, crit);
            Stack(f, tip, NumberSeconds);
        });
    }

    /// <summary>The player's own losses are small and red, so that the eye finds what the team has dealt.</summary>
    private static void ShowWhose(FighterView f, UiRect tip, LumoText? number, bool crit)
    {
        if (number == null) return;
        var isOwn = f.BindBattleTarget is Fighter fighter && fighter.TeamType == (Manager.IsObserverLeft ? ETeamType.Attacker : ETeamType.Defender);
        // PutBack does not restore the colour, so it is set for every blow; otherwise a reused tip
        // would keep that of its last user. The scale below needs no such care, as PutBack resets
        // it.
        number.Color = isOwn ? OwnLoss : crit ? CriticalBlow : Blow;
        if (isOwn) tip.LocalScale = new(OwnSize, OwnSize, 1);
    }

    /// <summary>The font draws the letter as the sign of energy.</summary>
    public void ShowMpChageTips(FighterView? f, long value) => ShowAtChest(f, Mp, Signed("a", value), NumberSeconds, nameof(ShowMpChageTips));

    public void ShowBlockTips(FighterView? f, string value, bool isBlock)
    {
        // Values below 1 get no plus: "5" becomes "a+5" and "-5" becomes "a-5".
        if (!HideFloat) ShowAtChest(f, Guard, (QVUtils.ToInt(value) < 1 ? "a" : "a+") + value, GuardSeconds, nameof(ShowBlockTips));
    }

    public void ShowKillMpChageTips(FighterView? f, long value)
    {
        if (f == null) return;
        Float(DamageBar, Mp, tip =>
        {
            World2UI(HeadOf(f), tip);
            tip.Part<LumoText>(Mp).Write(Signed("ka", value));
            // This tip is not in dicTips, so later numbers do not move it and it does not count
            // towards the limit.
            After(NumberSeconds, () => PutBack(tip, Mp));
        });
    }

    /// <summary>Several kills in a row.</summary>
    public void ShowKillFighterTips(FighterView? f, long value)
    {
        if (f == null) return;
        Float(DamageBar, Badge, tip => Pool.LoadObjectFromPool(LianPoEffectPath, tip.Find(Badge), (_, badge) =>
        {
            if (badge == null) return;
            // The badge is loaded after the tip, and the view or the tip may be gone by then. What
            // is left is destroyed instead of pooled.
            if (this == null || tip == null)
            {
                badge.Node.Destroy();
                if (tip != null) tip.Node.Destroy();
                return;
            }
            badge.Node.GetOrAdd<UIParticleOrderChange>();
            World2UI(HeadOf(f), tip);
            // Values 2 to 9 choose a sprite, such as ui_zd_lp_3 for 3. Any other is logged, and
            // the badge still shows with the sprite it has.
            if (value is < 2 or > 9) GameConsole.Error("连破超出预期");
            else if (badge.Part<LumoImage>("overkill/overkillnum") is { } number) number.SpriteName = "ui_zd_lp_" + value;
            // The badge hangs below the tip, so it goes back first; pooled the other way round,
            // the tip would carry it along to its next user.
            After(BadgeSeconds, () =>
            {
                if (badge != null)
                {
                    badge.LocalScale = Vector3.One;
                    Pool.PutInPool(badge, poolName);
                }
                PutBack(tip, Badge);
            });
        }, poolName));
    }

    private static string Signed(string sign, long value) => sign + (value < 1 ? "" : "+") + value;

    /// <summary>
    /// The binder's position is preferred, with the fighter's own as fallback; the offset is added
    /// to either.
    /// </summary>
    private static Vector3 HeadOf(FighterView f) => (f.CurBinder != null ? f.CurBinder : f.Transform).Position + f.OffsetHpPos;

    private void ShowAtChest(FighterView? f, string child, string text, float seconds, string kind)
    {
        if (f == null) return;
        Float(DamageBar, child, tip =>
        {
            // Placing comes before stacking, because it sets the position outright and would undo
            // a shift. Without a chest point an error is logged, but the tip is still stacked and
            // so still removed in time.
            Place(tip, f, f.ChestPoint, kind);
            tip.Part<LumoText>(child).Write(text);
            Stack(f, tip, seconds);
        });
    }

    /// <summary>Hands over an instance whose child of that name is on.</summary>
    private void Float(Transform? layer, string child, Action<UiRect> show) => Pool.LoadObjectFromPool(DamageTeampPath, layer, (_, tip) =>
    {
        if (tip == null) return;
        // Loading may end after this view was destroyed, when nobody would be left to return the
        // tip.
        if (this == null)
        {
            tip.Node.Destroy();
            return;
        }
        if (tip.Find(child) is not { } part)
        {
            Pool.PutInPool(tip, poolName);
            return;
        }
        part.Show(true);
        show((UiRect)tip);
    }, poolName);

    private void Place(UiRect tip, FighterView f, Transform? anchor, string kind, string missing = "Not ChestPoint")
    {
        if (anchor != null) World2UI(anchor.Position, tip);
        else GameConsole.Error($"[{DateTime.Now}] [BattleTipsView] [{kind}] {f.Name}{missing}");
    }

    private void Stack(FighterView f, UiRect tip, float seconds)
    {
        AddTipsOffset(f, tip);
        RemoveTipsDelay(f, tip, seconds);
    }

    private void AddTipsOffset(FighterView f, UiRect tip)
    {
        if (!dicTips.TryGetValue(f, out var stacked)) dicTips[f] = stacked = [];
        // Older tips move before the new one joins the list, so the newest stays at its anchor.
        foreach (var older in stacked) older.AnchoredPosition += lstNumOffset;
        stacked.Add(tip);
        // With a limit of 3, the fourth number drives out the first. The oldest already has its
        // countdown from an earlier call, which RemoveTipsNow needs to find it.
        if (stacked.Count > limitTextCount) RemoveTipsNow(f, stacked[0]);
    }

    /// <summary>
    /// Seconds become a whole number of pictures, rounded down: at 30 a second, 0.75 would give 22.
    /// </summary>
    private void RemoveTipsDelay(FighterView f, UiRect tip, float seconds) =>
        lstTipsRemoveDatas.Add(new(f, tip, (int)(FrameRate * seconds)));

    private void RemoveTipsNow(FighterView f, UiRect tip)
    {
        for (var i = 0; i < lstTipsRemoveDatas.Count; i++)
        {
            var waiting = lstTipsRemoveDatas[i];
            if (!ReferenceEquals(waiting.f, f) || !ReferenceEquals(waiting.Tips, tip)) continue;
            RemoveTips(f, tip);
            lstTipsRemoveDatas.RemoveAt(i);
            return;
        }
    }

    private void CountDown()
    {
        // Going backwards lets an entry be removed without skipping its neighbour. OnUpdate calls
        // this only while the battle runs and the clock's scale is above 0, so a pause keeps the
        // numbers standing.
        for (var i = lstTipsRemoveDatas.Count - 1; i >= 0; i--)
        {
            var waiting = lstTipsRemoveDatas[i];
            waiting = waiting with { frame = waiting.frame - 1 };
            lstTipsRemoveDatas[i] = waiting;
            if (waiting.frame > 0) continue;
            RemoveTips(waiting.f, waiting.Tips);
            lstTipsRemoveDatas.RemoveAt(i);
        }
    }

    private void RemoveTips(FighterView f, Transform tip)
    {
        // The tip leaves the stack even if it has been destroyed, as AddTipsOffset would otherwise
        // still try to move it.
        if (dicTips.TryGetValue(f, out var stacked)) stacked.Remove((UiRect)tip);
        if (tip == null) return;
        foreach (var text in StackedTexts)
        {
            if (tip.Find(text) is not { Node.Active: true }) continue;
            PutBack(tip, text);
            return;
        }
    }

    private static void PutBack(Transform tip, string child)
    {
        if (tip == null) return;
        if (tip.Node.Get<UiGroup>() is { } fader)
        {
            Tweens.Kill(fader); // at a high speed it would fade on, under the next one who uses it
            // Tips may arrive here transparent, after a fade or after StartOver has hidden them.
            fader.Alpha = 1;
        }
        // Float turns on just the child it needs, so one left on would show beside the next
        // user's.
        tip.NodeAt(child).Show(false);
        tip.LocalScale = Vector3.One;
        Pool.PutInPool(tip, poolName);
    }

    /// <summary>
    /// The shared tag lets OnDestroy remove these timers together when the last layer goes.
    /// </summary>
    private static void After(float seconds, CallBack call) => TimerManager.AddTimer(seconds, call, once: true, ignoreScale: false, TimerTag);
}
