namespace Highmarch.Client;

/// <summary>The page on which a mail is written, answered or passed on.</summary>
public sealed class SubEmailCompose : MailSheet
{
    public ComposeObj composeObject = null!;

    /// <summary>Who goes back in the middle of a new letter finds it again.</summary>
    private LetterDraft? unsent;
    /// <summary>What stood there before he wrote.</summary>
    private (string Subject, string Body) given;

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
        given = (letter.Subject, letter.Body);
        if (letter == new LetterDraft { Param = letter.Param } && unsent != null) (letter, unsent) = (unsent, null);
        composeObject.setData(letter);
    }

    public override void OnPop()
    {
        ComposeObj.clearKeyboard();
        if (composeObject.Unsent is { } now && (now.Subject, now.Body) != given) unsent = now;
        base.OnPop();
    }

    public override void Update() => composeObject.Update();

    public override void DrawItem()
    {
        composeObject.Draw();
        btnBack?.Draw();
    }
}
