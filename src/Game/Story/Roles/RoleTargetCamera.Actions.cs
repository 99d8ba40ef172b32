/*
 * Tweens a role's place on the screen, its roll, its scale and a shake. Each action first ends the
 * one before of its kind, then saves the present value, jumps to its start value and tweens to its
 * end; the shake has only a flag to reset. ReInit ends all four.
 */
namespace Game.Story.Roles;

// Short movements of a role. What each has changed comes back with the next one of its kind, or when the role rests.
public sealed partial class RoleTargetCamera
{
    private const float ShakeSeconds = 0.5f;
    private const int ShakeVibrato = 50;

    private Vector2? mPos;
    private Vector3? mRot, mScale;
    private ERotateType mRotateType;
    private bool mIsShake;
    private Tween? mTween_Move, mTween_Rota, mTween_Scale, mTween_Shake;

    public void ActionMove(float star, float end, float starY, float endY, float time)
    {
        // Ending first keeps the saved place the resting one. If a role resting at 0.5 is stopped
        // at 0.7 on its way to 0.8, it goes back to 0.5, and 0.5 is saved again rather than 0.7.
        EndMove();
        mPos = new(inScreenRate, inScreenRateY);
        (inScreenRate, inScreenRateY) = (star, starY);
        mTween_Move = Tweens.To(this, () => new Vector2(inScreenRate, inScreenRateY), place => (inScreenRate, inScreenRateY) = (place.X, place.Y), new Vector2(end, endY), time);
    }

    /// <summary>Rolls by degrees.</summary>
    public void ActionRota(float star, float end, float time)
    {
        // This must come before the save, or eNone from a running roll would be stored as the
        // rotate type to return to.
        EndRoll();
        (mRot, mRotateType, eRotateType) = (Transform.LocalEuler, eRotateType, ERotateType.eNone);
        Transform.LocalEuler = Transform.LocalEuler with { Z = star };
        mTween_Rota = Transform.LocalRotate(Transform.LocalEuler with { Z = end }, time);
    }

    public void ActionScale(float star, float end, float time)
    {
        EndScale();
        mScale = Transform.LocalScale;
        Transform.LocalScale = new(star);
        mTween_Scale = Transform.Scale(end, time);
    }

    public void ActionShake(float sub)
    {
        EndShake();
        mIsShake = true;
        mTween_Shake = Transform.Shake(new(sub), ShakeSeconds, ShakeVibrato).OnComplete(() => mIsShake = false);
    }

    private void ReInit()
    {
        EndMove();
        EndRoll();
        EndScale();
        EndShake();
    }

    private void EndMove()
    {
        mTween_Move?.Kill();
        if (mPos is { } place) (inScreenRate, inScreenRateY) = (place.X, place.Y);
        // Null means there is nothing to put back, so ending twice does not overwrite a place set
        // in between.
        mPos = null;
    }

    private void EndRoll()
    {
        mTween_Rota?.Kill();
        if (mRot is { } angles) (Transform.LocalEuler, eRotateType) = (angles, mRotateType);
        mRot = null;
    }

    private void EndScale()
    {
        mTween_Scale?.Kill();
        if (mScale is { } scale) Transform.LocalScale = scale;
        mScale = null;
    }

    private void EndShake()
    {
        mTween_Shake?.Kill();
        // A killed shake may not reach its OnComplete, so the flag is cleared here as well.
        mIsShake = false;
    }
}
