namespace Highmarch.Client;

// What is told of a download, by its manager and as game events.

public abstract class DownloadEventArgs : GameEventArgs
{
    public int SerialId { get; init; }
    /// <summary>The file that it makes.</summary>
    public string DownloadPath { get; init; } = "";
    public string DownloadUri { get; init; } = "";
    /// <summary>What its caller gave with it.</summary>
    public object? UserData { get; init; }
}

/// <summary>A download that goes well, with the bytes that are there.</summary>
public abstract class DownloadProgressEventArgs : DownloadEventArgs
{
    public long CurrentLength { get; init; }
}

public sealed class DownloadStartEventArgs : DownloadProgressEventArgs
{
    public override int Id => (int)EventId.DownloadStart;
}

public sealed class DownloadUpdateEventArgs : DownloadProgressEventArgs
{
    public override int Id => (int)EventId.DownloadUpdate;
}

public sealed class DownloadSuccessEventArgs : DownloadProgressEventArgs
{
    public override int Id => (int)EventId.DownloadSuccess;
}

public sealed class DownloadFailureEventArgs : DownloadEventArgs
{
    public override int Id => (int)EventId.DownloadFailure;
    public string ErrorMessage { get; init; } = "";
}

/// <summary>A file that arrived whole, but is not the one that was promised.</summary>
public sealed class DownloadCheckFailureEventArgs : GameEventArgs
{
    public override int Id => (int)EventId.DownloadCheckFailure;
    public required string DownloadPath { get; init; }
    public required string DownloadUri { get; init; }
    public string? ErrorMessage { get; init; }
    public string? UserData { get; init; }
}
