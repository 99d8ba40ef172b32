namespace Scripting.Tests;

/// <summary>Each script holds the cases of one family of calls and gives back a line for each that failed.</summary>
public class ScriptTests
{
    // Rare members are called another way than often used ones.
    private const int Rounds = 20;

    [Theory]
    [InlineData("members")]
    [InlineData("conversions")]
    [InlineData("overloads")]
    [InlineData("collections")]
    [InlineData("callbacks")]
    [InlineData("errors")]
    [InlineData("environment")]
    public void All_cases_hold(string script)
    {
        using var lua = NewRuntime();
        for (var i = 0; i < Rounds; i++) Assert.Equal("", RunCases(lua, script));
    }

    [Fact]
    public void Many_caught_errors_do_no_harm()
    {
        using var lua = NewRuntime();
        Assert.Equal("", RunCases(lua, "endurance"));
    }

    public static LuaRuntime NewRuntime()
    {
        var types = new ScriptTypes();
        types.Add(typeof(Node).Assembly);
        types.Add(typeof(Workshop).Assembly);
        types.AddHelpers(typeof(WorkshopHelpers));
        return new LuaRuntime(types);
    }

    public static string RunCases(LuaRuntime lua, string script)
    {
        lua.Run(Read("check"), "check.lua");
        lua.Run(Read(script), script + ".lua");
        return (string)lua.Run("return report()", "report")[0]!;
    }

    private static string Read(string name) => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Scripts", name + ".lua"));
}
