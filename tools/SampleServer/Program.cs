using SampleServer.Game;

var port = args is [var text, ..] && int.TryParse(text, out var number) ? number : 7701;
using var server = new GameServer(port, Console.WriteLine);
Console.WriteLine($"game server on port {server.Port}; Ctrl+C ends it");
Thread.Sleep(Timeout.Infinite);
