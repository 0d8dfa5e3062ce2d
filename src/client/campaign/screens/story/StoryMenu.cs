/*
 * Shows the lines of one story as dialogs that slide in, type their text and make way for the
 * next. OnPush loads the first line and starts its slide; Update watches the dialogs' own states,
 * and once the newcomer stands, updateDialogs makes him current and prepares the line after him. A
 * next_story notification then chooses how the speakers change and closes mutexOnNextStep until
 * the next one stands. When no line is left, or the story is skipped, the menu pops, and OnPop
 * destroys the dialogs and goes on to the level or to the rest of the AfterBattle.
 */
namespace Highmarch.Client;

/// <summary>Plays a story line by line. Who spoke last on the other side stays, dimmed. At its end comes what the story leads to.</summary>
public sealed class StoryMenu : WYXMenu
{
    public enum AnimState { NPCIn, NPCOut, CharacterIn, CharacterOut, UpdateText, FadeOut, Normal }

    /// <summary>
    /// The last two digits of an id count the lines, and 99 ends the story: after 1001 storyID
    /// becomes 1002, after 1099 it becomes None.
    /// </summary>
    private const int None = -1, Last = 99;

    /// <summary>The speakers of both sides, where they wait to slide in.</summary>
    public DialogItem? NPCDialog, CharactorDialog;
    public Button? btnSkip;

    private readonly PaperSheet sheet = new();
    /// <summary>
    /// A dialog sits in one of these slots at a time and is moved between them, so DestroyAll
    /// destroys it once. Any slot may be null.
    /// </summary>
    private DialogItem? CurDialog, OtherSideDialog, OutDialog, NextDialog;
    private DataTable.PveStory? CurStoryData, NextStoryData;
    private AnimState m_state;
    private AfterBattle after;
    private int storyID, levelID;
    private bool mutexOnNextStep;

    private static PveController Pve => PveController.Instance;

    protected override bool HasBoards => false;

    public override void Init()
    {
        base.Init();
        sheet.Init();
        btnSkip?.txt = Datas.getArString("Campaign.SkipStory");
        btnSkip?.OnClick = skipCurChapter;
        btnSkip?.SetVisible(true);
    }

    public override void OnPush(object? param)
    {
        checkIphoneXAdapter();
        DestroyAll();
        (CurStoryData, NextStoryData, mutexOnNextStep, after, levelID, m_state) = (null, null, false, default, 0, AnimState.Normal);
        if (param is not AfterBattle told) return;
        (after, levelID) = (told, told.LevelID);
        storyID = Pve.GetFirstStoryID(after.StoryID);
        CurStoryData = NextStoryData = Pve.GetStoryInfo(storyID);
        getNextNode();
        if (CurStoryData == null) return;
        createNewDialog();
        SlideIn();
    }

    /// <summary>The id of the line after the next one.</summary>
    private void getNextNode()
    {
        if (NextStoryData != null) storyID = storyID % 100 == Last ? None : storyID + 1;
    }

    private void createNewDialog()
    {
        if ((NextStoryData!.POSITION != 0 ? CharactorDialog : NPCDialog) is not { } template) return;
        NextDialog = Copies.Of(template);
        NextDialog.SetData(NextStoryData);
        NextDialog.SetDisable(false);
    }

    /// <summary>The prepared speaker comes from his side.</summary>
    private void SlideIn()
    {
        if (NextDialog?.getData() is not { } row) return;
        m_state = row.POSITION != 0 ? AnimState.CharacterIn : AnimState.NPCIn;
        NextDialog.setEndPos(0);
        NextDialog.setUpdateState(row.POSITION != 0 ? DialogItem.UpdateState.inToRight : DialogItem.UpdateState.inToLeft);
    }

    public override void Update()
    {
        base.Update();
        foreach (var dialog in (DialogItem?[])[CurDialog, OtherSideDialog, OutDialog, NextDialog]) dialog?.Update();
        switch (m_state)
        {
            case AnimState.Normal: break;
            case AnimState.FadeOut:
                // The newcomer waits until the old speaker has faded. SlideIn changes m_state, so
                // it is started once.
                if (OutDialog?.getUpdateState() == DialogItem.UpdateState.outImmediate) SlideIn();
                break;
            default:
                if (NextDialog?.getUpdateState() == DialogItem.UpdateState.normal) updateDialogs();
                break;
        }
    }

    /// <summary>The next speaker stands: he speaks, and another one is prepared.</summary>
    private void updateDialogs()
    {
        // Whoever leaves is kept until the newcomer stands, so ShowAtOnce leaves no empty moment
        // between two dialogs.
        Destroy(ref OutDialog);
        (CurDialog, NextDialog) = (NextDialog, null);
        CurStoryData = CurDialog!.getData();
        CurDialog.SetDisable(true);
        CurDialog.Setshowbg(true);
        CurDialog.startTyping();
        // storyID is already one line ahead: when 1001 begins to speak, 1002 is loaded here and
        // getNextNode moves on to 1003. If no row comes, NextDialog stays null and the next step
        // ends the story.
        NextStoryData = storyID == None ? null : Pve.GetStoryInfo(storyID);
        getNextNode();
        if (NextStoryData != null) createNewDialog();
        (m_state, mutexOnNextStep) = (AnimState.Normal, true);
    }

    public override void handleNotification(string? type, object? body)
    {
        if (type == "next_story") handleNextStep();
    }

    private void handleNextStep()
    {
        if (!mutexOnNextStep) return;
        if (CurStoryData == null || CurDialog == null || NextDialog?.getData() is not { } next || CurStoryData.ID % 100 == Last)
        {
            skipCurChapter();
            return;
        }
        // The same speaker on the same side neither fades nor slides; a new dialog with the next
        // text takes the old one's place.
        if (Speaker(next) == Speaker(CurStoryData) && next.POSITION == CurStoryData.POSITION)
        {
            OutDialog = CurDialog;
            ShowAtOnce();
        }
        else if (next.POSITION == CurStoryData.POSITION) Leave(CurDialog);
        else
        {
            var other = OtherSideDialog;
            // The current speaker steps back into this slot. Whoever held it stands on the side
            // the newcomer needs, so he goes: at once if he is the one who speaks next, by fading
            // if he is another.
            OtherSideDialog = CurDialog;
            OtherSideDialog.SetDisable(false);
            if (other?.getData() is { } row && Speaker(row) == Speaker(next))
            {
                OutDialog = other;
                ShowAtOnce();
            }
            else if (other != null) Leave(other);
            else SlideIn();
        }
        (CurDialog, mutexOnNextStep) = (null, false);
    }

    /// <summary>
    /// Speakers are compared by the text of their name, so two keys with the same text count as one
    /// speaker.
    /// </summary>
    private static string Speaker(DataTable.PveStory row) => Datas.getArString(row.NAME);

    private void ShowAtOnce()
    {
        m_state = AnimState.UpdateText;
        NextDialog!.setEndPos(0);
        NextDialog.setUpdateState(DialogItem.UpdateState.inImmediate);
    }

    private void Leave(DialogItem who)
    {
        (m_state, OutDialog) = (AnimState.FadeOut, who);
        who.setUpdateState(DialogItem.UpdateState.fadeOut);
    }

    private static void Destroy(ref DialogItem? dialog)
    {
        dialog?.Object.Destroy();
        dialog = null;
    }

    private void DestroyAll()
    {
        Destroy(ref CurDialog);
        Destroy(ref OtherSideDialog);
        Destroy(ref OutDialog);
        Destroy(ref NextDialog);
    }

    private void skipCurChapter()
    {
        // Closed first, so that a further next_story does nothing while the menu is leaving.
        mutexOnNextStep = false;
        MenuMgr.Instance.PopMenu("StoryMenu", "trans_immediate");
    }

    public override void OnPop()
    {
        base.OnPop();
        DestroyAll();
        // An id of 0 means no level. Then a copy without the StoryID goes on, so that it no longer
        // names the story just shown.
        if (levelID >= 1) PveController.OpenLevel(levelID);
        else (after with { StoryID = 0 }).GoOn();
    }

    public override void DrawMask() => sheet.Dim();

    public override void DrawItem()
    {
        if (!IsPaint()) btnSkip?.Draw();        // a speaker takes all taps that reach him
        OtherSideDialog?.Draw();
        // Drawn between the silent speaker and the others, the sheet darkens only him among the
        // dialogs.
        if (OtherSideDialog != null) sheet.Dim();
        OutDialog?.Draw();
        CurDialog?.Draw();
        NextDialog?.Draw();
        if (IsPaint()) btnSkip?.Draw();
    }
}
