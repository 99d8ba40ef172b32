namespace Game.App.View;

/// <summary>The answer's text, or false and the error.</summary>
public delegate void HttpRequestCallBack(bool result, string data);
