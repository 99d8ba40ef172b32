/*
 * Holds the pool names, one effect path and the enumerations that other code refers to by name or
 * number. Constants are fixed when code is compiled against them, while the battle pool names are
 * static fields that can change as the program runs.
 */
namespace Game.App;

/// <summary>Numbers and names that tables, scripts and servers share.</summary>
public static class Def
{
    public const string Pool_Default = "defaultPool";
    public const string Pool_UI = "UIPool";
    public const string Pool_BIGMAP = "BigMapObj";
    public const string Pool_ROLE = "World";

    // Of the running battle; scripts may name another pool for its stage.
    public static string Pool_Battle_Scene = "Default";
    /// <summary>
    /// A new value reaches only those who read the field afterwards; nothing here puts the first
    /// name back.
    /// </summary>
    public static string Pool_Battle_Attacker_Role = "AtkRole";
    public static string Pool_Battle_Defender_Role = "DefRole";
    public static string Pool_Battle_Attacker_Effect = "AtkEffect";
    public static string Pool_Battle_Defender_Effect = "DefEffect";
    public static string Pool_Battle_Audience = "Audience";
    public static string Pool_Battle_Usually = "BattleUsually";

    /// <summary>Stands on a waiting fighter when it runs in.</summary>
    public const string AwaitEnterEffectPath = "Effect/Battle/FX_H_Common/lingyiduijue_effect/prefab/ef_lingyiduijue_Point_Hp";

    public enum ShopType
    {
        /// <summary>
        /// Counts up from 1, so Bazaar is 11; 12 stays unused, Arena restarts at 13 and end is 18.
        /// </summary>
        Mall = 1, CardSoul, ArmyGroup, HalfPrice, VIP, ImpierialCapital, CrossBattleMall, Mysterious, HorseSoul, FlareSoul, Bazaar,
        Arena = 13, ArenaFixed, ArenaCB, ArenaFixedCB, Treasure, end,
    }

    public enum MonarchType { Overview, Qianchao, Houqin }

    /// <summary>
    /// Mall is 2 here but 1 in ShopType, so never cast between them.
    /// </summary>
    public enum ShopShowType { HeroShop = 1, Mall, Arena }

    public enum AutoSupplyType { FormationView, SelectFormationView }

    public enum FuncOpenState { Open, Close, Shield }

    public enum GMType
    {
        gift = 1, hight_card_ld, treasure, mount, day_night, treasure_ld, share, server_center, ios_tishen, cross_arena, cash,
    }

    public enum eWindowType { LoginPage, MainPage }
}
