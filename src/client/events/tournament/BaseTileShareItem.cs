/*
 * Shows one shared tile as a row and offers the action that its flagid allows. SetRowData keeps
 * the tile in tmpdata and wires the button to one of three abstract handlers, which subclasses
 * supply. AskBefore lets such a handler ask the player first. IsEdit and IsLeader are set from
 * outside after Init, which clears both, and they decide in Draw whether the tick box appears.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A tile that members show each other. Its button does what its state allows; leaders can tick it while they edit the list.</summary>
public abstract class BaseTileShareItem : FullClickItem
{
    /// <summary>
    /// Ally, Own and Free are values of flagid, while Boss is one of tileKind.
    /// </summary>
    private const int Ally = 5, Own = 4, Free = 3, Boss = 1;
    private const float NameGap = 10;

    public Label flag = null!, cityName = null!, cityLevel = null!, cityIntergration = null!,
        cityCoordinate = null!, occupantName = null!, allinaceName = null!, cityMight = null!, backgroundPic = null!;
    public Button buttonSelect = null!;
    public ToggleButton tb_Selected = null!;
    public float flagYNormal = 55, flagYEdit = 70, flagX = 20, btnDefaultAlpha = 0.3f;
    public RectF btnDefaultRect = new(12, 30.35f, 556.5f, 117.4f);
    public FontColor coordinateColor = FontColor.Blue;

    /// <summary>
    /// Starts as an empty tile, so handlers find an object here even before the first SetRowData.
    /// </summary>
    protected SharedTileInfoData tmpdata = new();

    [Live] public bool IsEdit { get; set; }
    [Live] public bool IsLeader { get; set; }

    public override void Init()
    {
        base.Init();
        (btnDefault.rect, btnDefault.alpha) = (btnDefaultRect, btnDefaultAlpha);
        IsEdit = IsLeader = false;
    }

    public override void SetRowData(object? data)
    {
        // Other data, null included, leaves the former tile in place.
        if (data is not SharedTileInfoData tile) return;
        tmpdata = tile;
        buttonSelect.changeToBlueNew();
        tb_Selected.valueChangedFunc = OnSelect;
        flag.SetVisible(tile.flagid != Free);
        flag.setBackground(tile.flagid switch { Ally => "icon_map_view_flag_blue_1", Own => "icon_map_view_flag_yellow_0", _ => "icon_map_view_flag_red_1" }, TextureType.ICON);
        flag.rect.X = flagX;
        cityName.txt = Datas.getArString(tile.tileKind == Boss ? "PVP.TileType_Boss" : "PVP.TileType_Resource");
        cityLevel.txt = $"(LV{_Global.GetString(tile.level)})";
        // Needs the name's text set first, since its width moves the level: X 100 and width 80 put
        // it at 190.
        cityLevel.rect.X = cityName.rect.X + cityName.GetWidth() + NameGap;
        cityIntergration.SetVisible(tile.tileKind == Boss);
        cityIntergration.txt = Datas.GetFormattedString("PVP.Event_Share_Data5", tile.intergration);
        occupantName.SetTextClip(Datas.GetFormattedString("PVP.Event_Share_Data2", Name(tile.s_occupantName)), "");
        allinaceName.SetTextClip(Datas.GetFormattedString("PVP.Event_Share_Data3", Name(tile.s_allinaceName)), "");
        cityMight.txt = Datas.GetFormattedString("PVP.Event_Share_Data4", _Global.NumFormat(tile.might));
        cityCoordinate.txt = Datas.GetFormattedString("PVP.Event_Share_Data1",
            $"<color={_Global.FontColorEnumToString(coordinateColor)}>({_Global.GetString(tile.coordinateX)}, {_Global.GetString(tile.coordinateY)})</color>");
        buttonSelect.SetVisible(true);
        // This switch and the next must keep the same cases, or the label would promise another
        // action than the click performs. 5 supports, 4 abandons, and the rest, 3 included,
        // attacks.
        buttonSelect.txt = Datas.getArString(tile.flagid switch { Ally => "PVP.Event_Support", Own => "Common.Abandon", _ => "Common.Attack" });
        buttonSelect.OnClickWithParam = tile.flagid switch { Ally => OnClickSupport, Own => OnClickAbandon, _ => OnClickAttack };
        buttonSelect.IsAbout(tile.flagid == Own ? tile.tileid : null);
        tb_Selected.SetSelected(tile.isTb_Selected);
        btnDefault.OnClickWithParam = OnClickDefault;
    }

    /// <summary>
    /// Null and empty names both become the word for none, so the line is not left blank after its
    /// label.
    /// </summary>
    private static string Name(string? name) => string.IsNullOrEmpty(name) ? Datas.getArString("Common.None") : _Global.Plain(name);

    public abstract void OnClickAttack(object? param);
    public abstract void OnClickAbandon(object? param);
    public abstract void OnClickSupport(object? param);

    /// <summary>Asks before a tile is given up: all who stand there go home.</summary>
    protected void AskBefore(Action<int> giveUp)
    {
        // The id is copied before asking, because SetRowData may put another tile into tmpdata
        // while the question is open. The answer then still concerns the tile the player was asked
        // about.
        var tile = tmpdata.tileid;
        MenuMgr.Instance.Ask(new(Datas.getArString("CityactionAbandonprompt.AbandonA"), () => giveUp(tile)));
    }

    public virtual void OnClickDefault(object? param)
    {
        // Outside edit mode a click on the row does nothing here; subclasses can override that.
        if (IsEdit) tb_Selected.selected = !tb_Selected.selected;
    }

    /// <summary>
    /// Keeps the tick with the tile, where SetRowData reads it to set the box.
    /// </summary>
    public virtual void OnSelect(bool selected) => tmpdata.isTb_Selected = selected;

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        backgroundPic.Draw();
        buttonSelect.Draw();
        flag.Draw();
        flag.rect.Y = IsEdit ? flagYEdit : flagYNormal;
        foreach (var text in (ReadOnlySpan<Label>)[cityName, cityLevel, cityIntergration, cityCoordinate, occupantName, allinaceName, cityMight]) text.Draw();
        // The tick box needs both: a leader who is not editing does not see it, nor does a member
        // in edit mode.
        if (IsLeader && IsEdit) tb_Selected.Draw();
        DrawDefaultBtn();
        Gui.Current.EndGroup();
    }
}
