/*
 * Shows a temporary rank, its benefits and the time until it ends. Init sets the fixed texts and
 * the drawing order, OnPush reads rank and expiry from the table it is given, and Update counts
 * down.
 */
namespace Highmarch.Client;

/// <summary>A rank that the ruler has for a time.</summary>
public sealed class TempVIPMenu : PopMenu
{
    public Label l_Title = null!, l_Line = null!, l_tempVIPIcon = null!, l_description = null!,
        l_timeIcon = null!, l_leftTime = null!, l_bg1 = null!, l_bg2 = null!, l_getVIP = null!;
    public ScrollView scrollView_CurVip = null!;
    public VIPItem vipItem = null!;

    /// <summary>
    /// Filled once in Init. The order is the drawing order: l_bg2 comes after the scroll view and
    /// lies over it.
    /// </summary>
    private UIObject[] parts = [];
    private long m_ExpireTime;

    public override void Init()
    {
        base.Init();
        scrollView_CurVip.Init();
        l_Title.txt = Datas.getArString("Common.TempVIP_Title");
        l_description.txt = Datas.getArString("Common.TempVIP_Desc1");
        l_getVIP.txt = Datas.getArString("Common.TempVIP_Desc2");
        parts = [l_Title, l_Line, l_tempVIPIcon, l_description, l_timeIcon, l_leftTime, l_bg1, scrollView_CurVip, l_bg2, l_getVIP];
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var vip = param as HashObject;
        l_tempVIPIcon.txt = _Global.GetString(_Global.INT32(vip?["vipBuff"]));
        m_ExpireTime = _Global.INT64(vip?["vipBuffExpireTime"]);
        VIPBenefits.Show(scrollView_CurVip, vipItem, _Global.INT32(vip?["vipBuff"]));
    }

    public override void Update()
    {
        scrollView_CurVip.Update();
        // Held at 0 once the time has passed: an expiry of 1000 at time 1010 would otherwise give
        // -10.
        l_leftTime.txt = _Global.timeFormatStr(Math.Max(0, m_ExpireTime - GameMain.unixtime));
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        // The rows are copies made for this opening, so they are removed with it.
        scrollView_CurVip.clearUIObject();
    }

    public override void DrawItem()
    {
        foreach (var part in parts) part.Draw();
    }
}
