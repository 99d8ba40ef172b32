/*
 * Tells how the network is reached, as Application.Network reports it.
 */
namespace Engine.Host;

public enum NetworkReach { None = 0, Carrier = 1, Local = 2 }
