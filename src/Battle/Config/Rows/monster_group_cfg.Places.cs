/*
 * Turns a stage's place table into world positions and facings for each side. A side is mapped to
 * its column of pos_cfg, the entry's first three numbers are an offset added to the centre of the
 * fight area, and the first entry's fourth and fifth give the facing.
 */
using static BattleDef;

public sealed partial class monster_group_cfg
{
    private pos_cfg? _Pos_Cfg;

    /// <summary>
    /// Looked up on first use and then kept; while the lookup gives null, it is repeated on each
    /// read.
    /// </summary>
    public pos_cfg? Pos_Cfg => _Pos_Cfg ??= ConfigManager.Instance.GetConfigFromDic<pos_cfg>(pos);

    public QVVector3d GetTeamFightPos(ETeamType teamType) => QVVector3d.Zero;

    /// <summary>The place with this index, from 0; the origin when the side has no such place.</summary>
    public QVVector3d GetTeamPos(ETeamType teamType, int index)
    {
        var places = PlacesOf(teamType);
        // Returns the bare origin, without adding the centre.
        if (index < 0 || index >= places.Length) return QVVector3d.Zero;

        var place = BattleUtils.Need(places[index], 3, nameof(pos_cfg), pos, ColumnOf(teamType));
        return new QVVector3d(place[0], place[1], place[2]) + GetCenterPos();
    }

    /// <summary>Where a side looks. All its places share the facing of the first.</summary>
    public QVVector3d GetTeamDir(ETeamType teamType, int index)
    {
        var places = BattleUtils.Need(PlacesOf(teamType), 1, nameof(pos_cfg), pos, ColumnOf(teamType));
        var first = BattleUtils.Need(places[0], 5, nameof(pos_cfg), pos, ColumnOf(teamType));
        // A first entry of [1, 0, 2, 0, -1] faces (0, 0, -1).
        return new QVVector3d(first[3], 0, first[4]);
    }

    public QVVector3d GetCenterPos()
    {
        var area = BattleUtils.Need(FightAreaPos, 3, nameof(monster_group_cfg), id, nameof(FightAreaPos));
        return new QVVector3d(area[0], area[1], area[2]);
    }

    private static string ColumnOf(ETeamType teamType) => teamType == ETeamType.Defender ? nameof(pos_cfg.DefenserPos) : nameof(pos_cfg.AttackerPos);

    /// <summary>
    /// Sides other than Defender read the attackers' places; ColumnOf makes the same choice, so
    /// error details name the right column.
    /// </summary>
    private double[][] PlacesOf(ETeamType teamType)
    {
        var places = Pos_Cfg ?? throw new InvalidDataException($"monster_group_cfg {id} names the missing pos_cfg {pos}");
        return teamType == ETeamType.Defender ? places.DefenserPos : places.AttackerPos;
    }
}
