// The battle's figures stand still: for the player's pause as they are, for a great skill in the dark, with grey bars.
public sealed partial class BattleView
{
    private static readonly List<BaseEffectView> seenEffects = [];
    private static readonly List<FighterView> seenFighters = [];

    private static bool battleViewPause;

    /// <summary>The battle stands still with its picture.</summary>
    public static bool BattleViewPause
    {
        get => battleViewPause;
        set
        {
            battleViewPause = value;
            Manager.Pause = value;
        }
    }

    /// <summary>Stands still: with all others, or because a great skill is about somebody else.</summary>
    public static bool Holds(SceneObject? one) => BattleViewPause || Manager.Scene is { } scene && scene.Battle.IsInStillFrame() && one is not { IsInStillFrame: true };

    public static void SetBattleViewPause(bool doFade) => Pause(true, doFade);

    public static void ResumeBattleViewPause(bool doFade) => Pause(false, doFade);

    /// <summary>Dark while the picture or a skill holds the battle.</summary>
    public static void RefreshBattleViewFade() =>
        CommonEffect.Instance.SetGhostFadeState(BattleViewPause || Manager.Scene is { } scene && scene.Battle.IsInStillFrame());

    public static void RefreshbattlePauseView(bool grayFlag)
    {
        Manager.Node.GetAll(seenEffects, Reach.Below);
        foreach (var effect in seenEffects) effect.RefreshPauseView();
        seenEffects.Clear();
        RefreshBattleRolePauseView(grayFlag);
    }

    public static void RefreshBattleRolePauseView(bool grayFlag)
    {
        if (Manager.FighterRoot == null) return;
        Manager.FighterRoot.GetAll(seenFighters, Reach.Below);
        var bars = grayFlag && Manager.View != null ? Manager.View.fighterTopView : null;
        foreach (var fighter in seenFighters)
        {
            fighter.RefreshPauseView();
            if (bars != null && bars.GetFighterTopItem(fighter) is { } bar) bar.RefreshPauseView();
        }
        seenFighters.Clear();
    }

    private static void Pause(bool isPaused, bool doFade)
    {
        BattleViewPause = isPaused;
        if (doFade) RefreshBattleViewFade();
        RefreshbattlePauseView(doFade);
    }
}
