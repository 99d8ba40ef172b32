namespace Game.StartUp;

/// <summary>The game cannot start without this bundle.</summary>
internal sealed class StartBundleException(string bundle, string reason, bool comesAgain = false) : Exception($"The game cannot start without {bundle}: {reason}")
{
    public string Bundle => bundle;

    /// <summary>The next start fetches it; else only a new installation brings it back.</summary>
    public bool ComesAgain => comesAgain;
}
