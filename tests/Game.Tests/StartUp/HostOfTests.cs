using System.Text.Json;

namespace Game.Tests.StartUp;

/// <summary>The phone's side as a test wants it: writes down the calls and answers some of them in the next frame.</summary>
internal sealed class HostOfTests : IHostActivity
{
    public event Action<string>? Message;

    public List<string> Calls { get; } = [];

    /// <summary>Call to head and body.</summary>
    public Dictionary<string, (string Head, string? Body)> Answers { get; } = new()
    {
        ["isInit"] = ("init_success", null),
        ["openNotchScreen"] = ("notchScreenInfo", "-1"),
        ["getGameResUrl"] = ("game_res_url", ""),
    };

    /// <summary>What a call returns at once.</summary>
    public Dictionary<string, object?> Results { get; } = [];

    public object? Call(string method, object?[] arguments)
    {
        Calls.Add(string.Join(' ', [method, .. arguments]));
        if (Answers.TryGetValue(method, out var answer)) FrameLoop.Post(() => Tell(answer.Head, answer.Body));
        return Results.GetValueOrDefault(method);
    }

    public void Tell(string head, string? body) => Message?.Invoke(JsonSerializer.Serialize(body is null ? new { head } : (object)new { head, body }));
}
