/// <summary>Shows one effect on a fighter.</summary>
public class BaseEffectView : Component;
