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
        if (param is not GearArmUpgradeStarSelectItem { TheArm: { } arm }) return;
        if (selectedArmLst.Contains(arm)) Choose(arm, false);
        else if (HasEnoughPieces) return;
        else if (arm.KnightID > 0) Ask("Gear.tips1", null);
        else if (arm.IsRaised || arm.Locked) Ask("Gear.tips2", () => Choose([arm.PlayerID]));
        else Choose(arm, true);
    }

    /// <summary>The ids of what is chosen for the next star of that piece; null when it is not about that.</summary>
    public int[]? ChosenFor(Arm arm) =>
        dataArm is { } shown && (shown.PlayerID, shown.Star) == (arm.PlayerID, arm.Star) ? [.. selectedArmLst.Select(one => one.PlayerID)] : null;

    /// <summary>Chooses those that are still there: all pieces may have come anew while the player was asked.</summary>
    public void Choose(int[] pieces)
    {
        foreach (var arm in pieces.Select(Gear.GearWeaponry.GetArm).OfType<Arm>()) Choose(arm, true);
    }

    private void Choose(Arm arm, bool chosen)
    {
        if (dataArm == null || selectedArmLst.Contains(arm) == chosen) return;
        if (chosen) selectedArmLst.Add(arm);
        else selectedArmLst.Remove(arm);
        arm.IsSelected = chosen;
        scrollList.ForEachItem(row =>
        {
            (row as GearArmUpgradeStarSelectItem)?.ShowSelected();
            return true;
        });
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

    private void Preview()
    {
        if (dataArm is { } arm)
            MenuMgr.Instance.PushMenu(nameof(GearArmUpgradeStarNumericalValueMenu), new GearArmUpgradeStarNumericalValueMenu.Argument(arm, KnightGearUpgradeStar), "trans_pop");
    }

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
