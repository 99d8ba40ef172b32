using static BattleDef;

// Moves that are asked for during a frame happen at its end, so that all objects see the positions of its start.
public abstract partial class SceneObject
{
    /// <summary>Each forced move with the effect that carries it out.</summary>
    private static readonly ESkillEffectType[] MoveEffects =
    [
        ESkillEffectType.EffNone,
        ESkillEffectType.EffGoBack,
        ESkillEffectType.EffDrag,
        ESkillEffectType.EffPosChange,
        ESkillEffectType.EffCharge,
        ESkillEffectType.EffPosSwap,
        ESkillEffectType.EffChargeTarget,
        ESkillEffectType.EffPosChangeBack,
        ESkillEffectType.EffChargeEnemy,
        ESkillEffectType.EffChargePoint,
        ESkillEffectType.EffAdsorbByTime,
        ESkillEffectType.EffAdsorbBySpeed,
        ESkillEffectType.EffCatchByAttacker,
        ESkillEffectType.EffCatchByBullet,
        ESkillEffectType.EffGoBackByTeam,
        ESkillEffectType.EffPosChangeBorn,
        ESkillEffectType.EffChargeMissle,
        ESkillEffectType.EffGoBackByFace,
        ESkillEffectType.EffGoBackByDistance,
    ];

    /// <summary>Whether others bump into it.</summary>
    public bool EnableCollide = true;

    /// <summary>Set while it walks to a free place; others then see it at <see cref="TargetPos"/>.</summary>
    public bool isFindPos;

    private QVVector3d mTargetPos;
    private QVVector3d _move2Pos;
    private bool bUpdateMove2Pos;

    /// <summary>The forced move in progress.</summary>
    public EMoveType MoveType { get; set; }

    public QVVector3d TargetPos
    {
        get => mTargetPos;
        set
        {
            mTargetPos = value;
            BattleScene.FixVector3D(ref mTargetPos);
        }
    }

    /// <summary>Where it will be at the end of the frame; the last request counts.</summary>
    public QVVector3d Move2Pos
    {
        get => _move2Pos;
        set
        {
            _move2Pos = value;
            bUpdateMove2Pos = true;
        }
    }

    /// <summary>Whether the object makes the move itself, rather than having it done to it.</summary>
    public static bool IsActiveMove(EMoveType type) => type is EMoveType.EffPosChange or EMoveType.EffCharge or EMoveType.EffChargeTarget
        or EMoveType.EffChargeEnemy or EMoveType.EffChargePoint or EMoveType.EffPosChangeBorn or EMoveType.EffChargeMissle;

    public virtual void SetPos(QVVector3d pos, bool needSendEvent)
    {
        if (pos == Trans.Pos) return;

        if (Scene != null)
        {
            var moved = Scene.Battle.PosChangeFighters;
            if (!moved.Contains(Uid)) moved.Add(Uid);
            if (DebugLog) Scene.AddFrameLogNew(Scene.Frame, $"Fighter移动:FighterUid:{Uid}当前位置:{Trans.Pos}目的位置:{pos}");
        }
        Trans.SetPos(pos);
        if (needSendEvent) OnPosChange(true);
    }

    public virtual void OnPosChange(bool needSendEvent)
    {
        if (needSendEvent) Scene?.Battle?.StartPassiveSkill(ESkillTriggerTime.TransChange, this as Fighter, null, null);
    }

    public void OnMovePos()
    {
        if (!bUpdateMove2Pos) return;

        bUpdateMove2Pos = false;
        SetPos(Move2Pos, true);
    }

    /// <summary>Stops where it is; a move asked for in this frame does not happen.</summary>
    public void OnStopMove()
    {
        EnableCollide = true;
        bUpdateMove2Pos = false;
    }

    /// <summary>A forced move begins, or with None ends. The state Charge then holds exactly once or not at all.</summary>
    public void SetMoveType(EMoveType type, bool needClearEffect)
    {
        if (type == MoveType) return;

        if (MoveType != EMoveType.None && needClearEffect) ClearAllMoveEvent();
        MoveType = type;
        SetState(EFightState.Charge, type == EMoveType.None ? 0 : 1);
        if (type == EMoveType.None) return;

        if (ReadyDoBehavior is RushToNearestFrontBehavior) ObjBehavior.ClearReayBehavior(false);
        ObjBehavior.StopBehavior<RushToNearestFrontBehavior>(false);
    }

    /// <summary>
    /// An effect takes hold of it. False: the end of the last move or of the approach has taken the effect along. The move then
    /// belongs to whoever has begun one meanwhile.
    /// </summary>
    public bool TryMove(EMoveType type, BaseEffect mover)
    {
        var use = new EffectRef(mover);
        if (type != MoveType) ClearAllMoveEvent();
        if (!use.IsLive) return false;
        SetMoveType(type, false);
        if (use.IsLive) return true;
        // Who jumps to somebody is moved by an effect that the other one bears.
        var isAlone = type == EMoveType.EffPosChangeBack || Effect.GetSkillEffectType(MoveEffects[(int)type]) == null;
        if (isAlone && MoveType == type) SetMoveType(EMoveType.None, false);
        return false;
    }

    /// <summary>Ends every effect of the kind that moves it.</summary>
    public void ClearAllMoveEvent()
    {
        if (MoveType != EMoveType.None) Effect.ClearSkillEffectType(MoveEffects[(int)MoveType], false, null);
    }
}
