using static BattleDef;

/// <summary>Changes some numbers of its bearer while it lasts, by an amount for each stack.</summary>
public abstract class PropChangeEffect : BaseEffect
{
    public Fighter? Defense;
    private readonly EFightProp[] props;
    private readonly MinusTriggerEffectState? gate;
    private readonly List<(EFightProp Prop, long Amount)> given = [];

    /// <param name="gate">Counted up while the effect lasts: whoever reads the numbers then also counts its uses.</param>
    /// <param name="props">The numbers, in the order in which they change.</param>
    protected PropChangeEffect(MinusTriggerEffectState gate, params EFightProp[] props) : this(props) => this.gate = gate;

    protected PropChangeEffect(params EFightProp[] props) => this.props = props;

    /// <summary>What one stack adds.</summary>
    protected abstract long Amount { get; }

    protected virtual EFightProp[] Props => props;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense != null && Give(Defense, OverlayCount) && this.gate is { } gate) Raise(gate);
    }

    public override void OnOverlayUpdate()
    {
        if (Defense != null && OverlayCount != PrevOverlayCount) Give(Defense, OverlayCount - PrevOverlayCount);
    }

    public override void OnEnd()
    {
        if (Defense is not { } fighter) return;
        Defense = null;
        foreach (var (prop, amount) in given) fighter.AddProp(prop, -amount);
        Lower();
    }

    /// <summary>False when somebody who heard of a change has ended the effect.</summary>
    private bool Give(Fighter fighter, int stacks)
    {
        var self = new EffectRef(this);
        var props = Props;
        for (var i = 0; i < props.Length; i++)
        {
            if (given.Count == i) given.Add((props[i], 0));
            given[i] = (props[i], given[i].Amount + (Amount * stacks));
            fighter.AddProp(props[i], Amount * stacks);
            if (!self.IsLive || Defense == null) return false;
        }
        return true;
    }
}
