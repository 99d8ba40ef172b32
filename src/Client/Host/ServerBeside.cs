using System.Diagnostics;
using System.Text.Json;

namespace Client.Host;

/// <summary>The sample server as a program of its own, which ends with this one, however that ends.</summary>
internal sealed class ServerBeside : IDisposable
{
    private readonly Process process;

    private ServerBeside(Process process, JsonElement addresses)
    {
        this.process = process;
        Game = $"127.0.0.1:{addresses.GetProperty("game").GetInt32()}";
        Update = addresses.GetProperty("update").GetString()!;
        Files = addresses.GetProperty("files").GetString()!;
        Packages = addresses.GetProperty("packages").GetRawText();
    }

    public string Game { get; }
    public string Update { get; }
    public string Files { get; }

    /// <summary>As the launcher's setting wants it.</summary>
    public string Packages { get; }

    /// <summary>Null when it has not been built or does not start: the game is played alone then.</summary>
    public static ServerBeside? Start(string content)
    {
        var program = Path.Combine(AppContext.BaseDirectory.Replace("Client", "SampleServer"), "SampleServer.dll");
        if (!File.Exists(program)) return null;
        var process = Process.Start(new ProcessStartInfo("dotnet", [program, "--beside", content]) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
        try
        {
            return new(process, JsonSerializer.Deserialize<JsonElement>(process.StandardOutput.ReadLine() ?? ""));
        }
        catch (JsonException)
        {
            GameConsole.Warning("The sample server does not start; the game goes on alone");
            process.Kill();
            process.Dispose();
            return null;
        }
    }

    public void Dispose()
    {
        process.StandardInput.Close();
        process.WaitForExit(1000);
        process.Dispose();
    }
}
