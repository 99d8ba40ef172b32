namespace Game.App.Settings;

/// <summary>Whether a settings asset has taken its JSON text over. Only the default value says no.</summary>
[Stored]
public struct JScriptableObjectStatus
{
    [Stored] private bool _isInit;

    public JScriptableObjectStatus(object? owner) => _isInit = true;

    public readonly bool isInit => _isInit;
}
