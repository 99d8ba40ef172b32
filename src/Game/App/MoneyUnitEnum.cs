namespace Game.App;

/// <summary>The suffixes of shortened amounts, a thousand times each.</summary>
public enum MoneyUnitEnum { none = 1, K, M, G, T, P, E, Z, Y }
