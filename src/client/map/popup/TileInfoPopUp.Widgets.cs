/*
 * Declares the popup's widgets and the small helpers with which the other parts show, fill and
 * hide them. OnCreate sorts part of them into three pages, while Behind and InFront list those
 * that OnGui draws around the current page. BindButtons sets the first click actions once; buttons
 * whose deed depends on the tile get theirs later through Offer. Widgets are reused from tile to
 * tile, so a helper's effect lasts until something else sets the widget again.
 */
namespace Highmarch.Client;

// The parts of which the popup is made; its object file says where they are and how they look.
public sealed partial class TileInfoPopUp
{
    /// <summary>
    /// Both sides lose PageLeft: a popup 600 wide has pages of 600 - 2 * 40 = 520. OnGui starts the
    /// page group at the same offsets, so the two places must agree.
    /// </summary>
    private const float PageLeft = 40, PageTop = 20;

    /// <summary>
    /// The null! only quiets the compiler. OnCreate already reads these fields, so they must be
    /// filled before it runs.
    /// </summary>
    public Label bgLabel = null!, l_bottom_arrow = null!, title = null!, labelCoor = null!, topLine = null!, l_bookmark = null!, l_topRight = null!;
    public Label labelIcon = null!, labelIconFrame = null!, label1 = null!, label2 = null!, label3 = null!, label4 = null!, label5 = null!, bogDescLabel = null!;
    public AllianceEmblemButton emblem = null!;
    public Label league = null!, leagueIcon = null!, tileFlag = null!, bossIcon = null!, sharedIcon = null!, loadingIndicator = null!, marchShareBg = null!, moveCityBg = null!;
    public Button label1Btn = null!, nextBtn = null!, preBtn = null!, topRightBtn = null!, bookmarkBtn = null!, inviteBtn = null!;
    public Button bottomBtn1 = null!, bottomBtn2 = null!, bottomBtn3 = null!, bottomBtnInvite = null!, bottomBtnRallyAttack = null!;
    public Button shareBtn = null!, shareBtn2 = null!, abandonButton = null!, marchShareBtn = null!, moveCityIcon = null!;
    public Label descLabel = null!, actTileIcon = null!, actTileDesc = null!;

    // Goods on the tile, and who gathers them.
    public Label roziriBtn = null!, roziriNumLabel = null!, roziriLoadLabel = null!, roziriSpeedLabel = null!, roziriSpeedTimeLabel = null!;
    public Button roziriBtnHelp = null!, roziriPlayerBtn = null!, roziriSpeedButton = null!;

    // The form in which the tile is marked.
    public Button preBtnSave = null!, buttonFavorite = null!, buttonFriendly = null!, buttonHostile = null!;
    public Label labelPlayName = null!, lblbgFavorite = null!, lblbgFrendly = null!, lblbgHostile = null!, lblTypeTips = null!;
    public InputText inputTextBookmarkName = null!;

    // What holding a tile of the tournament earns with time.
    public Label bounsProgressBarBack = null!, bonusProgressBar = null!, progressBarFilling = null!;
    public Label bonusGraduation1 = null!, bonusGraduation2 = null!, bonusGraduation3 = null!, bonusGraduation4 = null!;
    public Label points1 = null!, points2 = null!, points3 = null!, points4 = null!, points5 = null!, time1 = null!, time2 = null!, time3 = null!, time4 = null!, time5 = null!;

    /// <summary>
    /// The first page tells of the tile, the second describes it and the third is the form for
    /// marking. GoBack, Now and ShowNow compare the top page with these objects, so they must stay
    /// the same instances.
    /// </summary>
    public ComposedUIObj comUIObj1 = null!, comUIObj2 = null!, comUIObj3 = null!;

    /// <summary>
    /// Each read builds a new array, which is fine for OnCreate but costly in a frame. There are
    /// four graduations but five points and five times, so one index does not fit all three.
    /// </summary>
    private Label[] Graduations => [bonusGraduation1, bonusGraduation2, bonusGraduation3, bonusGraduation4];
    private Label[] Points => [points1, points2, points3, points4, points5];
    private Label[] Times => [time1, time2, time3, time4, time5];

    // PERF: they are drawn in every frame.
    private UIObject[]? behind, inFront;
    /// <summary>
    /// Built at the first draw and then kept, so a widget assigned to one of these fields later
    /// would not be drawn. The order is the drawing order, and all of these come before the page.
    /// </summary>
    private UIObject[] Behind => behind ??= [bgLabel, l_bottom_arrow, title, labelCoor, tileFlag, abandonButton];
    /// <summary>
    /// Drawn after the page and thus over it, in this order. These widgets stay in place when the
    /// page changes, because they belong to the popup and not to a page.
    /// </summary>
    private UIObject[] InFront =>
        inFront ??= [topLine, l_topRight, topRightBtn, l_bookmark, bookmarkBtn, roziriBtnHelp, shareBtn, shareBtn2, sharedIcon, loadingIndicator, marchShareBg, marchShareBtn,
        moveCityBg, moveCityIcon, bottomBtn1, bottomBtn2, bottomBtn3, bottomBtnInvite, bottomBtnRallyAttack];

    /// <summary>
    /// Runs once, from OnCreate. bottomBtn1 to bottomBtn3 get their actions from Offer for each
    /// tile. Some of the actions set here are only first values: OfferMove and OfferSharing put
    /// others in their place for tiles of the war.
    /// </summary>
    private void BindButtons()
    {
        label1Btn.OnClick = roziriPlayerBtn.OnClick = onLabel1BtnClick;
        bookmarkBtn.OnClick = onBookmarkBtnClick;
        nextBtn.OnClick = onNextBtnClick;
        preBtn.OnClick = onPreBtnClick;
        preBtnSave.OnClick = onPreBtnSaveClick;
        roziriSpeedButton.OnClick = onRoziriSpeedClick;
        marchShareBtn.OnClick = MarchShare;
        moveCityIcon.OnClick = MoveCityDialog;
        inviteBtn.OnClick = OnInviteBtn;
        buttonHostile.OnClick = hostileTagClick;
        buttonFriendly.OnClick = friendlyTagClick;
        buttonFavorite.OnClick = favoriteTagClick;
        abandonButton.OnClick = onGiveUpBtnClick;
        shareBtn.OnClick = onShareBtnClick;
        bottomBtnInvite.OnClick = OnInviteBtn;
        bottomBtnRallyAttack.OnClick = onBttomBtnRallyAttackClick;
    }

    /// <summary>
    /// Touches nothing but visible: text, place and click action stay as they were.
    /// </summary>
    private static void Show(bool on, params ReadOnlySpan<UIObject> parts)
    {
        foreach (var part in parts) part.visible = on;
    }

    /// <summary>A line of details; none hides it.</summary>
    private static void Tell(Label line, string? text)
    {
        // Null and "" differ: null hides the line, while "" leaves it visible without text, as
        // wild does with label1 on held land.
        line.txt = text ?? "";
        line.visible = text != null;
    }

    /// <summary>An action at the popup's foot.</summary>
    private static void Offer(Button button, string? caption, Action? act = null)
    {
        // A null caption hides the button and leaves its old text and action untouched. Otherwise
        // caption is a key for the text, not the text itself, and a missing act clears the former
        // action.
        button.visible = caption != null;
        if (caption == null) return;
        button.txt = Datas.getArString(caption);
        button.OnClick = act;
    }
}
