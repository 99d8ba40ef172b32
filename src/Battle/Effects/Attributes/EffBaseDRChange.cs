using static BattleDef;

/// <summary>Takes a share off some kind of damage. Shares multiply: twice 30 % leave 49 % of the damage.</summary>
public abstract class EffBaseDRChange(EFightProp prop, MinusTriggerEffectState gate) : BaseEffect
{
    /// <summary>The whole damage; a stack of it counts as a little less, so that it can be taken back.</summary>
    private const long Whole = 10000;

    public long DrChangePercent;
    public Fighter? Defense;

    public override void OnBegin()
    {
        var self = new EffectRef(this);
        Defense = Bearer;
        if (Defense == null) return;
        DoChange(OverlayCount);
        if (self.IsLive && Defense != null) Raise(gate);
    }

    public override void OnOverlayUpdate()
    {
        if (Defense != null) DoChange(OverlayCount - PrevOverlayCount);
    }

    public override void OnEnd()
    {
        if (Defense == null) return;
        Lower();
        DoChange(-OverlayCount);
        Defense = null;
    }

    private void DoChange(int diff)
    {
        if (DrChangePercent == Whole) DrChangePercent--;
        var stacks = Defense!.Data.ReductionsOf(prop); // only called while somebody bears it
        var self = new EffectRef(this);
        for (; diff > 0 && self.IsLive && Defense != null; diff--) Store(stacks.Add(this, DrChangePercent, Defense.Data[prop]));
        if (diff < 0 && stacks.IsSaturated) Store(stacks.RemoveAnew(this, -diff));
        else
        {
            for (; diff < 0 && stacks.Remove(this); diff++) Store(stacks.Without(Defense!.Data[prop], DrChangePercent));
        }
    }

    private void Store(long value) => Defense!.SetProp(prop, value, null, null, true, null, false, 0, true, true, false);
}
