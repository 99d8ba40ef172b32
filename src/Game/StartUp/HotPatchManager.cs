using System.Security.Cryptography;

namespace Game.StartUp;

/// <summary>Hands patches to the runtime. One that fails leaves the game as it is.</summary>
public static class HotPatchManager
{
    public static void LoadScriptPatch(string name, byte[] bytes)
    {
        var tells = Log.IsDebug();
        if (tells) GameConsole.Info("load: " + name);
        try
        {
            EngineServices.Patcher.Install(new MemoryStream(bytes, writable: false));
            if (tells) GameConsole.Info("load success: " + name);
        }
        catch (CryptographicException e)
        {
            GameConsole.Error($"The code patch {name} is refused: {e.Message}");
        }
        catch (Exception e)
        {
            if (!tells) return;
            GameConsole.Error(e.Message);
            GameConsole.Error(e.StackTrace ?? "");
        }
    }
}
