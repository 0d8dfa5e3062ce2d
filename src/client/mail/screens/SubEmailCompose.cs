namespace Highmarch.Client;

/// <summary>The page on which a mail is written, answered or passed on.</summary>
public sealed class SubEmailCompose : MailSheet
{
    public ComposeObj composeObject = null!;

    /// <summary>Who goes back in the middle of a new letter finds it again.</summary>
    private LetterDraft? unsent;

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        composeObject.Init();
        btnBack?.txt = Datas.getArString("Common.Back");
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var letter = param as LetterDraft ?? new();
        composeObject.setData(letter == new LetterDraft { Param = letter.Param } && unsent != null ? unsent : letter);
    }

    public override void OnPop()
    {
        ComposeObj.clearKeyboard();
        unsent = composeObject.Unsent;
        base.OnPop();
    }

    public override void Update() => composeObject.Update();

    public override void DrawItem()
    {
        composeObject.Draw();
        btnBack?.Draw();
    }
}
