/*
 * Holds one challenge row: its type, note, description and two lists of numbers.
 */
using static BattleDef;

public sealed class challenge_type_cfg : Config
{
    public readonly EChallengeType challenge_type;
    public readonly string note = "";
    public readonly long desc;
    public readonly long[] desc_value = [];
    public readonly long[] challenge_value = [];
}
