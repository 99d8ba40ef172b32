// Turns rows of the effect table into configurations. Rows belong to all battles and are never written.
public static partial class BattleUtils
{
    /// <summary>
    /// Makes the configuration of one row, with those of its children. Without a row, or for a row without an id, the slot
    /// becomes none; for a kind that has no class it stays as it was.
    /// </summary>
    public static void CreateEffectCfg(ref battle_effect_cfg? slot, battle_effect_cfg? row)
    {
        if (row == null)
        {
            slot = null;
            return;
        }
        if (!EffectKinds.IsKnown(row.EffectType))
        {
            slot = new EffNoneCfg(row);
            return;
        }
        if (row.id == 0)
        {
            slot = null;
            return;
        }
        if (EffectKinds.Make(row) is not { } made)
        {
            Log.Error($"[BattleUtils]SetTrigger unknown effect cfg. name:{row.EffectType}Cfg");
            return;
        }
        if (row.Effects.Length > 0) made.ExtEffects = CreateEffectCfgs(row.Effects);
        slot = made;
    }

    public static void CreateEffectCfg(battle_effect_cfg?[] slots, battle_effect_cfg?[]? rows)
    {
        for (var i = 0; i < rows?.Length; i++) CreateEffectCfg(ref slots[i], rows[i]);
    }

    public static void CreateEffectCfg(battle_effect_cfg?[]?[] slots, battle_effect_cfg?[]?[]? rows)
    {
        for (var i = 0; i < rows?.Length; i++) CreateEffectCfg(slots[i] ??= new battle_effect_cfg?[rows[i]?.Length ?? 0], rows[i]);
    }

    /// <summary>New configurations in the shape of the rows.</summary>
    private static battle_effect_cfg?[][] CreateEffectCfgs(battle_effect_cfg?[][] rows) => Array.ConvertAll(rows, group =>
    {
        var made = new battle_effect_cfg?[group.Length];
        CreateEffectCfg(made, group);
        return made;
    });
}
