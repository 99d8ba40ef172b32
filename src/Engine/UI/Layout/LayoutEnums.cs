/*
 * Holds the choices for SizeFitter and GridLayout; both start at the first value.
 */
namespace Engine.UI.Layout;

public enum FitMode { Unconstrained, Min, Preferred }

public enum GridConstraint { Flexible, Columns, Rows }
