using static BattleDef;

/// <summary>Fills the bearer's meter by some points, whatever its stacks.</summary>
public sealed class EffLXYChange : BaseEffect
{
    public long RecoverCount;

    public override void OnBegin()
    {
        if (Bearer is { IsDie: false } fighter)
            fighter.AddProp(EFightProp.LXY, RecoverCount);
    }
}
