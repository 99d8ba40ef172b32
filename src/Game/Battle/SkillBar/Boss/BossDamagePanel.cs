using static BattleDef;

/// <summary>
/// A panel that measures what the player's side does to a boss. The first bar jumps to the new damage, the second follows it.
/// How damage fills them is what the kinds of panel differ in.
/// </summary>
public abstract class BossDamagePanel : Component
{
    private const float followTime = 1;

    private BossBuffs buffs = new(null);
    private LumoImage? SliderTotalDmg, SliderTotalDmgTmp;
    private LumoText? TxtTotalDmg;
    private string noDamage = "";

    protected readonly Subscriptions heard = new();

    public Fighter? BindSceneObject { get; set; }

    protected static BattleManager Manager => BattleManager.Inst;

    protected long totalDmg { get; private set; }

    /// <summary>The damage that fills the bar.</summary>
    protected long totalLimitDmg { get; set; }

    protected float LeadFill => SliderTotalDmgTmp != null ? SliderTotalDmgTmp.FillAmount : 0;

    public void Show(bool show)
    {
        Node.Active = show;
        if (show) buffs.Show();
    }

    /// <summary>Binds another boss. <see cref="ReStart"/> lets the panel hear of it.</summary>
    public void SetData(Fighter owner)
    {
        BindSceneObject = owner;
        SpawnSkillIcons();
    }

    public void SetBuff(int iActived) => buffs.SetBuff(iActived);

    public void ReStart()
    {
        Unhear();
        InitCard();
        Hear();
    }

    /// <summary>The battle begins anew: all is as on its first frame.</summary>
    public void StartOver()
    {
        Unhear();
        Forget();
        ChooseBoss();
        SpawnSkillIcons();
        InitCard();
        Hear();
    }

    protected override void OnDestroy()
    {
        Unhear();
        buffs.Clear();
    }

    /// <summary>Drops what the former battle has left.</summary>
    protected virtual void Forget()
    {
        (BindSceneObject, totalDmg, totalLimitDmg) = (null, 0, 0);
        TxtTotalDmg.Write(noDamage);
    }

    /// <summary>Empties the bars, or fills them with what has been dealt before.</summary>
    protected abstract void InitCard();

    /// <param name="credited">Who gets the credit: for a summon, the one behind it.</param>
    protected abstract void Count(long damage, Fighter credited, Fighter? target);

    protected virtual Fighter? GetSummoner(Fighter attacker) => attacker.UnitType == EUnitType.Summon ? attacker.Author : attacker;

    protected virtual void BindParts()
    {
        buffs = new(Transform.Find("BuffRoot"));
        SliderTotalDmg = Transform.Part<LumoImage>("DmgBar/SliderTotalDmg");
        SliderTotalDmgTmp = Transform.Part<LumoImage>("DmgBar/SliderTotalDmgTmp");
        TxtTotalDmg = Transform.Part<LumoText>("DmgBar/TxtTotalDmg");
        if (TxtTotalDmg != null) noDamage = TxtTotalDmg.Text;
    }

    /// <summary>The first boss of the enemies. Without one the former stays, or the first enemy stands in.</summary>
    protected void ChooseBoss()
    {
        var foes = Manager.Scene?.Battle.Defenders?.AllFighters ?? [];
        BindSceneObject = Array.Find(foes, static foe => foe?.UnitType == EUnitType.Boss) ?? BindSceneObject ?? (foes.Length > 0 ? foes[0] : null);
    }

    protected virtual void SpawnSkillIcons()
    {
        if (BindSceneObject is { } boss) BossSkillIcons.Replace(this, boss);
    }

    protected virtual void Hear()
    {
        heard.Add<Deed>(Manager.Scene?.Battle, EStatisticsEvent.DmgOut, OnDmgOut);
        heard.Add<BaseEffect>(BindSceneObject, ESceneObjectViewEvent.EffectBegin, OnEffectBegin);
        heard.Add<BaseEffect>(BindSceneObject, ESceneObjectViewEvent.EffectEnd, buffs.OnEffectEnd);
        if (BindSceneObject is { } boss) buffs.Follow(boss);
    }

    protected void Unhear()
    {
        heard.End();
        if (SliderTotalDmg != null) Tweens.Kill(SliderTotalDmg);
    }

    protected virtual void OnEffectBegin(BaseEffect effect) => buffs.OnEffectBegin(effect);

    protected void Add(long damage) => totalDmg += damage;

    protected void SetBars(float fill)
    {
        SliderTotalDmg.Fill(fill);
        SliderTotalDmgTmp.Fill(fill);
    }

    /// <summary>The bar begins anew: the second one catches up from nothing.</summary>
    protected void EmptyFollower() => SliderTotalDmg.Fill(0);

    protected void ShowDamage(string text, float fill)
    {
        TxtTotalDmg.Write(text);
        SliderTotalDmgTmp.Fill(fill);
        Glide(SliderTotalDmg, fill);
    }

    protected static void Glide(LumoImage? bar, float fill)
    {
        if (bar == null) return;
        Tweens.Kill(bar);
        Tweens.To(bar, () => bar.FillAmount, amount => bar.FillAmount = amount, fill, followTime);
    }

    /// <summary>Without a limit all damage fills the bar.</summary>
    protected static float Share(long part, long whole) => whole > 0 ? (float)part / whole : part > 0 ? 1 : 0;

    /// <summary>What burns on after the end counts for nothing.</summary>
    private void OnDmgOut(Deed deed)
    {
        if (Manager.Scene?.Battle.BattleOver == true) return;
        if (deed.Author is { } attacker && GetSummoner(attacker) is { } credited) Count(deed.Amount, credited, deed.Target);
    }
}
