namespace Game.App.View;

/// <summary>Ties a node to the template that it comes from.</summary>
public sealed class TemplateLinker : Component
{
    public bool IsSource;
    public string SourceGUID = "";
}
