namespace Game.Widgets;

/// <summary>
/// A script that shows an entry of a list may have all of them shown anew. When those want the same, it waits for the end of the
/// frame, or the scripts would never come back.
/// </summary>
internal struct Passes
{
    private const int Deepest = 2;

    private int depth;
    private bool isStale;

    /// <summary>False when it has to wait.</summary>
    public bool Begin()
    {
        isStale |= depth == Deepest;
        if (depth == Deepest) return false;
        depth++;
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
