namespace Game.App;

/// <summary>A listener's call that waits for the next drain.</summary>
public readonly record struct GameEventInfo(EventCallBack? eventHandler, object[] args);
