namespace Engine.UI.Graphics;

/// <summary>A component that changes the material of the graphic on its node.</summary>
public interface IMaterialModifier
{
    Material ModifyMaterial(Material material);
}
