/*
 * Turns the ranking rows into score bands: GetItems has the nested class parse each row, drops the
 * unparsed ones and sorts the rest by MinScore.
 */
namespace Highmarch.Rules;

/// <summary>The rewards of the expedition's weekly ranking.</summary>
public sealed class GDS_ExpeditionRankReward : GDS_Template<DataTable.ExpeditionRankReward, GDS_ExpeditionRankReward>
{
    /// <summary>The score bands, lowest first; rows without two numbers ("INT") are none.</summary>
    public new List<ExpeditionRankReward> GetItems()
    {
        var bands = Rows.Select(row => new ExpeditionRankReward(row)).Where(band => band.Items != null).ToList();
        bands.Sort();
        return bands;
    }

    public sealed class ExpeditionRankReward : IComparable<ExpeditionRankReward>
    {
        public ExpeditionRankReward(DataTable.ExpeditionRankReward row)
        {
            var score = row.SCORE.Split('*');
            // Leaving here keeps Items null, the mark by which GetItems drops the row; "1*500"
            // goes on to give 1 and 500.
            if (score[0] == "INT" || score[1] == "INT") return;
            MinScore = _Global.INT32(score[0]);
            MaxScore = _Global.INT32(score[1]);
            Items = row.REWARD;
        }

        public int MinScore { get; }
        public int MaxScore { get; }
        public string? Items { get; }

        /// <summary>
        /// A null other is boxed to null, for which int.CompareTo returns 1, so null sorts first.
        /// </summary>
        public int CompareTo(ExpeditionRankReward? other) => MinScore.CompareTo(other?.MinScore);
    }
}
