/*
 * Gives five buttons their texts and actions in Init. Three ask the server for an address through
 * HelpAddress and open it when the reply arrives; the other two restart the game or clear the kept
 * mail and reports. The page opens from a row of the settings or alone, through
 * PlayerSetting.SwitchToHelp, and the parameter of OnPush tells the two apart.
 */
namespace Highmarch.Client;

/// <summary>The page of the settings that leads to help, and mends what may have gone wrong here.</summary>
public sealed class HelpMenu : SubMenu
{
    public Label? helpContent;
    public Button btnFaq = null!, btnRefresh = null!, btnClearMailCache = null!, btnContact = null!, btnForum = null!;

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        title?.txt = Datas.getArString("Settings.Help");
        helpContent?.txt = Datas.getArString("Settings.HelpContent");
        // The buttons are used without a null check, so all five must be assigned before Init.
        foreach (var (button, text, act) in ((Button, string, Action)[])
            [(btnFaq, "Settings.FAQs", OnFAQ), (btnRefresh, "Common.Refresh", OnRefresh), (btnClearMailCache, "Settings.ClearCache", OnClearMailCache),
            (btnContact, "Settings.ContactUs", OnContact), (btnForum, "Settings.VisitForum", OnForum)])
        {
            button.txt = Datas.getArString(text);
            button.OnClick = act;
        }
    }

    /// <summary>Hides the way back when the page was opened alone.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // SwitchToHelp passes true, which hides the button; any other value, null included, shows
        // it. It is set at each push, so a button hidden once comes back on a normal visit.
        btnBack?.SetVisible(param is not true);
    }

    public void OnFAQ() => HelpAddress.Open(HelpAddress.Questions);
    public void OnContact() => HelpAddress.Open(HelpAddress.Contact);
    public void OnForum() => HelpAddress.Open(HelpAddress.Forum);
    public void OnRefresh() => GameMain.Instance.restartGame();

    public void OnClearMailCache()
    {
        Datas.Instance.clearMailAndReport();
        Message.Instance.ResetMessage();
        // Comes last, so an exception in either call above keeps the message of success from
        // showing.
        MenuMgr.Instance.PushMessage(Datas.getArString("Settings.ClearCacheSuccess"));
    }

    public override void DrawBackground() { }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject?>)[btnBack, helpContent, btnFaq, btnRefresh, btnClearMailCache, btnContact, btnForum]) part?.Draw();
    }
}
