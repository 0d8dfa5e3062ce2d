using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The quests of the season.</summary>
public sealed class PassMissionQuestManager
{
    public static PassMissionQuestManager Instance => Stage.Current.One<PassMissionQuestManager>();

    public void InitPassMissionQuests(HashObject? quests) { }
    public bool HaveCanCaimed() => false;
}
