/*
 * Picks one quest, shows it in a folding panel and keeps what was shown between sessions. Init
 * restores the last quest and the fold state from the settings, then RefreshCurrentMission
 * compares the current choice with lastQuest and sends a new quest to TurnTo, a changed one to
 * Follow. These set flags that the next Update consumes: lastQuestChanged to save, startsEntrance
 * to bring in the claim button, lastCompletedQuestId to report. Init has to run first, as
 * refreshes before it return at once.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The quest that comes first, on the main overlay: one that leads through the realm, or later a task of the day. Its reward can be
/// claimed right there.
/// </summary>
public sealed partial class MissionBalloon : FoldablePanel
{
    public enum QuestCategory { Normal, Daily }

    /// <summary>What the balloon tells of a quest. Without one the number is -1.</summary>
    public sealed record QuestFacade(QuestCategory category, int questId, bool isFinish, string desc)
    {
        /// <summary>
        /// Copies isFinish as it is now. The QuestItem changes in place, so only a copy lets
        /// RefreshCurrentMission notice that a quest has been done.
        /// </summary>
        public QuestFacade(Quests.QuestItem quest) : this(QuestCategory.Normal, quest.questId, quest.isFinish, Quests.Objective(quest.questId)) { }

        public QuestFacade(DailyQuestDataAbstract quest) : this(QuestCategory.Daily, quest.Id, quest.CanClaim, quest.DescWithProgress(FontColor.Orange)) { }

        /// <summary>
        /// Number 5 as Normal and 5 as Daily are two quests; isFinish is left out, so finishing a
        /// quest leads to Follow instead of TurnTo.
        /// </summary>
        public bool IsSame(QuestFacade other) => (questId, category) == (other.questId, other.category);
    }

    private const string LAST_QUEST_ID = "LASTQUESTID", LAST_QUEST_FINISHED = "LASTQUESTFINISHED",
        LAST_BALLOON_STATUS = "LASTQUESTBALLOONSTATUS", LAST_QUEST_CATEGORY = "LAST_QUEST_CATEGORY";
    private const string Missions = "Mission";

    public Button? head, balloon, buttonDetail, buttonClaim;
    public Label? arrow, redDot;

    private QuestFacade lastQuest = new(QuestCategory.Normal, -1, false, "");
    /// <summary>
    /// buttonForbiden locks the taps from an automatic unfolding until Rest;
    /// unfoldAfterQuestUpdated is set when the explosion ends and allows one such unfolding.
    /// </summary>
    private bool inited, lastQuestChanged, buttonForbiden, unfoldAfterQuestUpdated;
    private int lastCompletedQuestId = -1;
    private ITexture? leftArrow, rightArrow;

    private static ISettings Store => Stage.Current.Services.Settings;
    private bool IsFolded => status == Status.FOLDED;

    public override void Init()
    {
        base.Init();
        balloon?.OnClick = OnBalloonClick;
        buttonDetail?.OnClick = OnButtonDetailClick;
        buttonClaim?.OnClick = OnButtonClaimClick;
        head?.OnClick = OnHeadClick;
        buttonClaim?.txt = Datas.getArString("Quests.Claim");
        if (animLabel != null) children?.Remove(animLabel);        // it lies over the panel
        InitExplosion();
        leftArrow = TextureMgr.Instance.LoadTexture("quest_Arrow2", TextureType.DECORATION);
        rightArrow = TextureMgr.Instance.LoadTexture("quest_Arrow1", TextureType.DECORATION);
        SetAllComponentInvisible();
        lastQuest = new((QuestCategory)Store.Get(LAST_QUEST_CATEGORY, 0), Store.Get(LAST_QUEST_ID, -1), Store.Get(LAST_QUEST_FINISHED, 0) == 1, "");
        // Follow leaves the buttons alone while an entrance is due, so the saved state must be on
        // show before the refresh below.
        if (lastQuest.questId != -1) updateBalloonButton(lastQuest.isFinish);
        status = (Status)Store.Get(LAST_BALLOON_STATUS, 0);
        arrow?.Background = IsFolded ? rightArrow : leftArrow;
        VeskNet.SendQuestBalloonStatusBI(IsFolded ? 0 : 1);
        timeElapsed = 0;
        inited = true;
        RefreshCurrentMission();
    }

    private static QuestFacade? GetCurrentQuestFacade()
    {
        // With a limit of 10, level 9 still gets the recommended quest and level 10 the first
        // unclaimed daily task, which also steps in when no quest is recommended.
        if (Quests.Instance.recommandQuest is { } quest && GameMain.Instance.getPlayerLevel() < Quests.Instance.GetMainRecommendLevel()) return new(quest);
        return DailyQuestManager.Instance.FirstUnclaimed is { } task ? new(task) : null;
    }

    /// <summary>Tells the quest that comes first now; nothing while others lead the player, or enemies come.</summary>
    public void RefreshCurrentMission()
    {
        if (!inited) return;
        // Hiding keeps lastQuest, so the next visible refresh compares with the quest shown
        // before.
        if (GetCurrentQuestFacade() is not { } quest || FTEMgr.isFTERuning() || Attack.Instance.getIncomingAttackCount() > 0) SetAllComponentInvisible();
        else
        {
            balloon?.txt = quest.desc;
            visible = !IsFolded;
            head?.SetVisible(true);
            balloon?.SetVisible(true);
            if (!quest.IsSame(lastQuest)) TurnTo(quest);
            else if (quest.isFinish != lastQuest.isFinish) Follow(quest);
            else if (!startsEntrance) updateBalloonButton(quest.isFinish);
            lastQuest = quest;
        }
        arrow?.SetVisible(head is { visible: true });
    }

    private void TurnTo(QuestFacade quest)
    {
        updateBalloonButton(quest.isFinish);
        if (IsFolded && unfoldAfterQuestUpdated)
        {
            buttonForbiden = true;
            Unfold(0.3f);
        }
        (lastQuestChanged, startsEntrance) = (true, quest.isFinish);
    }

    /// <summary>Shows that the followed quest has been done, or is no longer.</summary>
    private void Follow(QuestFacade quest)
    {
        lastQuestChanged = true;
        // When folded, the buttons switch at once, as the red dot in Update depends on the claim
        // button being visible. Unfolded, the detail button stays until PlayButtonExpandAnim swaps
        // them.
        startsEntrance = quest.isFinish && !IsFolded;
        if (!startsEntrance) updateBalloonButton(quest.isFinish);
        // Update reports this once and resets it to -1. A quest that first appears already done
        // takes the TurnTo path and is not reported.
        if (quest is { isFinish: true, category: QuestCategory.Normal }) lastCompletedQuestId = quest.questId;
    }

    private void updateBalloonButton(bool finished)
    {
        buttonClaim?.SetVisible(finished);
        buttonDetail?.SetVisible(!finished);
    }

    private void SetAllComponentInvisible()
    {
        visible = false;
        foreach (var part in (ReadOnlySpan<UIObject?>)[head, balloon, buttonClaim, buttonDetail, redDot, arrow]) part?.SetVisible(false);
    }

    public override void Update()
    {
        base.Update();
        Arrange();
        redDot?.SetVisible(head is { visible: true } && IsFolded && buttonClaim is { visible: true });
        if (lastQuestChanged) Remember();
        MoveButton();
        // Anything added below this return runs only in the frame that reports a completion.
        if (lastCompletedQuestId == -1) return;
        VeskNet.SendQuestCompleteBI(lastCompletedQuestId);
        lastCompletedQuestId = -1;
    }

    private void Remember()
    {
        lastQuestChanged = false;
        Store.Set(LAST_QUEST_ID, lastQuest.questId);
        Store.Set(LAST_QUEST_FINISHED, lastQuest.isFinish ? 1 : 0);
        Store.Set(LAST_QUEST_CATEGORY, (int)lastQuest.category);
    }

    public override void OnFold()
    {
        base.OnFold();
        arrow?.SetVisible(false);
    }

    public override void OnUnfold()
    {
        base.OnUnfold();
        arrow?.SetVisible(false);
        unfoldAfterQuestUpdated = false;
    }

    public override void OnFolded()
    {
        base.OnFolded();
        // Rest has to come first: the refresh may start an unfolding that sets buttonForbiden, and
        // Rest would clear that lock again.
        Rest(rightArrow);
        RefreshCurrentMission();
    }

    public override void OnUnfolded()
    {
        base.OnUnfolded();
        Rest(leftArrow);
    }

    private void Rest(ITexture? look)
    {
        Store.Set(LAST_BALLOON_STATUS, (int)status);
        arrow?.SetVisible(true);
        arrow?.Background = look;
        buttonForbiden = false;
    }
}
