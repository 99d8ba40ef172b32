namespace TamselCore;

/// <summary>Creates game-server connections that deliver to the <see cref="DataAccess"/> port.</summary>
public class ErlConnectFactory : ConnectFactory
{
    private static ErlConnectFactory? _instance;

    public static ErlConnectFactory GetInstance() => _instance ??= new ErlConnectFactory();

    /// <summary>The connection is listed but not open: whoever asked gives it its sign and opens it.</summary>
    public override Connect openConnect(string localAddress, int localPort)
    {
        closeConnect(localAddress, localPort);
        var connect = new ErlConnect(localAddress, localPort) { portHandler = DataAccess.getInstance() };
        connectArray.Add(connect);
        return connect;
    }
}
