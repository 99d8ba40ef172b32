using static BattleDef;

/// <summary>How one effect or skill is shown: which view, with what, where, and for how long.</summary>
public sealed class base_effect_view_cfg : Config
{
    public readonly BaseEffectViewDef ViewType;

    /// <summary>The fighter plays it when the view begins.</summary>
    public readonly string AnimName = "";

    public readonly EEffectPos ReferencePoint;

    /// <summary>Looks at the skill's first target.</summary>
    public readonly bool FacePoint;

    /// <summary>Points of the figures at both ends.</summary>
    public readonly string EffNodeSelf = "", EffNodeEnemy = "";

    /// <summary>Takes the point's place once and then stays there.</summary>
    public readonly bool NotFollowBone;

    /// <summary>One for each skin of the author; the first serves those without their own.</summary>
    public readonly string[] EffPath = [];

    /// <summary>Moves with the fighter.</summary>
    public readonly bool IsBind;

    public readonly BaseEffectRot AutoRot;
    public readonly bool KeepRot;
    public readonly EffectViewLastType LastType;
    public readonly double StartDelayTime;
    public readonly double RemoveDelayTime;
    public readonly double[] OffsetPos = [];

    /// <summary>Degrees.</summary>
    public readonly double[] OffsetRot = [];

    public readonly long Sound;
    public readonly string Icon = "";
    public readonly string UiTips = "";
    public readonly string UiPoint = "";

    /// <summary>A beam begins at its author.</summary>
    public readonly bool EffTurn;

    public readonly bool FollowModelScale;
    public readonly bool FollowScaleRange;

    /// <summary>As fast as its fighter acts.</summary>
    public readonly bool AffectedBySpeed;

    /// <summary>An asset of one second spans the whole effect.</summary>
    public readonly bool IsProgress;

    /// <summary>Of several such views on one fighter only the oldest is seen.</summary>
    public readonly bool IsUnique;

    public readonly bool IgnoreOverlaysDown;

    /// <summary>The class of the view.</summary>
    public Type CreateEffect() => ViewType switch
    {
        BaseEffectViewDef.EffMissle => typeof(EffectMissleView),
        BaseEffectViewDef.EffPlay => typeof(EffPlayView),
        BaseEffectViewDef.EffLaser => typeof(EffLaserView),
        BaseEffectViewDef.EffFreeze => typeof(EffFreezeView),
        BaseEffectViewDef.EffStone => typeof(EffStoneView),
        BaseEffectViewDef.EffTranslucent => typeof(EffTranslucentView),
        BaseEffectViewDef.EffHideHpBar => typeof(EffHideHpBarView),
        BaseEffectViewDef.EffChain => typeof(EffChainMissleView),
        BaseEffectViewDef.EffConnect => typeof(EffectConnectView),
        BaseEffectViewDef.EffEmission => typeof(EffEmissionView),
        BaseEffectViewDef.EffGhost => typeof(EffGhostView),
        BaseEffectViewDef.EffAtkDown => typeof(EffAtkDownView),
        BaseEffectViewDef.EffDisappear => typeof(EffDisappearView),
        _ => typeof(EffAnimPlayView),
    };

    public Vector3 GetPosOffset(double globaScale)
    {
        if (OffsetPos is not [var x, var y, var z, ..]) return Vector3.Zero;
        var offset = new QVVector3d(x * globaScale, y * globaScale, z * globaScale);
        BattleScene.FixVector3D(ref offset);
        return QVUtils.ToVector3U(offset);
    }

    public Vector3 GetRotOffset() => OffsetRot is [var x, var y, var z, ..] ? new((float)x, (float)y, (float)z) : Vector3.Zero;

    /// <summary>The asset for a fighter in its skin; empty when there is none.</summary>
    public string PathOf(int skinIndex) => EffPath.Length == 0 ? "" : EffPath[skinIndex < EffPath.Length ? skinIndex : 0];
}
