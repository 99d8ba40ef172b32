/// <summary>Puts an icon for each skill of a boss into its panel.</summary>
internal static class BossSkillIcons
{
    private const string IconPath = "UI/Battle/BossSkillItem";

    /// <summary>Instead of those of the boss before.</summary>
    public static void Replace(Component panel, Fighter boss, Action<BossSkillItem>? made = null)
    {
        if (panel.Transform.Find("SkillRoot") is { } icons)
        {
            for (var i = icons.ChildCount - 1; i >= 0; i--) FPoolManager.Instance.PutInPool(icons.Child(i));
        }
        Spawn(panel, boss, boss.Data?.Cfg?.MonsterSkills, made);
    }

    /// <summary>The icons arrive one by one and take the skills in their order.</summary>
    public static void Spawn(Component panel, Fighter boss, ReadOnlyMemory<long> skills, Action<BossSkillItem>? made = null)
    {
        var count = 0;
        for (var i = 0; i < skills.Length; i++)
        {
            FPoolManager.Instance.LoadObjectFromPool(IconPath, panel.Transform.Find("SkillRoot"), (_, icon) =>
            {
                var id = skills.Span[count++];
                if (icon == null) return;
                if (panel == null)
                {
                    icon.Node.Destroy();
                    return;
                }
                var item = icon.Node.GetOrAdd<BossSkillItem>();
                item.SetData(boss, Find(boss, id), id);
                made?.Invoke(item);
            });
        }
    }

    /// <summary>The boss's own copy of the first skill that the row names.</summary>
    public static SkillData? Find(Fighter boss, long id)
    {
        if (ConfigManager.Instance.GetConfigFromDic<card_skills_cfg>(id) is not { skills: [var sid, ..] }) return null;
        return Array.Find(boss.Data?.Skills1 ?? [], skill => skill.Sid == sid);
    }
}
