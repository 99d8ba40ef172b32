using SampleServer.Files;
using SampleServer.Game;
using SampleServer.Packages;
using SampleServer.Update;
using TamselCore;

const int defaultPort = 7701;

if (args is ["--help"])
{
    Console.WriteLine("""
        SampleServer [PORT] [CONTENT FOLDER]   the game server of the sample game, on the loopback
        SampleServer --beside CONTENT FOLDER [--later]   for a game that starts it: free ports, told as JSON; ends when its input does.
                                               With the last word updates come out only at the first line of its input
        """);
    return;
}
Log.Init(new ConsoleLogger());
Log.Level = Log.LogLevel.Warning;
var isBeside = args is ["--beside", _, ..];
var port = isBeside ? 0 : args is [var text, ..] ? int.Parse(text) : defaultPort;
var content = args is [_, var folder, ..] ? folder : "content";
var fights = new FightShelf(content);
using var server = new GameServer(port, isBeside ? null : Console.WriteLine);
using var files = new FileServer();
var updates = new UpdateService(files, Path.Combine(content, "..", "update")) { IsHeldBack = args.Contains("--later") };
var packages = new PackageService(files, Path.Combine(content, "packages"));
GameCommands.AddTo(server, fights);
if (isBeside)
{
    Console.WriteLine($$$"""
        {"game":"127.0.0.1:{{{server.Port}}}","update":"{{{updates.Url}}}","packages":{"Address":"{{{packages.Url}}}","Version":"{{{packages.Version}}}","Packer":"Default"}}
        """);
    // the game waits for the line above, and for a fight only much later
    _ = fights.Count;
    while (Console.ReadLine() is not null) updates.IsHeldBack = false;
    return;
}
Console.WriteLine($"game server on port {server.Port} with {fights.Count} fights, updates at {updates.Url}, packages at {packages.Url} (version {packages.Version}); Ctrl+C ends it");
Thread.Sleep(Timeout.Infinite);
