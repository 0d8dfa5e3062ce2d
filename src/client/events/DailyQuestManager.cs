using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The quests of the day.</summary>
public sealed class DailyQuestManager
{
    public static DailyQuestManager Instance => Stage.Current.One<DailyQuestManager>();

    public static void MakeInstance() => _ = Instance;
    public static void ClearInstance() => Stage.Current.Set<DailyQuestManager>(null);
    public void InitDataWithHashObject(HashObject? quests) { }
    public bool CanClaimAny => false;
    public void CheckQuestProgress(DailyQuestType type, object? progressData) { }
}
