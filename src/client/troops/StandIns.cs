/*
 * Reports no queued jobs for any city and takes nothing from the seed.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Troops that defend the castle.</summary>
public sealed class SelectiveDefenseQueueMgr : BaseQueueMgr
{
    public static SelectiveDefenseQueueMgr Instance => Stage.Current.One<SelectiveDefenseQueueMgr>();
    /// <summary>
    /// Each call makes a new list, so changes by a caller are not kept.
    /// </summary>
    public List<QueueItem> GetQueueByCityId(int cityId) => [];

    public void init(HashObject seed) { }
}
