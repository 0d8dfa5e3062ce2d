/*
 * A row for one league in the list of SwitchLeagueMenu, with a toggle as its mark. The truth lies
 * in bSelected of the data object that the row shares with the menu; the toggle just mirrors it. A
 * click reaches OnSelect, which reports the league to the list's delegate, and the menu then takes
 * the mark from the former league. Update copies the flag back to the toggle, so each row follows
 * without knowing the others.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A league that can be chosen. Its mark follows what its list says, so the chosen one can't be switched off.</summary>
public sealed class LeagueListItem : ListItem
{
    public ToggleButton tb = null!;
    public Label lblBg = null!, lblLeagueIcon = null!, lblLeagueName = null!, lblMyLeagueTxt = null!;
    public Button btnGhost = null!;

    private SeasonLeagueMgr.LeagueListItemData? curLeague;

    public override void Init()
    {
        base.Init();
        lblBg.setBackground("ui_hero_frame", TextureType.DECORATION);
        lblMyLeagueTxt.txt = Datas.getArString("AVA.LeagueLeaderboard_MyLeague");
        tb.Init();
        tb.valueChangedFunc = OnSelect;
        // The ghost button flips the toggle and leaves the data alone.
        btnGhost.OnClick = () => tb.selected = !tb.selected;
    }

    public override void SetRowData(object? data)
    {
        curLeague = data as SeasonLeagueMgr.LeagueListItemData;
        if (curLeague == null) return;
        lblLeagueIcon.setBackground(SeasonLeagueMgr.Instance.GetLeagueIconName(curLeague.leagueLevel), TextureType.DECORATION);
        lblLeagueName.txt = SeasonLeagueMgr.NameOf(curLeague.leagueLevel);
        // The own league is known from the last leaderboard answer; without one, no row carries
        // the words.
        lblMyLeagueTxt.SetVisible(SeasonLeagueMgr.Instance.Respose?.userLeagueInfo?.leagueLevel == curLeague.leagueLevel);
        tb.selected = curLeague.bSelected;
    }

    private void OnSelect(bool selected)
    {
        // Switching off is ignored here: bSelected stays true, and the next Update sets the toggle
        // again.
        if (!selected || curLeague == null || handlerDelegate == null) return;
        curLeague.bSelected = true;
        handlerDelegate.handleItemAction(Constant.Notice.SelectLeague, curLeague);
    }

    public override void Update()
    {
        base.Update();
        // If league 5 is marked and 3 is chosen, the menu clears the flag of 5, and this line
        // takes the mark off that row.
        if (curLeague != null) tb.selected = curLeague.bSelected;
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[lblBg, tb, lblLeagueIcon, lblLeagueName, lblMyLeagueTxt, btnGhost]) part.Draw();
        Gui.Current.EndGroup();
    }
}
