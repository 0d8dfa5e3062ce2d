using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The quests that lead through the game.</summary>
public sealed class Quests
{
    public static Quests Instance => Stage.Current.One<Quests>();

    public void SetQuestTexture(Label image, int questId, bool useTileSize) { }

    public void init(HashObject seed) { }
    public void initQuestData() { }
    public void checkForElse() { }
    public void updateQuestData() { }
    public void createDisplayInfor() { }
    /// <summary>How many are done and wait for their reward.</summary>
    public int GetQuestComp() => 0;
    public void UpdateMainRecommendLevel(HashObject seed) { }
    public void checkForBuilding() { }
    public void checkForTroop() { }
    public void checkForTechnology() { }
    public void checkForMarch() { }
}
