using static BattleDef;

/// <summary>
/// Counts what happens to its bearer, up to a limit. Each step of the count sets off follow-up effects, and others turn the
/// total into damage, heals or shields.
/// </summary>
public abstract class AccumulatorEffect : BaseEffect
{
    /// <summary>0 ends the effect at the limit, everything else keeps the total until its time is over.</summary>
    public int AfterMaxDoType;
    public ESaveParamType ParamType;
    public double Percent;
    public ESaveTriggerType SaveTriggerType;
    public double SaveTriggerPercent;
    public Fighter? Defense;
    protected long LimitNum;
    protected long Total;
    private long SaveTriggerNum;
    private long LastTriggerNum;
    protected readonly Subscriptions heard = new();
    private bool isListening;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense == null) return;
        LimitNum = ParamType == ESaveParamType.None ? long.MaxValue : Measure((int)ParamType, Percent);
        SaveTriggerNum = Measure((int)SaveTriggerType, SaveTriggerPercent);
        isListening = true;
        Listen(Defense);
    }

    public override void OnEnd()
    {
        StopListening();
        Attack = Defense = null;
    }

    /// <summary>What has been counted. For some rows the first reading also ends the count.</summary>
    public virtual long GetTotal() => Total;

    /// <summary>Begins to hear of what it counts.</summary>
    protected abstract void Listen(Fighter fighter);

    protected virtual void Grown(long added)
    {
    }

    protected void Count(long amount)
    {
        if (!isListening || Defense is not { } bearer) return;
        var before = Total;
        var isFull = amount >= LimitNum - before;
        Total = isFull ? LimitNum : before + amount;
        var use = new EffectRef(this);
        Grown(Total - before);
        var steps = SaveTriggerNum > 0 ? (Total - LastTriggerNum) / SaveTriggerNum : 0;
        LastTriggerNum += steps * SaveTriggerNum;
        for (; steps > 0 && use.IsLive; steps--)
        {
            bearer.Effect.AddEffectsByWeight(ExtEffectsTriggerMode, ESkillTriggerTime.SaveTriggerType, ExtEffects, EffectsTriggerWeight, EffectsTriggerTime,
                AuthorUid, data, this);
        }
        if (!isFull || !use.IsLive) return;
        StopListening();
        if (AfterMaxDoType == 0) bearer.Effect.ClearEffect(Sid, true);
    }

    private void StopListening()
    {
        heard.End();
        isListening = false;
    }

    /// <summary>1 and 2 are shares of what the author had at first, 3 is the number itself.</summary>
    private long Measure(int type, double percent) => type switch
    {
        1 => (long)(percent * (Attack?.Data.InitProps[(int)EFightProp.MaxHp] ?? 0)),
        2 => (long)(percent * (Attack?.Data.InitProps[(int)EFightProp.Atk] ?? 0)),
        3 => (long)percent,
        _ => 0,
    };
}
