namespace Game.Script;

/// <summary>Owns the scripts' one environment.</summary>
public sealed class LuaManager : ComponentSingleton<LuaManager>
{
    private Dictionary<string, byte[]> assetsLuaCaching = [];

    /// <summary>Scripts by bare name; the map itself is kept.</summary>
    public void SetLuaBytesCache(Dictionary<string, byte[]> scripts) => assetsLuaCaching = scripts;

    /// <summary>Starts the game's scripts.</summary>
    public new void Startup()
    {
    }

    public void SafeDoString(string chunk)
    {
    }
}
