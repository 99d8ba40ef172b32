/// <summary>Names a skill with the face of who casts it, for a moment.</summary>
public sealed class BattleFighterTitle : Component
{
    private const float ShownSeconds = 1.5f;

    private LumoRawImage? iconHead, iconName;

    /// <summary>
    /// Has to run before SetData, which skips images that were not found and would then show the
    /// node without new pictures.
    /// </summary>
    public void Init()
    {
        iconHead = Transform.Part<LumoRawImage>("Title");
        iconName = Transform.Part<LumoRawImage>("Name");
    }

    public void SetData(Fighter? fighter, SkillData? skill)
    {
        if (fighter is null || skill is null) return;
        var id = fighter.Data?.Cfg?.CardID ?? 0;
        // A missing card costs just the face; the skill's name is still shown.
        if (ConfigManager.Instance.GetConfigFromDic<card_cfg>(id) is not { } card) Log.Error($"[BattleFighterTitle]Have no card id {id}");
        else Load(iconHead, card.Photo);
        Load(iconName, skill.Cfg?.Icon);
        Node.Active = true;
        GameUtility.DelayRun(this, ShownSeconds, () => Node.Active = false);
    }

    private static void Load(LumoRawImage? image, string? path)
    {
        // Without a path the image keeps the picture it had.
        if (image != null && !string.IsNullOrEmpty(path)) image.LoadImage(path);
    }
}
