using static BattleDef;

/// <summary>Saves hit points that the bearer gains or loses.</summary>
public sealed class EffSaveHpChange : AccumulatorEffect
{
    private const int Gains = 1;
    private const int Losses = 2;

    public int SaveType;
    public ESaveEndType SaveEndType;
    private bool _isRead;

    public long GetTotalHpChange() => GetTotal();

    public override long GetTotal()
    {
        _isRead |= SaveEndType == ESaveEndType.CallByChild;
        return Total;
    }

    protected override void Listen(Fighter fighter, bool isOn)
    {
        if (isOn)
            fighter.AddEvent(ESceneObjectEvent.Prop, OnPropChange);
        else
            fighter.RemoveEvent(ESceneObjectEvent.Prop, OnPropChange);
    }

    private void OnPropChange(object[] args)
    {
        if (_isRead || args is not [EFightProp.Hp, long loss, ..])
            return;
        if ((SaveType == Losses && loss >= 1) || (SaveType == Gains && loss < 0))
            Count(Math.Abs(loss));
    }
}
