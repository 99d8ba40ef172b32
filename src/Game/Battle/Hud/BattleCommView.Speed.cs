/*
 * Steps the battle through its speeds and switches auto battle. Index points into both
 * Manager.Speeds and SpeedSprites and is kept at or below HighestIndex; a click moves it, then
 * sets the sprite, the clock and RunSpeed, from which RefreshIndex finds it again. Auto battle
 * goes a longer way: OnAutoClick pushes a command, and OnAutoSkillStateUpdate later stores the
 * outcome and calls RefreshAuto. The glow effects arrive through callbacks, so the methods that
 * place them must cope with their absence.
 */
using static BattleDef;

// How fast the battle goes, and whether the heroes cast by themselves.
public sealed partial class BattleCommView
{
    private const long SpeedSpritesRow = 29;
    private const int ServerAutoText = 20;

    private static readonly string[] AutoSprites = ["ui_zd_bar_zidong1", "ui_zd_bar_zidong2"];

    private int Index;
    private string[] SpeedSprites = [];
    private LumoImage? SpeedImage, AutoImg;
    private Node? SpeedUpEff, AutoBattle, AutoBattleEff;

    /// <summary>Levels without a speed or without a picture are passed over.</summary>
    private int HighestIndex => Math.Max(Math.Min(Manager.ExSpeedIndex + 1, Math.Min(Manager.Speeds.Length, SpeedSprites.Length) - 1), 0);

    public void ShowSpeedBtn(bool isShow) => SpeedImage.Show(isShow);

    private void BindSpeed()
    {
        Bind("Content/SpeedBtn", OnSpeedClick);
        SpeedImage = Transform.Part<LumoImage>("Content/SpeedBtn");
        SpeedSprites = (ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>(SpeedSpritesRow)?.Value ?? "").Split('|');
        // Needs SpeedSprites, whose length limits HighestIndex.
        RefreshIndex();
        // The first speed is the unit in which UpdateTime shows the remaining time.
        TimeScaleParam = Manager.Speeds[0];
        ShowSpeed();
        Clock.Scale = Manager.Speeds[Index];
    }

    private void BindAuto()
    {
        Bind("Content/AutoBtn", OnAutoClick);
        AutoBattle = Transform.NodeAt("Content/AutoBtn");
        AutoImg = Transform.Part<LumoImage>("Content/AutoBtn");
    }

    private void OnSpeedClick()
    {
        if (Manager.DisableClick) return;
        // With ExSpeedIndex 1, three speeds and four sprites HighestIndex is 2, so clicks go 0, 1,
        // 2 and back to 0.
        Index = Index >= HighestIndex ? 0 : Index + 1;
        ShowSpeed();
        Clock.Scale = Manager.Speeds[Index];
        Manager.RunSpeed = Manager.Speeds[Index];
    }

    /// <summary>The player's speed, as far as this battle allows it.</summary>
    private void RefreshIndex()
    {
        var chosen = Array.IndexOf(Manager.Speeds, Manager.RunSpeed);
        // A RunSpeed that is not in the list gives -1; the present Index is then kept, but still
        // limited.
        Index = Math.Min(chosen >= 0 ? chosen : Index, HighestIndex);
    }

    private void ShowSpeed()
    {
        if (SpeedImage != null && Index < SpeedSprites.Length) SpeedImage.SpriteName = SpeedSprites[Index];
        ShowSpeedEffect();
    }

    private void ShowSpeedEffect()
    {
        // Until the effect has arrived there is nothing to place; its callback calls this method
        // again.
        if (SpeedUpEff == null) return;
        if (SpeedImage != null) SpeedUpEff.Transform.SetParent(SpeedImage.Transform, keepWorld: false);
        PlaceOnButton(SpeedUpEff.Transform);
        SpeedUpEff.Active = Index != 0;
    }

    /// <summary>Only asks; the display changes when the battle agrees. A replay takes no orders.</summary>
    private void OnAutoClick()
    {
        if (Manager.IsRecord) return;
        if (Manager.isServerAutoBattle)
        {
            Manager.ShowLuaAllTips(GameUtility.GetLanguageString(ServerAutoText));
            return;
        }
        if (Manager.DisableClick || Manager.Scene is not { } scene) return;
        // Asks for the opposite of the present state, and always for the attackers, the one side
        // whose answer OnAutoSkillStateUpdate accepts.
        scene.Cmd.PushCmd(new SetAutoSkillCmd
        {
            fighterAiSkillState = Manager.IsAutoBattle ? FighterAiSkillState.Normal : FighterAiSkillState.MasterSkill,
            teamType = ETeamType.Attacker,
        }, 1, true);
    }

    private void OnAutoSkillStateUpdate(AutoSkillSwitch change)
    {
        if (change.Side != ETeamType.Attacker) return;
        Manager.IsAutoBattle = change.State == FighterAiSkillState.MasterSkill;
        RefreshAuto();
    }

    private void RefreshAuto()
    {
        var isAuto = Manager.IsAutoBattle;
        // The sprite waits too, so that button and glow change together.
        if (isAuto && AutoBattleEff == null) return; // its arrival comes back here
        if (isAuto) PlaceOnButton(AutoBattleEff!.Transform);
        AutoBattleEff.Show(isAuto);
        if (AutoImg != null) AutoImg.SpriteName = AutoSprites[isAuto ? 1 : 0];
    }
}
