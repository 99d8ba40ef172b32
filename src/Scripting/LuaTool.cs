namespace Scripting;

/// <summary>The functions that Bridge.lua gives back, in its order.</summary>
internal enum LuaTool { NewInstanceKind = 1, NewClass, Handler, FailureKind, Describe, Index, SetIndex }
