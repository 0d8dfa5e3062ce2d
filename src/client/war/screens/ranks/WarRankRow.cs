namespace Highmarch.Client;

/// <summary>A place in a ranking of the war. A tap does nothing.</summary>
public abstract class WarRankRow : FullClickItem
{
    private static readonly string[] medals = ["rank1_s", "rank2_s", "rank3_s"];

    public Label l_Rank = null!, l_Name = null!, l_Score = null!;
    public Label? l_bg;

    public override void Init()
    {
        base.Init();
        l_bg?.setBackground("rank_single_background", TextureType.FTE);
    }

    /// <summary>Lays a band under every other row.</summary>
    public override void SetIndexInList(int index)
    {
        base.SetIndexInList(index);
        l_bg?.SetVisible(index % 2 == 0);
    }

    /// <summary>The first three have a medal in place of their number.</summary>
    protected void ShowMedal(int rank)
    {
        var first = rank > 0 && rank <= medals.Length;
        l_Rank.txt = first ? "" : _Global.ToString(rank);
        if (first) l_Rank.setBackground(medals[rank - 1], TextureType.ICON);
        else l_Rank.Background = null;
    }
}
