using static BattleDef;

/// <summary>Standing. At its start it steps aside when the last approach has ended inside another body.</summary>
public sealed class IdleBehavior : BaseBehavior
{
    public override void ResetData()
    {
    }

    public override bool OnReady() => true;

    public override void OnBegin()
    {
        var self = BindSceneObject;
        if (!self.bImpactPos || !self.bNeedCheckPos || !self.EnableCollide || !self.ObjBehavior.CheckNoOtherBehavoir()
            || self.HasState(EFightState.Hold, EFightState.HoldEX))
            return;

        self.bNeedCheckPos = false;
        self.ObjBehavior.DoBehavior<RushToNearestFrontBehavior>()?.HoldNowSpace();
    }

    public override void OnUpdate()
    {
    }

    public override void OnEnd()
    {
    }
}
