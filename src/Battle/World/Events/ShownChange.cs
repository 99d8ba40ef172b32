/// <summary>What the player sees of a change; it may differ from what the rules have left of it.</summary>
/// <param name="IsFloating">It floats up over the fighter.</param>
public readonly record struct ShownChange(long Amount, bool IsFloating);
