using static BattleDef;

public sealed class EffOverHealTurnGuardCfg : EffectCfg<EffOverHealTurnGuard>
{
    public readonly double TransPercent;
    public readonly double TransTime;
    public readonly long[]? BuffIds;

    public EffOverHealTurnGuardCfg(battle_effect_cfg row) : base(row, 1)
    {
        TransPercent = Plain(0);
        TransTime = Plain(1);
        BuffIds = ParamCount > 2 ? LongsFrom(2) : null;
    }

    protected override void Fill(EffOverHealTurnGuard effect)
    {
        effect.TransPercent = TransPercent;
        effect.TransTime = TransTime;
        effect.BuffIds = BuffIds;
    }
}

/// <summary>A shield that starts empty and grows from what heals bring beyond the bearer's full hit points.</summary>
public sealed class EffOverHealTurnGuard : BaseGuardEffect
{
    public double TransPercent;

    /// <summary>For how long it grows; 0 is as long as it lasts. Meanwhile it never breaks.</summary>
    public double TransTime;

    /// <summary>The heals that count; none means all.</summary>
    public long[]? BuffIds;

    private readonly Action<ExcessHeal> onOverHeal;

    public EffOverHealTurnGuard() => onOverHeal = OnOverHeal;

    private bool IsInTransTime => !BattleUtils.Greater(TransTime, 0) || !BattleUtils.Greater(GetRealTime() - GetBeginTime(), TransTime);

    public override void OnBegin()
    {
        Attack = Scene.GetSceneObject(AuthorUid) as Fighter;
        if (!TryForm()) return;
        Defense!.Hear(ESceneObjectEvent.OverHealIn, onOverHeal); // formed
        Grow(0, Attack);
    }

    public override void OnBoutUpdate(EBufTimeType type)
    {
        if (type == EBufTimeType.OnDamage && Defense is { IsDie: false } bearer && Charge(bearer) && !IsInTransTime) Break();
    }

    public override void OnOverlayUpdate()
    {
    }

    public override void OnEnd()
    {
        Defense?.Unhear(ESceneObjectEvent.OverHealIn, onOverHeal);
        base.OnEnd();
    }

    /// <summary>It starts with nothing.</summary>
    public override long CaculateDmgDR() => 0;

    private void OnOverHeal(ExcessHeal heal)
    {
        if (Defense is not { } bearer || !IsInTransTime || BuffIds?.Contains(heal.EffectSid) == false) return;

        var growth = OverlayCount * (long)Math.Ceiling(TransPercent * heal.Excess);
        guardDmgDR += growth;
        Grow(growth, bearer);
        bearer.DispatchEvent(ESceneObjectViewEvent.BlockMax, growth);
    }
}
