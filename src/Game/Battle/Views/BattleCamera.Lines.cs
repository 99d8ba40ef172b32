// For developers: a fighter's body on the ground, and how far its blow reaches.
public sealed partial class BattleCamera
{
    private const double Step = 0.1;
    private static readonly Color BodyColor = new(0, 1, 0), ReachColor = new(1, 0, 0);

    private QVVector3d _lastTarget;

    public void DrawGizmosSize(FighterView f)
    {
        if (f.BindBattleTarget is not { Trans: { } place } fighter) return;
        for (var angle = 0.0; angle < Math.Tau; angle += Step) Draw.Line(OnBody(f, fighter, angle), OnBody(f, fighter, Math.Min(angle + Step, Math.Tau)), BodyColor);
        if (fighter.Mp < 1) return;
        var reach = fighter.RunningBehavior is SkillBehavior skill ? skill.Distance : fighter.LastDistances;
        if (reach > 0) _lastTarget = place.GetForward(reach);
        Draw.Line(QVUtils.ToVector3U(place.Pos), QVUtils.ToVector3U(_lastTarget), ReachColor);
    }

    private static Vector3 OnBody(FighterView f, Fighter fighter, double angle) =>
        f.Transform.PointToWorld(new((float)(Math.Cos(angle) * fighter.Size), 0, (float)(Math.Sin(angle) * fighter.Size)));
}
