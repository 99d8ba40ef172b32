namespace Scripting;

/// <summary>Gives a module's text, or null when it is not its own. May rewrite the path, which becomes the chunk's name.</summary>
public delegate byte[]? LuaLoader(ref string module);
