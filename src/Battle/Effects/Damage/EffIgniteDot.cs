/*
 * Makes damage effects on the bearer go off at once. OnBegin picks them by type or, for BuffId, by
 * a list of rows, and Ignite walks the matches and may clear each afterwards. The number left to
 * ignite is shared by reference across the calls, so IgniteCount limits the whole effect and not
 * each row.
 */
using static BattleDef;

public sealed class EffIgniteDotCfg : EffectCfg<EffIgniteDot>
{
    public readonly int IgniteCount;
    public readonly IgniteDotType IgniteType;
    public readonly int DealType;
    public readonly long[]? BuffSids;

    public EffIgniteDotCfg(battle_effect_cfg row) : base(row, 3)
    {
        IgniteCount = Whole(0);
        IgniteType = (IgniteDotType)Whole(1);
        DealType = Whole(2);
        // The rows are optional; without them a BuffId effect ignites nothing.
        BuffSids = ParamCount > 3 ? ListFrom(3, value => (long)(int)value) : null;
    }

    protected override void Fill(EffIgniteDot effect)
    {
        effect.IgniteCount = IgniteCount;
        effect.IgniteType = IgniteType;
        effect.DealType = DealType;
        effect.BuffSids = BuffSids;
    }
}

/// <summary>Damage over time on the bearer lands at once, with all that is left of it.</summary>
public sealed class EffIgniteDot : BaseEffect
{
    private const int Ends = 1;
    private const int EndsAsReplaced = 2;

    public int IgniteCount;
    public IgniteDotType IgniteType;
    /// <summary>What becomes of an ignited effect: 1 it ends, 2 it ends as if replaced, else it goes on.</summary>
    public int DealType;
    public long[]? BuffSids;

    public override void OnBegin()
    {
        if (Bearer is not { Effect: var container }) return;
        var left = IgniteCount;
        var use = new EffectRef(this);
        if (IgniteType != IgniteDotType.BuffId)
        {
            Ignite(container, null, IgniteType, use, ref left);
            return;
        }
        var rows = BuffSids ?? [];
        // Earlier rows go first. With a count of 3 and two matches in the first row, one is left
        // for the second.
        for (var i = 0; i < rows.Length && left > 0; i++) Ignite(container, rows[i], IgniteDotType.All, use, ref left);
    }

    /// <summary>The newest first.</summary>
    private void Ignite(EffectSys container, long? row, IgniteDotType type, EffectRef use, ref int left)
    {
        // Read before the loop, because an ignition may end this effect and change what its fields
        // hold.
        var (pool, dealType) = (Scene.Pool, DealType);
        var effects = pool.Create<EffectList>();
        if (row is { } id) container.GetAllAloneEffect(effects, id);
        else container.GetDamageLst(effects);
        // Walks backwards and stops when the count is used up or this effect is no longer live.
        for (var i = effects.Count - 1; i >= 0 && left > 0 && use.IsLive; i--)
        {
            // A refused ignition doesn't use up the count.
            if (!effects.IsLive(i) || effects[i] is not BaseDamageEffect damage || !damage.DoIgnite(type)) continue;
            left--;
            // The hit may have ended the effect already, so it is looked at again before clearing.
            // The word or belongs to the pattern, so the live check covers both deal types.
            if (effects.IsLive(i) && dealType is Ends or EndsAsReplaced)
                container.ClearEffect(damage.Sid, false, dealType == EndsAsReplaced);
        }
        pool.Release(effects);
    }
}
