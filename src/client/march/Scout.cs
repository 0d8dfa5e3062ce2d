using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The player's scouts.</summary>
public sealed class Scout : BaseQueueMgr
{
    public void init(HashObject seed) { }
    public static Scout Instance => Stage.Current.One<Scout>();

    public void closeScoutProgress() { }
    public QueueItem? getScout() => null;
}
