using System.Diagnostics;
using System.Text.Json;

namespace Client.Host;

/// <summary>The sample server as a program of its own, which ends with this one, however that ends. It starts while the window opens.</summary>
internal sealed class ServerBeside : IDisposable
{
    private readonly Process? process;
    private readonly Lazy<JsonElement> addresses;

    private ServerBeside(Process process)
    {
        this.process = process;
        addresses = new(() => Parse(process.StandardOutput.ReadLine() ?? ""));
    }

    private ServerBeside(string known) => addresses = new(() => Parse(known));

    /// <summary>Host and port. All addresses are empty when it does not start: the game is played alone then.</summary>
    public string Game => Read("game");
    public string Update => Read("update");

    /// <summary>As the launcher's setting wants it.</summary>
    public string Packages => Read("packages");

    /// <summary>For a process that goes on with this server.</summary>
    public string Addresses => addresses.Value.ValueKind == JsonValueKind.Object ? addresses.Value.GetRawText() : "";

    /// <summary>The one that the process before has left running, or a new one. Null when it has not been built.</summary>
    /// <param name="updatesLater">No newer version is out before <see cref="OfferUpdate"/>.</param>
    public static ServerBeside? Start(string content, bool updatesLater)
    {
        if (FreshProcess.Server is { } known) return known == "" ? null : new(known);
        var built = new DirectoryInfo(AppContext.BaseDirectory);
        var program = Path.GetFullPath(Path.Combine(built.FullName, "..", "..", "SampleServer", built.Name, "SampleServer.dll"));
        if (!File.Exists(program)) return null;
        return new(Process.Start(new ProcessStartInfo("dotnet", [program, "--beside", content, .. updatesLater ? ["--later"] : Array.Empty<string>()]) { RedirectStandardInput = true, RedirectStandardOutput = true })!);
    }

    public void OfferUpdate() => process?.StandardInput.WriteLine();

    public void Dispose()
    {
        if (process is null) return;
        process.StandardInput.Close();
        process.WaitForExit(1000);
        process.Dispose();
    }

    private string Read(string name) => addresses.Value.ValueKind == JsonValueKind.Object ? addresses.Value.GetProperty(name).ToString() : "";

    private static JsonElement Parse(string text)
    {
        try
        {
            return JsonDocument.Parse(text).RootElement;
        }
        catch (JsonException)
        {
            GameConsole.Warning("The sample server does not start; the game goes on alone");
            return default;
        }
    }
}
