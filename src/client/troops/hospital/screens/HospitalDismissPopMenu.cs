/*
 * Reuses the wounded chooser to send troops away: the button leads to a question, and only a yes
 * sends the request. The wounded leave the list through priv_doHealOK once the server has agreed.
 */
namespace Highmarch.Client;

/// <summary>The player chooses wounded who are sent away instead of being healed.</summary>
public sealed class HospitalDismissPopMenu : WoundedMenu
{
    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Hospital.Dismiss_Title");
        m_btnHeal.txt = Datas.getArString("Hospital.Dismiss_Button");
    }

    protected override void priv_updateHealInfo()
    {
        if (m_needHealCount != 0) m_btnHeal.changeToRedNew();
        else m_btnHeal.changeToGreyNew();
    }

    protected override void priv_clickHeal() =>
        PushCustomDialog(Datas.getArString("Hospital.Dismiss_Waring"), "", confirm_Destory, null);

    public static void PushCustomDialog(string content, string title, Action? okFun, Action? cancelFun) =>
        MenuMgr.Instance.Ask(new(content, okFun, cancelFun) { Title = title, Shape = QuestionShape.Low });

    private void confirm_Destory()
    {
        // The choice is read when the player confirms, and an empty one sends nothing.
        if (m_needHealCount == 0) return;
        // Kept for the reply, so that what is taken off matches what was sent, whatever is chosen
        // meanwhile.
        var (city, wounded) = (m_cityId, ChosenTroops());
        VeskNet.reqDoDismiss(city, 0, false, "", wounded, reply =>
        {
            if (_Global.GetBoolean(reply["ok"])) priv_doHealOK(city, wounded);
        });
    }
}
