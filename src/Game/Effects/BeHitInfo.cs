/*
 * Writes the flash values to the figure's own materials in every frame while the trigger is on and
 * a type is chosen. ShowHit turns the trigger on and loads a clip, but does not choose the type,
 * which comes from CopyBeHitInfo or from outside. ResetHit ends the flash and puts fixed resting
 * values into the materials. The component owns one reference to the clip it plays and releases it
 * when the next clip arrives or when it is destroyed.
 */
namespace Game.Effects;

/// <summary>Lets a figure flash when it is hit. The values may be moved by the figure's own clips.</summary>
public sealed class BeHitInfo : Component
{
    private const string ReplaceKeyword = "BEHITREPLACE", AddKeyword = "BEHIT_RIM";
    private static readonly ShaderProperty mBeHitColorID = "_BeHitColor", mBeHitThreshodAddID = "_BeHitThreshodAdd", mBeHitThreshodReaplaceID = "_BeHitThreshodReplace",
        mBeHitStrengthID = "_BeHitStrength", mBeHitRimColorID = "_BeHitRimColor", mBeHitRimThreshodID = "_BeHitRimThreshod", mBeHitRimPowerID = "_BeHitRimPower",
        mBeHitRimStrengthID = "_BeHitRimStrength", mBeHitRimSmoothID = "_BeHitRimSmooth";

    public HitType mBeHitType;
    public Color mBeHitColor;
    public float mBeHitThreshodAdd;
    public float mBeHitThreshodReaplace;
    public float mBeHitStrength;
    public Color mBeHitRimColor;
    public float mBeHitRimThreshod;
    public float mBeHitRimPower;
    public float mBeHitRimStrength;
    public float mBeHitRimSmooth;
    /// <summary>
    /// While false, OnUpdate writes nothing, and the materials keep what was written last.
    /// </summary>
    public bool mIsTrigger;

    private readonly List<Renderer> parts = [];
    private Animator? mAnimator;
    private ResRef? mResRef;
    /// <summary>
    /// Number of the latest ShowHit; a load that carries an older one is out of date.
    /// </summary>
    private int request;

    public enum HitType
    {
        eNone = 0,

        /// <summary>The flash covers the figure's colours.</summary>
        eReplace = 1,

        /// <summary>The flash lies over them, brightest at the rim.</summary>
        eAdd = 2,
    }

    /// <summary>Flashes and plays a clip over what the figure does.</summary>
    public void ShowHit(string path)
    {
        mIsTrigger = true;
        // If two hits come quickly, the loads may finish in either order. Only the one whose
        // number is still current gets played.
        var mine = ++request;
        ResourceManager.Instance.LoadAnimationClip(path, (clip, reference) =>
        {
            if (this == null || mine != request)
            {
                // Nobody else holds this reference, so a clip that is no longer wanted must be
                // released here.
                reference?.Release();
                return;
            }
            mResRef?.Release();
            mResRef = reference;
            // A figure without an animator still flashes, only without the clip.
            if (mAnimator != null) mAnimator.PlayClip(clip);
        });
    }

    public void ResetHit()
    {
        (mIsTrigger, mBeHitType) = (false, HitType.eNone);
        // OnUpdate stops writing once the trigger is off, so the resting values must be written
        // here. The fields keep their numbers.
        foreach (var part in parts)
        {
            // Parts can disappear during the figure's life, and a part without a material of its
            // own is left alone.
            if (part == null || part.OwnMaterial is not { } material) continue;
            material.SetKeyword(ReplaceKeyword, false);
            material.Set(mBeHitColorID, Color.White);
            material.Set(mBeHitThreshodAddID, 0);
            material.Set(mBeHitThreshodReaplaceID, 0);
            material.Set(mBeHitStrengthID, 1);
            material.Set(mBeHitRimColorID, Color.Black);
            material.Set(mBeHitRimThreshodID, 1);
            material.Set(mBeHitRimPowerID, 8);
            material.Set(mBeHitRimStrengthID, 0);
            material.Set(mBeHitRimSmoothID, 0);
        }
    }

    /// <summary>
    /// Unlike ResetHit, this leaves type and materials as they are.
    /// </summary>
    public void SetTrigger(bool isTrigger) => mIsTrigger = isTrigger;

    /// <summary>All but the trigger.</summary>
    public void CopyBeHitInfo(BeHitInfo? other)
    {
        if (other == null) return;
        mBeHitType = other.mBeHitType;
        mBeHitColor = other.mBeHitColor;
        (mBeHitThreshodAdd, mBeHitThreshodReaplace, mBeHitStrength) = (other.mBeHitThreshodAdd, other.mBeHitThreshodReaplace, other.mBeHitStrength);
        (mBeHitRimColor, mBeHitRimThreshod, mBeHitRimPower) = (other.mBeHitRimColor, other.mBeHitRimThreshod, other.mBeHitRimPower);
        (mBeHitRimStrength, mBeHitRimSmooth) = (other.mBeHitRimStrength, other.mBeHitRimSmooth);
    }

    protected override void OnStart()
    {
        // Collected once: renderers that are added below the node later do not flash.
        parts.AddRange(Node.GetAll<SkinnedRenderer>(Reach.Below));
        parts.AddRange(Node.GetAll<MeshRenderer>(Reach.Below));
        mAnimator = Node.Get<Animator>();
    }

    protected override void OnUpdate()
    {
        // Written anew each frame, since clips may move the fields.
        if (!mIsTrigger || mBeHitType == HitType.eNone) return;
        var replaces = mBeHitType == HitType.eReplace;
        foreach (var part in parts)
        {
            // other effects change what a part shows, and give it back what it shares with others
            if (part == null || part.OwnMaterial is not { } material) continue;
            // Exactly one of the two keywords is on, so a change of type also switches the former
            // one off.
            material.SetKeyword(ReplaceKeyword, replaces);
            material.SetKeyword(AddKeyword, !replaces);
            material.Set(mBeHitColorID, mBeHitColor);
            // Each type has its own threshold, and the other one's property is not touched.
            if (replaces) material.Set(mBeHitThreshodReaplaceID, mBeHitThreshodReaplace);
            else material.Set(mBeHitThreshodAddID, mBeHitThreshodAdd);
            material.Set(mBeHitStrengthID, mBeHitStrength);
            material.Set(mBeHitRimColorID, mBeHitRimColor);
            material.Set(mBeHitRimThreshodID, mBeHitRimThreshod);
            material.Set(mBeHitRimPowerID, mBeHitRimPower);
            material.Set(mBeHitRimStrengthID, mBeHitRimStrength);
            material.Set(mBeHitRimSmoothID, mBeHitRimSmooth);
        }
    }

    protected override void OnDestroy()
    {
        // The animator is given no clip before the reference to the old one is released.
        if (mAnimator != null) mAnimator.PlayClip(null);
        mResRef?.Release();
        mResRef = null;
    }
}
