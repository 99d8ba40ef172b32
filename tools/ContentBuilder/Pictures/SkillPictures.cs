/*
 * Makes the picture of every skill in the table below by putting its icon on a coloured disc. All
 * looks up the colour by the leading digits of the skill's number, has IconPictures draw the disc,
 * and hands the bitmap to Portraits.Single, which disposes of it and yields a texture and a
 * sprite. A new skill needs a line in Skills, and a colour too if its first three digits are new.
 */
using ContentBuilder.Shapes;

namespace ContentBuilder.Pictures;

/// <summary>One sign for each skill, on a disc in the colour of who casts it.</summary>
public static class SkillPictures
{
    /// <summary>The first three digits of a skill's number are its card.</summary>
    private static readonly Dictionary<int, Vector3> Colors = new()
    {
        [101] = Palette.Ember, [102] = Palette.Clay, [103] = Palette.Pond, [104] = Palette.Lamp.Step(-0.12f), [105] = Palette.Moor, [106] = Palette.Heather,
        [201] = Palette.Ember, [202] = Palette.Moor, [203] = Palette.Clay, [204] = Palette.Pond, [205] = Palette.Heather, [206] = Palette.Ember, [207] = Palette.Clay,
        [900] = Palette.Lamp.Step(-0.12f),
    };

    /// <summary>
    /// Icons may repeat, but a number may not, because it alone makes the path of the picture.
    /// </summary>
    private static readonly (int Skill, string Icon)[] Skills =
    [
        (10101, "flame"), (10102, "sword"), (10103, "burn"), (10104, "haste"), (10105, "undying"), (10121, "burn"), (10122, "sword"),
        (10201, "stone"), (10202, "shield"), (10203, "armour"), (10204, "rock"), (10205, "check"),
        (10301, "freeze"), (10302, "drop"), (10303, "bleed"), (10304, "link"), (10305, "refresh"),
        (10401, "lantern"), (10402, "star"), (10403, "heal"), (10404, "flame"), (10405, "undying"),
        (10501, "bow"), (10502, "next"), (10503, "thorns"), (10504, "haste"), (10505, "skip"),
        (10601, "hide"), (10602, "bell"), (10603, "link"), (10604, "heart"), (10605, "moon"),
        (20102, "close"), (20103, "burn"), (20202, "leaf"), (20205, "haste"), (20302, "rock"), (20303, "buff_down"), (20304, "friends"), (20305, "undying"),
        (20402, "sword"), (20403, "silence"), (20501, "bell"), (20502, "close"), (20503, "haste"), (20504, "slow"), (20505, "refresh"), (20602, "flame"), (20705, "heal"),
        (90001, "star"), (90002, "burn"), (90003, "bell"), (90004, "rock"), (90005, "haste"), (90006, "lantern"), (90007, "sound"), (90011, "moon"), (90012, "slow"),
    ];

    /// <summary>
    /// Whole division drops the last two digits: 10121 / 100 is 101, 90011 / 100 is 900. A prefix
    /// without a colour throws, though only once the enumeration reaches that skill.
    /// </summary>
    public static IEnumerable<Asset> All() =>
        Skills.SelectMany(skill => Portraits.Single($"Images/Skill/{skill.Skill}", IconPictures.OnDisc("", skill.Icon, Colors[skill.Skill / 100]).Bitmap));
}
