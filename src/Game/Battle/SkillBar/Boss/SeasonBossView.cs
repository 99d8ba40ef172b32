public sealed class SeasonBossView : PhaseBossPanel
{
    /// <summary>Bosses without a row take the first one's.</summary>
    public long GetPhase(long monsterId)
    {
        season_boss_cfg? first = null;
        foreach (var row in ConfigManager.Instance.GetConfigDic<season_boss_cfg>() ?? [])
        {
            if (row?.monster == monsterId) return row.Phase;
            first ??= row;
        }
        return first?.Phase ?? 0;
    }

    protected override long ReadPhase() => GetPhase(BindSceneObject?.Data?.Cfg?.id ?? 0);

    protected override void OnCreate()
    {
        ChooseBoss();
        SpawnSkillIcons();
        BindParts();
        InitCard();
        Hear();
    }
}
