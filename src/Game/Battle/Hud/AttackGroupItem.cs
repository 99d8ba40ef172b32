/*
 * Keeps one list entry in step with the fighter it is bound to. SetData moves the Prop
 * subscription over to the new fighter and loads the icon of its card; after that PropChange
 * redraws the slider whenever that fighter's Hp changes. OnCreate has to run first, because it
 * finds the icon and the slider that both methods fill.
 */
using static BattleDef;

/// <summary>One fighter in the list of its side.</summary>
public sealed class AttackGroupItem : Component
{
    private Fighter? mFighter;
    private LumoRawImage? Icon;
    private Slider? hpSlider;

    public void SetData(Fighter f)
    {
        // Must come before mFighter is overwritten: OnDestroy unsubscribes from the current
        // fighter alone.
        mFighter?.Unhear<PropChange>(ESceneObjectViewEvent.Prop, PropChange);
        mFighter = f;
        f.Hear<PropChange>(ESceneObjectViewEvent.Prop, PropChange);
        var id = f.Data?.Cfg?.CardID ?? 0;
        if (ConfigManager.Instance.GetConfigFromDic<card_cfg>(id) is not { } card) Log.Error($"[AttackGroupItem]Have no card id {id}");
        else if (Icon != null) Icon.LoadImage(card.Icon);
    }

    public void ResetBuf() { }

    /// <summary>Who has fallen once stays black.</summary>
    public void PropChange(PropChange change)
    {
        if (change is not { Prop: EFightProp.Hp, Fighter: var fighter } || !ReferenceEquals(fighter, mFighter)) return;
        var hp = fighter.Data[EFightProp.Hp];
        // The cast precedes the division, so 30 of 120 gives 0.25.
        if (hpSlider != null) hpSlider.Value = (float)hp / fighter.Data[EFightProp.MaxHp];
        if (hp < 1 && Icon != null) Icon.Color = Color.Black;
    }

    protected override void OnCreate()
    {
        Icon = Transform.Part<LumoRawImage>("Icon");
        hpSlider = Transform.Part<Slider>("HpSlider");
    }

    protected override void OnDestroy() => mFighter?.Unhear<PropChange>(ESceneObjectViewEvent.Prop, PropChange);
}
