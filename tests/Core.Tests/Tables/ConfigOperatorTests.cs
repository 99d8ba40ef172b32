namespace Core.Tests.Tables;

public class ConfigOperatorTests
{
    public static TheoryData<object, object, ConfigUtils.OperatorCode, object> Cases => new()
    {
        { new[] { 1, 2, 3 }, new[] { 10 }, ConfigUtils.OperatorCode.Add, new[] { 11, 2, 3 } },
        { new[] { 1, 2, 3 }, new[] { 10 }, ConfigUtils.OperatorCode.Set, new[] { 10, 2, 3 } },
        { new List<double> { 1 }, new List<double> { 2, 5 }, ConfigUtils.OperatorCode.Sub, new List<double> { -1, 5 } },
        { "ab", "cd", ConfigUtils.OperatorCode.Add, "abcd" },
        { "ab", "cd", ConfigUtils.OperatorCode.Mul, "ab" },
        { 1, 2L, ConfigUtils.OperatorCode.Add, 1 },
        { 7, 0, ConfigUtils.OperatorCode.Div, 0 },
        { 7, 0, ConfigUtils.OperatorCode.Mod, 7 },
        { int.MinValue, -1, ConfigUtils.OperatorCode.Div, int.MinValue },
        { long.MinValue, -1L, ConfigUtils.OperatorCode.Mod, 0L },
        { 7u, uint.MaxValue, ConfigUtils.OperatorCode.Div, 0u },
        { -7.5, 2.0, ConfigUtils.OperatorCode.Mod, -1.5 },
        { 1f, 0f, ConfigUtils.OperatorCode.Div, float.PositiveInfinity },
        { true, false, ConfigUtils.OperatorCode.Add, true },
    };

    [Theory]
    [MemberData(nameof(Cases))]
    public void Combines_values_of_one_type(object a, object b, ConfigUtils.OperatorCode code, object expected) =>
        Assert.Equal(expected, ConfigUtils.ConfigOperator(a, b, code));
}
