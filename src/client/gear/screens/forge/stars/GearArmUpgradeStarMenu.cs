/*
 * Shows a piece on a disc with a button for each star, and switches to the list where pieces are
 * chosen to be given for the next one. IsSelect is the switch: its setter opens or clears the
 * select menu, and while it is on the stars aren't drawn and the page can't turn. Show puts up
 * another piece, and the select menu reports back through Closed and Risen. Leaving the page
 * switches the choice off.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The advance stars of a piece. Others like it are given for the next one.</summary>
public sealed class GearArmUpgradeStarMenu : ForgeTab
{
    public Label bg_Label = null!, centerForeLabel = null!, help = null!;
    /// <summary>Behind each star; the second only behind those that it has.</summary>
    public Label[] star_back1 = [], star_back2 = [];
    public Button[] star_Button = [];
    public Button upgradeBtn = null!;
    /// <summary>The picture of a star that is still to come.</summary>
    public string unactivated = "";
    public GearArmUpgradeStarSelectMenu gearArmUpgradeStarSelectMenu = null!;

    /// <summary>
    /// Owned by this page: it is released with OnPopOver before another takes its place. It stays
    /// null when there is no GearItems instance.
    /// </summary>
    private GearScrollViewItem? dragedItem;
    private bool isSelectMenu;

    protected override UIObject? Leaf => dragedItem;
    protected override bool MayTurn => !isSelectMenu;

    public override void Init()
    {
        base.Init();
        Gear.SetImage(bg_Label, "Forging_disc_bg");
        Gear.SetImage(centerForeLabel, "Forging_disc");
        help.txt = Datas.getArString("Forge.StarHelp");
        for (var at = 0; at < star_Button.Length; at++)
        {
            // A copy for each button: the loop variable is shared by the lambdas and would be past
            // the last index by the time of a tap.
            var star = at + 1;
            star_Button[at].OnClick = () => MenuMgr.Instance.PushMenu(
                nameof(GearArmUpgradeStarInformationTip),
                new GearArmUpgradeStarInformationTip.Argument(Current!, star), "trans_pop");
        }
        upgradeBtn.txt = Datas.getArString("Geartips.button1");
        upgradeBtn.OnClick = () => IsSelect = true;
        gearArmUpgradeStarSelectMenu.Init();
        gearArmUpgradeStarSelectMenu.Closed = () => IsSelect = false;
        gearArmUpgradeStarSelectMenu.Risen = RefreshGearArmUpgradeStarMenu;
        isSelectMenu = false;
    }

    /// <summary>The pieces that can be given are chosen.</summary>
    [Live]
    public bool IsSelect
    {
        get => isSelectMenu;
        set
        {
            // Can't become true without a piece, so Open below gets one for certain.
            isSelectMenu = value && Current != null;
            if (isSelectMenu) gearArmUpgradeStarSelectMenu.Open(Current!);
            else gearArmUpgradeStarSelectMenu.Clear();
            // Reads isSelectMenu, so it has to follow the change.
            ShowButton();
        }
    }

    protected override void Show(Arm arm)
    {
        dragedItem?.OnPopOver();
        dragedItem = GearItems.Instance?.CreateKnightArmItem(arm);
        var disc = centerForeLabel.rect;
        // The piece gets three quarters of the disc around its centre: a disc 400 wide gives a box
        // of 300, with 50 free on either side.
        dragedItem?.WithinRect(_Global.CalculateLeftTopFromCenter(disc.Center.X, disc.Center.Y, disc.Width * 0.75f, disc.Height * 0.75f));
        // Asked before IsSelect is set, since the setter opens or clears the menu. A null answer
        // ends the choosing.
        var chosen = isSelectMenu ? gearArmUpgradeStarSelectMenu.ChosenFor(arm) : null;
        IsSelect = chosen != null;
        gearArmUpgradeStarSelectMenu.Choose(chosen ?? []);
        RefreshGearArmUpgradeStarMenu();
    }

    public void RefreshGearArmUpgradeStarMenu()
    {
        var stars = Current?.Star ?? 0;
        for (var at = 0; at < star_Button.Length; at++)
        {
            // A piece with 2 stars gets star1 and star2, and the picture for the inactive from the
            // third button on.
            var picture = at < stars ? "star" + _Global.GetString(at + 1) : unactivated;
            star_Button[at].mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(picture, TextureType.GEAR);
            // There may be fewer backs than buttons.
            if (at < star_back2.Length) star_back2[at].SetVisible(at < stars);
        }
        ShowButton();
    }

    /// <summary>
    /// Hidden while choosing, without a piece, and at the top star, where no entry exists for the
    /// star after it.
    /// </summary>
    private void ShowButton() => upgradeBtn.SetVisible(!isSelectMenu && Current is { } arm && Gear.GetGearAdvanceGDS().GetItemById(arm.GDSID, arm.Star + 1) != null);

    public override void OnInActive() => IsSelect = false;
    public override void OnPop() => IsSelect = false;

    public override void Update()
    {
        base.Update();
        dragedItem?.Update();
        if (isSelectMenu) gearArmUpgradeStarSelectMenu.Update();
    }

    protected override void DrawPage()
    {
        bg_Label.Draw();
        centerForeLabel.Draw();
        dragedItem?.Draw();
        // The disc and the piece stay visible under the list, which DrawAbove draws.
        if (isSelectMenu) return;
        foreach (var back in star_back1) back.Draw();
        foreach (var back in star_back2) back.Draw();
        foreach (var button in star_Button) button.Draw();
        help.Draw();
        upgradeBtn.Draw();
    }

    protected override void DrawAbove()
    {
        if (isSelectMenu) gearArmUpgradeStarSelectMenu.Draw();
    }

    public override void OnPopOver()
    {
        IsSelect = false;
        dragedItem?.OnPopOver();
        dragedItem = null;
        base.OnPopOver();
    }
}
