using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What <see cref="EventDoneDialog"/> shows. What isn't told stays hidden.</summary>
public sealed record DoneNotice(string Msg = "")
{
    /// <summary>Without one all stands as it did before.</summary>
    public DoneShape? Shape { get; init; }

    public bool IsShowCloseButton { get; init; }
    public string? BtnTxt { get; init; }
    public Action? BtnHandler { get; init; }

    /// <summary>The picture of a building, and the glow behind it.</summary>
    public string? MainIcon { get; init; }
    public string? DecrateIcon { get; init; }
    public string? Bg1 { get; init; }
    public string? Bg2 { get; init; }
    public string? Bg3 { get; init; }

    public bool IsLine1Show { get; init; }
    public bool IsLine2Show { get; init; }

    /// <summary>Further lines of text, of which there are six; the first may have a picture.</summary>
    public string?[] ExtraLabels { get; init; } = [];
    public string? ExtraIcon { get; init; }

    /// <summary>Until when a time runs, in seconds of the server's clock.</summary>
    public long? TimeRemaining { get; init; }

    /// <summary>Whether the back key closes it, too; otherwise only its button does.</summary>
    public bool ResponseBackKey { get; init; } = true;
}

/// <summary>How large a notice is, and where the parts that it shows stand. A width of 0 leaves x free on both sides.</summary>
public sealed record DoneShape(float Width, float Height, RectF Message)
{
    public RectF? Icon { get; init; }
    public RectF? Line1 { get; init; }
    public RectF? Line2 { get; init; }
    public RectF[] ExtraLabels { get; init; } = [];
    public RectF? TimeRemaining { get; init; }

    /// <summary>Where its button stands when that is not the place for a notice 560 wide.</summary>
    public RectF? Button { get; init; }

    /// <summary>Where a green button stands that wears the first extra line as its price.</summary>
    public RectF? PriceButton { get; init; }
}
