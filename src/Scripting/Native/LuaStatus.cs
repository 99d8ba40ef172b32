/*
 * Names the status codes of the Lua library; order gives the numbers.
 */
namespace Scripting.Native;

internal enum LuaStatus { Done, Yielded, Failed, SyntaxError, OutOfMemory, HandlerFailed }
