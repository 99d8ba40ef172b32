/*
 * Checks the storage and sorting of QVList, and the lookup of types by name in QVRuntime.
 */
namespace Core.Tests.Runtime;

public class QVListTests
{
    [Fact]
    public void Grows_by_doubling_and_shares_its_cut_storage()
    {
        var list = new QVList<int>();
        for (var i = 0; i < 33; i++) list.Insert(-1, i);
        // Item 33 no longer fits into 32 places, so the capacity doubles to 64.
        Assert.Equal(64, list.Capacity);
        var array = list.ToArray()!;
        // ToArray cuts the storage to 33 and hands out that very array, so a write to it shows in
        // the list.
        array[0] = 7;
        Assert.Equal((33, 7), (array.Length, list[0]));
        list.Clear();
        Assert.Null(list.ToArray());
    }

    [Fact]
    public void Sort_keeps_the_order_of_equal_items()
    {
        var random = new Random(4);
        var list = new QVList<(int Key, int Place)>();
        // Forty items share eight keys, so ties are certain. Place records the order of adding,
        // and Order compares key first and then place, which matches only a stable sort.
        for (var i = 0; i < 40; i++) list.Add((random.Next(8), i));
        list.Sort((a, b) => a.Key - b.Key);
        Assert.Equal(list.Order(), list);
    }

    [Fact]
    public void Types_are_found_in_registered_modules_only_and_never_by_assembly_name()
    {
        using var log = new LogRecorder();
        Assert.Null(QVRuntime.GetType("Missing"));
        QVRuntime.Add(typeof(QVListTests).Assembly);
        Assert.Equal(typeof(QVListTests), QVRuntime.GetType("core.tests.runtime.qvlisttests", true));
        Assert.Equal(typeof(ConfigLevelVar), QVRuntime.GetType("TamselCore.ConfigLevelVar"));
        Assert.Null(QVRuntime.GetType("System.Diagnostics.Process, System.Diagnostics.Process"));
        // The registry is static, so the assembly is taken out again.
        QVRuntime.Remove(typeof(QVListTests).Assembly);
        Assert.Equal(["Error:System.Diagnostics.Process, System.Diagnostics.Process is null"], log.Lines);
    }
}
