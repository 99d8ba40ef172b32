using static BattleDef;

/// <summary>A boss for the whole world: its waves add up, in damage and in what fills the bar.</summary>
public sealed class WorldBossView : RecordBossPanel
{
    private readonly List<BossSkillItem> BossSkillList = [];

    /// <summary>Of the present turn of the bar.</summary>
    private long totalDmgMod;

    protected override void OnCreate()
    {
        ChooseBoss();
        BindParts();
        SpawnSkillIcons();
        InitCard();
        Hear();
    }

    protected override void SpawnSkillIcons()
    {
        BossSkillList.Clear();
        if (BindSceneObject is { } boss) BossSkillIcons.Replace(this, boss, BossSkillList.Add);
    }

    protected override void Forget()
    {
        base.Forget();
        totalDmgMod = 0;
    }

    /// <summary>The damage goes on counting; each wave adds its phase.</summary>
    protected override void InitCard()
    {
        base.InitCard();
        totalLimitDmg += GetBossPhase(Manager.Scene?.Battle.GetTeamData(ETeamType.Defender)?.AllFighters is [{ Data.Sid: var sid }, ..] ? sid : 0);
        if (totalLimitDmg == 0)
        {
            Log.Error("爆炸");
            totalLimitDmg = 1;
        }
        SetBars(Share(totalDmg, totalLimitDmg));
    }

    protected override void Count(long damage, Fighter credited, Fighter? target)
    {
        if (credited.TeamType != ETeamType.Attacker) return;
        Add(damage);
        Record(damage);
        totalDmgMod += damage;
        if (totalDmgMod > totalLimitDmg)
        {
            EmptyFollower();
            // A turn that is just full stays full.
            if (totalLimitDmg > 0) totalDmgMod = (totalDmgMod - 1) % totalLimitDmg + 1;
        }
        ShowDamage(totalDmg.ToString(), Share(totalDmgMod, totalLimitDmg));
    }

    protected override void Hear()
    {
        base.Hear();
        heard.Add(Manager.Scene, EBattleStateView.WaitNextFight, OnWaitNextFight);
    }

    private static long GetBossPhase(long monsterId)
    {
        foreach (var row in ConfigManager.Instance.GetConfigDic<boss_cfg>() ?? [])
        {
            if (row?.monster == monsterId) return row.Phase;
        }
        return 0;
    }

    /// <summary>The next wave's boss takes over the icons.</summary>
    private void OnWaitNextFight()
    {
        Unhear();
        ChooseBoss();
        Hear();
        if (BindSceneObject is not { Data.Cfg.MonsterSkills: { } skills } boss) return;
        for (var i = 0; i < BossSkillList.Count; i++)
        {
            BossSkillList[i].Show(i < skills.Length);
            if (i < skills.Length) BossSkillList[i].SetData(boss, BossSkillIcons.Find(boss, skills[i]), skills[i]);
        }
        if (skills.Length > BossSkillList.Count) BossSkillIcons.Spawn(this, boss, skills.AsMemory(BossSkillList.Count), BossSkillList.Add);
    }
}
