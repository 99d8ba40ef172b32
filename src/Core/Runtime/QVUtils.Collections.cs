/*
 * Sorts and shuffles lists in place through swap, and offers small helpers for arrays. The two
 * bubble sorts make a number of comparisons that depends on the length alone, while SafeSort is a
 * recursive quicksort whose number depends on the data too. Callbacks may have side effects such
 * as random draws, so a shortcut in these loops changes results even if the order stays right.
 * Add, Concat and the clones return new arrays and leave their input as it was.
 */
using System.Text;

namespace TamselCore;

/// <summary>Sorts and array helpers. How often the battle's sorts compare, and how often its shuffles draw, is fixed.</summary>
public static partial class QVUtils
{
    public static void BubbleSort<T>(IList<T> list, Comparison<T> comparison)
    {
        for (var i = 0; i < list.Count; i++)
        {
            for (var a = i; a > 0; a--)
            {
                // Goes on to the front even when no swap was needed, so n items take n(n-1)/2
                // comparisons, 6 for 4. Equal items are not swapped and keep their order.
                if (comparison(list[a], list[a - 1]) < 0) swap(list, a, a - 1);
            }
        }
    }

    /// <summary>The function tells whether two neighbours should change places.</summary>
    public static void BubbleSort<T>(IList<T> list, Func<T, T, bool> func)
    {
        // Each pass carries one item to its final place at the end, so the next is one shorter;
        // the count is again n(n-1)/2.
        for (var n = list.Count; n > 1; n--)
        {
            for (var k = 1; k < n; k++)
            {
                if (func(list[k - 1], list[k])) swap(list, k - 1, k);
            }
        }
    }

    public static void RamdomSort<T>(IList<T> list)
    {
        // Not seeded by the caller, so the order cannot be replayed; the overload with a
        // RandomBase leaves the draws to the caller.
        var random = new Random();
        for (var i = 0; i < list.Count; i++) swap(list, i, random.Next(0, list.Count - 1));
    }

    /// <summary>Draws once for each position.</summary>
    public static void RamdomSort<T>(IList<T> list, RandomBase random)
    {
        for (var i = 0; i < list.Count; i++) swap(list, i, random.randomValue(0, list.Count - 1));
    }

    public static void SafeSort<T>(IList<T> list, Comparison<T> comparison) => SafeSort(list, 0, list.Count - 1, comparison);

    /// <summary>Sorts the range, both ends included; equal items may change their order, always in the same way.</summary>
    public static void SafeSort<T>(IList<T> list, int low0, int high0, Comparison<T> comparison)
    {
        // Ends the recursion, and covers empty lists, where high0 is -1.
        if (low0 >= high0) return;
        // Held as a value because swaps may move its slot. For 3, 1, 2 the pivot is 1: the first
        // swap gives 1, 3, 2, and the call on the last two gives 1, 2, 3.
        var pivot = list[low0 + ((high0 - low0) / 2)];
        var (lo, hi) = (low0, high0);
        while (true)
        {
            while (lo < high0 && comparison(list[lo], pivot) < 0) lo++;
            while (hi > low0 && comparison(pivot, list[hi]) < 0) hi--;
            if (hi < lo) break;
            // Swaps even when lo equals hi, since both must step on for the ranges to shrink.
            // Items equal to the pivot stop both scans and are swapped too, which is how equal
            // items change order.
            swap(list, lo++, hi--);
        }
        // The indexes have crossed: up to hi nothing is above the pivot, from lo on nothing is
        // below it.
        SafeSort(list, low0, hi, comparison);
        SafeSort(list, lo, high0, comparison);
    }

    public static void sort<T>(T[] array, Comparison<T> comparison) => SafeSort(array, comparison);

    public static void sort<T>(T[] array, int low0, int high0, Comparison<T> comparison) =>
        SafeSort(array, low0, high0, comparison);

    public static void swap<T>(IList<T> list, int i, int j) => (list[i], list[j]) = (list[j], list[i]);

    /// <summary>Whether the array holds this very object.</summary>
    public static bool Contains<T>(T[]? array, T? key) where T : class => IndexOf(array, key) >= 0;

    /// <summary>
    /// Equal but separate objects do not match. A null key finds the first empty slot; a null array
    /// gives -1.
    /// </summary>
    public static int IndexOf<T>(T[]? array, T? key) where T : class =>
        array == null ? -1 : Array.FindIndex(array, item => ReferenceEquals(item, key));

    /// <summary>Searches from both ends at once and answers the first hit, which need not be the lowest position.</summary>
    public static int indexOf<T>(T[]? array, Predicate<T> compare)
    {
        if (array == null || array.Length == 0) return -1;
        // Five items are tried in the order 0, 4, 1, 3, 2, so with hits at 1 and 4 the answer is
        // 4.
        for (var k = 0; k <= array.Length / 2; k++)
        {
            if (k < array.Length && compare(array[k])) return k;
            var last = array.Length - 1 - k;
            if (last >= 0 && compare(array[last])) return last;
        }
        return -1;
    }

    /// <summary>
    /// Compares by reference, place by place. A null target gives false, but v must not be null.
    /// </summary>
    public static bool IsSame<T>(T[] v, T[]? target) where T : class
    {
        if (target == null || v.Length != target.Length) return false;
        for (var i = 0; i < v.Length; i++)
        {
            if (!ReferenceEquals(v[i], target[i])) return false;
        }
        return true;
    }

    /// <summary>
    /// A null array counts as empty.
    /// </summary>
    public static T[] Add<T>(T[]? array, T item) => [.. array ?? [], item];

    public static T[]? Clone<T>(T[]? array) => (T[]?)array?.Clone();

    public static T[]? ShallowClone<T>(T[]? array) => Clone(array);

    /// <summary>
    /// Copies the outer array and each inner one; the elements themselves are shared, and null rows
    /// stay null.
    /// </summary>
    public static T[]?[]? ShallowClone<T>(T[]?[]? array) => array == null ? null : Array.ConvertAll(array, Clone);

    public static T[,]? ShallowClone<T>(T[,]? array) => (T[,]?)array?.Clone();

    public static T[] Concat<T>(T[] v, T[] arr) => [.. v, .. arr];

    public static string ToString<T>(IList<T> list, char split)
    {
        var text = new StringBuilder();
        // Appending null adds nothing, so the separator stands between items only.
        for (var i = 0; i < list.Count; i++) text.Append(i > 0 ? split : null).Append(list[i]);
        return text.ToString();
    }

    /// <summary>The argument at that place when its type is exactly T.</summary>
    public static T? get<T>(object?[]? args, int index)
    {
        // A missing or null argument gives the default silently; a wrong type is logged below.
        if (args == null || index < 0 || index >= args.Length || args[index] is not { } value) return default;
        // No conversion or inheritance: an int does not pass for a long, nor a derived object for
        // its base class.
        if (value.GetType() == typeof(T)) return (T)value;
        Log.Error($"参数类型不正确： {red(value.GetType().FullName)} {green(typeof(T).FullName)}");
        return default;
    }
}
