namespace Game.Effects;

/// <summary>Strengths, colours and materials of the effects that figures can carry.</summary>
public sealed class CommonEffectSO : DataAsset
{
    public Curve mAnimationCurve = Curve.Linear(0, 0, 1, 1);
    public float FadeInTime = 0.5f;
    public float HoldTime = 0.3f;
    public float FadeOutTime = 0.5f;

    /// <summary>How much light is left to figures and scene while the battle stands still.</summary>
    public float ControlIntensity = 0.3f;
    public float EffectControlIntensity = 0.3f;
    public Color OwnSideColor;
    public Color EnemySideColor;
    public float LineWidth;
    public float LineWidthBoss;
    public float LineIndensity;
    public float LineIndensityBoss;
    public float OffsetZ;
    public Color OutsideBattleColor;

    /// <summary>The line around chosen things.</summary>
    public float OutsideBattleLineWidth;
    public float OutsideBattleLineIndensity;

    /// <summary>How much of a hidden figure its own side sees.</summary>
    public float VisibleIndensity;
    public Material? FrozenMat;
    public Material? StoneMat;
}
