namespace Highmarch.Client;

/// <summary>How far a file of the web has come. The index of the cache stores the numbers.</summary>
public enum RemoteFileState : byte
{
    FileWaiting,
    FileGetInfo,
    /// <summary>The file could not be written; it is tried again later.</summary>
    FileDownloading,
    FileChecking,
    FlieNotFound,
    /// <summary>The file did not come; it is tried again later.</summary>
    FileLoadLost,
    FileDone,
}

/// <summary>How long a file is kept. All are kept for good.</summary>
public enum RemoteLifeType : byte { LivingWithDownload, LivingWithLastUse, LivingWithDeathLine }
