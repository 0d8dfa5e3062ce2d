/*
 * Keeps the dialog's controls, sets up once in Init what all notices share, and paints the parts
 * in DrawItem. OnPush later overwrites the texts, handlers and visibility for each notice. It also
 * stores endtime, from which DrawItem counts down, and responseBackKey, which OnBackButton answers
 * with. A finished building or research closes the dialog while it is on top.
 */
namespace Highmarch.Client;

/// <summary>
/// Tells that something has finished. There is one for the whole run: <see cref="MenuMgr.PushEventDoneDialog"/> shows a <see cref="DoneNotice"/> in it.
/// </summary>
public sealed partial class EventDoneDialog : PopMenu
{
    public Label? MainMsg, extraLabe, extraLabe2, extraLabe3, extraLabe4, extraLabe5, extraLabe6, timeRemaining;
    public Button? btnConfirm;
    public Label? icon;
    /// <summary>The glow behind the icon.</summary>
    public Label? lighticon;
    public Label? l_bg1, l_bg2, l_bg3;
    public SimpleLabel? line1, line2;

    /// <summary>When the event ends, in seconds of the server's clock.</summary>
    private long endtime;
    private bool responseBackKey = true;

    public override void Init()
    {
        base.Init();
        // Only a glow without a picture gets this one; a background already set is kept.
        if (lighticon is { mystyle.Normal.Background: null }) lighticon.setBackground("light_box", TextureType.DECORATION);
        PlaceGlow();
        MainMsg?.txt = Datas.getArString("AdditionalCity.RestartNotif");
        if (btnConfirm != null)
        {
            btnConfirm.txt = Datas.getArString("AdditionalCity.Restart");
            (btnConfirm.OnClick, btnConfirm.OnClickWithParam) = (null, null);
        }
        FitFrame();
        SetPaperWidth(rect.Width);
        btnClose?.SetVisible(false);
        if (extraLabe != null)
        {
            extraLabe.mystyle.Name = "";
            extraLabe.mystyle.Normal.TextColor = new(0.6f, 0.4f, 0.2f);
        }
        l_bg1?.setBackground("report-cup-bg", TextureType.DECORATION);
        if (l_bg2 != null) (l_bg2.useTile, l_bg2.tile) = (true, TextureMgr.Instance.IconSpt?.GetTile("Round_CheckBox"));
    }

    private void PlaceGlow()
    {
        // The glow is 1.6 times the icon and reaches out 0.3 of its width on both sides, but 0.2
        // of its height above and 0.4 below. An icon at (100, 100) of 200 by 100 gives (40, 80)
        // and 320 by 160. It has to be called again whenever the icon's rect changes.
        if (icon is { rect: var r }) lighticon?.rect = new(r.X - 0.3f * r.Width, r.Y - 0.2f * r.Height, 1.6f * r.Width, 1.6f * r.Height);
    }

    private void FitFrame() => frameSimpleLabel?.rect = new(0, 0, rect.Width, rect.Height + 5);

    public override void DrawItem()
    {
        // Worked out at each draw, so the countdown runs without a timer: an endtime of 1000 at
        // unixtime 940 formats 60 seconds.
        if (timeRemaining is { visible: true }) timeRemaining.txt = _Global.timeFormatStrPlus(endtime - GameMain.unixtime);
        btnConfirm?.Draw();
        line1?.Draw();
        line2?.Draw();
        extraLabe?.Draw();
        extraLabe2?.Draw();
        extraLabe3?.Draw();
        extraLabe4?.Draw();
        extraLabe5?.Draw();
        extraLabe6?.Draw();
        timeRemaining?.Draw();
        l_bg1?.Draw();
        l_bg2?.Draw();
        l_bg3?.Draw();
        // Later calls paint over earlier ones: the glow has to come after the backgrounds and
        // before the icon.
        lighticon?.Draw();
        icon?.Draw();
        MainMsg?.Draw();        // no glow over the words
    }

    public override void handleNotification(string? type, object? body)
    {
        // The check for the top covers both notices. PopMenu is given no name here, so without the
        // check another menu lying above could be closed instead.
        if (type is Constant.Notice.BUILDING_PROGRESS_COMPLETE or Constant.Notice.RESEARCH_COMPLETE && MenuMgr.Instance.ShowsOnTop(this))
            MenuMgr.Instance.PopMenu("");
    }

    /// <summary>
    /// False lets MenuMgr's back key pop the dialog; true tells it that the key is used up, and the
    /// dialog stays.
    /// </summary>
    public override bool OnBackButton() => !responseBackKey;
}
