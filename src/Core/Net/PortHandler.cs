namespace TamselCore;

/// <summary>Receives what a connection delivers.</summary>
public class PortHandler
{
    public virtual void PBReceive(Connect connect, int cmd, int number, byte[]? message)
    {
    }
}
