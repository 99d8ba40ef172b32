/*
 * Signature of the listeners that SDKEvent stores, called with the arguments of the dispatch.
 */
namespace Game.StartUp;

public delegate void SDKEventCallBack(object?[] args);
