/// <summary>
/// Calls ClearAloneEffect on begin for the ids in the row, in their order. It stops as soon as this
/// effect itself is no longer live, so later ids may stay untouched.
/// </summary>
public sealed class EffDispelIDCfg : EffectCfg<EffDispelID>
{
    public readonly long[] BuffSid;

    public EffDispelIDCfg(battle_effect_cfg row) : base(row, 1)
    {
        BuffSid = LongsFrom(0);
    }

    protected override void Fill(EffDispelID effect) => effect.BuffSid = BuffSid;
}

/// <summary>Takes effects of some rows off the bearer, even protected ones.</summary>
public sealed class EffDispelID : BaseEffect
{
    public long[]? BuffSid;

    public override void OnBegin()
    {
        var self = new EffectRef(this);
        var container = Bearer?.Effect;
        var ids = BuffSid ?? [];
        for (var i = 0; i < ids.Length && self.IsLive; i++) container?.ClearAloneEffect(ids[i], true, this);
    }
}
