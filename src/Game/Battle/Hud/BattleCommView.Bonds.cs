/*
 * Draws the bond button of both sides and opens the bond window for the one clicked. RefreshJiban
 * derives leftTeamType and rightTeamType from IsObserverLeft; the click handlers and
 * ShowExpression read them, so it has to run before these and again whenever the sides may have
 * changed. ShowBond then sets a side's formation sprite and lights its marks, which are children
 * of that image.
 */
using static BattleDef;

// What each side gains from its formation. The left button belongs to the side that stands on the left.
public sealed partial class BattleCommView
{
    private const string NoFormation = "ui_ydsm_pic_sz07";

    /// <summary>Marks of a bond by its level, from 1.</summary>
    private static readonly int[][] SpecialShackleItemShow = [[1], [2, 3], [1, 4, 5], [2, 3, 4, 5], [1, 2, 3, 4, 5]];

    private LumoButton? btnAtkJiban, btnDefJiban;
    private LumoImage? imgAtkJibanDi, imgDefJibanDi;
    private ETeamType leftTeamType, rightTeamType;

    private void BindBonds()
    {
        btnAtkJiban = Bind("lumobtn_mine", OnClickAtkJiban);
        btnDefJiban = Bind("lumobtn_enemy", OnClickDefJiban);
        imgAtkJibanDi = Transform.Part<LumoImage>("lumobtn_mine/lumoimage_mShackle");
        imgDefJibanDi = Transform.Part<LumoImage>("lumobtn_enemy/lumoimage_eShackle");
    }

    private void OnClickAtkJiban() => OpenBonds(leftTeamType);

    private void OnClickDefJiban() => OpenBonds(rightTeamType);

    private static void OpenBonds(ETeamType side)
    {
        if (Manager.Scene?.Battle.GetTeamData(side) is { } team) Manager.OpenEmbattleShackleWindow(team.EleID, team.GoldID);
    }

    private void RefreshJiban()
    {
        if (Manager.Scene is not { } scene) return;
        (leftTeamType, rightTeamType) = Manager.IsObserverLeft ? (ETeamType.Attacker, ETeamType.Defender) : (ETeamType.Defender, ETeamType.Attacker);
        var hasBonds = !scene.IsNoFormationBattle();
        btnAtkJiban.Show(hasBonds);
        btnDefJiban.Show(hasBonds);
        // The sides are already stored at this point, since expressions need them even in a battle
        // without bonds.
        if (!hasBonds) return;
        ShowBond(imgAtkJibanDi, scene.Battle.GetTeamData(leftTeamType));
        ShowBond(imgDefJibanDi, scene.Battle.GetTeamData(rightTeamType));
    }

    private static void ShowBond(LumoImage? image, TeamData? team)
    {
        if (image == null || team is null) return;
        var formation = team.EleID != 0 ? ConfigManager.Instance.GetConfigFromDic<formation_cfg>(team.EleID) : null;
        image.SpriteName = formation?.icon ?? NoFormation;
        // Light can only switch marks on, so those of a former, higher level have to go first.
        for (var i = 0; i < image.Transform.ChildCount; i++) image.Transform.Child(i).Show(false);

        // The range keeps the index below within the five patterns; otherwise the marks stay dark.
        if (team.GoldID <= 0 || ConfigManager.Instance.GetConfigFromDic<formation_cfg>(team.GoldID) is not { type_level: >= 1 and <= 5 } bond) return;
        // Level 3 takes index 2, which is marks 1, 4 and 5.
        var pattern = SpecialShackleItemShow[bond.type_level - 1];
        if (formation is null) Light(image, Array.ConvertAll(pattern, static mark => (long)mark));
        else Light(image, formation.empty.AsSpan(0, Math.Min(pattern.Length, formation.empty.Length)));
    }

    /// <summary>Marks count from 1.</summary>
    private static void Light(LumoImage image, ReadOnlySpan<long> marks)
    {
        foreach (var mark in marks)
        {
            if (mark >= 1 && mark <= image.Transform.ChildCount) image.Transform.Child((int)mark - 1).Show(true);
        }
    }
}
