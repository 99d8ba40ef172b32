namespace Game.Story.Roles;

/// <summary>Marks a role for its authors.</summary>
public sealed class RoleEditorData : Component;
