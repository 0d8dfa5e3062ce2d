namespace Highmarch.Client;

/// <summary>How the player's move to another world stands.</summary>
public sealed record MoveNews(int Type)
{
    public const int Waiting = 0, Success = 1, Failed = 2;

    /// <summary>When the player moves.</summary>
    public long Until { get; init; }
    /// <summary>Whether the start of the game waits for the player's answer.</summary>
    public bool IsFromLoading { get; init; }
    public string SourceServer { get; init; } = "";
    public string TargetServer { get; init; } = "";
    /// <summary>How many times he may change his name.</summary>
    public string RenameItemCount { get; init; } = "";
    public int ErrorCode { get; init; }
}
