namespace Game.App.Texts;

/// <summary>The scripts' own look-up of texts by number.</summary>
public delegate string? GetLangValue(long key, params object?[] args);
