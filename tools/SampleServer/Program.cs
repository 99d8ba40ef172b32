using SampleServer.Game;
using TamselCore;

const int defaultPort = 7701;

if (args is ["--help"])
{
    Console.WriteLine("SampleServer [PORT] [CONTENT FOLDER]: the game server of the sample game, on the loopback.");
    return;
}
Log.Init(new ConsoleLogger());
Log.Level = Log.LogLevel.Warning;
var port = args is [var text, ..] ? int.Parse(text) : defaultPort;
var fights = new FightShelf(args is [_, var folder, ..] ? folder : "content");
using var server = new GameServer(port, Console.WriteLine);
GameCommands.AddTo(server, fights);
Console.WriteLine($"game server on port {server.Port} with {fights.Count} fights; Ctrl+C ends it");
Thread.Sleep(Timeout.Infinite);
