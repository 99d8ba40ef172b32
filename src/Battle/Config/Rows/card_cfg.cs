/*
 * Holds one table row about a card: its classification, portrait layout, models, base stats with
 * growth, skills and profile data. It has no logic; the fields are readonly and start from their
 * initializers. Arrays and most strings start empty rather than null, so code that loops over an
 * unset list simply does nothing.
 */
using static BattleDef;

/// <summary>A character behind a fighter.</summary>
public sealed class card_cfg : Config
{
    /// <summary>
    /// A number, unlike the string fields for icons and paths, so it cannot be shown as text
    /// directly.
    /// </summary>
    public readonly long Name;
    public readonly long desc, desc2;
    public readonly string Icon = "";
    public readonly string icon_rhom = "";
    public readonly EUnitType UnitType;
    public readonly ECardOrder Order;
    public readonly ECardStar Star;

    /// <summary>Also the row of elements_att_cfg.</summary>
    public readonly ECardElements Elements;

    public readonly long Distance;
    public readonly ECardEquipmentType EquipmentType;
    public readonly ECardProfessional Professional;
    public readonly bool IsFlight;
    public readonly ECardOrganization Organization;
    public readonly bool is_effective_hero;
    public readonly bool is_put_into;
    public readonly long slogan, prof_desc;
    public readonly string Photo = "";
    public readonly string SkillPortrait = "";
    public readonly string Portrait = "";
    /// <summary>
    /// The numbering has a gap at 6, and Size1 is spelled with a capital; Size below is a separate
    /// field.
    /// </summary>
    public readonly double size2, size3, size4, size5, size7, size8, Size1;
    public readonly long[] pos_portrait = [];
    public readonly long[] pos_portrait1 = [];
    public readonly long[] pos_portrait4 = [];
    public readonly long[] pos_portrait5 = [];
    public readonly long[] pos_portrait6 = [];
    public readonly long[] pos_portrait7 = [];
    public readonly long[] pos_portrait8 = [];
    public readonly double[] BannerPicSize = [];
    public readonly double[] BannerPicPos = [];
    public readonly double Size;
    public readonly long GlobalScale;
    public readonly string ModelPathLow = "";
    public readonly string ModelPathHi = "";

    /// <summary>One for each skin.</summary>
    public readonly string[] BattleModelPathLow = [];

    public readonly string display_entr = "";
    public readonly string display_idle = "";
    public readonly string[] display_click = [];
    public readonly long max_hp, atk, def, bre, hit_rate, avd_rate, cri_rate, cri_r_rate, cri_dmg, cri_dmg_r, dmg_inc, psy_d_r,
        mag_d_r;
    /// <summary>
    /// Growth exists for four of the stats above; hp_growth goes with max_hp, and the rates and
    /// damage stats have none.
    /// </summary>
    public readonly long hp_growth, atk_growth, def_growth, bre_growth;
    /// <summary>
    /// An array of arrays, so the inner lists may differ in length.
    /// </summary>
    public readonly string[][] extra_props = [];

    /// <summary>Rows of card_skills_cfg.</summary>
    public readonly long[] Skills = [];

    /// <summary>
    /// Kept apart from TransSkillCommonCD, which goes with TransSkills, so changing one leaves the
    /// other as it is.
    /// </summary>
    public readonly double SkillCommonCD;
    public readonly long[] TransSkills = [];
    public readonly double TransSkillCommonCD;
    public readonly long Speed;
    public readonly string[] TransModelPath = [];
    public readonly float[] EmissionColor = [];
    public readonly float MainLightIntensity;
    public readonly string EntranceEffPath = "";
    public readonly string EntranceAni = "";
    public readonly string exit_ani = "";
    public readonly string resur_ani = "";
    public readonly string resur_eff = "";
    public readonly string BattleViewExUi = "";
    public readonly long[] skin = [];
    public readonly long[] recommend = [];
    public readonly long[] recommend_doc = [];
    public readonly long card_position1, card_position2;
    public readonly long[] biographies1 = [];
    public readonly long[] biographies2 = [];
    public readonly long[] biographies3 = [];
    public readonly long battlestyle, copeway;
    public readonly long[] fetter = [];
    public readonly long[][] talent = [];
}
