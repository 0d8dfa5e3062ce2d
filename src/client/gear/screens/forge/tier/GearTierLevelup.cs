/*
 * Lets the player pay two kinds of items to raise the current piece by a tier. Raise sends the
 * piece and both costs as the panel shows them, and nothing changes locally until OnRaised gets
 * the reply. That method takes the items away, renews the piece, adds the gain to the player's
 * might, and then refreshes the page if the same piece is still shown. ShowButton must follow each
 * refill of the panel, because it reads the panel's costs.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Raises a piece to the next tier for two kinds of items.</summary>
public sealed class GearTierLevelup : ForgeTab
{
    private static readonly Color gain = new(0.05490196f, 0.8901961f, 0.0627451f);

    public Label backGroundImage = null!, description = null!, levelUpDescription = null!, middleDescription = null!;
    public Button levelUpBtn = null!, helpButton = null!;
    public GearTierUpgradePanel panel = null!;
    public FloatingLabel floatMight = null!;

    protected override UIObject? Leaf => panel;

    private static int MaxTier => GearData.Instance.GachaLevelUpMaxTier;

    public override void Init()
    {
        base.Init();
        Gear.SetImage(backGroundImage, "Forging_disc_bg");
        description.txt = Datas.getArString("GearReset.TierTips");
        middleDescription.txt = Datas.getArString("GearReset.TierGearTips");
        levelUpDescription.txt = Datas.getArString("GearReset.MaxTierTips");
        levelUpBtn.txt = Datas.getArString("Common.LevelUp_title");
        levelUpBtn.OnClick = Raise;
        helpButton.OnClick = MenuAccessor.OpenInGameHelpFromTierLevelUp;
        panel.Init();
        floatMight.Init();
    }

    protected override void Show(Arm arm)
    {
        panel.Show(arm);
        ShowButton();
    }

    /// <summary>At the highest tier a word stands in its place.</summary>
    private void ShowButton()
    {
        // False without a piece as well as at the highest tier, so the closing words also appear
        // when nothing is selected.
        var canRise = Current is { } arm && arm.TierLevel < MaxTier;
        levelUpDescription.SetVisible(!canRise);
        // Below the highest tier a piece may still have no costs in the table; then neither the
        // button nor the closing words are seen.
        levelUpBtn.SetVisible(canRise && panel.HasCosts);
        levelUpBtn.IsAbout((Current?.PlayerID, Current?.TierLevel));
        // Grey is only a look, and the button can still be pressed; Raise checks IsPaid again and
        // leaves.
        if (panel.IsPaid) levelUpBtn.changeToBlueNew();
        else levelUpBtn.changeToGreyNew();
    }

    private void Raise()
    {
        if (Current is not { } arm || !panel.IsPaid) return;
        var (left, right) = (panel.bottlePanelLeft, panel.bottlePanelRight);
        VeskNet.GearTierLevelUp(arm.PlayerID, Text(left.id), Text(left.need), Text(right.id), Text(right.need), OnRaised);
    }

    private void OnRaised(HashObject reply)
    {
        // A reply without a level or a piece id, or about a piece that is not in the weaponry,
        // ends here before anything has been changed.
        if (reply["currentLevel"] is not { } level || reply["gearid"] is not { } id || Gear.GearWeaponry.GetArm(_Global.INT32(id)) is not { } arm) return;
        foreach (var number in (string[])["1", "2"])
            if (reply["requireitem" + number] is { } item && reply["requirecount" + number] is { } count) MyItems.Instance.subtractItem(_Global.INT32(item), _Global.INT32(count));
        // The old tier is kept before the piece is renewed, since the gain in might is measured
        // from it.
        var (old, tier) = (arm.TierLevel, _Global.INT32(level));
        arm.Renew(reply);
        (arm.TierLevel, arm.ToExperence) = (tier, Gear.GetArmToExperence(arm.GDSID, tier));
        arm.SynSeed();
        // Both values use the same star level, so the difference comes from the tier alone.
        var might = Gear.GetArmMight(arm.GDSID, arm.StarLevel, tier) - Gear.GetArmMight(arm.GDSID, arm.StarLevel, old);
        WYXPlayer.Instance.setMight(WYXPlayer.Instance.getMight() + might);
        // The player may have moved to another piece while the request ran. Items, piece and might
        // are settled by now, and only the display is skipped.
        if (arm != Current) return;
        floatMight.txt = Datas.getArStringWithParams("Gear.EquipmentMightPlus", _Global.NumFormat(might));
        floatMight.mystyle.Normal.TextColor = gain;
        // The piece's rectangle lies within the panel's group, whereas the floating text is drawn
        // outside it, so the panel's position has to be added.
        var over = panel.armPanel.rect.Moved(panel.rect.Position);
        floatMight.BackRect = new(over.X, over.Center.Y, over.Width, 20);
        floatMight.Begin();
        panel.Change(arm);
        ShowButton();
    }

    public override void HandleNotification(string? action, object? data)
    {
        // Showing the piece again reads the item counts anew and sets the button to match. A
        // hidden tab, or one that is not on top, skips this.
        if (action == Constant.Notice.TOP_MENU_CHANGE && visible && Current is { } arm && IsOnTop) Show(arm);
    }

    public override void Update()
    {
        base.Update();
        panel.Update();
        helpButton.Update();
    }

    protected override void DrawPage()
    {
        backGroundImage.Draw();
        description.Draw();
        middleDescription.Draw();
        panel.Draw();
        levelUpDescription.Draw();
        levelUpBtn.Draw();
        helpButton.Draw();
    }

    protected override void DrawAbove() => floatMight.Draw();

    public override void OnPopOver()
    {
        base.OnPopOver();
        panel.OnPopOver();
    }
}
