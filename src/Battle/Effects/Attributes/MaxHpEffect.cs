using static BattleDef;

/// <summary>Changes its bearer's maximum of hit points, by a share of what it was at first.</summary>
public abstract class MaxHpEffect : BaseEffect
{
    public long AddPercent;
    public Fighter? Defense;
    protected long InitMaxHp;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense == null) return;
        InitMaxHp = Defense.Data.InitProps[(int)EFightProp.MaxHp];
        Grow(OverlayCount);
    }

    public override void OnOverlayUpdate()
    {
        if (Defense != null && OverlayCount != PrevOverlayCount) Grow(OverlayCount - PrevOverlayCount);
    }

    /// <summary>Moves the maximum and then the hit points.</summary>
    protected abstract void DoMaxHpChange(Fighter fighter, bool isEnd);

    /// <summary>Whatever is taken, one hit point is left.</summary>
    protected void SetMaxHp(Fighter fighter)
    {
        var target = BattleScene.Fixed(((fighter.Data[EFightProp.EffAddMaxHpPercent] * LongToFloat) + 1) * InitMaxHp);
        fighter.AddProp(EFightProp.MaxHp, Math.Max(1, (long)target) - fighter.Data[EFightProp.MaxHp]);
    }

    /// <summary>Past the locks that hold hit points. What a smaller maximum takes earns no MP, only what goes with a larger one.</summary>
    protected static void SetHp(Fighter fighter, long hp, bool isShown, bool isEnd)
    {
        fighter.SetStateEnable(EFightState.LockHp, false);
        fighter.AddProp(EFightProp.Hp, hp - fighter.Data[EFightProp.Hp], null, true, null, 0, null, true, isShown, !isEnd);
        fighter.SetStateEnable(EFightState.LockHp, true);
    }

    protected void Shrink(Fighter fighter) => fighter.AddProp(EFightProp.EffAddMaxHpPercent, -(AddPercent * OverlayCount));

    private void Grow(int stacks)
    {
        var self = new EffectRef(this);
        Defense!.AddProp(EFightProp.EffAddMaxHpPercent, AddPercent * stacks); // only called while somebody bears it
        if (self.IsLive && Defense is { IsDie: false } fighter) DoMaxHpChange(fighter, false);
    }
}
