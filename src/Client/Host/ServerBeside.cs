using System.Diagnostics;
using System.Text.Json;

namespace Client.Host;

/// <summary>The sample server as a program of its own, which ends with this one, however that ends. It starts while the window opens.</summary>
internal sealed class ServerBeside : IDisposable
{
    private readonly Process process;
    private readonly Lazy<JsonElement> addresses;

    private ServerBeside(Process process)
    {
        this.process = process;
        addresses = new(ReadAddresses);
    }

    /// <summary>Host and port. All addresses are empty when it does not start: the game is played alone then.</summary>
    public string Game => Read("game");
    public string Update => Read("update");

    /// <summary>As the launcher's setting wants it.</summary>
    public string Packages => Read("packages");

    /// <summary>Null when it has not been built.</summary>
    /// <param name="updatesLater">No newer version is out before <see cref="OfferUpdate"/>.</param>
    public static ServerBeside? Start(string content, bool updatesLater)
    {
        var built = new DirectoryInfo(AppContext.BaseDirectory);
        var program = Path.Combine(built.Parent!.Parent!.FullName, "SampleServer", built.Name, "SampleServer.dll");
        if (!File.Exists(program)) return null;
        return new(Process.Start(new ProcessStartInfo("dotnet", [program, "--beside", content, .. updatesLater ? ["--later"] : Array.Empty<string>()]) { RedirectStandardInput = true, RedirectStandardOutput = true })!);
    }

    public void OfferUpdate() => process.StandardInput.WriteLine();

    public void Dispose()
    {
        process.StandardInput.Close();
        process.WaitForExit(1000);
        process.Dispose();
    }

    private string Read(string name) => addresses.Value.ValueKind == JsonValueKind.Object ? addresses.Value.GetProperty(name).ToString() : "";

    private JsonElement ReadAddresses()
    {
        try
        {
            return JsonSerializer.Deserialize<JsonElement>(process.StandardOutput.ReadLine() ?? "");
        }
        catch (JsonException)
        {
            GameConsole.Warning("The sample server does not start; the game goes on alone");
            return default;
        }
    }
}
