namespace Game.Widgets.Adaption;

/// <summary>While the game is being made, a picture stands for the notch of the device.</summary>
public partial class UIModel
{
    private const string NotchPicture = "Images/Adapter/iphonexBG";
    private const float BeyondEdge = 50;
    private const int OverEverything = 30000;

    private bool IsLandscapeLeft { get; set; } = true;

    private void ShowNotch(bool isShown)
    {
        if (SystemLayer == null) return;
        ShowNotch("LeftIpheneBG", isShown, IsLandscapeLeft, 1);
        ShowNotch("RightIpheneBG", isShown, !IsLandscapeLeft, -1);
    }

    private void ShowNotch(string name, bool isShown, bool isThisSide, float direction)
    {
        var picture = SystemLayer!.Transform.Find(name)?.Node;
        if (picture == null && isShown && IsBeingMade) picture = MakeNotch(name, direction);
        if (picture != null) picture.Active = isShown && isThisSide;
    }

    private Node MakeNotch(string name, float direction)
    {
        var node = new Node(name, SystemLayer!.Transform);
        var rect = node.Add<UiRect>();
        (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        var margin = new Vector2(BeyondEdge + NotchScreenPixel / 2, BeyondEdge);
        (rect.OffsetMin, rect.OffsetMax, rect.LocalScale) = (-margin, margin, new(direction, 1, 1));
        node.Add<UiGroup>().BlocksRaycasts = false;
        node.Add<LumoImage>().LoadSingleSprite(NotchPicture);
        node.Transform.SetLayer("UI_Top");
        var canvas = node.Add<Canvas>();
        (canvas.OverrideSorting, canvas.SortingOrder) = (true, OverEverything);
        return node;
    }
}
