using static BattleDef;

// Cooling down, ready, or held by an enemy's effect.
public sealed partial class SkillItem
{
    private LumoImage? timeNode;
    private SecondsText timeCount;

    /// <summary>Whole seconds that are left, and their part of all.</summary>
    private int cdCur;
    private double fTime;

    private BaseEffect? CurState;
    private bool IsForce;

    /// <summary>Null for a hero without a master skill.</summary>
    private SkillData? FirstSkill => skillDataList is [var first, ..] ? first : null;

    private bool IsHeld => IsForce && FirstSkill?.Cfg?.CastInControl != true;

    private void BindTime(Transform card)
    {
        timeNode = card.Part<LumoImage>("Content/timeBg");
        timeCount = new(card.Part<LumoText>("Content/timeBg/time"));
        timeNode.Show(false);
    }

    private void OnTime()
    {
        if (IsEmpty || skillDataList![0].Cfg is null || fighter!.IsDie || IsHeld) return;
        var slowest = GetLongCDSkill();
        var total = slowest.SkillCD;
        var left = fighter.Scene is null ? total : total - slowest.RunningTime;
        cdCur = (int)Math.Ceiling(Math.Max(left, 0));
        fTime = total > 0 ? cdCur / total : 0;
        if (timeNode == null) return;
        timeNode.FillAmount = (float)fTime;
        timeNode.Show(left > 0);
        timeCount.Show(left);
        if (left <= 0) OnCdClear();
    }

    /// <summary>Shows whether the skill can be cast now.</summary>
    private void OnCdClear()
    {
        if (fighter is null) return;
        if (fighter.IsDie)
        {
            MoveRoot(false);
            timeNode.Show(false);
            return;
        }
        var cheapest = GetMinMpCostSkill();
        var isHeld = IsForce && cheapest?.Cfg?.CastInControl != true;
        var isReady = fTime <= 0 && cheapest is not null;
        if (isReady && !isHeld && fighter.ReadyOrRunningDoBehavior is SkillBehavior running)
        {
            // A less urgent skill gives way, so that the card stays as it is.
            if (running.Data?.Cfg is not { } cast || cast.Priority > cheapest!.Cfg?.Priority) return;
            isReady = false;
        }
        var canCast = isReady && Mp >= cheapest!.MPCost;
        CurEff.Show(canCast && !isHeld);
        MoveRoot(canCast);
    }

    private void MoveRoot(bool isUp)
    {
        isCardUp = isUp;
        var place = isUp ? Raised : Vector3.Zero;
        if (rootTrans != null && rootTrans.LocalPosition != place) rootTrans.LocalPosition = place;
        if (routine is { IsDone: false }) return;
        var isHeld = isUp && CurState is not null;
        if (isHeld && FirstSkill?.Cfg?.CastInControl != false) return;
        iconImg.Show(!isUp || isHeld);
        iconJuese1.Show(isUp && !isHeld);
    }

    private void ResetRootPos()
    {
        Reset(rootTrans);
        Reset(rootCard);
    }

    private static void Reset(Transform? part)
    {
        if (part == null) return;
        part.Centre();
        part.LocalRotation = Quaternion.Identity;
    }

    private SkillData GetLongCDSkill()
    {
        var longest = skillDataList![0];
        foreach (var skill in skillDataList)
        {
            if (skill.SkillCD > longest.SkillCD) longest = skill;
        }
        return longest;
    }

    private SkillData? GetMinMpCostSkill()
    {
        if (skillDataList is not { Count: > 0 }) return null;
        var cheapest = skillDataList[0];
        foreach (var skill in skillDataList)
        {
            if (skill.MPCost < cheapest.MPCost) cheapest = skill;
        }
        return cheapest;
    }

    /// <summary>Looks at what the hero carries now. Of several effects that hold him, the one that ends last counts.</summary>
    private void RefreshForce()
    {
        CurState = null;
        if (fighter is not null)
        {
            foreach (var effect in fighter.Effect.AllEffects.Values)
            {
                if (!string.IsNullOrEmpty(effect.ButtonState) && (CurState is null || EndOf(effect) > EndOf(CurState))) CurState = effect;
            }
        }
        IsForce = CurState is not null;
        ForceBG.Show(IsHeld);
        if (IsHeld) timeNode.Show(false);
    }

    private static double EndOf(BaseEffect effect) => effect.BeginTime + effect.GetLastParameter(EffectLastType.TimeOver);
}
