/// <summary>One list of limits for every boss.</summary>
public sealed class RogueLikeBossView : LayeredBossPanel
{
    private const long LimitsRow = 31;

    protected override long[] ReadLimits(Fighter boss) => ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>(LimitsRow)?.GetParams() ?? [];
}
