namespace Highmarch.Client;

/// <summary>Brings the bytes of one file at a time. It tells of them on the main thread, in order.</summary>
public interface IDownloadAgentHelper
{
    /// <summary>More bytes: they must be used before the handler returns.</summary>
    event Action<DownloadAgentHelperUpdateEventArgs>? DownloadAgentHelperUpdate;
    /// <summary>Raised when all bytes have come.</summary>
    event Action? DownloadAgentHelperComplete;
    event Action<string>? DownloadAgentHelperError;

    /// <summary>Begins a file, or a part of it, the last byte included; -1 stands for its end.</summary>
    void Download(string downloadUri, long fromPosition = 0, long toPosition = -1);
    /// <summary>Gives the file up. Nothing more is told of it.</summary>
    void Reset();
}

/// <param name="Position">The place of the bytes in the file. A server that knows no parts begins at 0, whatever was asked.</param>
public readonly record struct DownloadAgentHelperUpdateEventArgs(long Position, ReadOnlyMemory<byte> Bytes);
