namespace Highmarch.Rules;

/// <summary>The places of the heroes' flame, one row for each of the six.</summary>
public sealed class GDS_HeroDestinyFlame : GDS_Table<DataTable.HeroDestinyFlame>
{
    // PERF: screens ask for each hero in a list how far his flame lets him rise, so cells are read once.
    private Dictionary<int, HeroDestinyFlamePositionGDSData> places = [];

    /// <summary>A place from 1 to 6; what stands for none has the number -1.</summary>
    public HeroDestinyFlamePositionGDSData Place(int place) =>
        place is >= 1 and <= FlameRules.Places && places.TryGetValue(place, out var data) ? data : HeroDestinyFlamePositionGDSData.None;

    protected override void AfterLoad() => places = Rows.ToDictionary(row => row.POSITION, row => new HeroDestinyFlamePositionGDSData(row));
}
