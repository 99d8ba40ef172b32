namespace Engine.Templates;

/// <summary>A component whose fields the content builder checks and clamps; the running game never asks.</summary>
public interface IFieldCheck
{
    void CheckFields();
}
