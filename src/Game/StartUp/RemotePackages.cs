namespace Game.StartUp;

/// <summary>Where the packages lie that do not ship with the game. Without an address every bundle counts as local.</summary>
[Stored]
public sealed class RemotePackages
{
    public string Address = "";
    public string Version = "";
    public RemotePacker Packer;
}

public enum RemotePacker { None, Default, Zip }
