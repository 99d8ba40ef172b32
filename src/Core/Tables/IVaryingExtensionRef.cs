namespace TamselCore;

/// <summary>A row that wants to know the variant it is built for.</summary>
public interface IVaryingExtensionRef
{
    VaryingExtension VaryingExtension { get; set; }
}
