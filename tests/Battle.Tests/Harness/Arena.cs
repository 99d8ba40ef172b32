namespace Battle.Tests.Harness;

/// <summary>A started battle whose fighters have no minds: they do only what the test asks of them.</summary>
public sealed class Arena
{
    private const uint Walker = 25;

    public Arena(int attackers, int defenders, uint type = (uint)EBattleType.CoreTrial)
    {
        Scene = Fights.Started(Fights.Of(900, [Team(attackers)], [Team(defenders)], type));
        Attackers = Scene.Battle.Attackers!.ArrayAll!;
        Defenders = Scene.Battle.Defenders!.ArrayAll!;
        foreach (var fighter in (Fighter[])[.. Attackers, .. Defenders, Scene.Battle.Attackers.ArrayTeamFight!, Scene.Battle.Defenders.ArrayTeamFight!])
        {
            fighter.AI?.Clear();
            fighter.AI = null;
        }
    }

    public BattleScene Scene { get; }

    public Fighter[] Attackers { get; }

    public Fighter[] Defenders { get; }

    public Fighter Hero => Attackers[0];

    public Fighter Foe => Defenders[0];

    /// <summary>Puts a fighter somewhere on the ground and refreshes all distances.</summary>
    public Arena Place(Fighter fighter, double x, double z = 0)
    {
        fighter.SetPos(new QVVector3d(x, 0, z), false);
        Scene.UpdateDist();
        return this;
    }

    public Arena Run(int frames)
    {
        Scene.RunFrames(frames);
        return this;
    }

    private static i_fight_team Team(int fighters) => Fights.Team([.. Enumerable.Repeat(Walker, fighters)]);
}
