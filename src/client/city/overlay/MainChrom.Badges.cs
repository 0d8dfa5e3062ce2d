/*
 * Puts numbers on the overlay's buttons for what waits behind them. UpdateBadges asks the managers
 * itself for mails, quests and bosses, while setQuestTipForMainchrom and UpdateGambleInfo are
 * handed a number and also start or stop a button's motion. The remembered counts tell a rise from
 * a repeat.
 */
namespace Highmarch.Client;

// What waits behind the features.
public sealed partial class MainChrom
{
    private const int LEVEL_LIMIT_QUEST_ANIMATION = 5;

    /// <summary>The balloon in which the player follows his quest.</summary>
    public MissionBalloon? missionBalloon;

    private int mailCnt, lastFinishedQuestNum;
    private bool m_stopGambleAnimation;

    private void UpdateBadges()
    {
        // Without statistics the count is 0, so the first unread mails to become known ring as
        // well. After that a step from 3 to 4 rings and one from 4 to 2 does not.
        var mails = Message.Instance.MessageStatistics?.UnreadCount ?? 0;
        Count(chromBtnMail, mails);
        if (mails > mailCnt) SoundMgr.Instance.PlayEffect("new_message", TextureType.AUDIO);
        mailCnt = mails;
        Count(chromBtnQuest, Quests.Instance.GetQuestComp());
        missionBalloon?.Update();
        var game = GameMain.Instance;
        Count(chromBtnCampaign, game.IsPveOpened() && game.IsPveBossOpened() ? PveController.Instance.GetActiveBossCount() : 0);
    }

    private static void Count(ChromeButtonObj? button, int number)
    {
        // Compares with the number on the button itself, so what setQuestTipForMainchrom has set
        // there counts too.
        if (button != null && button.notfiyNum.GetCnt() != number) button.SetCnt(number);
    }

    /// <summary>Quests were done: young rulers are led to them.</summary>
    public void setQuestTipForMainchrom(int questNum)
    {
        chromBtnQuest?.SetCnt(questNum);
        // Must run before the new number is stored: going from 2 to 3 moves the button at level 4,
        // but not at level 5.
        if (questNum > lastFinishedQuestNum && GameMain.Instance.getPlayerLevel() < LEVEL_LIMIT_QUEST_ANIMATION) chromBtnQuest?.PlayNoticeAnimation();
        lastFinishedQuestNum = questNum;
        if (questNum == 0) StopQuestAnimation();
    }

    public void StopQuestAnimation() => chromBtnQuest?.StopNoticeAnimation();

    public void RefreshCurrentMission() => missionBalloon?.RefreshCurrentMission();

    /// <summary>Shows how many free games the witch offers.</summary>
    public void UpdateGambleInfo(int freeCnt)
    {
        chromBtnGamble?.SetCnt(freeCnt);
        changeGambleState(freeCnt);
        // Once StopGambleAnimation has run, only the blinking stays off; the number and the
        // picture still follow.
        var plays = freeCnt != 0 && !m_stopGambleAnimation;
        if (plays) chromBtnGamble?.PlayNoticeAnimation();
        else chromBtnGamble?.StopNoticeAnimation();
        (MenuMgr.Instance?.getMenu("MainChromPopUpMenu") as IFeaturePanel)?.UpdateGambleAnimation(plays);
    }

    public void changeGambleState(int freeCnt) => chromBtnGamble?.setPicture(freeCnt < 1 ? "button_icon_item" : "button_icon_item2");

    /// <summary>The player has seen it: no blinking for the rest of the run.</summary>
    public void StopGambleAnimation()
    {
        m_stopGambleAnimation = true;
        chromBtnGamble?.StopNoticeAnimation();
    }

    public void setSeniorGambleState(bool senior) { }
}
