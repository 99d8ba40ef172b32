namespace Game.App;

[Stored]
public sealed class ListData
{
    public List<string> Data = [];
}
