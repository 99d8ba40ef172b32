using static BattleDef;

// Keys for developers.
public abstract partial class SkillViewBase
{
    private const long MuchHp = 9999999, MuchEnergy = 10000;
    private const int Levels = 4;

    /// <summary>0 shows everything, 1 hides the interface, 2 also cards and bars, 3 the fighters too.</summary>
    private int showUILevel;

    /// <summary>Looks at the keys that went down in this frame.</summary>
    public virtual void GM()
    {
        if (Went('k')) Clock.Scale += 1;
        if (Went('j')) Clock.Scale -= 0.1f;
        if (Went('h')) Clock.Scale += 0.1f;
        if (Went('l')) Clock.Scale = 0;
        if (Went('t')) AddHp(Manager.Scene?.Battle.Defenders, -MuchHp);
        if (Went('y')) AddHp(Manager.Scene?.Battle.Defenders, MuchHp);
        if (Keyboard.WasPressed(KeyCode.Tab) && BattleManager.IsBattleRun) SetVisibility((showUILevel + 1) % Levels);
        if (Went('r')) AddHp(Manager.Scene?.Battle.Attackers, -MuchHp);
        if (Went('e')) AddHp(Manager.Scene?.Battle.Attackers, MuchHp);
        if (Went('d')) SwitchDebugLog();
        if (Went('q')) SwitchCosts();
    }

    private static bool Went(char key) => Keyboard.WasPressed((KeyCode)key);

    private static void AddHp(TeamData? team, long amount)
    {
        foreach (var fighter in team?.AllFighters ?? []) fighter?.AddProp(EFightProp.Hp, amount);
    }

    private static void SwitchDebugLog()
    {
        DebugLog = !DebugLog;
        Launcher.Inst.LogLevel = DebugLog ? LogLevelShow.All : LogLevelShow.Warning;
    }

    private void SwitchCosts()
    {
        isGM = !isGM;
        if (mTeam is { } team) Push(new UseGMAddCostCmd { TeamType = team.TeamType, AddSp = MuchEnergy, AddMp = MuchEnergy, GmMode = isGM });
    }

    private void SetVisibility(int level)
    {
        showUILevel = level;
        if (Manager.View is { } view && view != null)
        {
            Scale(view, level == 0 ? 1 : 0);
            Scale(view.TipsView, level == 0 ? 1 : 0);
        }
        foreach (var card in Scene.All<SkillItem>()) Scale(card, level < 2 ? 1 : 0);
        foreach (var bar in Scene.All<BattleFighterTopItem>()) Scale(bar, level < 2 ? 0.01f : 0);
        foreach (var fighter in Scene.All<FighterView>())
        {
            foreach (var figure in fighter.Node.GetAll<Renderer>(Reach.AllBelow))
            {
                if (figure is SkinnedRenderer or MeshRenderer) figure.Enabled = level < 3;
            }
        }
    }

    private static void Scale(Component? part, float scale)
    {
        if (part != null) part.Transform.LocalScale = new(scale);
    }
}
