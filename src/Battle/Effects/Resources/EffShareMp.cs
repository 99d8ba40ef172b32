/*
 * Passes a share of each MP gain from one fighter to the other, in the direction that the row
 * sets. OnBegin picks source and receiver and subscribes to the source's gains, OnAddMp pays the
 * share and spends a use, and OnEnd unsubscribes.
 */
using static BattleDef;

public sealed class EffShareMpCfg : EffectCfg<EffShareMp>
{
    public readonly double SharePercent;
    public readonly EShareMpType ShareMpType;
    public readonly EShareMpType2 ShareMpType2;

    public EffShareMpCfg(battle_effect_cfg row) : base(row, 3)
    {
        SharePercent = Plain(0);
        ShareMpType = (EShareMpType)Whole(1);
        ShareMpType2 = (EShareMpType2)Whole(2);
    }

    protected override void Fill(EffShareMp effect)
    {
        effect.SharePercent = SharePercent;
        effect.ShareMpType = ShareMpType;
        effect.ShareMpType2 = ShareMpType2;
    }
}

/// <summary>One of author and bearer gains MP along with the other.</summary>
public sealed class EffShareMp : BaseEffect
{
    public double SharePercent;
    public EShareMpType ShareMpType;

    /// <summary>Whether the source gives its share away; of several it only gives the largest.</summary>
    public EShareMpType2 ShareMpType2;

    private Fighter? source;
    private Fighter? receiver;

    public override void OnBegin()
    {
        // On oneself there is nobody to share with; an unlisted direction also leaves both
        // fighters null, and the effect does nothing.
        if (Bearer == null || Attack == null || ReferenceEquals(Bearer, Attack)) return;
        (source, receiver) = ShareMpType switch
        {
            EShareMpType.DefenderToAttacker => (Bearer, Attack),
            EShareMpType.AttackerToDefender => (Attack, Bearer),
            _ => default,
        };
        source?.Hear<long>(ESceneObjectEvent.AddMp, OnAddMp);
    }

    public override void OnEnd()
    {
        source?.Unhear<long>(ESceneObjectEvent.AddMp, OnAddMp);
        source = receiver = null;
    }

    private void OnAddMp(long gain)
    {
        // Both fighters are copied to locals, because OnEnd clears the fields and could run during
        // the calls below.
        if (this.source is not { } source || this.receiver is not { } receiver) return;
        var use = new EffectRef(this);
        // Fractions are dropped: 0.25 of a gain of 50 at one stack gives 12.
        var share = (long)(SharePercent * gain * OverlayCount);
        if (ShareMpType2 == EShareMpType2.Lose) source.ShareMpCost = Math.Max(source.ShareMpCost, share);
        receiver.AddMp(share, true, true);
        use.MinusTriggerCount();
    }
}
