namespace TamselCore;

/// <summary>A row that collects every row it refers to, as long as its list is there.</summary>
public interface IConfigRef
{
    List<Config>? ConfigRef { get; }
}
