// The pet's flight over the screen. The interface makes room for it, and comes back a little earlier or later.
public sealed partial class PetSkillItem
{
    private const long TimesRow = 42;

    private Transform? effectObj;
    private string? effectLoadPath;
    private float pauseDuration, effectDuration;

    public void PlaySkillEffect()
    {
        if (Manager.View == null) return;
        Manager.View.Stage.Clear(pauseDuration);
        if (effectObj == null) return;
        effectObj.Show(true);
        TimerManager.RemoveTimer(HidePet);
        TimerManager.AddTimer(effectDuration, HidePet, once: true, ignoreScale: false, 0);
    }

    /// <summary>Instead of a flight.</summary>
    public void ThrowSparks()
    {
        m_SparksObj.Show(false);
        m_SparksObj.Show(true);
    }

    /// <summary>Ends its flight.</summary>
    public void HidePet() => effectObj.Show(false);

    private void InitSkillEffect()
    {
        if (Data?.Cfg is not { } cfg)
        {
            ClearSkillEffect();
            return;
        }
        var path = "spine/pet/" + cfg.CombineM;
        if (path == effectLoadPath) return;
        ClearSkillEffect();
        ReadTimes();
        effectLoadPath = path;
        if (Launcher.Inst == null || Launcher.Inst.TopUIRoot == null) return;
        FPoolManager.Instance.LoadObjectFromPool(path, Launcher.Inst.TopUIRoot.Transform.Find("TopLayer"), (_, pet) =>
        {
            if (pet == null) return;
            if (this == null || effectLoadPath != path)
            {
                FPoolManager.Instance.PutInPool(pet, Def.Pool_Battle_Usually);
                return;
            }
            pet.LocalScale = Vector3.One;
            pet.Show(false);
            effectObj = pet;
        }, Def.Pool_Battle_Usually);
    }

    /// <summary>Seconds of the pause, then of the flight; one number is both.</summary>
    private void ReadTimes()
    {
        var times = QVUtils.ToFloatArray(ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>(TimesRow)?.Value, '#');
        pauseDuration = times.Length > 0 ? times[0] : 0;
        effectDuration = times.Length > 1 ? times[1] : pauseDuration;
    }

    private void ClearSkillEffect()
    {
        TimerManager.RemoveTimer(HidePet);
        if (effectObj != null && FPoolManager.Instance is { } pools) pools.PutInPool(effectObj, Def.Pool_Battle_Usually);
        (effectObj, effectLoadPath, pauseDuration, effectDuration) = (null, null, 0, 0);
    }
}
