using Highmarch.Engine;

namespace Highmarch.Client;

// The other quests by their groups, and the page that slides in over them.
public sealed partial class Mission
{
    /// <summary>A row of the list: a quest, or the title of a group.</summary>
    public sealed class MissionItem
    {
        public enum MissionType { Economy, City, Research, Army, Unkown }

        public MissionType missionType = MissionType.Unkown;
        public bool isTitle, isFinished, needDivideLine;
        public string name = "", title = "";
        public int id;
    }

    private const float g_moveTime = 0.5f, AfterClaim = 1;
    private const int g_startXPos = 100, g_endXPos = 610, PressesInto = 5;

    /// <summary>Quests whose groups have pictures.</summary>
    private static readonly (int Quest, MissionItem.MissionType Type)[] groups =
    [
        (1000, MissionItem.MissionType.City), (1013, MissionItem.MissionType.Economy), (1052, MissionItem.MissionType.City), (1091, MissionItem.MissionType.Army),
        (11002, MissionItem.MissionType.Unkown), (1112, MissionItem.MissionType.Research),
    ];

    private float m_curXPos = g_endXPos, m_totalEscapeTime = g_moveTime;
    private int m_curStart = g_endXPos, m_curTarget = g_endXPos;

    public float priv_getCurrentPos() => m_curXPos;
    private bool IsPaneIn => m_curTarget < g_endXPos;

    private void InitNormalQuestContent()
    {
        (m_curXPos, m_curStart, m_curTarget, m_totalEscapeTime) = (g_endXPos, g_endXPos, g_endXPos, g_moveTime);
        QuestListItem.g_curSelectedId = QuestListItem.None;
        if (menuHead is not { Alive: true } && clone_menuHead != null) menuHead = clone_menuHead.Object.Copy(Object).Get<MenuHead>();
        menuHead?.Init();
        menuHead?.SetVisible(true);
        missionItemObj.Init();
        missionItemObj.setBtnBackVisible(false);
        missionItemObj.rect.X = g_endXPos;
        InitRecommended();
        scrollList.Init(listItem);
        componentRec.Init();
        foreach (var part in (ReadOnlySpan<UIObject?>)[
            scrollList, itemBg, bg_title, bg_flower, titleBg, titleStar, itemTitle, iconWomen, btnClaim,
            btnClaimArea, itemGoto, btnAchievement, titleRec, finishDescription, btnGoto])
            componentRec.addUIObject(part);
    }

    private void ShowQuests() => scrollList.SetData(resetDataArray());

    /// <summary>He waits here for something to be done, before the list or the page of one quest.</summary>
    protected override void ShowNow()
    {
        ShowQuests();
        if (IsPaneIn && Quests.Instance.Open(QuestListItem.g_curSelectedId) is { } quest) missionItemObj.setData(new() { id = quest.questId, isFinished = quest.isFinish });
    }

    private List<MissionItem> resetDataArray()
    {
        Quests.Instance.createDisplayInfor();
        ShowRecommended();
        List<MissionItem> rows = [];
        foreach (var (group, quests) in Quests.Instance.nonRecommandQuests)
        {
            rows.Add(new() { isTitle = true, title = group, missionType = TypeOf(group) });
            rows.AddRange(quests.Select((quest, i) => new MissionItem
            {
                id = quest.questId, name = Datas.getArString("questName." + QuestRules.Key(quest.questId)), isFinished = quest.isFinish, needDivideLine = i < quests.Count - 1,
            }));
        }
        return rows;
    }

    private static MissionItem.MissionType TypeOf(string group)
    {
        foreach (var (quest, type) in groups)
            if (Datas.getArString("questCategory." + QuestRules.Key(quest)) == group) return type;
        return MissionItem.MissionType.Unkown;
    }

    /// <summary>Shows a quest on the page and brings it in.</summary>
    public void pushSubMenu(MissionItem item)
    {
        missionItemObj.setData(item);
        if (m_curTarget >= m_curStart)
        {
            missionItemObj.setBtnBackVisible(true);
            Slide(g_endXPos, g_startXPos);
        }
        QuestListItem.g_curSelectedId = item.id;
    }

    /// <summary>Shows a quest for the tutorial, in which it is done already.</summary>
    void IGuidedMenu.ShowPage(int quest) => pushSubMenu(new() { id = quest, isFinished = true });

    /// <param name="isBack">Nothing has changed: the list stays as it is.</param>
    public void popSubMenu(bool isBack)
    {
        if (m_curStart >= m_curTarget && IsPaneIn)
        {
            missionItemObj.setBtnBackVisible(false);
            Slide(g_startXPos, g_endXPos);
        }
        if (!isBack) ShowQuests();
        QuestListItem.g_curSelectedId = QuestListItem.None;
    }

    private void Slide(int from, int to) => (m_curStart, m_curTarget, m_totalEscapeTime) = (from, to, 0);

    private void priv_updateCurrentPos()
    {
        m_totalEscapeTime += Stage.Current.Clock.Delta;
        var s = Math.Clamp(m_totalEscapeTime / g_moveTime, 0, 1);
        m_curXPos = float.Lerp(m_curStart, m_curTarget, s * s * (3 - 2 * s));
    }

    /// <summary>A quest was claimed: its reward is told, and others may be open.</summary>
    public void resetDisplayInfor(int id)
    {
        After(AfterClaim, static () => SoundMgr.Instance.PlayEffect("quest_complete", TextureType.AUDIO));
        ShowQuests();
        MenuMgr.Instance.PushQuestRewardMessage(Quests.Instance.Told(id), id);
    }

    private void DrawQuests()
    {
        missionItemObj.rect.X = m_curXPos;
        // At rest it would only be an empty edge.
        missionItemObj.SetVisible(m_curXPos < g_endXPos);
        if (IsPaint())
        {
            componentRec.Draw();
            // Fingers on the page don't move the list.
            scrollList.actRect.Width *= Math.Clamp((m_curXPos - scrollList.rect.X) / scrollList.rect.Width, 0, 1);
            missionItemObj.Draw();
            return;
        }
        // What the page covers is not to be pressed.
        var (list, go) = (scrollList.rect, btnGoto.rect);
        scrollList.rect.Width = Math.Min(list.Width, m_curXPos + PressesInto - list.X);
        btnGoto.rect.Width = Math.Min(go.Width, m_curXPos + PressesInto - go.X);
        missionItemObj.Draw();
        componentRec.Draw();
        (scrollList.rect.Width, btnGoto.rect.Width) = (list.Width, go.Width);
    }
}
