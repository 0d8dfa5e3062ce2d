using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// What is told of a tile of the map, with all that can be done there. Widgets and Frame hold its looks, Details what is read of
/// the tile, Kinds what each kind shows; the buttons' deeds lie in Marches, Actions and Bookmarks.
/// </summary>
public sealed partial class TileInfoPopUp : UIObject
{
    /// <summary>Hears when the popup was closed.</summary>
    public interface TileInfoPopUpListener { void onTileInfoPopUpDismiss(); }

    public TileInfoPopUpListener? listener;

    private readonly NavigatorController nc = new() { soundOn = false };
    private HashObject? slotInfo, tileUserInfo;
    private bool mIsDisplaying, showMarchShare = true;
    private float bottomBtn2OrgX;

    public bool IsDisplaying => mIsDisplaying;
    public NavigatorController? getmyNacigator() => nc;
    /// <summary>From a page to what lay before it; false on the first one.</summary>
    public bool GoBack()
    {
        if (nc.uiNumbers < 2) return false;
        if (nc.topUI == comUIObj3) onPreBtnSaveClick();
        else onPreBtnClick();
        return true;
    }

    public float getBGLabelHeight() => bgLabel.rect.Height;
    public override int GuiDepth => 2;

    protected override void OnCreate()
    {
        Enabled = true;
        foreach (var page in (ComposedUIObj[])[comUIObj1, comUIObj2, comUIObj3]) page.rect = new(0, 0, rect.Width - 2 * PageLeft, rect.Height);
        comUIObj1.component = [labelIcon, labelIconFrame, emblem, label1Btn, roziriPlayerBtn, label1, label2, label3, label4, label5, league, leagueIcon, bogDescLabel,
            nextBtn, bossIcon, bounsProgressBarBack, progressBarFilling, bonusProgressBar, .. Graduations, .. Points, .. Times,
            roziriBtn, roziriNumLabel, roziriLoadLabel, roziriSpeedLabel, roziriSpeedTimeLabel, roziriSpeedButton, inviteBtn];
        comUIObj2.component = [preBtn, descLabel, actTileIcon, actTileDesc];
        comUIObj3.component = [
            preBtnSave, labelPlayName, inputTextBookmarkName, lblbgFavorite, lblbgFrendly,
            lblbgHostile, buttonFavorite, buttonFriendly, buttonHostile, lblTypeTips];
        BindButtons();
        FormFields.Init(bottomBtn3, inputTextBookmarkName);
        nc.Init();
        nc.push(comUIObj1);
        bottomBtn2OrgX = bottomBtn2.rect.X;
        visible = false;
    }

    /// <summary>Out of sight. What it showed last stays known, so that a second tap there does not open it again.</summary>
    public void Hide()
    {
        (visible, mIsDisplaying) = (false, false);
        nc.FinishSlide();       // nobody moves it on out of sight
        if (InputText.GetActiveTarget() == inputTextBookmarkName) InputText.closeActiveInput();     // what is written elsewhere goes on
    }

    public void dismiss()
    {
        Hide();
        labelIcon.mystyle.Normal.Background = null;
        listener?.onTileInfoPopUpDismiss();
    }

    protected override void OnFixedStep()
    {
        if (!visible) return;
        foreach (var part in (UIObject[])[marchShareBtn, marchShareBg]) part.visible = showMarchShare && GameMain.Instance.curSceneLev() == GameMain.WORLD_SCENCE_LEVEL;
        nc.u_FixedUpdate();
        if (loadingIndicator.visible) loadingIndicator.rotateAngle = (int)(Stage.Current.Clock.Now * 20) % 10 * 36;
    }

    protected override void OnSecond()
    {
        CountGoods();
        CountWar();
        if (running is var (line, text)) Tell(line, text());
    }

    /// <summary>Who holds the tile, his peace, and who gathers there, as the map is told. What is written isn't disturbed.</summary>
    protected override object?[] Now =>
        slotInfo == null || nc.topUI != comUIObj1 ? [] : [.. HolderOf.Select(key => _Global.GetString((Tile ?? slotInfo)[key])), Peace, Goods?.resourcesType, Goods?.marchId];

    private static readonly string[] HolderOf = ["tileType", "tileLevel", "tileUserId", "tileCityId", "tileAllianceId"];
    private string Peace => _Global.GetString(Tiles.getUserInfoData("u" + _Global.GetString(Holder))?["w"]);
    private HashObject? Tile => Tiles.getTileInfoData(_Global.INT32(slotInfo?["xCoord"]), _Global.INT32(slotInfo?["yCoord"]));

    protected override void ShowNow()
    {
        if (nc.topUI == comUIObj1) display(Tile ?? slotInfo, null);
    }

    protected override void OnFrame()
    {
        if (visible) nc.u_Update();
    }

    protected override void OnGui()
    {
        if (!visible || MenuMgr.Instance is not { } menus || !menus.CanTouchMap()) return;
        KeepUp();
        _Global.setGUIMatrix();
        var gui = Gui.Current;
        using var beside = gui.Beside();
        gui.BeginGroup(rect);
        foreach (var part in Behind) part.Draw();
        gui.BeginGroup(new(PageLeft, PageTop, comUIObj1.rect.Width, comUIObj1.rect.Height + 50));
        nc.DrawItems();
        gui.EndGroup();
        foreach (var part in InFront) part.Draw();
        gui.EndGroup();
        FillBonusBar();
    }
}
