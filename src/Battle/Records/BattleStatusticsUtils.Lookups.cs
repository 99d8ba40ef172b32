using System.Diagnostics.CodeAnalysis;
using static BattleDef;

public static partial class BattleStatusticsUtils
{
    /// <summary>Looks a key up in the map of one side.</summary>
    public static bool TryGetValueFromSub<TKey, TValue>(Dictionary<ETeamType, Dictionary<TKey, TValue>> dict, ETeamType teamType, TKey key,
        [MaybeNullWhen(false)] out TValue value) where TKey : notnull
    {
        value = default;
        return dict.TryGetValue(teamType, out var side) && side.TryGetValue(key, out value);
    }
}
