/// <summary>The shares that effects take off one kind of a fighter's damage, in the order in which they came.</summary>
public sealed class ReductionStacks
{
    /// <summary>The way back from the value itself loses what each step cuts off: too much of it from here on, or after so many steps.</summary>
    private const long Saturation = 9000;
    private const int MostSteps = 5;

    private readonly List<(BaseEffect Owner, long Percent)> stacks = [];
    private long before;

    /// <summary>The value that the last share has left: off by what was cut off, which must not add up over a fight.</summary>
    private long rest;

    public bool IsSaturated { get; private set; }

    /// <summary>The value after one more share of an effect.</summary>
    public long Add(BaseEffect owner, long percent, long value)
    {
        if (stacks.Count == 0)
        {
            if (value != rest) before = value;
            value = before;
            IsSaturated = false;
        }
        stacks.Add((owner, percent));
        var sum = With(value, percent);
        IsSaturated |= sum >= Saturation || stacks.Count > MostSteps;
        return sum;
    }

    /// <summary>Forgets the last share of an effect; false when it has none.</summary>
    public bool Remove(BaseEffect owner)
    {
        var index = stacks.FindLastIndex(stack => ReferenceEquals(stack.Owner, owner));
        if (index >= 0) stacks.RemoveAt(index);
        return index >= 0;
    }

    /// <summary>The value without some shares of an effect, computed from the first one on.</summary>
    public long RemoveAnew(BaseEffect owner, int count)
    {
        while (count > 0 && Remove(owner)) count--;
        IsSaturated &= stacks.Count > 0;
        var value = before;
        foreach (var (_, percent) in stacks) value = With(value, percent);
        return rest = value;
    }

    /// <summary>The way back by one share that has just been removed.</summary>
    public long Without(long value, long percent) => rest = (long)(10000.0 - ((10000.0 - value) / ((percent * -0.0001) + 1.0)));

    public bool IsEmpty => stacks.Count == 0;

    public void WriteState(StateWriter writer)
    {
        writer.Write("before", before);
        writer.Write("saturated", IsSaturated);
        writer.Write("shares", stacks.Count);
    }

    private static long With(long value, long percent) => (long)(10000.0 - (((value * -0.0001) + 1.0) * (10000.0 - percent)));
}
