/*
 * Tells one of several short tales, typing out its sentences one by one. OnPush picks the tale and
 * starts at the first sentence; ShowMsg types it with the next button hidden, and onEndTyping
 * shows that button again. A tap then leads through nextStep back to ShowMsg, until the steps
 * exceed the tale's count and its End action runs. The visibility of the next button thus serves
 * as the sign that the player may go on.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The sorceress tells of something new in a few sentences, one after the other.</summary>
public sealed class RoziriIntroDialog : PopMenu
{
    public Label? l_bg, l_back, l_msg, headImage;
    public BGMenu? bgMenu;
    public Button fullClickBtn = null!;
    public TypingText typingText = new();

    private FTENPCNextButton nextButton = new();
    /// <summary>
    /// dialogType is an index into Tales from 0, while stepIndex counts from 1, as the text keys
    /// do.
    /// </summary>
    private int dialogType, stepIndex;

    /// <summary>The texts of each tale, and what follows when the last was read.</summary>
    private static readonly (string Texts, int Count, Action<RoziriIntroDialog> End)[] Tales =
    [
        ("FTE.Castle22_", 4, dialog =>
        {
            Remember("roziriGuid");
            dialog.End();
            MenuMgr.Instance.mainChrom?.priv_initLayout();
        }),
        ("Migrate.FirstDialogue_String", 3, dialog =>
        {
            Remember("migrateGuid");
            dialog.End();
        }),
        ("DivinationLab.FirstDialogue_String", 3, dialog =>
        {
            dialog.End();
            Technology.Instance.checkTechPopUp();
        }),
    ];

    public override void Init()
    {
        base.Init();
        bgMenu?.Init();
        bgMenu?.SetColor(new(1, 1, 1, 0.6f));
        bgMenu?.SetVisible(true);
        // The button for the whole surface leads on, so the player needn't hit the small next
        // button.
        fullClickBtn.OnClick = nextStep;
        nextButton = new();
        nextButton.Sys_Constructor();
        nextButton.SetVisible(false);
        typingText.Init();
        typingText.numPerSec = 90;
        typingText.txt = "";
        typingText.typeEndFunc = onEndTyping;
    }

    /// <param name="param">Which tale is told.</param>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        setDefautlFrame = false;
        bgStartY = 50;
        bgMiddleBodyPic = BackgroundTile("ui_bg_wood");
        (rect.X, rect.Y) = ((640 - rect.Width) / 2, (960 - rect.Height) / 2);
        btnClose?.rect.X = rect.Width - btnClose.rect.Width - 5;
        (nextButton.rect.X, nextButton.rect.Y) = (200, 0);
        // A number outside the table picks the nearest tale: with three tales, 5 becomes 2.
        dialogType = Math.Clamp(_Global.INT32(param), 0, Tales.Length - 1);
        stepIndex = 1;
        ShowMsg();
    }

    public override void Update()
    {
        base.Update();
        nextButton.Update();
        typingText.Update();
    }

    public override void Draw()
    {
        // Drawn before the base, so that it lies behind the dialog.
        if (visible) bgMenu?.Draw();
        base.Draw();
    }

    public override void DrawBackground() { }

    public override void DrawItem()
    {
        l_bg?.Draw();
        l_back?.Draw();
        headImage?.Draw();
        l_msg?.Draw();
        typingText.Draw();
        fullClickBtn.Draw();
        nextButton.Draw();
    }

    private void nextStep()
    {
        // While a sentence is still being typed the button is hidden, and taps do nothing.
        if (!nextButton.isVisible()) return;
        stepIndex++;
        ShowMsg();
    }

    private void ShowMsg()
    {
        nextButton.SetVisible(false);
        var tale = Tales[dialogType];
        // With a count of 4, steps 1 to 4 read "FTE.Castle22_1" to "FTE.Castle22_4", and step 5
        // ends the tale.
        if (stepIndex > tale.Count)
        {
            tale.End(this);
            return;
        }
        typingText.wholeText = Datas.getArString(tale.Texts + _Global.GetString(stepIndex));
        // Typing starts once the whole text is set; its end calls onEndTyping.
        typingText.startTyping();
    }

    private void onEndTyping(TypingText text) => nextButton.SetVisible(true);

    private void End()
    {
        MenuMgr.Instance.PopMenu("");
        typingText.wholeText = typingText.txt = "";
    }

    /// <summary>
    /// The user id leads the key, so players on one device are remembered apart: user 12 gets
    /// "12roziriGuid".
    /// </summary>
    private static void Remember(string tale) => Stage.Current.Services.Settings.Set(GameMain.Instance.getUserId() + tale, 1);
}
