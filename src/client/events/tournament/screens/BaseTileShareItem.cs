/*
 * Draws one shared tile as a list row and offers the action that fits its holder. Init prepares
 * the fixed parts, SetRowData binds a tile and its callbacks, and Draw paints the row inside its
 * own group. The row keeps a reference to the bound tile and writes the tick into it, so the
 * list's owner reads the choice from its data and not from the rows. Subclasses supply what
 * attack, abandon and support do.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A tile that members of an alliance share: whose it is, where it lies, and what can be done about it.</summary>
public abstract class BaseTileShareItem : FullClickItem
{
    /// <summary>
    /// Own, Allied and Free are compared with flagid, Boss with tileKind.
    /// </summary>
    private const int Own = 4, Allied = 5, Free = 3, Boss = 1;
    private const float flagYNormal = 55, flagYEdit = 70, flagX = 20, btnDefaultAlpha = 0.3f;
    private static readonly RectF btnDefaultRect = new(12, 30.35f, 556.5f, 117.4f);

    public Label flag = null!, cityName = null!, cityLevel = null!, cityIntergration = null!, cityCoordinate = null!, occupantName = null!, allinaceName = null!, cityMight = null!, backgroundPic = null!;
    public Button buttonSelect = null!;
    public ToggleButton tb_Selected = null!;

    protected SharedTileInfoData tmpdata = new();

    /// <summary>Rows are chosen, not opened. The list's owner says so.</summary>
    public bool IsEdit { get; set; }
    public bool IsLeader { get; set; }

    public override void Init()
    {
        base.Init();
        btnDefault.rect = btnDefaultRect;
        tb_Selected.Init();
        (IsEdit, IsLeader) = (false, false);
    }

    public abstract void OnClickAttack(object? param);
    public abstract void OnClickAbandon(object? param);
    public abstract void OnClickSupport(object? param);

    public virtual void OnClickDefault(object? param)
    {
        if (IsEdit) tb_Selected.selected = !tb_Selected.selected;
    }

    public virtual void OnSelect(bool selected) => tmpdata.isTb_Selected = selected;

    public override void SetRowData(object? data)
    {
        // Null or data of another type leaves the row as it was, with the earlier tile and
        // callbacks.
        if (data is not SharedTileInfoData tile) return;
        // Replaced before the toggle is set below, so that OnSelect writes into the new tile and
        // not into the one bound before.
        tmpdata = tile;
        tb_Selected.valueChangedFunc = OnSelect;
        flag.SetVisible(tile.flagid != Free);
        flag.rect.X = flagX;
        // A free tile also falls to the red icon, but its flag was hidden above.
        flag.setBackground(tile.flagid switch { Allied => "icon_map_view_flag_blue_1", Own => "icon_map_view_flag_yellow_0", _ => "icon_map_view_flag_red_1" }, TextureType.ICON);
        cityName.txt = Datas.getArString(tile.tileKind == Boss ? "PVP.TileType_Boss" : "PVP.TileType_Resource");
        cityLevel.txt = $"(LV{Form.Text(tile.level)})";
        cityIntergration.SetVisible(tile.tileKind == Boss);
        cityIntergration.txt = Datas.GetFormattedString("PVP.Event_Share_Data5", tile.intergration);
        occupantName.txt = Datas.GetFormattedString("PVP.Event_Share_Data2", TileInfoPopUp.Plain(tile.s_occupantName));
        allinaceName.txt = Datas.GetFormattedString("PVP.Event_Share_Data3", TileInfoPopUp.Plain(tile.s_allinaceName));
        cityMight.txt = Datas.GetFormattedString("PVP.Event_Share_Data4", _Global.NumFormat(tile.might));
        cityCoordinate.txt = Datas.GetFormattedString("PVP.Event_Share_Data1", $"<color={_Global.ColorToString(FontMgr.GetColorFromTextColorEnum(FontColor.Blue))}>({Form.Text(tile.coordinateX)}, {Form.Text(tile.coordinateY)})</color>");
        // Caption and action come from the same flagid, so they cannot disagree: 5 gives support,
        // 4 abandon, and the rest, free tiles (3) included, attack.
        buttonSelect.changeToBlueNew();
        buttonSelect.SetVisible(true);
        (buttonSelect.txt, buttonSelect.OnClickWithParam) = tile.flagid switch
        {
            Allied => (Datas.getArString("PVP.Event_Support"), OnClickSupport),
            Own => (Datas.getArString("Common.Abandon"), OnClickAbandon),
            _ => (Datas.getArString("Common.Attack"), (Action<object?>)OnClickAttack),
        };
        tb_Selected.selected = tile.isTb_Selected;
        btnDefault.OnClickWithParam = OnClickDefault;
    }

    public override void Draw()
    {
        // Leaving before BeginGroup keeps the begin and end calls paired.
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        backgroundPic.Draw();
        buttonSelect.Draw();
        flag.Draw();
        flag.rect.Y = IsEdit ? flagYEdit : flagYNormal;
        foreach (var part in (ReadOnlySpan<UIObject>)[cityName, cityLevel, cityIntergration, cityCoordinate, occupantName, allinaceName, cityMight]) part.Draw();
        if (IsLeader && IsEdit) tb_Selected.Draw();
        var color = gui.Color;
        // Scales the current alpha instead of replacing it, so a row that is itself half faded
        // (0.5) draws this button at 0.15. The old colour is put back afterwards, or what is drawn
        // next would be faded too.
        gui.Color = color.WithAlpha(color.A * btnDefaultAlpha);
        btnDefault.Draw();
        gui.Color = color;
        gui.EndGroup();
    }
}
