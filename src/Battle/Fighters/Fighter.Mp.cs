using static BattleDef;

public partial class Fighter
{
    public bool MpEnabled = true;

    /// <summary>What effects that share MP take from the gain that is being added.</summary>
    public long ShareMpCost;

    /// <summary>SP that its partner in a joint cast has already paid.</summary>
    public long SpExpand;

    private long mMp;

    // Some skills take their MP bit by bit, until none is left.
    private bool isBeginMPCostOnTime;
    private long MPCostOnTime;
    private double MPCostOnTimePerFrame;
    private double MPCostOnTimePerFrameReal;

    public long Mp => MpEnabled ? mMp : 0;

    public long MaxMp => Data?.MaxMp ?? 0;

    public void SetMpState(bool state) => MpEnabled = state;

    public bool HaveSp(TeamData team, SkillData data) => true;

    public void SetMp(long value, bool isSkillCost)
    {
        var old = mMp;
        mMp = value;
        if (MaxMp < value)
        {
            DispatchEvent(ESceneObjectEvent.OverMp, value - MaxMp);
            mMp = MaxMp;
        }
        AnnounceMp(old, isSkillCost);
    }

    /// <summary>Sets it without telling anybody about what is too much.</summary>
    public void SetMpForce(long value)
    {
        var old = mMp;
        mMp = Math.Min(value, MaxMp);
        AnnounceMp(old, false);
    }

    /// <summary>A gain, changed by effects and shared with others unless it is a transfer.</summary>
    public void AddMp(long PositiveAdd, bool IsEvent, bool IsTrans)
    {
        if (PositiveAdd == 0) return;

        var change = Data[EFightProp.EffMpRecoverChangePercent];
        if (change != 0) PositiveAdd = (long)(PositiveAdd * Math.Max(0, 1 + (change * LongToFloat)));
        Effect.MinusTriggerCount(ESkillEffectType.EffMpRecoverChange, MinusTriggerEffectState.EffMpRecoverChange);

        ShareMpCost = 0;
        if (!IsTrans) DispatchEvent(ESceneObjectEvent.AddMp, PositiveAdd);
        var gain = Math.Max(PositiveAdd - ShareMpCost, 0);
        SetMp(Mp + gain, false);
        if (gain != 0 && IsEvent) DispatchEvent(ESceneObjectViewEvent.ChangeMpShow, gain);
    }

    /// <summary>Pays for a skill, at once or as a drain of so much a second. Several drains add up.</summary>
    public void DoMPCost(long MPCost, long MPCostOnTime)
    {
        if (MPCostOnTime < 1)
        {
            SetMp(Mp - MPCost, true);
            return;
        }
        this.MPCostOnTime += MPCostOnTime;
        isBeginMPCostOnTime = true;
        MPCostOnTimePerFrame = (double)this.MPCostOnTime / FrameRate;
    }

    private void DoMPCostFrame()
    {
        MPCostOnTimePerFrameReal += MPCostOnTimePerFrame;
        var whole = (long)MPCostOnTimePerFrameReal;
        SetMp(Math.Max(0, Mp - whole), true);
        if (Mp != 0)
        {
            MPCostOnTimePerFrameReal -= whole;
            return;
        }
        isBeginMPCostOnTime = false;
        MPCostOnTime = 0;
        MPCostOnTimePerFrame = MPCostOnTimePerFrameReal = 0;
    }

    private void AnnounceMp(long old, bool isSkillCost)
    {
        var now = mMp;
        DispatchEvent(ETeamEvent.ChangeMp, new MpChange(now, this));
        if (now == old || Data == null) return;
        SetProp(EFightProp.LastMpChangeNotSkill, isSkillCost ? 0 : now - old, true, null, 0, true, null);
        Scene.Battle?.StartPassiveSkill(ESkillTriggerTime.MpChange, this, null, null);
    }
}
