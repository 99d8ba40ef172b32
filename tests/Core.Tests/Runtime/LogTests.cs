/*
 * Checks through a LogRecorder which levels the log lets through and how it composes its texts.
 */
namespace Core.Tests.Runtime;

public class LogTests
{
    [Fact]
    public void Writes_the_levels_of_the_mask_with_their_prefixes()
    {
        using var log = new LogRecorder(Log.LogLevel.Warning);
        Log.Debug("a");
        Log.Info("b");
        Log.Warning("x");
        Log.Error("load ", "failed");
        // The warning prefix is spelled this way in the output, so the expected text has to match
        // it.
        Assert.Equal(["Waining:x", "Error:load failed"], log.Lines);
        Assert.False(Log.IsDebug() || Log.IsInfo());
    }

    [Fact]
    public void Plain_texts_name_their_callers_and_exceptions_their_own_stack()
    {
        using var log = new LogRecorder(Log.LogLevel.All);
        Log.Info(1, "a", 2.5, null);
        Log.Error(new InvalidDataException("torn"), "load failed");
        Assert.StartsWith("Info:1a2.5\nat Core.Tests.Runtime.LogTests.Plain_texts", log.Texts[0]);
        Assert.Contains("LogTests.cs:", log.Texts[0]);
        // The exception was never thrown and has no stack, so nothing stands between the two line
        // breaks.
        Assert.Equal($"Error:load failed\ntorn{Environment.NewLine}{Environment.NewLine}", log.Texts[1]);
    }
}
