namespace TamselCore;

/// <summary>
/// The port between scripts and server: sends go out by command, request number and connection sign; every message that
/// arrives passes the battle's reply hook first and the script handler then.
/// </summary>
public class DataAccess : PortHandler
{
    public const int TIMEOUT = 12;
    public const int DELAY = 1;

    private static DataAccess? _dataAccess;

    public static ReceiveSendCallBack? ReceiveSendHandler;

    public static DataAccess getInstance() => _dataAccess ??= new DataAccess();

    /// <summary>Does nothing when no connection with that sign is active.</summary>
    public static void AccessByLua(int cmd, int generalNumber, byte[]? pb, int sign)
    {
        if (ConnectManager.TestDisconnect <= 1) ErlConnectFactory.GetInstance().GetConnect(sign)?.Send(pb, cmd, generalNumber);
    }

    public void PBAccess(Connect connect, int cmd, int mumber, byte[]? PbMessage) => connect.Send(PbMessage, cmd, mumber);

    public override void PBReceive(Connect connect, int cmd, int number, byte[]? message)
    {
        if (ConnectManager.TestDisconnect is 1 or 3) return;
        var manager = ConnectManager.manager();
        if (manager.RegisterNumber && manager.sign == connect.ConnetSign) manager.FightCallBack?.Invoke(number, message);
        ReceiveSendHandler?.Invoke(cmd, number, message, connect.ConnetSign);
    }
}
