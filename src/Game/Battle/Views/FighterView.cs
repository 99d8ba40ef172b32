/// <summary>Shows a fighter: figure, place and animation.</summary>
public class FighterView : SceneObjectView;
