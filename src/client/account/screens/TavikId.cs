/*
 * Offers a guest three ways: create an account, sign in to one, or go on playing without. Init
 * wires the buttons, and OnPush decides which of them fit the way the page was opened. The two
 * account buttons push a page of the PlayerSetting that owns this one, through Go. Each way out
 * reports its own step to the statistics together with BIPosition, which the login page reads as
 * well.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Tells what an account is good for, and leads to a new one or to one that is there.</summary>
public sealed class TavikId : SubMenu
{
    private const int Guest = 1, Create = 3, HasOne = 4, Back = 5;

    /// <summary>From where the page was opened, for the statistics.</summary>
    public static int BIPosition { get => Stage.Current.One<Opened>().From; set => Stage.Current.One<Opened>().From = value; }

    /// <summary>
    /// Holds the position in an object of the stage, not in the page, so that other pages can read
    /// it through the static property.
    /// </summary>
    private sealed class Opened
    {
        public int From;
    }

    public Label? logo, advertise, post, backLabel, line, tavikDesc, bonus1, bonus2, bonus3, gem;
    public Button creat = null!, manageId = null!, btnContinue = null!;

    /// <summary>
    /// Filled at the end of Init, in drawing order. Places may be null, since several labels are
    /// optional.
    /// </summary>
    private UIObject?[] parts = [];

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        foreach (var (label, key) in ((SimpleUIObj?, string)[])[
            (title, "Settings.Account"), (advertise, "Settings.SigneBenefit"),
            (creat, "Settings.CreatId"), (manageId, "Settings.IHaveID"),
            (tavikDesc, "Settings.TavikDesc"),
            (bonus1, "Settings.Register_Benefit1"), (bonus2, "Settings.Register_Benefit2"), (bonus3, "Settings.Register_Benefit3"), (btnContinue, "Settings.ContinueAsGuest")])
            label?.txt = Datas.getArString(key);
        gem?.useTile = true;
        gem?.tile = TextureMgr.Instance.BackgroundSpt.GetTile("ad_gems");
        // The pages are looked up at the click, not during Init. The parent must be a
        // PlayerSetting, or the cast fails.
        creat.OnClick = () => Go(((PlayerSetting)parent).creatTavikIdMenu, Create);
        manageId.OnClick = () => Go(((PlayerSetting)parent).login, HasOne);
        btnContinue.OnClick = () =>
        {
            // Closes the whole settings menu and not just this page, since the guest goes back to
            // the game.
            parent.close();
            VeskNet.SendTavikBI(BIPosition, Guest);
        };
        parts = [title, logo, backLabel, tavikDesc, line, advertise, bonus1, bonus2, bonus3, post, creat, manageId, btnBack, gem, btnContinue];
    }

    private void Go(SubMenu page, int step)
    {
        m_parent?.PushSubMenu(page, null);
        VeskNet.SendTavikBI(BIPosition, step);
    }

    /// <param name="param">True after the tutorial: there is nothing to go back to, but the game.</param>
    public override void OnPush(object? param)
    {
        // Exactly one of these two shows: true brings the button to continue, while null or
        // anything else brings the back button.
        btnContinue.SetVisible(param is true);
        btnBack?.SetVisible(param is not true);
        creat.SetVisible(Datas.Instance.getTavikId() == 0);
    }

    public override void DefaultBack(object? param)
    {
        VeskNet.SendTavikBI(BIPosition, Back);
        base.DefaultBack(param);
    }

    /// <summary>
    /// Checked again on each update, because the account id can change while the page is open. Only
    /// id 0, a guest, may create an account.
    /// </summary>
    public override void Update() => creat.SetVisible(Datas.Instance.getTavikId() == 0);
    /// <summary>
    /// Left empty because the title already stands among the parts that DrawItem draws.
    /// </summary>
    public override void DrawBackground() { }
    public override void DrawTitle() { }

    public override void DrawItem()
    {
        foreach (var part in parts) part?.Draw();
    }
}
