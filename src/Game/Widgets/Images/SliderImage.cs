namespace Game.Widgets.Images;

/// <summary>A bar that is filled, and slides out to the left by what is missing.</summary>
public class SliderImage : Component
{
    private LumoImage? image;
    private float fillAmount;

    public float GetFillAmount() => fillAmount;

    public void OnUpdate(float amount, float length)
    {
        Transform.LocalPosition = new(-(1 - amount) * length, 0, 0);
        if (image == null) image = Node.Get<LumoImage>();
        if (image != null) image.FillAmount = fillAmount = amount;
    }
}
