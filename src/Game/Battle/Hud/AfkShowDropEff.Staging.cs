// The scripts let one fighter enter while the enemies wait unseen.
public sealed partial class AfkShowDropEff
{
    private const long Entering = 114200000;
    private const string EntranceClip = "dengchang_1";

    private static readonly Vector3 FacingPlayer = new(0, 90, 0);

    /// <summary>
    /// Looked up afresh on each use, so it is null whenever the fighter or its view isn't there.
    /// </summary>
    private static FighterView? Staged => BattleManager.Inst.GetFighter(Entering) is { } fighter ? BattleManager.Inst.GetSceneObject<FighterView>(fighter.Uid) : null;

    /// <summary>Gives the speed at which the fighter moved before.</summary>
    public float PlayQelAniStart()
    {
        // Read before the pause and before Resume(1) below, either of which may change it. The
        // caller keeps it for PlayQelAniEnd; without a view or role controllers it is 1.
        var speed = Staged is { roleControllers.Count: > 0 } before ? before.SpeedAnim : 1;
        BattleManager.Inst.PauseBattle(true);
        if (Staged is { } view)
        {
            view.Node.Active = true;
            foreach (var role in view.roleControllers ?? [])
            {
                view.SetEulerAngles(FacingPlayer.X, FacingPlayer.Y, FacingPlayer.Z);
                // The battle was paused above, so this fighter's controllers are resumed on their
                // own to play the entrance.
                role.Resume(1);
                role.Play(EntranceClip, false);
            }
        }
        // Defenders reads from Scene, so it must be current before the enemies are hidden.
        Scene = BattleManager.Inst.Scene;
        ShowEnemies(false);
        return speed;
    }

    public void PlayQelAniHide(bool isShowRen)
    {
        Scene = BattleManager.Inst.Scene;
        if (Staged is { } view) view.Node.Active = isShowRen;
        ShowEnemies(false);
    }

    public void PlayQelAniEnd(float anispeed)
    {
        ShowEnemies(true); // only who is there goes on
        BattleManager.Inst.ResumeBattle();
        // Set last, so that nothing ResumeBattle does to speeds can replace the value.
        if (Staged is { } view) view.SpeedAnim = anispeed;
    }

    private void ShowEnemies(bool isShown)
    {
        foreach (var enemy in Defenders)
        {
            if (enemy is not null) BattleManager.Inst.GetSceneObject(enemy.Uid).Show(isShown);
        }
    }
}
