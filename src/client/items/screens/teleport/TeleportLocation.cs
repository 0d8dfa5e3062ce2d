/*
 * Lets the player type the coordinates to which his city moves with a given star. OnPush takes the
 * item id as its parameter and fills both fields with the city's present place. Within keeps what
 * is typed inside the map, and Submit applies it once more before asking for consent. Only a yes
 * leads to MyItems, which does the move.
 */
namespace Highmarch.Client;

/// <summary>The player writes where his city is to stand.</summary>
public sealed class TeleportLocation : PopMenu
{
    public Label xLabel = null!, yLabel = null!, notify = null!, newCoord = null!, curCoord = null!, icon = null!, line = null!;
    public InputText xField = null!, yField = null!;
    public Button btnSubmit = null!, btnCancel = null!;

    private int m_itemID;

    public override void Init()
    {
        base.Init();
        xLabel.txt = Datas.getArString("Common.X");
        yLabel.txt = Datas.getArString("Common.Y");
        notify.txt = Datas.getArString("Teleport.TeleportCondition");
        newCoord.txt = Datas.getArString("Common.NewCoordinates");
        btnSubmit.txt = Datas.getArString("Common.Submit");
        btnCancel.txt = Datas.getArString("Common.Cancel_Button");
        btnCancel.OnClick = () => MenuMgr.Instance.PopMenu(nameof(TeleportLocation));
        btnSubmit.OnClick = Submit;
        icon.useTile = true;
        FormFields.Init(btnSubmit, xField, yField);
        foreach (var field in (InputText[])[xField, yField])
        {
            field.type = Engine.Keyboard.NumberPad;
            field.filterInputFunc = (_, text) => text.Length == 0 ? "" : Within(text);    // who writes may begin anew
            // Here an empty text gets no exception, unlike in the filter above: once writing is
            // done, the field has to hold a number in range.
            field.inputDoneFunc = Within;
        }
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // The id serves for the icon, the title and later the move, so it must be set before the
        // lines below.
        m_itemID = _Global.INT32(param);
        icon.tile = TextureMgr.Instance.LoadTileOfItem(m_itemID);
        title?.txt = Datas.getArString("itemName.i" + Text(m_itemID));
        var city = GameMain.Instance.GetCityInfo(GameMain.Instance.getCurCityId());
        var (x, y) = (_Global.GetString(city?["a2"]), _Global.GetString(city?["a3"]));
        // Without a city the caption stands alone, with no empty brackets after it.
        curCoord.txt = Datas.getArString("Common.CurrentCoordinates") + "\n" + (city == null ? "" : $"({x}, {y})");
        (xField.txt, yField.txt) = (Within(x), Within(y));
    }

    /// <summary>
    /// Turns any text into a coordinate from 1 to Constant.Map.WIDTH, the bound for x and y alike.
    /// "0" becomes "1", and a number past the edge becomes the edge. The value is clamped as a
    /// 64-bit number before the cast, so one too big for an int is cut to the edge and does not
    /// wrap round.
    /// </summary>
    private static string Within(string text) => Text((int)Math.Clamp(_Global.INT64(_Global.FilterStringToNumberStr(text)), 1, Constant.Map.WIDTH));

    /// <summary>
    /// Closes the active input before it reads the fields. Both are then brought into range again,
    /// as the filter lets a field stay empty. The question and the move use the same two strings,
    /// so the city goes to the place the player agreed to.
    /// </summary>
    private void Submit()
    {
        InputText.closeActiveInput();
        var (x, y) = (Within(xField.txt), Within(yField.txt));
        MenuMgr.Instance.Ask(new($"{Datas.getArString("Teleport.TeleportConfirm")}\n({x},{y})",
            () => MyItems.Instance.useTeleportDo(m_itemID, _Global.INT32(x), _Global.INT32(y))) { Shape = QuestionShape.Middle });
    }

    public override void DrawItem()
    {
        icon.Draw();
        curCoord.Draw();
        line.Draw();
        newCoord.Draw();
        xLabel.Draw();
        yLabel.Draw();
        xField.Draw();
        yField.Draw();
        notify.Draw();
        btnSubmit.Draw();
        btnCancel.Draw();
    }
}
