using static BattleDef;

/// <summary>The effects on a boss as a row of icons, the oldest first.</summary>
internal sealed class BossBuffs(Transform? BuffRoot)
{
    public const int BuffMax = 20;

    private static readonly string[] SlotNames = [.. Enumerable.Range(0, BuffMax).Select(static place => place.ToString())];

    private readonly List<BaseEffect> BuffList = [];

    public void Show() => BuffRoot.Show(true);

    public void OnEffectBegin(BaseEffect effect)
    {
        if (BuffRoot == null || effect is not { IsDisplay: true, ViewCfgs.Length: > 0 }) return;
        if (effect.GetLastParameter(EffectLastType.TimeOver) <= 0) return;
        if (BuffList.Count >= BuffMax) BuffList.RemoveAt(0);
        BuffList.RemoveAll(shown => shown.Sid == effect.Sid);
        BuffList.Add(effect);
        SetBuff(BuffList.Count - 1);
    }

    public void OnEffectEnd(BaseEffect effect)
    {
        if (BuffRoot != null && BuffList.Remove(effect)) SetBuff(-1);
    }

    /// <param name="iActived">The icon that lights up; -1 for none.</param>
    public void SetBuff(int iActived)
    {
        for (var i = 0; i < BuffMax; i++)
        {
            if (BuffRoot == null || BuffRoot.Find(SlotNames[i]) is not { ChildCount: > 0 } slot) continue;
            var icon = slot.Child(0).Node.GetOrAdd<BuffItem>();
            if (i >= BuffList.Count)
            {
                icon.HideEffect();
                continue;
            }
            icon.SetData(BuffList[i], i, null);
            icon.ShowEffect();
            if (i == iActived) icon.ShowFoAnim();
        }
    }

    /// <summary>Begins with the effects that its new owner carries.</summary>
    public void Follow(Fighter owner)
    {
        BuffList.Clear();
        foreach (var effect in owner.Effect.AllEffects.Values) OnEffectBegin(effect);
        SetBuff(-1);
    }

    public void Clear() => BuffList.Clear();
}
