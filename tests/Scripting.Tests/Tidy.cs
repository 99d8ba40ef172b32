namespace Scripting.Tests;

/// <summary>Lets scripts do what the game's frames do between them.</summary>
public static class Tidy
{
    [ThreadStatic] internal static LuaRuntime? Runtime;

    public static void Up()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        Runtime?.Tick();
    }
}
