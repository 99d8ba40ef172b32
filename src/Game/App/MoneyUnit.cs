namespace Game.App;

/// <summary>Amounts as short texts.</summary>
public static class MoneyUnit
{
    private static readonly (long Above, long Divisor, MoneyUnitEnum Unit)[] Steps =
    [
        (1_000_000_000_000_000_000, 1_000_000_000_000_000, MoneyUnitEnum.P),
        (1_000_000_000_000_000, 1_000_000_000_000, MoneyUnitEnum.T),
        (1_000_000_000_000, 1_000_000_000, MoneyUnitEnum.G),
        (1_000_000_000, 1_000_000, MoneyUnitEnum.M),
        (1_000_000, 1_000, MoneyUnitEnum.K),
    ];

    private static readonly (long From, long Divisor, string Unit)[] ShortSteps =
    [
        (1_000_000_000_000_000_001, 1_000_000_000_000_000_000, "E"),
        (1_000_000_000_000_000, 1_000_000_000_000_000, "P"),
        (1_000_000_000_000, 1_000_000_000_000, "T"),
        (1_000_000_001, 1_000_000_000, "G"),
        (1_000_000, 1_000_000, "M"),
        (1_000, 1_000, "K"),
    ];

    public static string MoneyToStr(long money)
    {
        foreach (var (above, divisor, unit) in Steps)
            if (money > above) return permil(money / divisor, unit);
        return permil(money, MoneyUnitEnum.none);
    }

    public static string MoneyToStrThree(long money)
    {
        foreach (var (from, divisor, unit) in ShortSteps)
            if (money >= from) return money / divisor + unit;
        return money.ToString();
    }

    /// <summary>One comma before the last three digits. Numbers of up to three digits stay bare, without a unit.</summary>
    public static string permil(long num, MoneyUnitEnum unit)
    {
        var digits = num.ToString().TrimStart('-');
        var sign = num < 0 ? "-" : "";
        if (digits.Length < 4) return sign + digits;
        return sign + digits.Insert(digits.Length - 3, ",") + (unit == MoneyUnitEnum.none ? "" : unit.ToString());
    }
}
