/*
 * Fetches the renderer's own material once at the start, then hands it the foot's height plus
 * mOffsetY and the object's height at every update.
 */
namespace Game.Effects.Small;

/// <summary>Shades a thing from its foot up.</summary>
public sealed class UpDownRamp : Component
{
    private static readonly ShaderProperty Start = "_StartRampY", Height = "_ObjHeight";

    /// <summary>The foot; without it <see cref="mStartY"/> holds.</summary>
    public Transform? mStartTrans;
    public float mOffsetY;
    public float mStartY;
    public float mObjHeight = 1;

    private Material? mMaterial;

    protected override void OnStart()
    {
        if (Node.Get<Renderer>() is { } renderer) mMaterial = renderer.OwnMaterial;
        else GameConsole.Error("UpDownRamp : 挂在得对象没有renderer组件", this);
    }

    protected override void OnUpdate()
    {
        // Overwrites the field, so the last height read stays in force once the foot is gone.
        if (mStartTrans != null) mStartY = mStartTrans.Position.Y;
        if (mMaterial == null) return;
        mMaterial.Set(Start, mStartY + mOffsetY);
        mMaterial.Set(Height, mObjHeight);
    }
}
