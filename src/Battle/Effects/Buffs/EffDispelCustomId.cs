/// <summary>
/// Clears the bearer's effects whose CustomId shares an id with the row's list, once, on begin.
/// Protected ones, marked by IsDispel, are passed over.
/// </summary>
public sealed class EffDispelCustomIdCfg : EffectCfg<EffDispelCustomId>
{
    public readonly int[] CustomIdArr;

    public EffDispelCustomIdCfg(battle_effect_cfg row) : base(row, 1)
    {
        CustomIdArr = WholesFrom(0);
    }

    protected override void Fill(EffDispelCustomId effect) => effect.CustomIdArr = CustomIdArr;
}

/// <summary>Takes effects with certain own ids off the bearer.</summary>
public sealed class EffDispelCustomId : BaseEffect
{
    public int[]? CustomIdArr;

    /// <summary>
    /// Null counts as an empty list, so an effect without ids is never shared: {3, 8} and {8} give
    /// true, {3} and null give false.
    /// </summary>
    public static bool IsShared(int[]? ids, int[]? others)
    {
        foreach (var id in ids ?? [])
        {
            if (Array.IndexOf(others ?? [], id) >= 0) return true;
        }
        return false;
    }

    public override void OnBegin()
    {
        if (Bearer is not { Effect: var container }) return;
        var self = new EffectRef(this);
        var found = Scene.Pool.Create<EffectList>();
        var effects = container.AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            if (!effects[i].IsDispel && IsShared(effects[i].CustomId, CustomIdArr)) found.Add(effects[i]);
        }
        for (var i = 0; i < found.Count; i++)
        {
            // Clearing one effect can end others, including this one, so matches are checked again
            // and this effect is named as the cause only while it is live.
            if (found.IsLive(i)) container.ClearEffect(found[i].Sid, true, false, false, self.IsLive ? this : null);
        }
        container.Scene.Pool.Release(found);
    }
}
