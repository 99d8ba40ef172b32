namespace Game.Script.Helpers;

public static class ListEntends
{
    public static List<T>? Clone<T>(this List<T>? list) => list.clone();

    /// <summary>For scripts: their function answers as either of the other forms wants it, and its first answer tells which.</summary>
    public static void BubbleSort<T>(this IList<T> list, LuaFunction func)
    {
        if (list.Count < 2) return;
        if (func.Call(list[1], list[0]) is [bool, ..]) list.BubbleSort((T a, T b) => func.Call(a, b) is [true, ..]);
        else list.BubbleSort((T a, T b) => Math.Sign(Convert.ToDouble(func.Call(a, b)[0])));
    }

    /// <summary>Equal items keep their order.</summary>
    public static void BubbleSort<T>(this IList<T> array, Comparison<T> comparison)
    {
        for (var i = 0; i < array.Count; i++)
        {
            for (var a = i; a > 0; a--)
            {
                if (comparison(array[a], array[a - 1]) < 0) (array[a], array[a - 1]) = (array[a - 1], array[a]);
            }
        }
    }

    /// <param name="func">True when its first item belongs behind the second.</param>
    public static void BubbleSort<T>(this IList<T> list, Func<T, T, bool> func)
    {
        for (var count = list.Count; count > 1; count--)
        {
            for (var index = 1; index < count; index++)
            {
                if (func(list[index - 1], list[index])) (list[index - 1], list[index]) = (list[index], list[index - 1]);
            }
        }
    }
}
