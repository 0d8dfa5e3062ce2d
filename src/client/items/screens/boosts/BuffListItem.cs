/*
 * Shows one kind of boost from a HashObject with its picture, text and remaining time or uses, and
 * opens its page on a tap. SetRowData copies the fixed parts and the end time, and OnSecond
 * derives from these which labels are visible and what they say. The page is looked up only at the
 * tap and pushed onto the open BuffMenu.
 */
namespace Highmarch.Client;

/// <summary>A kind of boost: what it does, and how long it still does that.</summary>
public sealed class BuffListItem : ListItem
{
    /// <summary>
    /// An end time that stands for no end, so the row counts as running whatever the clock says.
    /// </summary>
    private const long Never = -1;
    private const int Alone = 86, OverTime = 52;

    public Label back = null!, itemIcon = null!, itemDescription = null!, leftTime = null!, leftTimeIcon = null!, alert = null!;
    public Button btnGoto = null!;

    private HashObject? m_data;
    /// <summary>Whether the row stands for looks. There may be several: their page tells how long each one lasts.</summary>
    private bool IsSkin => _Global.INT32(m_data?["type"]) is Constant.BuffType.BUFF_TYPE_CITYSKIN or Constant.BuffType.BUFF_TYPE_MARCHSKIN;
    private long end;

    public override void Init()
    {
        base.Init();
        useGroupDraw = false;
        itemIcon.useTile = true;
        btnGoto.OnClick = handleClick;
    }

    public override void SetRowData(object? data)
    {
        m_data = data as HashObject;
        if (m_data == null) return;
        itemIcon.tile = TextureMgr.Instance.IconSpt.GetTile(_Global.GetString(m_data["path"]));
        itemDescription.txt = _Global.GetString(m_data["description"]);
        alert.txt = _Global.GetString(m_data["alert"]);
        btnGoto.SetVisible(_Global.GetBoolean(m_data["canClick"]));
        end = _Global.INT64(m_data["endTime"]);
    }

    protected override void OnSecond()
    {
        var uses = _Global.INT32(m_data?["remainCount"]);
        var runs = end == Never || GameMain.unixtime < end;
        // Looks show the alert text here, and for other rows remaining uses go before the clock:
        // with 3 uses left the row shows that count and stays lit even if its end time has passed.
        leftTime.txt = IsSkin ? alert.txt : uses > 0 ? Datas.getArString("Grimoire.times") + Text(uses) : runs ? _Global.timeFormatStr(end - GameMain.unixtime) : "";
        leftTimeIcon.SetVisible(runs && !IsSkin);
        alert.SetVisible(!runs && uses == 0);
        back.SetVisible(runs || uses > 0);
        // The description is made lower to leave room for a second line. The alert's text counts
        // here even while its label is hidden.
        itemDescription.rect.Height = leftTime.txt.Length + alert.txt.Length > 0 ? OverTime : Alone;
    }

    private void handleClick()
    {
        // No page for this type and item means that the tap does nothing.
        if (BuffAndAlert.Instance.getSubMenuInfor(_Global.INT32(m_data?["type"]), _Global.INT32(m_data?["itemId"])) is { } page)
            (MenuMgr.Instance.getMenu(nameof(BuffMenu)) as BuffMenu)?.pushSubMenu(page);
    }

    public override void DrawItem()
    {
        back.Draw();
        itemIcon.Draw();
        itemDescription.Draw();
        leftTimeIcon.Draw();
        leftTime.Draw();
        alert.Draw();
        btnGoto.Draw();
    }
}
