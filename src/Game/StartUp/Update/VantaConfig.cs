namespace VantaSpace;

public static class VantaConfig
{
    public static bool isLandscape = true;
}
