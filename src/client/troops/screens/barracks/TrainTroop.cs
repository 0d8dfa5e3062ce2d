/*
 * Fills the page for one kind of troops, with one tab to train more and one to dismiss some of
 * those owned. The overrides supply TrainPage with the maximum, the time, the record and the
 * order, which they get from Barracks. Both tabs share one button and one amount, and ChangeTab
 * gives these the text, action and range of the chosen tab. A dismissal first asks the player,
 * then goes to Barracks; OnDismissOk resets the amount afterwards.
 */
namespace Highmarch.Client;

/// <summary>A kind of troops, of which some can be trained or sent away.</summary>
public sealed class TrainTroop : TrainPage
{
    private const int DismissTab = 1;

    public Label speed = null!, upkeepTitle = null!, upkeep = null!, might = null!;
    public Label? trainAreaBack;
    public InputText trainCnt = null!;
    public ToolBar tab = null!;

    protected override string Kind => Constant.TroopType.UNITS;
    protected override string Character => "UnitCharacter.u";
    protected override InputText Box => trainCnt;
    private bool Dismisses => tab.selectedIndex == DismissTab;

    protected override int Most(int typeId) => Barracks.Instance.trainMax(typeId);
    protected override int Seconds(int typeId, int count) => Barracks.Instance.trainTime(typeId, count);
    /// <summary>
    /// The result is null when no troop in the list has this type.
    /// </summary>
    protected override BarracksBase.TroopInfo? Record(int typeId) => Array.Find(Barracks.Instance.GetTroopList(), troop => troop.typeId == typeId);
    protected override void Order(int typeId, int count, Action accepted) => Barracks.Instance.trainUnit(typeId, count, 0, accepted);

    public override void Init(ComposedMenu parent)
    {
        reqCon.setMaxShowNum(5);
        base.Init(parent);
        tab.Init();
        tab.toolbarStrings = [Datas.getArString("Common.Train"), Datas.getArString("Common.Dismiss")];
        tab.indexChangedFunc = _ => ChangeTab();
        upkeepTitle.txt = Datas.getArString("Common.UpKeep") + ":";
        // The number follows its caption with a gap of 10, so the caption's text must be set
        // before it is measured: a caption at 40 that is 90 wide puts the number at 140.
        upkeep.rect.X = upkeepTitle.rect.X + upkeepTitle.GetWidth() + 10;
    }

    public override void OnPush(object? param)
    {
        // Dismisses reads the tab, so it goes back to training before the base fills the page;
        // otherwise a page left on the other tab would open there.
        tab.SelectTab(0);
        base.OnPush(param);
        if (troopInfo is not { } troop) return;
        Show(load, "Common.Load", troop.load);
        Show(speed, "Common.Speed", troop.speed);
        Show(might, "Common.Might", troop.might);
        upkeep.txt = _Global.ToString(troop.upkeep);
        // The troop is known only now, so button, time and range are set once more to suit it.
        ChangeTab();
    }

    private static void Show(Label label, string caption, int value) => label.txt = $"{Datas.getArString(caption)}: {_Global.ToString(value)}";

    private void ChangeTab()
    {
        // Writing ends before the range changes, so that what was typed still counts for the tab
        // being left.
        Count.EndWriting();
        btnTrain.txt = Datas.getArString(Dismisses ? "Common.Dismiss" : "Common.Train");
        btnTrain.OnClick = Dismisses ? DisMiss : Train;
        trainTime.SetVisible(!Dismisses);
        if (troopInfo == null) return;
        // Dismissing can reach up to all the troops owned and starts from 0, so nothing is sent
        // away by a preset amount.
        if (Dismisses) ShowCount(troopInfo.owned, 0);
        else ShowMost();
    }

    protected override void Refresh()
    {
        // The chosen amount is kept while the upper end follows the number owned now. This path
        // needs troopInfo to be set.
        if (Dismisses) ShowCount(troopInfo!.owned, Count.Value);
        else base.Refresh();
    }

    /// <summary>So many have left, and no more shall.</summary>
    public void OnDismissOk()
    {
        // The amount drops first, because a refresh on the dismiss tab keeps whatever is chosen.
        Count.Choose(0);
        UpdateData();
    }

    private void DisMiss()
    {
        // Ending the writing first brings a number still being typed into Count.Value, which is
        // read next.
        Count.EndWriting();
        if (troopInfo == null || Count.Value <= 0) return;
        // News may change the page while the player still thinks about the question.
        var (type, count) = (troopInfo.typeId, (int)Count.Value);
        PushCustomDialog(Datas.getArString("MessagesModal.DismissTroops"), "", () => Barracks.Instance.dismissDo(type, count), null);
    }

    private static void PushCustomDialog(string content, string title, Action okFun, Action? cancelFun) =>
        MenuMgr.Instance.Ask(new(content, okFun, cancelFun) { Title = title, Confirm = "Common.Dismiss", Shape = QuestionShape.Low });

    public override void DrawItem()
    {
        troopName.Draw();
        description.Draw();
        btnBack?.Draw();
        trainAreaBack?.Draw();
        attack.Draw();
        health.Draw();
        load.Draw();
        speed.Draw();
        upkeepTitle.Draw();
        upkeep.Draw();
        might.Draw();
        lose.Draw();
        win.Draw();
        tab.Draw();
        // Troops that cannot be trained can still be dismissed, so the order controls appear on
        // the dismiss tab even when bValide is false.
        if (bValide || Dismisses) DrawOrder(!Dismisses);
        else unitUnlock.Draw();
        icon.Draw();
        l_ribbon.Draw();
        l_type.Draw();
        level.Draw();
        // The requirements are left out in one case, an available kind on the dismiss tab. A
        // locked kind shows them on both tabs.
        if (!Dismisses || !bValide) reqCon.Draw();
    }
}
