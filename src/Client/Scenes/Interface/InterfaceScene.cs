/*
 * Lays two windows and drifting sparks over the yard, drawn by a second camera that sees only the
 * interface layer. Canvas orders decide what covers what: backdrop 0, desk 100, shelf 300, with
 * sparks at 200 and 301. Paper makes the pieces, and the handlers added here tie them together,
 * mostly by writing into one label on the desk. The storeroom leaves its rows to LongList, which
 * calls back to NewRow to make a row and to ShowRow to fill it.
 */
using Engine.UI.Graphics;

namespace Client.Scenes.Interface;

/// <summary>One of everything that a screen is made of, at work.</summary>
internal static class InterfaceScene
{
    /// <summary>
    /// UiLayer is a layer's number, not a mask; the culling masks need 1 &lt;&lt; 5.
    /// </summary>
    private const int UiLayer = 5, Entries = 10000;

    private static readonly string[] Icons = ["check", "coin", "flame", "drop", "leaf", "moon", "star", "lantern", "gem", "heart"];
    private static readonly string[] Things = ["灯油 Lamp oil", "火柴 Match", "旧钟 Old bell", "玻璃瓶 Bottle", "羽毛 Feather", "面包 Bread", "铜钉 Brass nail"];

    public static void Open()
    {
        // The yard has to be open first, because the next line relies on its main camera.
        YardScene.Open();
        var yard = Camera.Main!;
        // Takes out one bit and leaves the rest, so the yard's camera does not draw the windows a
        // second time.
        yard.CullingMask = ~(1 << UiLayer);
        new Node("EventSystem").Add<EventSystem>();
        // It draws later than the yard's camera and clears only depth, so the yard's picture stays
        // behind the windows.
        var camera = new Node("UICamera") { Layer = UiLayer }.Add<Camera>();
        (camera.Clear, camera.DrawOrder, camera.CullingMask, camera.Orthographic, camera.AllowHdr) = (CameraClear.Depth, 10, 1 << UiLayer, true, false);

        NewCanvas("Backdrop", camera, 0).Node.Add<StillBackdrop>().Show(yard);

        var paper = new Paper(new(Icons), Typefaces.Text, Typefaces.Hand);
        var desk = NewCanvas("Desk", camera, 100);
        var shelf = NewCanvas("Shelf", camera, 300);
        OpenDesk(paper, Middle(desk, -590, 640));
        OpenShelf(paper, Middle(shelf, 90, 500));
        // Between the two windows: over the desk, behind the shelf.
        LightSparks(paper, Middle(desk, 70, 0), new(0, -300), 16, 200, 120, 520);
    }

    private static Canvas NewCanvas(string name, Camera camera, int order)
    {
        var node = new Node(name) { Layer = UiLayer };
        var canvas = node.Add<Canvas>();
        node.Add<CanvasScaler>().Match = ScaleMatch.Expand;
        // Without a raycaster the pointer would not find the controls on this canvas.
        node.Add<GraphicRaycaster>();
        (canvas.Mode, canvas.Camera, canvas.SortingOrder) = (CanvasMode.Camera, camera, order);
        return canvas;
    }

    /// <summary>A column that keeps its distance from the middle of any window.</summary>
    private static UiRect Middle(Canvas canvas, float left, float width)
    {
        // Place anchors to the upper left corner, so the next line moves the anchors to the middle
        // and the pivot to the left edge. The desk then spans -590 to 50 and the shelf 90 to 590,
        // which leaves the sparks at 70 in the gap between them.
        var rect = Paper.Place(canvas.Transform, "Column", 0, 0, width, 640);
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.AnchoredPosition) = (new(0.5f), new(0.5f), new(0, 0.5f), new(left, -10));
        return rect;
    }

    private static void OpenDesk(Paper paper, UiRect column)
    {
        var window = paper.Window(column, "灯夫的桌子", 0, 20, 640, 610);
        paper.Write(Paper.Place(window, "Large", 36, 52, 560, 44), "点亮灯火 <color=#F2733D>Light the lamps</color>", Paper.Large);
        paper.Write(Paper.Place(window, "Middle", 36, 98, 560, 36), "太阳<b>停在</b>山后，<color=#D6486B>灯芯</color> <b>never</b> sleeps.", Paper.Middle);
        AddPrice(paper, window);
        var outlined = paper.Write(Paper.Place(window, "Outlined", 380, 136, 230, 36), "描边文字 Outline", Paper.Middle, Paper.Lamp);
        (outlined.Node.Add<Outline>().Color, outlined.Node.Get<Outline>()!.Distance) = (Paper.Night, new(1.5f, -1.5f));

        // Made before the controls because their handlers capture it and write their answers here.
        var said = paper.Write(Paper.Place(window, "Said", 36, 524, 560, 36), "晚上好，灯夫。 Good evening, warden.", Paper.Small, Paper.Night with { A = 0.75f });
        paper.Button(Paper.Place(window, "Main", 34, 184, 180, 72), "点灯 Light", () => said.Text = "灯亮了。The lamp is lit.", "button_main");
        paper.Button(Paper.Place(window, "Second", 226, 184, 180, 72), "修剪 Trim", () => said.Text = "灯芯剪好了。The wick is trimmed.");
        paper.Button(Paper.Place(window, "Off", 418, 184, 180, 72), "休息 Rest", () => said.Text = "").Interactable = false;
        AddStates(paper, window);

        var group = window.Node.Add<ToggleGroup>();
        string[] hours = ["黄昏 Dusk", "午夜 Night", "黎明 Dawn"];
        for (var i = 0; i < hours.Length; i++)
        {
            // A copy for each pass: the handler runs long after the loop, when a captured i would
            // be 3.
            var hour = hours[i];
            var toggle = paper.Toggle(window, hour, 36 + i * 190, 336, 180, i == 0);
            toggle.Group = group;
            // A toggle that goes off leaves the text alone, so the chosen hour stays whichever of
            // the two toggles reports first.
            toggle.Changed.Add(on => said.Text = on ? hour : said.Text);
        }

        // The text is written by hand to match the slider's 0.6, because the handler is added only
        // after that value has been set.
        var amount = paper.Write(Paper.Place(window, "Amount", 460, 396, 140, 40), "60 %", Paper.Middle, Paper.Night, TextAnchor.MiddleRight, byHand: true);
        paper.Slider(window, 36, 396, 410, 0.6f).Changed.Add(v => amount.Text = $"{v * 100:0} %");

        var field = paper.Field(window, "请输入名字 Type a name", 34, 452, 564);
        field.CharacterLimit = 40;
        field.EditEnded.Add(name => said.Text = name == "" ? "" : $"你好，{name}！");
    }

    /// <summary>The text keeps a square free, and the picture stands in it.</summary>
    private static void AddPrice(Paper paper, UiRect window)
    {
        const string before = "一盏灯 costs ", tag = "<quad name=coin size=26 />";
        var line = paper.Write(Paper.Place(window, "Price", 36, 136, 340, 36), $"{before}{tag} 25 枚铜币");
        var coin = paper.Surface(Paper.Place(line.Transform, "Coin", 0, 0, 26, 26), "coin", Paper.Ember);
        // InlinePicture counts four vertices for each character, tags included, and the square
        // belongs to the tag's last one. Here that is 10 + 26 - 1 = 35, so the corner is vertex
        // 140. A change to the words before the tag moves it along, but the size of 26 stands in
        // both the tag and the picture.
        coin.Node.Add<InlinePicture>().Follow(line, before.Length + tag.Length - 1);
    }

    /// <summary>How a button looks in each state, side by side.</summary>
    private static void AddStates(Paper paper, UiRect window)
    {
        // Paired by place with the names below.
        string[] states = ["button", "button_over", "button_down", "button_off"];
        string[] names = ["平常", "指着", "按下", "不能"];
        for (var i = 0; i < states.Length; i++)
        {
            var rect = Paper.Place(window, names[i], 36 + i * 142, 268, 136, 56);
            paper.Surface(rect, states[i]).RaycastTarget = false;
            // The pressed picture gets no bottom margin, so its caption sits 2 lower than the
            // others, as if pushed in.
            paper.Write(Paper.Fill(rect, "Caption", 0, i == 2 ? 0 : 4), names[i], Paper.Small, Paper.Cream, TextAnchor.MiddleCenter);
        }
    }

    private static void OpenShelf(Paper paper, UiRect column)
    {
        var window = paper.Window(column, "仓库 Storeroom", 0, 20, 500, 610);
        var view = Paper.Place(window, "View", 30, 56, 408, 520);
        view.Node.Add<Image>().Color = Paper.Night with { A = 0.06f };
        view.Node.Add<RectMask>();
        // The height of 0 is only a start: LongList.Open sets it to 10000 * 76 = 760000.
        var content = Paper.Place(view, "Content", 0, 0, 408, 0);
        var area = view.Node.Add<ScrollArea>();
        (area.Content, area.Horizontal) = (content, false);

        var track = Paper.Place(window, "Bar", 446, 56, 24, 520);
        paper.Surface(track, "bar_back");
        var bar = track.Node.Add<ScrollBar>();
        var handle = Paper.Fill(track, "Handle", 4, 4, 4, 4);
        (bar.TargetGraphic, bar.Direction, bar.Handle) = (paper.Surface(handle, "bar_fill", Paper.Pond), Direction.TopToBottom, handle);

        // Order 301 is just above the shelf's canvas, and the view is passed along to keep the
        // sparks inside it.
        LightSparks(paper, view, new(320, -560), 8, 301, 140, 460, view);
        view.Node.Add<LongList>().Open(area, bar, Entries, 76, parent => NewRow(paper, parent), (row, index) => ShowRow(paper, row, index));
    }

    private static void LightSparks(Paper paper, Transform parent, Vector2 at, float rate, int order, float width, float height, UiRect? keptIn = null)
    {
        var node = new Node("Sparks", parent) { Layer = UiLayer };
        node.Transform.LocalPosition = new(at, 0);
        node.Add<Sparks>().Light(paper.Sprites["dot_soft"], rate, order, width, height, keptIn);
    }

    /// <summary>
    /// ShowRow finds the parts by these names and by the path Slot/Icon, so names and nesting must
    /// change in both. Child(0) is the slot made just before.
    /// </summary>
    private static UiRect NewRow(Paper paper, Transform parent)
    {
        var row = Paper.Place(parent, "Row", 0, 0, 408, 76);
        paper.Surface(Paper.Place(row, "Slot", 8, 6, 64, 64), "slot");
        paper.Surface(Paper.Place(row.Child(0), "Icon", 14, 14, 36, 36), "flame", Paper.Lamp);
        paper.Write(Paper.Place(row, "Name", 86, 8, 310, 30), "");
        paper.Write(Paper.Place(row, "Count", 86, 37, 310, 30), "", Paper.Small, Paper.Night with { A = 0.6f });
        return row;
    }

    /// <summary>
    /// Rows are reused, so everything that differs between entries must be set here.
    /// </summary>
    private static void ShowRow(Paper paper, UiRect row, int index)
    {
        // 1 + index % 9 steps over "check" at place 0: index 8 shows the heart and index 9 the
        // coin again.
        row.Find("Slot/Icon")!.Node.Get<Image>()!.Sprite = paper.Sprites[Icons[1 + index % (Icons.Length - 1)]];
        row.Find("Name")!.Node.Get<Label>()!.Text = Things[index % Things.Length];
        // The amount stays within 1 and 99; index 20 gives 140 % 99 + 1 = 42.
        row.Find("Count")!.Node.Get<Label>()!.Text = $"第 {index + 1} 格 · × {index * 7 % 99 + 1}";
    }
}
