/*
 * Lists the languages and, unless a plain member opened it, lets one be confirmed with the button.
 * A marked row reports to handleItemAction, which keeps one row marked at a time; ClickSelect then
 * acts on the choice according to type, which OnPush takes from its parameter. A new alliance only
 * stores the choice locally, while a leader's goes to the server first.
 */
namespace Highmarch.Client;

/// <summary>The languages of alliances: to choose one, or only to look at them.</summary>
public sealed class AllianceLanguageMenu : PopMenu, IEventHandler
{
    /// <summary>Who opens it: the page for a new alliance, its leader, or another member.</summary>
    public const int NewAlliance = 0, Leader = 1, Member = 2;

    public ScrollList scroll = null!;
    public AllianceLanguageItem item = null!;
    public Button btn = null!;

    /// <summary>
    /// Both are needed: selectItem is the row on screen, which the list may fill with another
    /// language, while selectId stays the language that was chosen.
    /// </summary>
    private AllianceLanguageItem? selectItem;
    private int selectId, type;

    public override void Init()
    {
        base.Init();
        (selectId, selectItem) = (0, null);
        scroll.Init(item);
        scroll.itemDelegate = this;
        btn.txt = Datas.getArString("paymentLabel.ok");
        btn.OnClick = ClickSelect;
        title?.txt = Datas.getArString("Alliance.Language_Title");
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        type = _Global.INT32(param);
        scroll.SetData(GameMain.GdsManager.GetGds<GDS_Alliancelanguage>()?.GetItems());
        btn.SetVisible(type != Member);
    }

    private void ClickSelect()
    {
        // Without a choice, the button just closes the menu for a new alliance and does nothing
        // for a leader. The leader's menu also stays open if the reply is not ok.
        if (type == NewAlliance)
        {
            if (selectItem != null)
            {
                Alliance.languageSet = selectId;
                MenuMgr.Instance.getMenu<AllianceMenu>()?.info1.RefreshLanguage(selectId);
            }
            close();
        }
        else if (type == Leader && selectItem != null) VeskNet.SetAllianceLanguage(selectId, reply =>
        {
            if (!_Global.GetBoolean(reply["ok"])) return;
            Alliance.Instance.SetMyAllianceLanguage(_Global.INT32(reply["languageId"]));
            close();
        }, null);
    }

    public void handleItemAction(string action, object? param)
    {
        if (action != AllianceLanguageItem.Toggled || param is not AllianceLanguageItem row) return;
        // Update marks the same row again through this path, and that row must not be unmarked
        // here.
        if (selectItem != row) selectItem?.SetSelected(false);
        (selectItem, selectId) = (row, row.id);
    }

    public override void Update()
    {
        base.Update();
        scroll.Update();
        // The list may show the chosen language in the same row again.
        if (selectItem is { selected: false } row && row.id == selectId) row.SetSelected(true);
    }

    public override void DrawItem()
    {
        scroll.Draw();
        btn.Draw();
    }

    public override void OnPopOver()
    {
        scroll.Clear();
        // Goes out however the menu was closed, with 0 if no row was chosen since Init.
        sendNotification(Constant.Notice.ALLIANCE_LANGUAGE, selectId);
        base.OnPopOver();
    }
}
