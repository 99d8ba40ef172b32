/*
 * Translates between behaviour numbers and state names in both directions. The built-in names come
 * from the enum, but a configured dictionary replaces them completely when the switch is on and
 * the dictionary is set.
 */
namespace Game.Story.Cinema;

// The numbers by which scenes ask for what a character does.
public static partial class CinemaSystem
{
    private static readonly string[] BehaviorNames = MakeNames();

    /// <summary>Read the names from <see cref="GlobalStatesConfigDic"/>.</summary>
    public static bool UseGlobalStatesConfig;
    public static Dictionary<string, int>? GlobalStatesConfigDic;

    public enum GlobalBehaviorStatesEnum
    {
        stand_1 = 0,
        run_1 = 1,
        fall_1 = 2,
        debut_1 = 3,
        idle_1 = 4,
        sleep_1 = 5,
        restand_1 = 6,
        hit_1 = 7,
        death_1 = 8,
        summon_1 = 9,
        attack_1 = 10,
        victory_1 = 11,
        skill1_1 = 12,
        skill2_1 = 13,
        skill3_1 = 14,
    }

    /// <summary>
    /// Null means the built-in names apply, also when the switch is on but no dictionary was given.
    /// </summary>
    private static Dictionary<string, int>? Configured => UseGlobalStatesConfig ? GlobalStatesConfigDic : null;

    /// <summary>
    /// Gives a copy, so callers can't alter the shared table.
    /// </summary>
    public static string[] ExportAllGlobalBehaviorNames() => [.. BehaviorNames];

    public static string? BehaviorIDToGlobalBehaviorName(int id)
    {
        // As an unsigned number -1 is huge, so one comparison rejects both ends.
        if (Configured is not { } states) return (uint)id < (uint)BehaviorNames.Length ? BehaviorNames[id] : null;
        foreach (var (name, number) in states)
            if (number == id) return name;
        return null;
    }

    /// <summary>
    /// The fraction is cut off: 3.9 becomes 3.
    /// </summary>
    public static string? BehaviorIDToGlobalBehaviorName(float id) => BehaviorIDToGlobalBehaviorName((int)id);

    /// <summary>-1 for an unknown name.</summary>
    public static int GlobalBehaviorNameToBehaviorID(string name) =>
        Configured is { } states ? states.GetValueOrDefault(name, -1) : Array.IndexOf(BehaviorNames, name);

    private static string[] MakeNames()
    {
        var states = Enum.GetValues<GlobalBehaviorStatesEnum>();
        // Sized by the highest number, 14, giving 15 places; a gap in the numbering would leave a
        // null there.
        var names = new string[(int)states.Max() + 1];
        foreach (var state in states) names[(int)state] = state.ToString();
        return names;
    }
}
