/*
 * Shows one march with a progress bar and a button that asks the alliance for help. SetRowData
 * fills the row and calls OnSecond, which works out the time left from the march's end. When no
 * time is left, the row hides itself and sends Arrived, on which AllianceRequestPopup drops ended
 * marches. Ask posts a chat line and sends the request to the server.
 */
using Highmarch.Engine;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Client;

/// <summary>A march of the player that is under way.</summary>
public sealed class AllianceHelpMarchData
{
    public string marchInfo = "";
    /// <summary>Seconds since it set out, and of the whole way.</summary>
    public int barCurValue, barMaxValue;
    public int m_cityID, m_marchID, m_marchType;
    public long marchEndTime, marchStartTime;
}

/// <summary>A march, with a button that asks the alliance to make it faster.</summary>
public sealed class AllianceHelpItem : ListItem
{
    /// <summary>The notice that a march has ended.</summary>
    public const string Arrived = Constant.PvPResponseOk.RefreshTheAllianceHelpList;

    public Label marchInfo = null!, linedown = null!;
    public Button btn_Help = null!;
    public PercentBar allianBar = null!;

    private AllianceHelpMarchData? tmpdata;

    public override void SetRowData(object? data)
    {
        tmpdata = data as AllianceHelpMarchData;
        if (tmpdata is not { } march) return;
        SetVisible(true);
        btn_Help.txt = Datas.getArString("Alliance.Request_March_Help");
        btn_Help.OnClick = Ask;
        linedown.setBackground("bg_line_bright", TextureType.DECORATION);
        allianBar.Init(march.barCurValue, march.barMaxValue);
        // Called at once, so the row has its text and bar before the first second has passed.
        OnSecond();
    }

    protected override void OnSecond()
    {
        if (tmpdata is not { } march) return;
        var left = (int)(march.marchEndTime - GameMain.unixtime);
        // With 600 seconds in all and 150 left the bar stands at 450; the clamp holds it at the
        // maximum once the end has passed. The value is written back into the march because
        // AllianceRequestPopup compares it with barMaxValue to find the marches that have ended.
        allianBar.update(march.barCurValue = Math.Clamp(march.barMaxValue - left, 0, march.barMaxValue));
        if (left < 1)
        {
            SetVisible(false);
            // Handed to After instead of being sent here, because the notice makes the popup
            // replace the list to which this row belongs.
            MenuMgr.Instance.After(0, () => MenuMgr.Instance.SendNotification(Arrived, null));
        }
        else marchInfo.txt = $"{march.marchInfo} {_Global.timeFormatShortStrEx(left, false)}";
    }

    private void Ask()
    {
        if (tmpdata is not { } march) return;
        // Each kind of march has its own chat sentence; a kind not named here gives an empty text.
        var key = march.m_marchType switch
        {
            MarchType.TRANSPORT => "Alliance.MarchRequestSub4", MarchType.REINFORCE => "Alliance.MarchRequestSub2", MarchType.REASSIGN => "Alliance.MarchRequestSub3",
            MarchType.ATTACK or MarchType.PVP => "Alliance.MarchRequestSub1", _ => null,
        };
        // Time left is held at 0 or more, as the march may end between the last tick and the tap.
        var text = key == null ? "" : Datas.GetFormattedString(key, TournamentManager.getTimeFormat2Digits(Math.Max(0, march.marchEndTime - GameMain.unixtime)));
        var (way, gone) = (_Global.GetString(march.marchStartTime), march.barCurValue);
        MenuMgr.Instance.getChatMenu()?.sendAllianceChat(text);
        // City 12, march 34 and start 1000 give the key "12_3_34_1000". The next argument joins
        // march, seconds gone, whole time, end and start in that order.
        VeskNet.AllianceMarchHelp(march.m_cityID, $"{_Global.GetString(march.m_cityID)}_3_{_Global.GetString(march.m_marchID)}_{way}",
            string.Join('_', [_Global.GetString(march.m_marchID), _Global.GetString(gone), _Global.GetString(march.barMaxValue), _Global.GetString(march.marchEndTime), way]),
            text, reply =>
            {
                // If the server refuses, the popup stays open and no success message appears.
                if (!_Global.GetBoolean(reply["ok"])) return;
                MenuMgr.Instance.PopMenu(nameof(AllianceRequestPopup));
                MenuMgr.Instance.PushMessage(Datas.getArString("Common.actionSucess"));
            });
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        marchInfo.Draw();
        btn_Help.Draw();
        allianBar.Draw();       // the bar's own: it hides the widget's
        linedown.Draw();
        Gui.Current.EndGroup();
    }
}
