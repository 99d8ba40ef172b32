/*
 * Chooses which list of UICustomRaycastAreaImage takes a sub-area's shape; combine is the default
 * value.
 */
namespace Game.Script.Input;

public enum UICustomRaycastSubAreaType { combine, subtract }
