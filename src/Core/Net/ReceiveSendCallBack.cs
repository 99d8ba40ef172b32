namespace TamselCore;

/// <summary>The scripts' receiver of server messages.</summary>
public delegate void ReceiveSendCallBack(int cmd, int number, byte[]? payload, int sign);
