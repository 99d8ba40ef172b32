namespace Engine.Host;

/// <summary>Replaces methods of the running program.</summary>
public interface ICodePatcher
{
    /// <summary>Installs the whole patch, or throws and installs nothing.</summary>
    void Install(Stream patch);
}
