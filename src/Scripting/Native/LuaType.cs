/*
 * Names the library's type codes, so the order must stay.
 */
namespace Scripting.Native;

internal enum LuaType { None = -1, Nil, Boolean, Pointer, Number, Text, Table, Function, Object, Thread }
