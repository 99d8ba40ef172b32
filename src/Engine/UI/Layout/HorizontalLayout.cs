/*
 * Lines children up from left to right by making width the line axis.
 */
namespace Engine.UI.Layout;

public sealed class HorizontalLayout : LineLayout
{
    private protected override int LineAxis => 0;
}
