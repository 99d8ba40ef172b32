/*
 * Shows a face for a side and takes it away after ExpressionSeconds. Requests come from the
 * ShowExpression event, from a kill count of 1 and from the end of the fight, and meet in
 * ShowExpression, which looks up the side's expression and picks the left or the right set of
 * nodes. That choice rests on leftTeamType, which RefreshJiban sets.
 */
using static BattleDef;

// Players against players show each other faces: at the start, at the first kill, at the end.
public sealed partial class BattleCommView
{
    private const float ExpressionSeconds = 2;
    private const int FirstKillFace = 1, WinnerFace = 2, LoserFace = 3, AttackersWon = 2;

    private Node? ExpressionArmyEffRoot, ExpressionEnemyEffRoot;
    private LumoRawImage? ExpressionImgArmy, ExpressionImgEnemy;

    private void BindExpressions()
    {
        // ExpressionRoot hangs under this view's grandparent, so the parent is tested before its
        // own parent is read.
        var root = Transform.Parent != null ? Transform.Parent.Parent : null;
        ExpressionArmyEffRoot = root.NodeAt("ExpressionRoot/ExpressionArmyEffRoot");
        ExpressionEnemyEffRoot = root.NodeAt("ExpressionRoot/ExpressionEnemyEffRoot");
        ExpressionImgArmy = root.Part<LumoRawImage>("ExpressionRoot/ExpressionImgArmy");
        ExpressionImgEnemy = root.Part<LumoRawImage>("ExpressionRoot/ExpressionImgEnemy");
    }

    private void OnShowExpression(int face)
    {
        ShowExpression(ETeamType.Attacker, face);
        ShowExpression(ETeamType.Defender, face);
    }

    private void OnAddCurKillCount(KillCount kills)
    {
        if (kills.Count == 1) ShowExpression(kills.Side, FirstKillFace);
    }

    private void ShowEndExpressions()
    {
        // Init hears EndFight in every kind of battle, unlike the other two triggers, so the test
        // for players against players is made here.
        if (Manager.Scene is not { } scene || !scene.IsPVPBattle()) return;
        var hasWon = scene.GameOverState == AttackersWon;
        // A GameOverState of 2 gives the attackers face 2 and the defenders face 3; any other
        // value swaps them.
        ShowExpression(ETeamType.Attacker, hasWon ? WinnerFace : LoserFace);
        ShowExpression(ETeamType.Defender, hasWon ? LoserFace : WinnerFace);
    }

    /// <summary>A side without a face for the moment shows none.</summary>
    private void ShowExpression(ETeamType side, int face)
    {
        var id = Manager.Scene?.Battle.GetTeamData(side)?.GetExpression(face) ?? 0;
        if (id == 0 || ConfigManager.Instance.GetConfigFromDic<expression_cfg>(id) is not { } row) return;
        if (side == leftTeamType) Show(row, ExpressionImgArmy, ExpressionArmyEffRoot, OnArmyExpressionTimer);
        else Show(row, ExpressionImgEnemy, ExpressionEnemyEffRoot, OnEnemyExpressionTimer);
    }

    private void Show(expression_cfg row, LumoRawImage? image, Node? effects, CallBack hide)
    {
        // Clears the side's former face at once, as the new one may use the other kind of display.
        hide();
        if (row.gif == 1 && effects != null) Load(row.img_path, effects.Transform, static effect => effect.Centre());
        else if (image != null)
        {
            image.LoadImage(row.img_path, static loaded => loaded?.SetNativeSize());
            image.Show(true);
        }
        // Without this the timer of an earlier face would still run: a face shown 1.5 seconds
        // after another would vanish after half a second.
        TimerManager.RemoveTimer(hide);
        TimerManager.AddTimer(ExpressionSeconds, hide, once: true, ignoreScale: false, 0);
    }

    private void OnArmyExpressionTimer() => HideExpression(ExpressionImgArmy, ExpressionArmyEffRoot);

    private void OnEnemyExpressionTimer() => HideExpression(ExpressionImgEnemy, ExpressionEnemyEffRoot);

    private static void HideExpression(LumoRawImage? image, Node? effects)
    {
        image.Show(false);
        effects.RemoveAllChildren();
    }
}
