using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What <see cref="MenuMgr.Ask"/> asks the player, or tells him when there is nothing to choose.</summary>
/// <param name="Yes">Done when he agrees.</param>
/// <param name="No">Done when he does not.</param>
public sealed record Question(string Text, Action? Yes = null, Action? No = null)
{
    public string Title { get; init; } = "";

    /// <summary>Under which <see cref="PopupQueue"/> knows a question that comes by itself.</summary>
    public string Name { get; init; } = "";

    /// <summary>The keys of the texts on the buttons.</summary>
    public string Confirm { get; init; } = "Common.OK_Button";
    public string Cancel { get; init; } = "Common.Cancel";

    /// <summary>Whether there is a second button; without it the player can only agree.</summary>
    public bool IsChoice { get; init; } = true;

    /// <summary>False takes the cross away: he has to answer with a button.</summary>
    public bool CanClose { get; init; } = true;

    /// <summary>The dialog stays until its action closes it, as where a server has to answer first.</summary>
    public bool StaysOpen { get; init; }

    public QuestionShape Shape { get; init; } = QuestionShape.Fitted;
    public Align Alignment { get; init; } = Align.UpperCenter;

    /// <summary>An item that the answer costs, and how many of it.</summary>
    public (int Id, int Count)? Item { get; init; }
}

/// <summary>How high a question is at least, and where its text begins. A longer text makes it higher.</summary>
public sealed record QuestionShape(int Height, int TextY, int Width = 600, int TitleY = 60)
{
    /// <summary>A dialog that is as high as its text needs.</summary>
    public static readonly QuestionShape Fitted = new(0, 80);

    public static readonly QuestionShape Low = new(320, 75), Narrow = new(320, 80, 580), Middle = new(380, 120), High = new(380, 140), Long = new(540, 140);
    public static readonly QuestionShape OfOffice = new(320, 90), OfPeople = new(360, 140), OfTestWorld = new(460, 140, TitleY: 40);
}
