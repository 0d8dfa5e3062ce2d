using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The quest that comes first, on the main overlay. Its reward can be claimed right there.</summary>
public sealed class MissionBalloon : FoldablePanel
{
    private const string LAST_QUEST_ID = "LASTQUESTID", LAST_QUEST_FINISHED = "LASTQUESTFINISHED", Missions = "Mission";
    private const float PulseSpeed = 5, PulseSize = 0.1f;

    public Button? head, balloon, buttonDetail, buttonClaim;

    private int lastQuestId = -1;
    private bool wasFinished, inited;
    private float timeElapsed;
    private RectF initialRect;

    private static ISettings Store => Stage.Current.Services.Settings;

    public override void Init()
    {
        base.Init();
        head?.OnClick = () => Open("");
        balloon?.OnClick = () =>
        {
            if (wasFinished) Claim();
            else Open("recommand");
        };
        buttonDetail?.OnClick = () => Open("recommand");
        buttonClaim?.OnClick = Claim;
        buttonClaim?.txt = Datas.getArString("Quests.Claim");
        initialRect = buttonClaim?.rect ?? default;
        (lastQuestId, wasFinished) = (Store.Get(LAST_QUEST_ID, -1), Store.Get(LAST_QUEST_FINISHED, 0) == 1);
        inited = true;
        RefreshCurrentMission();
    }

    /// <summary>Tells the quest that comes first now; nothing while others lead the player, or enemies come.</summary>
    public void RefreshCurrentMission()
    {
        if (!inited) return;
        var quest = GameMain.Instance.getPlayerLevel() < Quests.Instance.GetMainRecommendLevel() ? Quests.Instance.recommandQuest : null;
        visible = quest != null && !FTEMgr.isFTERuning() && Attack.Instance.getIncomingAttackCount() == 0;
        if (!visible || quest == null) return;
        var key = "questObjectives." + QuestRules.Key(quest.questId);
        balloon?.txt = Datas.getArString(Quests.isColorLabeledQuest(_Global.GetString(quest.questId)) ? key + "_1" : key);
        buttonClaim?.SetVisible(quest.isFinish);
        buttonDetail?.SetVisible(!quest.isFinish && MenuMgr.Instance.Knows(Missions));
        if ((quest.questId, quest.isFinish) == (lastQuestId, wasFinished)) return;
        if (quest.questId == lastQuestId && quest.isFinish) VeskNet.SendQuestCompleteBI(quest.questId);
        (lastQuestId, wasFinished) = (quest.questId, quest.isFinish);
        Store.Set(LAST_QUEST_ID, lastQuestId);
        Store.Set(LAST_QUEST_FINISHED, wasFinished ? 1 : 0);
    }

    /// <summary>A reward that waits draws the eye.</summary>
    public override void Update()
    {
        base.Update();
        if (!visible || buttonClaim is not { visible: true } button) return;
        timeElapsed += Stage.Current.Clock.Delta;
        var grown = PulseSize * MathF.Sin(timeElapsed * PulseSpeed);
        button.rect = new(initialRect.X - grown / 2 * initialRect.Width, initialRect.Y - grown / 2 * initialRect.Height, initialRect.Width * (1 + grown), initialRect.Height * (1 + grown));
    }

    private static void Open(string page)
    {
        if (MainChrom.Has(Missions)) MenuMgr.Instance.PushMenu(Missions, page);
    }

    private void Claim()
    {
        if (lastQuestId == -1 || !wasFinished) return;
        // The balloon may tell another quest when the answer comes.
        var claimed = lastQuestId;
        Quests.Instance.getReward(claimed, true, _ =>
        {
            SoundMgr.Instance.PlayEffect("quest_complete", TextureType.AUDIO);
            MenuMgr.Instance.PushQuestRewardMessage(Told(Quests.Instance.rewards(claimed)), claimed);
            Quests.Instance.createDisplayInfor();
        });
    }

    private static string Told(Quests.DataReward[] rewards)
    {
        var text = new StringBuilder(Datas.getArString("QuestsModal.ClaimReward")).Append('\n');
        for (var i = 0; i < rewards.Length; i++)
            text.Append(rewards[i].name).Append(": ").Append(_Global.GetString(rewards[i].count)).Append(i % 2 == 1 ? "  \n" : "  ");
        return text.ToString();
    }
}
