/*
 * Starts the sample's game server and file server from the command line and keeps the process
 * alive for them. Arguments are checked before ports are taken, and updates, packages and commands
 * are attached once both servers exist. With --beside it prints the addresses as JSON and runs
 * until its input ends. Exit code 2 means unusable arguments or no fights, 1 a port that cannot be
 * taken.
 */
using System.Net.Sockets;
using SampleServer.Files;
using SampleServer.Game;
using SampleServer.Packages;
using SampleServer.Update;
using TamselCore;

const int defaultPort = 7701;

if (args is ["--help"])
{
    Console.WriteLine("""
        SampleServer [PORT [CONTENT FOLDER]]   the game server of the sample game, on the loopback: 7701 and artifacts/content by default.
                                               Updates and packages are on the next port, updates from the folder "update" beside the content
        SampleServer --beside CONTENT FOLDER [--later]   for a game that starts it: free ports, told as JSON; ends when its input does.
                                               With the last word updates come out only at the first line of its input
        """);
    return 0;
}
Log.Init(new ConsoleLogger());
Log.Level = Log.LogLevel.Warning;
// A lone --beside without a folder does not match, so it is parsed as a port and ends with code 2.
var isBeside = args is ["--beside", _, ..];
var port = isBeside ? 0 : defaultPort;
// 65535 is refused because the files take port + 1: the highest pair is 65534 and 65535. Without
// arguments the default port stays.
if (!isBeside && args is [var text, ..] && !(int.TryParse(text, out port) && port is > 0 and < ushort.MaxValue))
{
    Console.Error.WriteLine($"'{text}' is no port (--help tells more)");
    return 2;
}
var content = args is [_, var folder, ..] ? folder : "artifacts/content";
var fights = new FightShelf(content);
if (!isBeside && fights.Count == 0)
{
    Console.Error.WriteLine($"There are no fights in '{content}' (--help tells more)");
    return 2;
}
GameServer server;
FileServer files;
try
{
    // Beside a game the server gets no report action, so its reports cannot mix with the JSON on
    // standard output.
    server = new(port, isBeside ? null : Console.WriteLine);
    // players' start lines name it, so it is the same at every start
    files = new(isBeside ? 0 : port + 1);
}
catch (SocketException e)
{
    Console.Error.WriteLine($"The server cannot take the ports {port} and {port + 1}: {e.Message}");
    return 1;
}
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
    return 0;
}
Console.WriteLine($"game server on port {server.Port} with {fights.Count} fights, updates at {updates.Url}, packages at {packages.Url} (version {packages.Version}); Ctrl+C ends it");
// Connections are served on background threads, which do not keep the process alive, so the main
// thread has to stay.
Thread.Sleep(Timeout.Infinite);
return 0;
