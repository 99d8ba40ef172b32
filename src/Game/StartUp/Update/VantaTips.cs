/*
 * Shows one text in a label from a built-in template. After showTime, Hide destroys the node and
 * clears the shared instance, so the next use of Instance builds a new one.
 */
namespace VantaSpace;

/// <summary>A line of text that goes by itself.</summary>
[VantaResPathAttr("VantaSDK/Templates/VantaTipsView")]
[VantaResTypeAttr(VantaResType.Template)]
public sealed class VantaTips : VantaSingleUI<VantaTips>
{
    public float showTime = 3;

    private Label? tipsText;

    public void ShowTips(string tips)
    {
        if (tipsText != null) tipsText.Text = tips;
        Node.Active = true;
        RunAfter(showTime, Hide);
    }

    public void Hide()
    {
        Node.Active = false;
        DestroySelf();
    }

    protected override void OnCreate() => tipsText = Transform.Find("Tips/Text")?.Node.Get<Label>();
}
