using System.Globalization;

/// <summary>
/// Takes the values that decide a battle's next frame and mixes them into 64 bits. With a list it also notes name and
/// value, so that two runs which differ can name the first value that does.
/// </summary>
public sealed class StateWriter(List<string>? lines = null)
{
    private const ulong Offset = 14695981039346656037;
    private const ulong Prime = 1099511628211;

    private readonly Stack<string> groups = new();

    public ulong Hash { get; private set; } = Offset;

    public void Reset()
    {
        Hash = Offset;
        lines?.Clear();
    }

    /// <summary>Names what the following values belong to, until <see cref="End"/>. Only a listing pays for the text.</summary>
    public void Begin(string group, long id)
    {
        Mix((ulong)id);
        if (lines != null)
            groups.Push((groups.Count > 0 ? groups.Peek() : "") + group + " " + id.ToString(CultureInfo.InvariantCulture) + ": ");
    }

    public void End()
    {
        if (lines != null) groups.Pop();
    }

    public void Write(string name, long value)
    {
        Mix((ulong)value);
        if (lines != null) Note(name, value.ToString(CultureInfo.InvariantCulture));
    }

    public void Write(string name, double value)
    {
        Mix((ulong)BitConverter.DoubleToInt64Bits(value));
        if (lines != null) Note(name, value.ToString("R", CultureInfo.InvariantCulture));
    }

    public void Write(string name, bool value) => Write(name, value ? 1L : 0L);

    public void Write(string name, QVVector3d value)
    {
        Write(name, value.x);
        Write(name, value.y);
        Write(name, value.z);
    }

    public void Write(string name, SceneObject? value) => Write(name, value?.Uid ?? 0);

    public void Write(string name, ReadOnlySpan<long> values)
    {
        Write(name, (long)values.Length);
        foreach (var value in values) Write(name, value);
    }

    public void Write(string name, ReadOnlySpan<double> values)
    {
        Write(name, (long)values.Length);
        foreach (var value in values) Write(name, value);
    }

    private void Mix(ulong value)
    {
        var mixed = (Hash ^ value) * Prime;
        Hash = mixed ^ (mixed >> 29);
    }

    private void Note(string name, string value) => lines!.Add((groups.Count > 0 ? groups.Peek() : "") + name + " = " + value); // only called with a list
}
