namespace Highmarch.Client;

// Which pieces are given, and the star that comes of it.
public sealed partial class GearArmUpgradeStarSelectMenu
{
    /// <summary>What the chosen pieces count for: one that has stars itself is worth more.</summary>
    public int SelectedArmNumber() => gearAdvance == null ? 0
        : selectedArmLst.Sum(arm => Gear.GetGearAdvanceGDS().GetItemById(arm.GDSID, arm.Star) is { } row ? Math.Max(1, Cells.Int(row.SACRIFICENUM)) : 1);

    private bool HasEnoughPieces => gearAdvance != null && SelectedArmNumber() >= gearAdvance.NUM;

    /// <summary>Whether there are pieces and items enough for the star.</summary>
    public bool InspectArmUpgradeStar() => HasEnoughPieces && isUpgradeStarItemAdequate;

    private void ShowCount()
    {
        titleLabel.txt = gearAdvance == null ? "" : Datas.getArStringWithParams("Geartips.advance", SelectedArmNumber(), gearAdvance.NUM);
        if (InspectArmUpgradeStar()) upgradeBtn.changeToBlue();
        else upgradeBtn.changeToGreyNew();
    }

    public void handleItemAction(string action, object? param)
    {
        if (param is not GearArmUpgradeStarSelectItem { TheArm: { } arm } row) return;
        if (selectedArmLst.Contains(arm)) Choose(row, arm, false);
        else if (HasEnoughPieces) return;
        else if (arm.KnightID > 0) Ask("Gear.tips1", null);
        else if (arm.Star > 0 || arm.Locked) Ask("Gear.tips2", () => Choose(row, arm, true));
        else Choose(row, arm, true);
    }

    private void Choose(GearArmUpgradeStarSelectItem row, Arm arm, bool chosen)
    {
        if (dataArm == null || selectedArmLst.Contains(arm) == chosen) return;
        if (chosen) selectedArmLst.Add(arm);
        else selectedArmLst.Remove(arm);
        arm.IsSelected = chosen;
        row.ShowSelected();
        ShowCount();
    }

    /// <summary>Asks the player, who can only agree when there is nothing to do on "yes".</summary>
    private static void Ask(string text, Action? yes) =>
        MenuMgr.Instance.Ask(new(Datas.getArString(text), yes) { IsChoice = yes != null, CanClose = false, Shape = QuestionShape.Narrow });

    private void OnUpgradeStarClick()
    {
        if (!InspectArmUpgradeStar()) return;
        if (SelectedArmNumber() > gearAdvance!.NUM) Ask("Gear.tips3", Preview);
        else Preview();
    }

    private void Preview() =>
        MenuMgr.Instance.PushMenu(nameof(GearArmUpgradeStarNumericalValueMenu), new GearArmUpgradeStarNumericalValueMenu.Argument(dataArm!, KnightGearUpgradeStar), "trans_pop");

    private void KnightGearUpgradeStar()
    {
        if (dataArm is not { } arm || !InspectArmUpgradeStar()) return;
        Arm[] given = [.. selectedArmLst];
        (int Item, int Count)[] spent = [.. costs];
        VeskNet.knightGearUpgradeStar(_Global.GetString(arm.PlayerID), string.Join(',', given.Select(one => _Global.GetString(one.PlayerID))), _ =>
        {
            foreach (var one in given)
            {
                Gear.GearWeaponry.RemoveArm(one);
                GearData.Instance.RemoveArm(one);
            }
            GearNet.Instance.Forget(given);
            foreach (var (item, count) in spent) MyItems.Instance.subtractItem(item, count);
            arm.Star++;
            arm.SynSeed();
            SoundMgr.Instance.PlayRelativeToGear("WYX_4_GearUp_Success_v01");
            if (dataArm == arm) Closed?.Invoke();
            Risen?.Invoke();
        });
    }
}
