/*
 * Shows the barracks as a menu and hands its base, TrainingMenu, the page, the order row, the
 * running jobs and the list of kinds through overridden properties. Init lays out a strip at the
 * foot and asks the server for the city's troop limit; ShowNow asks again. The counter opening
 * ties a request to its reply, so a reply overtaken by a newer request or by the closing of the
 * menu is dropped. Notices, dismissals and the return from the page refresh what is on show.
 */
using System.Collections;

namespace Highmarch.Client;

/// <summary>The barracks: the building, the troops that can be trained, and those that are in training.</summary>
public sealed partial class BarrackMenu : TrainingMenu
{
    private const int FootHeight = 105;

    /// <summary>How many troops the city can have, as the server tells.</summary>
    public Label labelTip = null!;
    public ComposedUIObj troopTab = null!;
    public TrainItem trainItem = null!;
    public TrainTroop menuTrainTroop = null!;

    /// <summary>Answers to questions of an earlier opening come too late.</summary>
    private int opening;

    protected override TrainPage Page => menuTrainTroop;
    protected override TrainingRow OrderRow => trainItem;
    protected override IList Jobs => Barracks.Instance.Queue.GetTraiQueueList();
    protected override UIObject Kinds => troopTab;
    protected override string KindsTitle => "OpenBarracks.TrainTroops";

    public override void Init()
    {
        base.Init();
        InitTroops();
        // The new array takes over what the tab holds after base.Init, so the label has to be
        // added after that call.
        trainTab.component = [.. trainTab.component, labelTip];
        labelTip.txt = Datas.getArString("Common.NoTrainning");
        (labelTip.useTile, labelTip.tile) = (true, TextureMgr.Instance.BackgroundSpt.GetTile("tool bar_bottom"));
        // The strip lies along the bottom edge: in a menu 960 high it starts at 960 - 105 = 855.
        labelTip.rect = new(0, rect.Height - FootHeight, 640, FootHeight);
        if (titleTab != null) titleTab.indexChangedFunc = TitleTabChanged;
        AskLimit();
    }

    /// <summary>A study or a boost that gives an army more room may end.</summary>
    protected override object?[] Now => [March.Instance.getTroopMax(GameMain.Instance.getCurCityId(), null, false)];

    protected override void ShowNow() => AskLimit();

    private void AskLimit()
    {
        // If request 5 goes out while request 4 is still under way, the reply to 4 finds opening
        // at 5 and leaves the label alone.
        var asked = ++opening;
        VeskNet.reqTroopLimit(GameMain.Instance.getCurCityId(), reply =>
        {
            if (asked != opening) return;
            // A limit of 0 or less shows the hint about the rally point instead of a number.
            labelTip.txt = _Global.INT64(reply["data"]) is > 0 and var room
                ? Datas.getArStringWithParams("TroopUpperLimit.Barrack", _Global.NumFormat(room)) : Datas.getArString("March.NeedRallyPoint");
        }, IsFollowing ? _ => { } : null, IsFollowing);
    }

    private void TitleTabChanged(int index)
    {
        if (index == KindsTab) ShowTroops();
    }

    public override void ClickTroop(BarracksBase.TroopInfo troop)
    {
        base.ClickTroop(troop);
        SoundMgr.Instance.PlaySoundOnSelectTroop(troop.typeId);
    }

    public override void PopSubMenu()
    {
        base.PopSubMenu();
        ShowTroops();
    }

    public override void UpdateData()
    {
        troopList.UpdateData();
        menuTrainTroop.UpdateData();
    }

    /// <summary>Shows the counts anew after troops were sent away.</summary>
    public void OnDismissOk()
    {
        // The page's own OnDismissOk also takes the chosen amount back to 0, so it is called here
        // rather than its UpdateData.
        if (GetTopSubMenu() != null) menuTrainTroop.OnDismissOk();
        troopList_L.UpdateData();
    }

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        switch (type)
        {
            case Constant.Notice.BARRACK_UNITS_CNT_UP: UpdateData(); break;
            case Constant.Notice.USE_RADIO: UseRadioSucess(); break;
        }
    }

    private void UseRadioSucess()
    {
        ShowOrders();
        MenuMgr.Instance.UpdateTrainProgress();
    }

    public override void OnPopOver()
    {
        // Raising the counter outdates a request still under way, so its reply does not write into
        // a closed menu.
        opening++;
        troopList_L.Clear();
        troopList_H.Clear();
        base.OnPopOver();
    }
}
