namespace Game.StartUp.Developer;

/// <summary>Two buttons that import a table of battle effects and look at its first row.</summary>
[OwnContentOnly]
public sealed class TestBattleCfgLoad : Component, IOverlayDrawer
{
    private const string Caption = "导入测试";

    public TextFile? TestSkillCfg;

    public void OnOverlay(Overlay ui)
    {
        if (ui.Button(Caption, new(0, 150, 100, 50)) && TestSkillCfg != null) ConfigManager.Instance.ImportBinaryInfo<battle_effect_cfg>(TestSkillCfg.Bytes);
        if (ui.Button(Caption, new(0, 200, 100, 50))) ConfigManager.Instance.GetCfg<battle_effect_cfg>(1);
    }
}
