/// <summary>The boss of a siege. It waits for <see cref="Init"/>.</summary>
public sealed class DamageBarBossView : PhaseBossPanel
{
    private const long PhasesRow = 34;

    private int phaseIndex;

    public void Init(int dmgIndex)
    {
        phaseIndex = dmgIndex;
        ChooseBoss();
        BindParts();
        SpawnSkillIcons();
        InitCard();
        Hear();
    }

    public long GetPhase()
    {
        var phases = QVUtils.ToLongArray(ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>(PhasesRow)?.Value, '#');
        return phaseIndex >= 0 && phaseIndex < phases.Length ? phases[phaseIndex] : 0;
    }

    protected override long ReadPhase() => GetPhase();
}
