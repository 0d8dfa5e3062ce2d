
/*
 * Shows the player's rank, the points towards the next one, the login streak and the benefits of a
 * rank chosen with two arrows. The player's own state comes from m_data and is written by Show,
 * while the rank being looked at is m_displayLevel and is changed by SetDispayData. The two are
 * separate, so fresh data can be shown without moving the player away from the rank he is reading
 * about. Update counts down a temporary rank and hides it when it ends.
 */
namespace Highmarch.Client;

/// <summary>The ruler's rank, how he comes to the next one, and what each of them gives.</summary>
public sealed class VIPMenu : HeadedMenu
{
    public Label? l_bg1, l_bg2, l_bg3, l_bg4;
    public Label l_VIPDescription = null!, l_VIPLevel = null!, l_progressBg = null!, l_progressColor = null!,
        l_CurrentAndNextLevelPoint = null!, l_tempVIPLeftTime = null!, l_curVIPPrivilege = null!;
    public Label l_getVip = null!, l_nextLogin = null!, l_nextLoginPoints = null!, l_currentStreak = null!, l_currentStreakContent = null!;
    public Button btnTempVIP = null!, btnLeft = null!, btnRight = null!;
    public VIPItem vipItem = null!;
    public ScrollView scrollView_CurVip = null!;

    /// <summary>
    /// In drawing order. The four backgrounds may be missing and are then null here, which DrawItem
    /// skips.
    /// </summary>
    private UIObject?[] parts = [];
    private HashObject? m_data;
    private long m_TempVipExpireTime;
    /// <summary>
    /// The rank whose benefits are listed, not the rank that the player has.
    /// </summary>
    private int m_displayLevel;

    private int Number(string key) => _Global.INT32(m_data?[key]);

    public override void Init()
    {
        base.Init();
        menuHead?.setTitle(Datas.getArString("Common.PlayerInfo_VIP_Title"));
        menuHead?.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_ARROW);
        btnTempVIP.OnClick = () => MenuMgr.Instance.PushMenu("TempVIPMenu", GameMain.Instance.GetVipData(), "trans_zoomComp");
        btnLeft.isStep = btnRight.isStep = true;
        // The arrows stop at 1 and at the highest rank. SetDispayData also hides them there, and
        // the checks keep the range on their own.
        btnLeft.OnClick = () => { if (m_displayLevel > 1) SetDispayData(m_displayLevel - 1); };
        btnRight.OnClick = () => { if (m_displayLevel < VIPBenefits.Highest) SetDispayData(m_displayLevel + 1); };
        scrollView_CurVip.Init();
        l_VIPDescription.txt = Datas.getArString("Common.PlayerInfo_VIP_Desc1");
        l_getVip.txt = Datas.getArString("Common.PlayerInfo_VIP_Desc2") + "\n" + _Global.NewDay();
        l_tempVIPLeftTime.txt = "";
        parts = [
            l_bg1, l_bg2, l_bg3, l_bg4, l_VIPDescription, l_VIPLevel, l_progressBg, l_progressColor,
            l_CurrentAndNextLevelPoint, btnTempVIP, l_tempVIPLeftTime, l_curVIPPrivilege,
            scrollView_CurVip, btnLeft, btnRight, l_getVip, l_nextLogin, l_nextLoginPoints, l_currentStreak, l_currentStreakContent];
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        m_data = param as HashObject;
        // Opening the menu resets both level-up flags.
        Datas.Instance.SetVipLevelUpFlag1(0);
        Datas.Instance.SetVipLevelUpFlag2(0);
        Show();
        // The list starts at rank 1, so a player of rank 0 sees the benefits of the first one.
        SetDispayData(Math.Max(1, Number("vipLevel")));
    }

    /// <summary>Another day brings points, and points a rank.</summary>
    protected override object?[] Now => [.. (GameMain.Instance.GetVipData() ?? []).Select(told => _Global.GetString(told.Value))];

    protected override void ShowNow()
    {
        // If no new data is there, the former data stays. The list of benefits is not touched.
        m_data = GameMain.Instance.GetVipData() ?? m_data;
        Show();
    }

    private void Show()
    {
        var (level, temporary) = (Number("vipLevel"), Number("vipBuff"));
        m_TempVipExpireTime = _Global.INT64(m_data?["vipBuffExpireTime"]);
        btnTempVIP.txt = _Global.GetString(temporary);
        // Needs both a temporary rank above 0 and an end that still lies ahead.
        ShowTemporary(temporary > 0 && GameMain.unixtime < m_TempVipExpireTime);
        l_VIPLevel.txt = _Global.GetString(level);
        l_nextLogin.txt = Datas.getArString("Common.PlayerInfo_VIP_Text1");
        l_nextLoginPoints.txt = Datas.GetFormattedString("Common.PlayerInfo_VIP_Text2", Number("nextLoginPoint"));
        l_currentStreak.txt = Datas.getArString("Common.PlayerInfo_VIP_Text3");
        l_currentStreakContent.txt = Datas.GetFormattedString("Common.PlayerInfo_VIP_Text4", Number("successionalDays"));
        SetProgress();
    }

    private void ShowTemporary(bool show)
    {
        btnTempVIP.SetVisible(show);
        l_tempVIPLeftTime.SetVisible(show);
    }

    /// <summary>At the highest rank the bar is full, and there is no goal.</summary>
    private void SetProgress()
    {
        // The points are a float so that the division below keeps its fraction.
        float points = Number("vipPoint"), whole = l_progressBg.rect.Width;
        // The goal is the POINT of the present rank's own entry, not of the next one. It is 0 at
        // the top or when the table does not know the rank.
        var goal = Number("vipLevel") < VIPBenefits.Highest ? VIPBenefits.Rank(Number("vipLevel"))?.POINT ?? 0 : 0;
        var isTop = Number("vipLevel") >= VIPBenefits.Highest;
        // With 150 points, a goal of 600 and a bar of 400 the width is 150 / 600 * 400 = 100. A
        // goal of 0 gives an empty bar instead of a division by zero.
        l_progressColor.rect.Width = isTop ? whole : goal == 0 ? 0 : points / goal * whole;
        var have = _Global.NumFormat(Number("vipPoint"));
        l_CurrentAndNextLevelPoint.txt = isTop ? have : have + " / " + _Global.NumFormat(goal);
    }

    /// <summary>
    /// Used at opening and by both arrows. It expects a level from 1 to the highest and does not
    /// check it.
    /// </summary>
    public void SetDispayData(int level)
    {
        m_displayLevel = level;
        l_curVIPPrivilege.txt = Datas.GetFormattedString("Common.PlayerInfo_VIP_SubTitle", level);
        VIPBenefits.Show(scrollView_CurVip, vipItem, level);
        btnLeft.SetVisible(level > 1);
        btnRight.SetVisible(level < VIPBenefits.Highest);
    }

    public override void Update()
    {
        base.Update();
        scrollView_CurVip.Update();
        // The button's visibility doubles as the sign that a temporary rank is running; once it is
        // hidden, the countdown rests until Show brings it back.
        if (!btnTempVIP.visible) return;
        var left = m_TempVipExpireTime - GameMain.unixtime;
        // At exactly 0 the time is still written; the button and its label vanish a second later.
        if (left < 0) ShowTemporary(false);
        else l_tempVIPLeftTime.txt = _Global.timeFormatStr(left);
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scrollView_CurVip.clearUIObject();
    }

    public override void DrawItem()
    {
        foreach (var part in parts) part?.Draw();
    }
}
