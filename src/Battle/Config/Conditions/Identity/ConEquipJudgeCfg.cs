/// <summary>Whose card wears one of the kinds of armour.</summary>
public sealed class ConEquipJudgeCfg(battle_trigger_condition_cfg row) : CountingCondition(row, 1)
{
    public readonly long[] Values = ParamsFrom(row, 0);

    protected override bool IsMet(Fighter f, in CheckContext context) =>
        f is not VirtualFighter && ConfigManager.Instance.GetConfigFromDic<card_cfg>(f.Data.Cfg?.CardID ?? 0) is { } card
        && Array.IndexOf(Values, (long)card.EquipmentType) >= 0;
}
