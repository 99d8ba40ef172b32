/*
 * Names the platforms that StartSettings may set for Application.
 */
namespace Engine.Host;

public enum Platform { Android, Ios, Windows, Editor, Other }
