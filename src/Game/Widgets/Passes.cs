namespace Game.Widgets;

/// <summary>
/// A script that shows an entry of a list may have others shown anew, whose scripts may want the same. When that does not end, the
/// rest waits for the end of the frame, or the scripts would never come back.
/// </summary>
internal struct Passes
{
    /// <summary>Enough for each entry in view to ask for the next one.</summary>
    private const int Most = 128;

    private int depth, count;
    private bool isStale;

    /// <summary>False when it has to wait.</summary>
    /// <param name="isRefill">The list gets other nodes with it, which all have to be shown: that may begin anew only once.</param>
    public bool Begin(bool isRefill = false)
    {
        if (depth == 0) count = 0;
        if (depth > 1 && (isRefill || count >= Most))
        {
            isStale = true;
            return false;
        }
        (depth, count) = (depth + 1, count + 1);
        return true;
    }

    public void End() => depth--;

    /// <summary>Somebody has waited since the last time.</summary>
    public bool TakeStale()
    {
        var was = isStale;
        isStale = false;
        return was;
    }
}
