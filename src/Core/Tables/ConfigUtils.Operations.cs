using System.Collections;
using System.Numerics;

namespace TamselCore;

/// <summary>Operations on the values of rows, for code that adjusts rows at run time.</summary>
public static partial class ConfigUtils
{
    public enum OperatorCode
    {
        Set = 0,
        Add = 1,
        Sub = 2,
        Mul = 3,
        Div = 4,
        Mod = 5,
    }

    /// <summary>A new row with the same values; arrays, lists and other rows are shared.</summary>
    public static T? DeepCopy<T>(T? cfg) where T : Config
    {
        if (cfg == null) return null;
        var copy = (T)Activator.CreateInstance(cfg.GetType())!;
        foreach (var field in RowField.Of(cfg.GetType())) field.Set(copy, field.Get(cfg));
        return copy;
    }

    public static void SetConfigStrValue(Config cfg, string propName, string? strValue, VaryingExtension? ex = null)
    {
        if (!string.IsNullOrEmpty(strValue) && FieldOf(cfg, propName, "修改失败！") is { } field)
        {
            var variant = ex ?? VaryingExtension.DefaultEx;
            field.Set(cfg, ConfigManager.Instance.ParseConfigField(cfg, strValue, field.DeclaredType, variant));
        }
    }

    public static void SetConfigValue(Config cfg, string propName, object? value) =>
        FieldOf(cfg, propName, "修改失败！")?.Set(cfg, value);

    public static object? GetConfigValue(Config cfg, string propName) => FieldOf(cfg, propName, "获取失败！")?.Get(cfg);

    /// <summary>Combines two values of one type; arrays and lists item by item, the longer one's rest as it is.</summary>
    public static object? ConfigOperator(object? a, object? b, OperatorCode operatorCode)
    {
        if (a == null || b == null || a.GetType() != b.GetType()) return a;
        if (a is Array array) return _arrayObjOperator(array, (Array)b, operatorCode);
        if (!a.GetType().IsGenericType) return _baseObjOperator(a, b, operatorCode);
        var (left, right) = ((IList)a, (IList)b);
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(a.GetType().GetGenericArguments()[0]))!;
        for (var i = 0; i < Math.Max(left.Count, right.Count); i++) list.Add(Combine(left, right, i, operatorCode));
        return list;
    }

    private static RowField? FieldOf(Config cfg, string name, string failure)
    {
        var field = RowField.Of(cfg.GetType(), name);
        if (field == null)
        {
            Log.Error($"{cfg}类中不存在{name}属性，{failure}");
        }
        return field;
    }

    private static Array _arrayObjOperator(Array a, Array b, OperatorCode operatorCode)
    {
        var result = Array.CreateInstance(a.GetType().GetElementType()!, Math.Max(a.Length, b.Length));
        for (var i = 0; i < result.Length; i++) result.SetValue(Combine(a, b, i, operatorCode), i);
        return result;
    }

    private static object? Combine(IList a, IList b, int i, OperatorCode operatorCode)
    {
        if (i >= a.Count || i >= b.Count) return i < a.Count ? a[i] : b[i];
        return a[i] is Array left && b[i] is Array right
            ? _arrayObjOperator(left, right, operatorCode)
            : _baseObjOperator(a[i]!, b[i]!, operatorCode);
    }

    private static object _baseObjOperator(object a, object b, OperatorCode operatorCode)
    {
        if (a is Config && b is Config) return operatorCode == OperatorCode.Set ? b : a;
        if (a.GetType() != b.GetType()) return a;
        return operatorCode == OperatorCode.Set ? b : (a, b) switch
        {
            (string left, string right) => operatorCode == OperatorCode.Add ? left + right : left,
            (int left, int right) => CalculateInteger(left, right, operatorCode),
            (uint left, uint right) => CalculateInteger(left, right, operatorCode),
            (long left, long right) => CalculateInteger(left, right, operatorCode),
            (ulong left, ulong right) => CalculateInteger(left, right, operatorCode),
            (float left, float right) => Calculate(left, right, operatorCode),
            (double left, double right) => Calculate(left, right, operatorCode),
            _ => a,
        };
    }

    private static T Calculate<T>(T a, T b, OperatorCode operatorCode) where T : INumber<T> => operatorCode switch
    {
        OperatorCode.Add => a + b,
        OperatorCode.Sub => a - b,
        OperatorCode.Mul => a * b,
        OperatorCode.Div => a / b,
        OperatorCode.Mod => a % b,
        _ => a,
    };

    /// <summary>Dividing by 0 gives 0, and nothing overflows.</summary>
    private static T CalculateInteger<T>(T a, T b, OperatorCode operatorCode) where T : IBinaryInteger<T>
    {
        var isMinusOne = T.IsNegative(b) && b + T.One == T.Zero;
        return operatorCode switch
        {
            OperatorCode.Div when T.IsZero(b) => T.Zero,
            OperatorCode.Mod when T.IsZero(b) => a,
            OperatorCode.Div when isMinusOne => T.Zero - a,
            OperatorCode.Mod when isMinusOne => T.Zero,
            _ => Calculate(a, b, operatorCode),
        };
    }
}
