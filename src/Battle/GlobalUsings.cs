global using TamselCore;
