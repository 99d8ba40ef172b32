namespace Game.Story.Dialogue;

/// <summary>For authors: the three places of a dialogue, with the models that are tried out there.</summary>
public sealed class DialogueTool : Component
{
    public Camera? ModelUICamera;
    public Transform? ItemRootParent;
    public Node? LeftModel;
    public Node? MiddleModel;
    public Node? RightModel;
    public Animator? LeftAnimator;
    public Animator? MiddleAnimator;
    public Animator? RightAnimator;
    public string[] LeftAnimations = [];
    public string[] MiddleAnimations = [];
    public string[] RightAnimations = [];
    public int LeftIndex;
    public int MiddleIndex;
    public int RightIndex;
    public Transform? DailogueViewLeftReferencePointTransform;
    public Transform? DailogueViewMiddleReferencePointTransform;
    public Transform? DailogueViewRightReferencePointTransform;
    public Node? LeftControls;
    public Node? MiddleControls;
    public Node? RightControls;
    public Camera? LeftCamera;
    public Camera? MiddleCamera;
    public Camera? RightCamera;
}
