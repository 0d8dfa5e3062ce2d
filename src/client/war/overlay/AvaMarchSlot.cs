/*
 * Shows one march as a row with a title, a progress bar and a button that either speeds it up or
 * recalls it. SetUIData stores the record, lays out the row and calls UpdateData, which brings
 * title, button and bar in line with the record. cachedStatus, shownTime and recalls remember what
 * is on screen, so that texts and pictures are made again only after a change.
 */
using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>One march of the player in the war: how far it is, and the button that hurries it or calls it back.</summary>
public sealed class AvaMarchSlot : ListItem
{
    public ProgressBar? progressBar;

    private AvaBaseMarch? cachedData;
    /// <summary>
    /// -1 means that no status has been shown yet for this record; SetUIData returns to it so that
    /// the title is built afresh.
    /// </summary>
    private int cachedStatus = -1;
    private long shownTime;
    private string cachedStatusString = "";
    /// <summary>
    /// Null until the first Offer. Null equals neither true nor false, so that first call gets
    /// through and sets up the button.
    /// </summary>
    private bool? recalls;

    public override void Init()
    {
        base.Init();
        title?.Init();
        btnSelect?.Init();
    }

    public override void SetUIData(object? data)
    {
        (cachedData, cachedStatus) = (data as AvaBaseMarch, -1);
        // Without a record the row keeps its looks, but cachedData is already null, and
        // willBeRemoved answers true.
        if (cachedData == null || title == null || btnSelect == null || progressBar == null) return;
        var large = _Global.IsLargeResolution();
        // On a large screen the button starts at 965 - 170 = 795, the bar is 795 wide and the
        // title 789, as it begins at 6.
        var (width, height, button) = large ? (965, 68, 170) : (590, 57, 110);
        rect = rect with { Width = width, Height = height };
        title.SetFont(large ? FontSize.Font_32 : FontSize.Font_18);
        btnSelect.SetFont(large ? FontSize.Font_32 : FontSize.Font_20);
        btnSelect.rect = new(width - button, 0, button, height);
        progressBar.rect = new(0, 0, width - button, height);
        title.rect = new(6, 0, width - 6 - button, height);
        progressBar.Init();
        progressBar.Init(null, 0, 1);
        UpdateData();
    }

    public override void UpdateData()
    {
        base.UpdateData();
        if (cachedData == null || title == null || btnSelect == null || progressBar == null) return;
        UpdateTitle(cachedData, title);
        // The tile of an ally's rally is his to give up.
        var offers = cachedData.Status is AvaMarchStatus.OUTBOUND or AvaMarchStatus.RETURNING
            || cachedData.Status == AvaMarchStatus.DEFENDING && cachedData.FromPlayerId == Datas.Instance.tvuid();
        btnSelect.SetVisible(offers);
        if (offers) Offer(cachedData.Status == AvaMarchStatus.DEFENDING);
        // The bar reaches 2 under the button, which Draw paints after it. Large screen: 797 wide
        // with the button, 965 without; the title gets 789 or 959.
        progressBar.rect.Width = offers ? btnSelect.rect.X + 2 : rect.Width;
        title.rect.Width = rect.Width - title.rect.X - (offers ? btnSelect.rect.Width : 0);
        progressBar.SetCurValue(cachedData.Progress);
    }

    private void Offer(bool recall)
    {
        // UpdateData calls this at each refresh; pictures, text and handler are replaced only when
        // the button changes its role.
        if (recalls == recall) return;
        recalls = recall;
        var (name, type, text) = recall ? ("button_speed_up_Brown", TextureType.BUTTON, "Common.Recall") : ("button_speed up_green", TextureType.DECORATION, "Common.Speedup");
        btnSelect!.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(name + "_normal", type);
        btnSelect.mystyle.Active.Background = TextureMgr.Instance.LoadTexture(name + "_down", type);
        btnSelect.txt = Datas.getArString(text);
        btnSelect.OnClick = recall ? OnRecallButton : OnSpeedUpButton;
        btnSelect.IsAbout(recall);
    }

    private void UpdateTitle(AvaBaseMarch march, Label title)
    {
        // Both change once a second at most.
        if (cachedStatus == march.Status && shownTime == march.LeftTime) return;
        shownTime = march.LeftTime;
        // The status text is fetched again only for a new status; when just the time has moved,
        // the kept one is reused.
        if (cachedStatus != march.Status) (cachedStatus, cachedStatusString) = (march.Status, march.GetStatusString(true));
        title.txt = march.Status is AvaMarchStatus.OUTBOUND or AvaMarchStatus.RETURNING or AvaMarchStatus.RALLYING
            ? $"{cachedStatusString} ({_Global.timeFormatStr(march.LeftTime)})"
            : cachedStatusString;
    }

    /// <summary>
    /// A null record fails the inner pattern as well, so it counts as removed, just like a march
    /// that is INACTIVE or DELETED.
    /// </summary>
    public override bool willBeRemoved() => cachedData is not { Status: not (AvaMarchStatus.INACTIVE or AvaMarchStatus.DELETED) };

    public void OnSpeedUpButton()
    {
        if (cachedData != null) MenuMgr.Instance.PushMenu("AvaSpeedUpMenu", AvaSpeedUp.Of(cachedData), "trans_zoomComp");
    }

    public void OnRecallButton()
    {
        // Checks the status again, because the record may have moved on since the button was set
        // up.
        if (cachedData is { Status: AvaMarchStatus.DEFENDING } march) GameMain.Ava.March.CallHome(march);
    }

    public override void OnPopOver()
    {
        progressBar?.OnPopOver();
        base.OnPopOver();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        progressBar?.Draw();
        title?.Draw();
        btnSelect?.Draw();
        Gui.Current.EndGroup();
    }
}
