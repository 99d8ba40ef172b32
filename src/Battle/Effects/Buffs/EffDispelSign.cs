/// <summary>
/// Takes ChangeCount stacks from one effect, once, on begin, if the bearer is alive and has it. The
/// sign is turned round on the way: 2 in the row removes two stacks, -1 adds one.
/// </summary>
public sealed class EffDispelSignCfg : EffectCfg<EffDispelSign>
{
    public readonly long EffectSID;
    public readonly int ChangeCount;

    public EffDispelSignCfg(battle_effect_cfg row) : base(row, 2)
    {
        EffectSID = Long(0);
        ChangeCount = Whole(1);
    }

    protected override void Fill(EffDispelSign effect)
    {
        effect.EffectSID = EffectSID;
        effect.ChangeCount = ChangeCount;
    }
}

/// <summary>Changes how many stacks one effect of the bearer has.</summary>
public sealed class EffDispelSign : BaseEffect
{
    public long EffectSID;
    public int ChangeCount;

    public override void OnBegin()
    {
        if (Bearer is { IsDie: false } fighter && fighter.Effect.ContainsEffect(EffectSID))
            fighter.Effect.ChangeEffect(EffectSID, -ChangeCount);
    }
}
