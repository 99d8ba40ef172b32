using static BattleDef;

// The effects on the fighter, in the order in which they came.
public sealed partial class BattleFighterTopItem
{
    public const int BuffMax = 18;

    private readonly List<BaseEffect> BuffList = [];
    private readonly List<BuffItem> ViewItemList = [];
    private Node? BuffTeamp;
    private Transform? BuffRoot;

    public int GetBuffCount() => BuffList.Count;

    /// <param name="iActived">The icon that lights up; -1 for none.</param>
    public void SetBuff(int iActived)
    {
        if (BuffRoot == null) return;
        var place = 0;
        for (; place < BuffList.Count; place++)
        {
            var effect = BuffList[place];
            if (SlotOf(place) is { } slot)
            {
                if (IconIn(slot, place) is not { } icon) break;
                icon.SetData(effect, place, null);
                icon.ShowEffect();
                if (place == iActived) icon.ShowFoAnim();
            }
            if (effect.IsLastTime && effect.GetLastParameter(EffectLastType.TimeOver) > 0) KeepShownFor(TimeLeft(effect));
        }
        if (BuffList.Count > 0) KeepShownFor(fShowTime);
        for (; place < BuffMax && SlotOf(place) is { ChildCount: > 0 } slot; place++) slot.Child(0).Node.GetOrAdd<BuffItem>().HideEffect();
    }

    private static double TimeLeft(BaseEffect effect) => effect.GetLastParameter(EffectLastType.TimeOver) - (BattleTime - effect.BeginTime);

    private void BindBuffs()
    {
        BuffTeamp = mRoot.NodeAt("Teamp");
        BuffTeamp.Show(false);
        BuffRoot = mRoot != null ? mRoot.Find("BuffRoot") : null;
        BuffList.Clear();
        SetBuff(-1);
    }

    private void OnEffectBegin(BaseEffect effect)
    {
        if (BuffRoot == null || !effect.IsDisplay || effect.GetLastParameter(EffectLastType.TimeOver) <= 0) return;
        BuffList.RemoveAll(shown => shown.Sid == effect.Sid);
        BuffList.Add(effect);
        SetBuff(BuffList.Count - 1);
    }

    private void OnEffectEnd(BaseEffect effect)
    {
        if (BuffRoot == null || BuffList.IndexOf(effect) is not (>= 0 and var place)) return;
        KeepShownFor(TimeLeft(effect));
        BuffList.RemoveAt(place);
        SetBuff(-1);
    }

    private Transform? SlotOf(int place) => place < BuffMax && BuffRoot != null ? BuffRoot.Find(SlotNames[place]) : null;

    private static readonly string[] SlotNames = [.. Enumerable.Range(0, BuffMax).Select(static place => place.ToString())];

    /// <summary>Made once for each slot.</summary>
    private BuffItem? IconIn(Transform slot, int place)
    {
        if (place < ViewItemList.Count) return ViewItemList[place];
        if (slot.ChildCount == 0)
        {
            if (BuffTeamp == null) return null;
            BuffTeamp.Clone(slot).Active = true;
        }
        var icon = slot.Child(0).Node.GetOrAdd<BuffItem>();
        ViewItemList.Add(icon);
        return icon;
    }
}
