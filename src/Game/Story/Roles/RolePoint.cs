/*
 * Keeps the attachment points of a figure. FindAll fills the fields from the nodes below by name,
 * CheckFindPoint tells whether there is at least one, and CheckAndFixPoint reports missing ones
 * and straightens two. CheckAndFixPoint does not search, so the fields must be filled before it.
 */
namespace Game.Story.Roles;

/// <summary>The places of a figure at which things are attached.</summary>
public sealed class RolePoint : Component
{
    public Transform? Point_Hand_R;
    public Transform? Point_Hand_L;
    public Transform? Point_Camera;
    public Transform? Point_Head;
    public Transform? Point_Shadow;
    public Transform? Point_Hp;
    public Transform? Point_Chest;

    /// <summary>By the names of the nodes; of two the later one.</summary>
    public void FindAll()
    {
        // Inactive nodes are passed over, and a point that is not found keeps its former value.
        foreach (var below in Transform.Below(includeInactive: false))
        {
            switch (below.Name)
            {
                // The node must bear exactly the field's name, so renaming a field also changes
                // which node is looked for.
                case nameof(Point_Hand_R): Point_Hand_R = below; break;
                case nameof(Point_Hand_L): Point_Hand_L = below; break;
                case nameof(Point_Camera): Point_Camera = below; break;
                case nameof(Point_Head): Point_Head = below; break;
                case nameof(Point_Shadow): Point_Shadow = below; break;
                case nameof(Point_Hp): Point_Hp = below; break;
                case nameof(Point_Chest): Point_Chest = below; break;
            }
        }
    }

    /// <summary>Any of them is there.</summary>
    public bool CheckFindPoint() =>
        Point_Hand_R != null || Point_Hand_L != null || Point_Camera != null || Point_Head != null || Point_Shadow != null || Point_Hp != null || Point_Chest != null;

    /// <summary>
    /// Head, chest, hp and shadow are required; hands and camera may be missing without a report. A
    /// missing point is only logged, and the rest are still handled.
    /// </summary>
    public void CheckAndFixPoint()
    {
        Need(Point_Head, nameof(Point_Head));
        Need(Point_Chest, nameof(Point_Chest));
        Need(Point_Hp, nameof(Point_Hp));
        Need(Point_Shadow, nameof(Point_Shadow));
        Straighten(Point_Hp);
        Straighten(Point_Shadow);
    }

    private void Need(Transform? point, string name)
    {
        if (point == null) GameConsole.Error($"{Node.Name} {name}不能为空", this);
    }

    private static void Straighten(Transform? point)
    {
        if (point != null) (point.Rotation, point.LocalScale) = (Quaternion.Identity, Vector3.One);
    }
}
