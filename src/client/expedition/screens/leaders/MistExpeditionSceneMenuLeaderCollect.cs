/*
 * Shows the collection of leaders as a scrolling list in which a tap on a leader opens his skills.
 * OnPush reads the list from the expedition manager each time, so a leader won in the meantime
 * appears without his lock. The item class draws one row and shares the darkening of locked heads
 * with the selection card. The back button closes the menu by its own name, and OnPopOver empties
 * the list.
 */
using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>All leaders, those too whom the player has not won yet.</summary>
public sealed class MistExpeditionSceneMenuLeaderCollect : HeadedMenu
{
    public string langKey_LeaderCollection_Title = "", langKey_LeaderCollection_Desc = "";
    public ScrollList collectList = null!;
    public MistExpeditionSceneMenuLeaderCollectItem item = null!;
    public Label description = null!;

    public override void Init()
    {
        base.Init();
        description.txt = Datas.getArString(langKey_LeaderCollection_Desc);
        // The back button is given its action only if the head and the button exist.
        menuHead?.btn_back?.OnClick = GoMainMenu;
        collectList.Init(item);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        menuHead?.setTitle(Datas.getArString(langKey_LeaderCollection_Title));
        RefreshLeaderCollectList();
    }

    public void RefreshLeaderCollectList()
    {
        collectList.SetData(MistExpeditionManager.GetInstance().GetLeaderLst());
        // The list starts at the top again after each refill.
        collectList.ResetPos();
    }

    public void GoMainMenu() => MenuMgr.Instance.PopMenu(menuName);

    public override void Update()
    {
        base.Update();
        collectList.Update();
    }

    public override void DrawItem()
    {
        description.Draw();
        collectList.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        collectList.Clear();
    }
}

/// <summary>A leader's portrait; who is not won yet stands behind a lock.</summary>
public sealed class MistExpeditionSceneMenuLeaderCollectItem : ListItem
{
    public Color headIcongrayColor = new(0.3f, 0.3f, 0.3f, 1);
    public Label leaderName = null!, leaderFrame = null!, leaderHead = null!, leaderHeadBack = null!, leaderLock = null!;
    public Button leaderButtonDetall = null!;

    /// <summary>
    /// An empty leader stands here until SetRowData brings one, so that drawing never meets null.
    /// </summary>
    private MistExpeditionLeaderInfo leaderInfo = new();

    public override void Init()
    {
        base.Init();
        // Set once only: the handler reads leaderInfo at the moment of the tap and so follows
        // whichever leader the row holds then.
        leaderButtonDetall.OnClick = OnDetallClick;
    }

    public override void SetRowData(object? tempData)
    {
        // Other data leaves the row as it was.
        if (tempData is not MistExpeditionLeaderInfo leader) return;
        leaderInfo = leader;
        leaderName.txt = Datas.getArString(leader.Name);
        MistFindView.Picture(leaderHead, leader.HeadIcon);
        MistFindView.Picture(leaderHeadBack, leader.HeadBack);
        leaderLock.SetVisible(!leader.isUnlocked);
    }

    public void OnDetallClick() => MenuMgr.Instance.PushMenu(MistExpeditionConst.SceneMenu_LeaderSkillInfo, leaderInfo);

    public override void DrawItem()
    {
        leaderHeadBack.Draw();
        // The head goes over its background and beneath the frame and the lock, and is darkened
        // while the leader is locked.
        MistExpeditionSceneMenuLeaderSelectItem.DrawHead(leaderHead, leaderInfo, headIcongrayColor);
        foreach (var part in (ReadOnlySpan<UIObject>)[leaderFrame, leaderLock, leaderName, leaderButtonDetall]) part.Draw();
    }
}
