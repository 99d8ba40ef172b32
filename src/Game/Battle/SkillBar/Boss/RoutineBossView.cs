/// <summary>Trials: each boss has limits of its own.</summary>
public sealed class RoutineBossView : LayeredBossPanel
{
    private const long BossesRow = 36;

    protected override long[] ReadLimits(Fighter boss)
    {
        long[] limits = [];
        foreach (var entry in (ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>(BossesRow)?.Value ?? "").Split('|'))
        {
            if (QVUtils.ToLongArray(entry, '#') is not [var monster, var row, ..] || monster != boss.Data?.Cfg?.id) continue;
            limits = ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>(row)?.GetParams() ?? [];
        }
        return limits;
    }
}
