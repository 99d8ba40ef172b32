/*
 * Keeps connections in a list, finds an active one by sign or by address, and opens a new one when
 * an address has none. New entries go to the end and the walks run from the end, so the newest
 * match wins. Lookups also sweep out the ended connections they pass. Delivery runs through each
 * connection's Receive, whose handlers may change the list meanwhile.
 */
namespace TamselCore;

/// <summary>The list of live connections.</summary>
public class ConnectFactory
{
    protected readonly List<Connect> connectArray = [];

    /// <summary>Delivers the waiting messages of every connection, the newest connection first.</summary>
    public void run()
    {
        for (var i = connectArray.Count - 1; i >= 0; i--)
        {
            // A handler may shrink the list: with three connections, if the one at index 2 empties
            // it, indexes 1 and 0 are skipped here instead of throwing.
            if (i < connectArray.Count) connectArray[i].Receive();
        }
    }

    public Connect? GetConnect(int sign) => checkInstance(sign);

    public Connect? checkInstance(int sign) => FindActive(connect => connect.ConnetSign == sign, false);

    public Connect? checkInstance(string localAddress, int localPort) =>
        FindActive(connect => connect.isSameConnect(localAddress, localPort), true);

    public Connect getConnect(string localAddress, int localPort) =>
        checkInstance(localAddress, localPort) ?? CreateConnect(localAddress, localPort);

    public Connect CreateConnect(string localAddress, int localPort)
    {
        Log.Warning("CreateConnect >>> ", localAddress, "   ", localPort.ToString());
        var connect = openConnect(localAddress, localPort);
        // The openConnect of ErlConnectFactory lists its connection itself, the one here does not;
        // the check keeps a connection from being listed twice.
        if (!connectArray.Contains(connect)) connectArray.Add(connect);
        return connect;
    }

    public virtual Connect openConnect(string localAddress, int localPort)
    {
        var connect = new Connect();
        connect.open(localAddress, localPort, 0);
        return connect;
    }

    /// <summary>Closes the connections to that address, also one that is still connecting, and drops those that have ended.</summary>
    public void closeConnect(string localAddress, int localPort)
    {
        foreach (var connect in Newest())
        {
            if (connect.HasEnded) connectArray.Remove(connect);
            else if (connect.isSameConnect(localAddress, localPort))
            {
                connect.CloseConnect();
                connectArray.Remove(connect);
            }
        }
    }

    public void removeConnect(Connect connect) => connectArray.Remove(connect);

    public void closeAllConnects()
    {
        foreach (var connect in Newest()) connect.CloseConnect();
        connectArray.Clear();
    }

    // A connection that is still connecting stays: its messages are to be delivered once it stands.
    private Connect? FindActive(Predicate<Connect> isMeant, bool disposesEnded)
    {
        // The walk stops at the match, so ended connections older than it stay listed until a
        // later call.
        foreach (var connect in Newest())
        {
            if (connect.HasEnded)
            {
                Log.Warning("CheckInstance >>> LocalAddress: ", connect.LocalAddress);
                connectArray.Remove(connect);
                if (disposesEnded) connect.Dispose();
            }
            else if (connect.Active && isMeant(connect)) return connect;
        }
        return null;
    }

    private Connect[] Newest()
    {
        // A copy, so that callers can remove from the list while they loop.
        var connects = connectArray.ToArray();
        Array.Reverse(connects);
        return connects;
    }
}
