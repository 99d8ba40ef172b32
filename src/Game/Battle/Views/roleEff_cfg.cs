/// <summary>Effects that belong to a figure, and where they are seen.</summary>
public sealed class roleEff_cfg : Config
{
    public readonly string Path = "";
    public readonly string RolePath = "";
    public readonly string[] EffPath = [];
    public readonly string[] EffName = [];
    public readonly bool[] NodeName = [];
    public readonly bool[] Fight = [];
    public readonly bool[] Main = [];
    public readonly bool[] Dialogue = [];
    public readonly bool[] RoleShow = [];
}
