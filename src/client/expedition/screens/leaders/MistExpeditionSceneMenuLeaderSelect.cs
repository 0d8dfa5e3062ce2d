/*
 * Lets the player choose the leader of a new expedition from a list of cards. OnPush fills the
 * list from the expedition manager; the choice itself is made in
 * MistExpeditionSceneMenuLeaderSelectItem, which closes this menu by name once the server has
 * answered. The help and collection buttons open other screens without choosing.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>Who leads the new expedition? The player leaves this screen only by choosing.</summary>
public sealed class MistExpeditionSceneMenuLeaderSelect : HeadedMenu
{
    public string langKey_LeaderSelect_Title = "", langKey_LeaderSelect_Dialog = "", langKey_LeaderSelect_Text1 = "";
    public MistExpeditionSceneMenuLeaderSelectItem item = null!;
    public ScrollList LeaderList = null!;
    public Label description = null!, paper = null!;
    public Button help = null!, collect = null!;

    public override void Init()
    {
        base.Init();
        description.txt = Datas.getArString(langKey_LeaderSelect_Dialog);
        // Without the back button there is no way out by the head; the card's SelectLeader pops
        // the menu.
        menuHead?.btn_back?.SetVisible(false);
        help.OnClick = OnHelpClick;
        collect.txt = Datas.getArString("Expedition.LeaderCollection_Title");
        collect.OnClick = OnLeaderCollec;
        LeaderList.Init(item);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        menuHead?.setTitle(Datas.getArString(langKey_LeaderSelect_Title));
        RefreshLeaderList();
    }

    /// <summary>The last card is for somebody whom nobody knows yet.</summary>
    public void RefreshLeaderList()
    {
        // Append and ToList make a new list, so the extra leader does not get into the manager's
        // own. The card tells him by his ID of 0.
        LeaderList.SetData(MistExpeditionManager.GetInstance().GetLeaderLst().Append(new()).ToList());
        LeaderList.ResetPos();
    }

    public void OnHelpClick() => MistExpeditionMenuManager.Help(langKey_LeaderSelect_Title, langKey_LeaderSelect_Text1);
    public void OnLeaderCollec() => MenuMgr.Instance.PushMenu(MistExpeditionConst.SceneMenu_LeaderCollect, null);

    public override void Update()
    {
        base.Update();
        LeaderList.Update();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[paper, description, LeaderList, help, collect]) part.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        LeaderList.Clear();
    }
}
