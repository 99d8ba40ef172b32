using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Client.Host;

/// <summary>
/// The same program again, with the same switches: code patches hold everywhere only in a process that begins with them. The server
/// goes on beside it, so the first process waits.
/// </summary>
internal static class FreshProcess
{
    private const string ServerName = "GAME_SERVER_BESIDE", StepName = "GAME_TOUR_STEP";

    /// <summary>The addresses of the server that is already there; null in a first process.</summary>
    public static string? Server => Environment.GetEnvironmentVariable(ServerName);

    public static bool IsThis => Server is not null;

    /// <summary>How far the tour has come.</summary>
    public static int TourStep => int.TryParse(Environment.GetEnvironmentVariable(StepName), out var step) ? step : 0;

    /// <summary>Gives its exit code.</summary>
    public static int Run(string server, int tourStep)
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
        var program = Environment.ProcessPath!;
        var words = Environment.GetCommandLineArgs();
        var isHosted = Path.GetFileNameWithoutExtension(program) == "dotnet";
        var start = new ProcessStartInfo(program, isHosted ? words : words[1..]) { Environment = { [ServerName] = server, [StepName] = tourStep.ToString() } };
        using var process = Process.Start(start)!;
        using var ending = PosixSignalRegistration.Create(PosixSignal.SIGTERM, _ => process.Kill());
        process.WaitForExit();
        return process.ExitCode;
    }
}
