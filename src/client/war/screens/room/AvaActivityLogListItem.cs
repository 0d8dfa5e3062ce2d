/*
 * Shows one entry of the war's log with its time, icon and text, and a link when there is a battle
 * report. SetRowData stores the entry and lays the row out; the two buttons read that entry when
 * they are tapped. A tap on the row hands the entry to the list's handler, and a tap on the link
 * fetches the report and opens it in the mail screen.
 */
namespace Highmarch.Client;

/// <summary>A line of the war's log. It leads to its tile, and to the report of its fight.</summary>
public sealed class AvaActivityLogListItem : ListItem
{
    /// <summary>What the row tells its list.</summary>
    public const string GotoTile = "GotoTile";

    private const int Other = 1, FieldSize = 80, Height = 100, LinkX = 110, LinkHeight = 30;
    private static readonly string[] icon_table = ["unused", "log_system", "log_system", "log_rally", "log_attack", "log_attack", "log_defense", "log_joinrally", "log_joinrally"];

    public Label lbTime = null!, lbIcon = null!, lbContent = null!, lbLine = null!;
    public Button btnGoDetail = null!, btnShareReport = null!;

    private AvaActivityLogDataItem? data;

    private bool HasReport => data is { sharePlayerId: not 0, reportId: not 0 };

    public override void Init()
    {
        base.Init();
        lbLine.setBackground("between line_list_small", TextureType.DECORATION);
        btnGoDetail.rect = rect with { X = 0, Y = 0 };
        btnGoDetail.OnClick = OnGoDetailButton;
        btnShareReport.txt = $"<color=#1e90ffff>{Datas.getArString("AVA.WarRoomLog_BattleReport")}</color>";
        btnShareReport.OnClick = OnShareReportWarRoom;
    }

    public override void SetRowData(object? row)
    {
        data = row as AvaActivityLogDataItem;
        if (data == null) return;
        ID = data.RawData.GetHashCode(StringComparison.Ordinal);
        lbTime.txt = $"[{data.TimeString}]";
        // Types 1 to 8 pick their own entry, so 4 gives "log_attack"; 0, negative or larger ones
        // fall back to index 1, "log_system".
        lbIcon.setBackground(icon_table[data.Type > 0 && data.Type < icon_table.Length ? data.Type : Other], TextureType.DECORATION);
        lbContent.txt = data.ColoredString;
        btnShareReport.SetVisible(HasReport);
        // The link takes the lowest 30 of 100, which leaves 70 for the text; without a report the
        // text reaches down to the line.
        var text = HasReport ? Height - LinkHeight : lbLine.rect.Y;
        lbTime.rect.Height = lbContent.rect.Height = text;
        lbIcon.rect.Y = (text - lbIcon.rect.Height) / 2;
        rect.Height = Height;
        btnShareReport.rect = new(LinkX, Height - LinkHeight, rect.Width, LinkHeight);
    }

    private void OnGoDetailButton()
    {
        // Coordinates count from 1 to 80; an entry with a tile outside that range does nothing
        // when tapped.
        if (data is { TileXCoord: > 0 and <= FieldSize, TileYCoord: > 0 and <= FieldSize }) handlerDelegate?.handleItemAction(GotoTile, data);
    }

    private void OnShareReportWarRoom()
    {
        // The local log keeps the entry that was tapped, so the answer still goes with it if the
        // row has been given another one meanwhile.
        if (data is { } log && HasReport)
            VeskNet.getAvaReportData(log.sharePlayerId, log.reportId, Datas.Instance.worldid(), log.EventId, reply => OnShareWarRoomOkFunc(log, reply), null);
    }

    /// <summary>Shows a report in the screen of mails.</summary>
    private static void OnShareWarRoomOkFunc(AvaActivityLogDataItem log, HashObject reply)
    {
        if (!_Global.GetBoolean(reply["ok"])) return;
        MenuMgr.Instance.PushMenu("EmailMenu", null, "trans_immediate");
        MenuMgr.Instance.getMenuAndCall("EmailMenu", menu => (menu as ComposedMenu)?.ClickShareReport(new MailPage(Message.REPORT_TYPE, Shared: reply, Sender: log.sharePlayerId)));
    }

    public override void DrawItem()
    {
        lbLine.Draw();
        lbTime.Draw();
        lbIcon.Draw();
        lbContent.Draw();
        btnShareReport.Draw();      // before the button behind it, or that would take its clicks
        btnGoDetail.Draw();
    }
}
