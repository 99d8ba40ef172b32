using static BattleDef;

public sealed partial class EffectSys
{
    public void OnUpdate() { }

    public void OnBoutUpdate(EBufTimeType TimeType) { }

    public void StillMissle(int turn) { }

    public void StillExceptMissle() { }

    public void StillPause() { }

    public void StillPauseDisable() { }

    public void StillResume(bool checkDisable) { }
}
