/*
 * Shows one account and follows the player's choice. The texts are set once in SetRowData, while
 * Refresh runs again at each Update, because the mark and the saved choice are changed outside the
 * row. A toggle that goes on is reported to the handler with the account; the handler sets
 * bSelected, and Refresh brings the toggle in line with it.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>One of the player's rulers, to be marked.</summary>
public sealed class MyServerItem : ListItem
{
    public Label l_Name = null!, l_Level = null!, l_Might = null!, l_City = null!, l_Gem = null!, l_LastChoice = null!;
    public Label? l_Line;
    public ToggleButton toggle = null!;
    /// <summary>Lets a tap anywhere on the row mark the ruler.</summary>
    public Button? area;

    private FromServerDetail? m_Data;
    private FontColor gemColor;

    public override void Init()
    {
        base.Init();
        useGroupDraw = false;
        l_LastChoice.setBackground("icon_satisfactory", TextureType.ICON);
        area?.OnClick = () => toggle.selected = true;
        toggle.valueChangedFunc = on =>
        {
            // Switching off isn't reported. Refresh then sets the toggle from bSelected again, so
            // a marked account can't be unmarked by a tap on its toggle.
            if (on) handlerDelegate?.handleItemAction(Constant.Action.SERVERMERGE_ITEM_SELECT, m_Data);
        };
    }

    public override void SetRowData(object? data)
    {
        if (data is not FromServerDetail account) return;
        m_Data = account;
        (l_Name.txt, l_Level.txt) = (account.serverName, Datas.getArString("Common.Level") + ": " + _Global.GetString(account.level));
        l_Might.txt = Datas.GetFormattedString("MergeServer.ServerData_Might", _Global.NumFormat(account.might));
        l_City.txt = Datas.GetFormattedString("MergeServer.ServerData_City", _Global.GetString(account.cityCount));
        l_Gem.txt = Datas.GetFormattedString("MergeServer.ServerData_Gem", _Global.NumFormat(account.returnGems));
        // Refresh picks neither of its two colours as Default, so its first run after new data
        // does set the label's colour.
        gemColor = FontColor.Default;
        Refresh(account);
    }

    private void Refresh(FromServerDetail account)
    {
        var merge = MergeServerManager.Instance.MyServerMergeDetail;
        toggle.selected = account.bSelected;
        l_LastChoice.SetVisible(merge == null || merge.LastChoiceServerId == account.serverId);
        // Once a choice is saved no row can be marked. With world 3 saved, the row of 3 shows the
        // icon and the toggles of all rows are hidden.
        toggle.SetVisible(merge == null || merge.LastChoiceServerId == 0);
        area?.SetVisible(toggle.visible);
        // Green marks gems that would come back: some account is kept, and it isn't this one. With
        // 3 marked out of 3 and 7, row 7 is green and row 3 yellow.
        var color = merge is { KeptServerId: not 0 and var kept } && kept != account.serverId ? FontColor.Green : FontColor.New_PassWord_Yellow;
        if (color == gemColor) return;
        gemColor = color;
        l_Gem.SetNormalTxtColor(color);
    }

    public override void Update()
    {
        base.Update();
        if (m_Data != null) Refresh(m_Data);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject?>)[l_Line, l_Name, l_Level, l_Might, l_City, l_Gem, toggle, l_LastChoice, area]) part?.Draw();
        Gui.Current.EndGroup();
    }
}
