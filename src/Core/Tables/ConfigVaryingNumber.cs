namespace TamselCore;

public abstract class ConfigVaryingNumber : Config
{
    public abstract double GetValue(VaryingExtension? variant);
}
