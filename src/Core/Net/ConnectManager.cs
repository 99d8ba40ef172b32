namespace TamselCore;

/// <summary>Driven once a frame by the application root: keeps the real time and delivers the server's messages.</summary>
public class ConnectManager
{
    private static ConnectManager? _manager;

    /// <summary>A test switch: 1 and 3 drop received messages; above 1 drops script sends and ignores connects.</summary>
    public static int TestDisconnect;

    public ErlConnectFactory? factory;

    /// <summary>Seconds of real time since the program started.</summary>
    public float RealtimeSinceStartup;

    /// <summary>The battle's hook for its reply, and the connection it listens to.</summary>
    public StartFight? FightCallBack;

    public bool RegisterNumber;

    public int sign = 1;

    public static ConnectManager manager() => _manager ??= new ConnectManager();

    public void init() => factory ??= ErlConnectFactory.GetInstance();

    public void Update(float time)
    {
        RealtimeSinceStartup = time;
        try
        {
            factory?.run();
        }
        catch (Exception exception)
        {
            Log.Error(exception.ToString());
        }
    }

    public void RegisterFight(StartFight callback, int msign)
    {
        FightCallBack = callback;
        RegisterNumber = true;
        sign = msign;
    }

    public void CancellFight()
    {
        RegisterNumber = false;
        FightCallBack = null;
        sign = 0;
    }
}
