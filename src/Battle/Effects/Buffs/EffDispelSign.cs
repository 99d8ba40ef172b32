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
