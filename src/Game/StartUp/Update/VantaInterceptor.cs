namespace VantaSpace;

/// <summary>Decides whether a result reaches the listeners, and may change it.</summary>
public delegate (bool Pass, int Code, string Data) VantaInterceptor(int code, string data);
