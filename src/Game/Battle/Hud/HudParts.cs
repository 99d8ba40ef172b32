/// <summary>Parts of the interface by their paths. What a template lacks is null, and switching it does nothing.</summary>
internal static class HudParts
{

    public static T? Part<T>(this Transform? root, string path) where T : Component =>
        root != null && root.Find(path) is { } at ? at.Node.Get<T>() : null;

    public static Node? NodeAt(this Transform? root, string path) => root != null && root.Find(path) is { } at ? at.Node : null;

    public static void Show(this Node? node, bool isShown)
    {
        if (node != null) node.Active = isShown;
    }

    public static void Show(this Component? part, bool isShown)
    {
        if (part != null) part.Node.Active = isShown;
    }

    public static void Fill(this Image? image, float amount)
    {
        if (image != null) image.FillAmount = amount;
    }

    public static void Write(this Label? label, string text)
    {
        if (label != null) label.Text = text;
    }

    /// <summary>At its parent's origin, in its natural size.</summary>
    public static void Centre(this Transform part)
    {
        part.LocalPosition = Vector3.Zero;
        part.LocalScale = Vector3.One;
    }

    public static UiRect? Rectangle(this Node node) => node.Transform as UiRect;
}
