using static BattleDef;

/// <summary>Finds the numbers that belong to the slots of skills; they lie in the order of the slots.</summary>
internal static class SlotProps
{
    /// <param name="slots">Empty or none: all slots.</param>
    /// <param name="first">The number of the ordinary attack.</param>
    /// <param name="all">The number that counts for every skill.</param>
    public static EFightProp[] Of(List<ESkillType>? slots, EFightProp first, EFightProp all)
    {
        if (slots is not { Count: > 0 }) return [all];
        var props = new List<EFightProp>(slots.Count);
        foreach (var slot in slots)
        {
            if (slot is >= ESkillType.PuTong and <= ESkillType.GhostSkill) props.Add(first + (int)(slot - ESkillType.PuTong));
        }
        return [.. props];
    }
}
