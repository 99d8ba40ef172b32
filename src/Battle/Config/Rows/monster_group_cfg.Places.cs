using static BattleDef;

public sealed partial class monster_group_cfg
{
    private pos_cfg? _Pos_Cfg;

    public pos_cfg? Pos_Cfg => _Pos_Cfg ??= ConfigManager.Instance.GetConfigFromDic<pos_cfg>(pos);

    public QVVector3d GetTeamFightPos(ETeamType teamType) => QVVector3d.Zero;

    /// <summary>The place with this index, from 0; the origin when the side has no such place.</summary>
    public QVVector3d GetTeamPos(ETeamType teamType, int index)
    {
        var places = PlacesOf(teamType);
        if (index < 0 || index >= places.Length) return QVVector3d.Zero;

        var place = places[index];
        return new QVVector3d(place[0] + FightAreaPos[0], place[1] + FightAreaPos[1], place[2] + FightAreaPos[2]);
    }

    /// <summary>Where a side looks. All its places share the facing of the first.</summary>
    public QVVector3d GetTeamDir(ETeamType teamType, int index)
    {
        var first = PlacesOf(teamType)[0];
        return new QVVector3d(first[3], 0, first[4]);
    }

    public QVVector3d GetCenterPos() => new(FightAreaPos[0], FightAreaPos[1], FightAreaPos[2]);

    private double[][] PlacesOf(ETeamType teamType)
    {
        var places = Pos_Cfg ?? throw new InvalidDataException($"monster_group_cfg {id} names the missing pos_cfg {pos}");
        return teamType == ETeamType.Defender ? places.DefenserPos : places.AttackerPos;
    }
}
