/*
 * Runs the top part of the quest screen, where one recommended quest can be opened or claimed.
 * InitRecommended dresses the parts once, PrepareRecommended sets them to a starting state on each
 * push, and ShowRecommended then fits them to the quest that Quests names, each time the list is
 * built. The two handlers work on g_displayRec, so they depend on ShowRecommended having run.
 */
namespace Highmarch.Client;

// The quest that comes first, on top.
public sealed partial class Mission
{
    public Label? titleRec, titleBg, titleStar, itemTitle, itemGoto, iconWomen, finishDescription, itemBg, bg_title, bg_flower;
    public Button btnGoto = null!, btnClaim = null!, btnClaimArea = null!;
    public Button? btnAchievement;

    private bool hasRecomandQuest;
    private Quests.QuestItem? g_displayRec;

    private void InitRecommended()
    {
        iconWomen?.setBackground("Quest_Sorceress", TextureType.DECORATION);
        iconWomen?.rect = _Global.IsLargeResolution() ? new(45, 117, 100, 115) : new(45, 105, 128, 147);
        QuestListItem.DressClaim(btnClaim);
        btnClaim.OnClick = btnClaimArea.OnClick = handleClaim;
        // Without pictures or text this button can't be seen; it only widens the area in which a
        // press claims.
        btnClaimArea.mystyle.Normal.Background = btnClaimArea.mystyle.Active.Background = null;
        btnClaimArea.txt = "";
        btnGoto.OnClick = handleClick;
        titleBg?.useTile = true;
        titleBg?.tile = TextureMgr.Instance.IconSpt.GetTile("title bar");
    }

    private void PrepareRecommended()
    {
        foreach (var part in (ReadOnlySpan<UIObject?>)[iconWomen, itemGoto, itemTitle, titleRec, titleStar]) part?.SetVisible(true);
        finishDescription?.SetVisible(false);
        finishDescription?.txt = Datas.getArString("QuestsModal.QuestsFinish");
        btnGoto.SetVisible(false);
        titleRec?.txt = Datas.getArString("Common.Recommended");
        btnAchievement?.SetVisible(false);
    }

    private void ShowRecommended()
    {
        g_displayRec = Quests.Instance.recommandQuest;
        hasRecomandQuest = g_displayRec != null;
        // With no recommended quest these parts give way to finishDescription.
        foreach (var part in (ReadOnlySpan<UIObject?>)[btnGoto, itemGoto, itemTitle, titleRec, titleStar, titleBg, bg_title, bg_flower]) part?.SetVisible(hasRecomandQuest);
        btnClaim.SetVisible(g_displayRec is { isFinish: true });
        btnClaimArea.SetVisible(btnClaim.visible);
        finishDescription?.SetVisible(!hasRecomandQuest);
        if (g_displayRec != null) itemTitle?.txt = Datas.getArString("questName." + QuestRules.Key(g_displayRec.questId));
    }

    private void handleClick()
    {
        if (g_displayRec != null) pushSubMenu(new MissionItem { id = g_displayRec.questId, isFinished = g_displayRec.isFinish });
    }

    /// <summary>
    /// With no quest, or when getReward returns true, popSubMenu gets true and leaves the list
    /// alone, as the callback refreshes it. When getReward returns false, the list is built again
    /// at once. The id is copied first, because that refresh replaces g_displayRec.
    /// </summary>
    private void handleClaim() => popSubMenu(g_displayRec is not { questId: var claimed } || Quests.Instance.getReward(claimed, _ => resetDisplayInfor(claimed)));
}
