/*
 * Lets the player choose one of three orders for the alliance lists. The toggles move m_areaIndex,
 * an index into both types and tbList, and nothing else changes until OnOK writes RankType, closes
 * the menu and sends a notification.
 */
namespace Highmarch.Client;

/// <summary>By what the lists of alliances are ordered.</summary>
public sealed class SwitchAllianceRankMenu : PopMenu
{
    /// <summary>
    /// The order must match tbList and the switch in Init, and the index also ends the name of the
    /// notification.
    /// </summary>
    private static readonly string[] types = [Constant.AllianceRankType.LEVEL, Constant.AllianceRankType.LEAGUE, Constant.AllianceRankType.MIGHT];

    public ToggleButton tb_level = null!, tb_league = null!, tb_might = null!;
    public Label l_level = null!, l_league = null!, l_might = null!, l_Line = null!;
    public Button btnOK = null!;

    private ToggleButton[] tbList = [];
    private int m_areaIndex;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Alliance.AllianceSearch_Title");
        (l_level.txt, l_league.txt, l_might.txt) = (Datas.getArString("Alliance.AllianceSearch_Type1"),
            Datas.getArString("Alliance.AllianceSearch_Type2"), Datas.getArString("Alliance.AllianceSearch_Type3"));
        l_Line.setBackground("between line", TextureType.DECORATION);
        btnOK.changeToBlueNew();
        btnOK.txt = Datas.getArString("Common.OK_Button");
        btnOK.OnClick = OnOK;
        tbList = [tb_level, tb_league, tb_might];
        // A rank type other than LEVEL or LEAGUE selects the third toggle, might.
        m_areaIndex = Alliance.Instance.RankType switch { Constant.AllianceRankType.LEVEL => 0, Constant.AllianceRankType.LEAGUE => 1, _ => 2 };
        for (var i = 0; i < tbList.Length; i++)
        {
            tbList[i].SetSelected(i == m_areaIndex);
            tbList[i].valueChangedFunc2 = selectedIndexChanged;
        }
    }

    private void selectedIndexChanged(ToggleButton sender, bool selected)
    {
        // Turning one toggle on turns the other two off. The index moves only on a selection, so
        // it stays between 0 and 2.
        foreach (var toggle in tbList) toggle.SetSelected(selected && toggle == sender);
        if (selected) m_areaIndex = Array.IndexOf(tbList, sender);
    }

    private void OnOK()
    {
        Alliance.Instance.RankType = types[m_areaIndex];
        close();
        // RankType is already set here, so a receiver can read the new order. For league the name
        // is "AllianceRankSelect_1".
        sendNotification("AllianceRankSelect_" + _Global.GetString(m_areaIndex), null);
    }

    public override void DrawItem()
    {
        btnOK.Draw();
        l_Line.Draw();
        foreach (var toggle in tbList) toggle.Draw();
        l_level.Draw();
        l_league.Draw();
        l_might.Draw();
    }
}
