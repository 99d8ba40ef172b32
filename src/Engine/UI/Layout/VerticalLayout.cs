/*
 * Stacks children from top to bottom by making height the line axis.
 */
namespace Engine.UI.Layout;

public sealed class VerticalLayout : LineLayout
{
    private protected override int LineAxis => 1;
}
