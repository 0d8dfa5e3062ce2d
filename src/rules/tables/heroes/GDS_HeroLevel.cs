namespace Highmarch.Rules;

/// <summary>What a hero has at each level. Heroes whose ids share the hundreds share the rows.</summary>
public sealed class GDS_HeroLevel : GDS_LevelTable<DataTable.HeroLevel>
{
    public override DataTable.HeroLevel? GetItemById(int id, int level) => base.GetItemById(id / 100, level);
}
