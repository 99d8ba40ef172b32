namespace SampleServer.Game;

/// <summary>The fights that the server has ready: the sample game's own texts, and files of fight arguments as bytes.</summary>
public sealed class FightShelf
{
    private const string ReadyFightEnding = ".json";

    private readonly Lazy<List<i_fight_arg>> fights;

    public FightShelf(string contentFolder) => fights = new(() => Read(contentFolder));

    /// <summary>All are read at the first use.</summary>
    public int Count => fights.Value.Count;

    /// <summary>The first fight of that stage and fight type; type 0 takes any.</summary>
    public i_fight_arg? Find(uint stage, uint type) =>
        fights.Value.Find(fight => fight.sid == stage && (type == 0 || fight.fight_type == type));

    /// <summary>Ready fights take what they leave out from the data tables, so these are imported first.</summary>
    private static List<i_fight_arg> Read(string contentFolder)
    {
        var fights = new List<i_fight_arg>();
        BattleTables.Import(name => ReadText(Path.Combine(contentFolder, "tables", name + ".txt")));
        var folder = Path.Combine(contentFolder, "fights");
        foreach (var file in Directory.Exists(folder) ? Directory.GetFiles(folder).Order().ToArray() : [])
        {
            fights.Add(file.EndsWith(ReadyFightEnding, StringComparison.Ordinal)
                ? ReadyFight.Parse(File.ReadAllText(file))
                : ProtoUtils.Deserialize<i_fight_arg>(File.ReadAllBytes(file)));
        }
        return fights;
    }

    private static string? ReadText(string file) => File.Exists(file) ? File.ReadAllText(file) : null;
}
