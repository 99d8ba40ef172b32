using static BattleDef;

/// <summary>A developer's order: gives a side SP and MP, and sets the cost mode of the whole process until the next one.</summary>
public sealed class UseGMAddCostCmd : BattleCommandHandler
{
    public ETeamType TeamType { get; set; }

    public long AddSp { get; set; }

    public long AddMp { get; set; }

    public bool GmMode { get; set; }

    public override void Do(BattleScene scene)
    {
        if (scene?.Battle?.GetTeamData(TeamType) is { } team)
        {
            team.AddSP(AddSp, false);
            team.Mp = AddMp;
        }
        BattleDef.GmMode = GmMode;
        GmAddSp = AddSp;
        GmAddMp = AddMp;
    }

    public override void UnSerialize(string proper)
    {
        var values = GenerateUnSerializeDic(proper);
        TeamType = Enum.Parse<ETeamType>(values[nameof(TeamType)]);
        AddSp = QVUtils.ToLong(values[nameof(AddSp)]);
        AddMp = QVUtils.ToLong(values[nameof(AddMp)]);
        GmMode = QVUtils.toBool(values[nameof(GmMode)]);
    }
}
