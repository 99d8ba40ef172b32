namespace TamselCore;

/// <summary>Numbers of the network time-out timers.</summary>
public static class ErlDef
{
    public const int TESTDISCONNECT_SETTIMEOUT_SID = 991;
    public const int R_TIMEOUT_TIMER_SID = 992;
    public const int SETTIMEOUT_SID = 993;
}
