/*
 * Hosts the letter form as a page of the mailbox, hands it the draft on opening and passes updates
 * and drawing on to it.
 */
namespace Highmarch.Client;

/// <summary>The page on which a mail is written, answered or passed on.</summary>
public sealed class SubEmailCompose : MailSheet
{
    public ComposeObj composeObject = null!;

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        composeObject.Init();
        btnBack?.txt = Datas.getArString("Common.Back");
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Null, or anything else that is not a LetterDraft, opens the form with a default draft.
        composeObject.setData(param as LetterDraft ?? new());
    }

    public override void OnPop()
    {
        composeObject.clearKeyboard();
        base.OnPop();
    }

    public override void Update() => composeObject.Update();

    public override void DrawItem()
    {
        composeObject.Draw();
        btnBack?.Draw();
    }
}
