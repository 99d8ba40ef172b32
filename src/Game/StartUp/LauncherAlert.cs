namespace Game.StartUp;

/// <summary>A question before the game has started. It goes with the answer.</summary>
public sealed class LauncherAlert : Component
{
    private Label? title, content, btn1Txt, btn2Txt;
    private Button? btn1, btn2, btnClose;

    public void InitAlert(string title, string msg, string btn1Txt, string btn2Txt, LauncherAlertCallBack? callBack)
    {
        this.title!.Text = title;
        content!.Text = msg;
        this.btn1Txt!.Text = btn1Txt;
        this.btn2Txt!.Text = btn2Txt;
        Bind(btn1!, 1, callBack);
        Bind(btn2!, 2, callBack);
        Bind(btnClose!, 3, callBack);
    }

    protected override void OnCreate()
    {
        title = Part<Label>("Lbl_Title");
        content = Part<Label>("Lbl_Content");
        btn1 = Part<Button>("Op/Btn_Cancel");
        btn1Txt = Part<Label>("Op/Btn_Cancel/Text");
        btn2 = Part<Button>("Op/Btn_Sure");
        btn2Txt = Part<Label>("Op/Btn_Sure/Text");
        btnClose = Part<Button>("btn_close");
    }

    private T? Part<T>(string path) where T : Component => Transform.Find(path)?.Node.Get<T>();

    private void Bind(Button button, int number, LauncherAlertCallBack? callBack) => button.Clicked.Add(() =>
    {
        callBack?.Invoke([number]);
        Node.Destroy();
    });
}
