namespace Game.StartUp;

/// <summary>The game cannot start without this bundle.</summary>
internal sealed class StartBundleException(string bundle, string file, string reason) : Exception($"The game cannot start without {bundle}: {reason}")
{
    public string Bundle => bundle;
    public string File => file;
}
