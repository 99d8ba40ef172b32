namespace SampleServer.Game;

/// <summary>The fights that the server has ready: the sample game's own texts, and files of fight arguments as bytes.</summary>
public sealed class FightShelf
{
    private const string ReadyFightEnding = ".json";

    private readonly List<i_fight_arg> fights = [];

    /// <summary>Ready fights take what they leave out from the data tables, so these are imported first.</summary>
    public FightShelf(string contentFolder)
    {
        BattleTables.Import(name => ReadText(Path.Combine(contentFolder, "tables", name + ".txt")));
        var folder = Path.Combine(contentFolder, "fights");
        foreach (var file in Directory.Exists(folder) ? Directory.GetFiles(folder).Order().ToArray() : [])
        {
            fights.Add(file.EndsWith(ReadyFightEnding, StringComparison.Ordinal)
                ? ReadyFight.Parse(File.ReadAllText(file))
                : ProtoUtils.Deserialize<i_fight_arg>(File.ReadAllBytes(file)));
        }
    }

    public int Count => fights.Count;

    /// <summary>The first fight of that stage and fight type; type 0 takes any.</summary>
    public i_fight_arg? Find(uint stage, uint type) =>
        fights.Find(fight => fight.sid == stage && (type == 0 || fight.fight_type == type));

    private static string? ReadText(string file) => File.Exists(file) ? File.ReadAllText(file) : null;
}
