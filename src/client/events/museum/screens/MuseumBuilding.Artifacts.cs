namespace Highmarch.Client;

// Artifacts as cards with all their pieces, for whoever has a list of them. The server's offers show as rows.
public sealed partial class MuseumBuilding
{
    public ScrollView scrollView = null!;
    public ArtifactItemDetail artifactTemplate = null!;
    /// <summary>The text below the list: more artifacts will come later.</summary>
    public Label laterArtifacts = null!;

    private List<ArtifactItemDetail> cards = [];

    public void artifactDelegate(List<Artifact> artifacts)
    {
        ClearArtifacts();
        foreach (var artifact in artifacts)
        {
            var card = Copies.Of(artifactTemplate);
            card.Init();
            card.SetData(artifact);
            card.SetVisible(true);
            scrollView.addUIObject(card);
            cards.Add(card);
        }
        var later = Copies.Of(laterArtifacts);
        later.txt = Datas.getArString("Museum.ArtifactComingSoon");
        scrollView.addUIObject(later);
        scrollView.AutoLayout();
        scrollView.MoveToTop();
    }

    /// <summary>Something was claimed: all count their pieces anew.</summary>
    public void resetArtifacts()
    {
        foreach (var card in cards) card.Reset();
        scrollView.AutoLayout();
        Museum.ArifactPriority();
    }

    private void ClearArtifacts()
    {
        cards = [];
        scrollView.clearUIObject();
    }
}
