/*
 * Shows the wounded of the current city and, above their list, the healing that runs there. Update
 * asks HealQueue for the city's first healing every time: Show fills trainItem from it, and when
 * there is none the row is hidden and the list gets its place. The field info ties these together,
 * since its id tells whether the row already shows that healing. Notices of changed hospital data
 * or a completed healing rebuild the list and the capacity, and the two buttons hand the wounded
 * to their pop-ups.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The hospital: the building, and the wounded of the current city with the healing that runs.</summary>
public sealed partial class HospitalMenu : BuildingMenu, IHospitalMenu
{
    private const string Zoom = "trans_zoomComp";
    /// <summary>
    /// With a healing shown the list starts at 270 instead of 144, which leaves 126 units for the
    /// row above it.
    /// </summary>
    private static readonly RectF m_speedRect = new(40, 270, 560, 540), m_noSpeedRect = new(40, 144, 560, 661);

    /// <summary>The healing that runs.</summary>
    public TrainItem trainItem = null!;
    public Label m_lbEmpty = null!, m_lbCapacity = null!, m_lbBottom = null!;
    public Button m_btnHeal = null!, m_btnDismiss = null!;
    public ScrollList m_slWounded = null!;
    public HospitalWoundedItem m_woundedItem = null!;

    /// <summary>
    /// The healing that trainItem shows, copied from the queue's item. Null makes the next Show
    /// fill the row anew.
    /// </summary>
    private Barracks.TrainInfo? info;

    /// <summary>The page on which it opens next; -1 for the usual one.</summary>
    public static int gm_startPageIndex
    {
        get => StartPage<HospitalMenu>.Next.Index;
        set => StartPage<HospitalMenu>.Next.Index = value;
    }

    /// <summary>
    /// Read from the progress bar itself, so there is no second flag to keep in step.
    /// </summary>
    [Live] public bool IsTrainItemVisible => trainItem.progress.isVisible();

    public override void Init()
    {
        base.Init();
        toolBar.ToMainTabTexture();
        toolBar.toolbarStrings = [Datas.getArString("Common.Details"), Datas.getArString("Hospital.BuildingTabname")];
        ShowCapacity();
        m_lbBottom.setBackground("tool bar_bottom", TextureType.BACKGROUND);
        // The height comes from the picture, so the background must be set first, and Y needs the
        // height. Without a picture the bar has height 0.
        m_lbBottom.rect.Height = m_lbBottom.Background?.Size.Y ?? 0;
        m_lbBottom.rect.Y = MenuMgr.SCREEN_HEIGHT - m_lbBottom.rect.Height;
        SetButton(m_btnHeal, "Hospital.Healbutton", "HospitalHealPopMenu");
        SetButton(m_btnDismiss, "Hospital.Dismiss_Button", "HospitalDismissPopMenu");
        m_slWounded.Init(m_woundedItem);
        InitTrainItem();
        m_lbEmpty.setBackground("square_black", TextureType.DECORATION);
        m_lbEmpty.txt = Datas.getArString("Hospital.NoTroops");
        SetTrainItemVisible(false);
    }

    private static void SetButton(Button button, string text, string menu)
    {
        button.changeToGreyNew();
        button.txt = Datas.getArString(text);
        // The wounded are read at the click, not when the button is set up, so the pop-up starts
        // with the counts of that moment.
        button.OnClick = () => MenuMgr.Instance.PushMenu(menu, GetWoundedInHospital(), Zoom);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        if (StartPage<HospitalMenu>.Next.Take(out var page)) Open(page);
        ShowWounded();
    }

    /// <summary>Shows the healing that runs, or that there is none.</summary>
    public void InitTrainItem()
    {
        trainItem.Init();
        trainItem.seperateLine?.SetVisible(false);
        trainItem.btnCancel?.SetVisible(false);
        trainItem.icon?.SetVisible(false);
        trainItem.btnSelect?.OnClick = SpeedUp;
        // Show copies the times only when the id differs. After a speed-up the id may be the same,
        // so info is dropped to have the new end time copied.
        info = null;
    }

    public void OnSpeedupOK() => InitTrainItem();

    public void SetTrainItemVisible(bool isVisible)
    {
        // This compares with the progress bar's present state, so it must come before the loop
        // that changes it. The list is laid out again only when the row appears or goes.
        if (IsTrainItemVisible != isVisible)
        {
            m_slWounded.rect = isVisible ? m_speedRect : m_noSpeedRect;
            m_slWounded.AutoLayout();
        }
        foreach (var part in (UIObject?[])[trainItem.progress, trainItem.title, trainItem.owned, trainItem.btnSelect, trainItem.leftTime]) part?.SetVisible(isVisible);
    }

    public override void Update()
    {
        if (HealQueue.Instance.First(GameMain.Instance.getCurCityId()) is { } healing) Show(healing);
        else if (info != null || IsTrainItemVisible)
        {
            // Runs once after a healing ends, because afterwards info is null and the row is
            // hidden. Testing the visibility too catches a row that still shows after
            // InitTrainItem has cleared info.
            SetTrainItemVisible(false);
            info = null;
            ShowCapacity();     // when its end was told, the healing still counted
        }
        base.Update();
    }

    private void Show(HealQueue.HealQueueItem healing)
    {
        if (!IsTrainItemVisible) SetTrainItemVisible(true);
        // Texts, bar and capacity are set once for each healing. Only the remaining time is passed
        // on at every Update, and before trainItem.Update.
        if (info?.id != healing.id)
        {
            info = new() { startTime = healing.startTime, needed = healing.needed, endTime = healing.endTime, classType = QueueType.HealQueue, id = healing.id };
            trainItem.progress.Init(info, 0, info.needed);
            trainItem.SetTrainInfo(info);
            trainItem.owned?.txt = _Global.NumFormat(healing.TotalHeal);
            trainItem.title?.txt = Datas.getArString("Hospital.Subtitle_1");
            ShowCapacity();
        }
        info.timeRemaining = healing.timeRemaining;
        trainItem.Update();
    }

    /// <summary>The list begins right below the tabs, so the metal bar moves up there.</summary>
    public override void DrawBackground()
    {
        frameTop?.rect.Y = selectedIndex == 0 ? 130 : 90;
        base.DrawBackground();
    }

    protected override void UpdatePage() => m_slWounded.Update();

    protected override void DrawPage()
    {
        m_lbBottom.Draw();
        m_lbCapacity.Draw();
        m_btnHeal.Draw();
        m_btnDismiss.Draw();
        trainItem.Draw();
        m_slWounded.Draw();
        // A running healing keeps the text away even when the list has no rows.
        if (m_slWounded.GetDataLength() == 0 && info == null) m_lbEmpty.Draw();
    }

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        if (type is not (Constant.Notice.HOSPITAL_DATA_CHANGED or Constant.Notice.HEAL_COMPLETED)) return;
        ShowWounded();
        ShowCapacity();
    }

    private void ShowWounded()
    {
        // Read once, so that the list and both buttons go by the same count.
        var wounded = GetWoundedInHospital();
        m_slWounded.SetData(wounded);
        m_btnHeal.EnableBlueButton(wounded.Count > 0);
        if (wounded.Count > 0) m_btnDismiss.changeToRedNew();
        else m_btnDismiss.changeToGreyNew();
    }

    /// <summary>Makes the running healing shorter.</summary>
    public static void SpeedUp()
    {
        // The healing is looked up at the click. If it has ended by then, nothing opens.
        if (HealQueue.Instance.First(GameMain.Instance.getCurCityId()) is { } healing) MenuMgr.Instance.PushMenu("SpeedUpMenu", healing, Zoom);
    }

    public override void OnPopOver()
    {
        m_slWounded.Clear();
        base.OnPopOver();
    }
}
