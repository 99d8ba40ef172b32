/*
 * Runs the sample game's Purse and Deeds scripts, one Lua snippet per row, and compares the
 * returned values as text.
 */
namespace Game.Tests.Script;

/// <summary>What the player of the sample game owns, and what people pay for.</summary>
public sealed class SampleTownTests : IDisposable
{
    private readonly ScriptWorld world = new();

    public SampleTownTests()
    {
        foreach (var name in (string[])["Save", "Purse", "Deeds"]) world.Add(name, File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "scripts", name + ".lua")));
    }

    public void Dispose() => world.Dispose();

    /// <summary>
    /// A new purse holds 1280 coins, 3 matches, 5 candles and no key. Paying one coin too much
    /// takes nothing, and a count stops at zero, so -1 and then 1 leaves one key. Three wins make
    /// the deed payable, once: after six rounds it is paid and not waiting.
    /// </summary>
    [Theory]
    [InlineData("return Purse.Pay(1280), Purse.Coins()", "true, 0")]
    [InlineData("return Purse.Pay(1281), Purse.Coins()", "false, 1280")]
    [InlineData("Purse.Add('key', 2) Purse.Add('match', -1) return Purse.Count('key'), Purse.Count('match'), Purse.Count('candle')", "2, 2, 5")]
    [InlineData("Purse.Add('key', -1) Purse.Add('key', 1) return Purse.Count('key')", "1")]
    [InlineData("for _ = 1, 2 do Deeds.Done('won') end return Deeds.Waiting()", "false")]
    [InlineData("for _ = 1, 3 do Deeds.Done('won') end return Deeds.Waiting(), Deeds.IsPaid('won')", "true, false")]
    [InlineData("for _ = 1, 6 do Deeds.Done('won') Deeds.Pay('won') end return Deeds.Waiting(), Deeds.IsPaid('won')", "false, true")]
    public void Nobody_pays_twice_or_with_what_he_has_not(string deeds, string left) =>
        Assert.Equal(left, world.Run("local Purse, Deeds = require('Purse'), require('Deeds') " + deeds));
}
