namespace Highmarch.Client;

// What he wore. A tap on a relic tells all about it, in front of his skills.
public sealed partial class HeroReportItem
{
    public HeroRelicReportItem[] relics = [];
    public Label relicSetOne = null!, relicSetTwo = null!, detailBack = null!;
    public RelicSheet detail = null!;

    private HeroRelicReportItem? open;

    /// <param name="set">What the bonuses of his sets were.</param>
    public void ShowRelics(IEnumerable<HashObject> worn, HashObject? set)
    {
        var kinds = GameMain.GdsManager.GetGds<GDS_Relic>();
        var places = worn.GroupBy(relic => kinds?.GetItemById(_Global.INT32(relic["relicTypeId"]))?.LIMIT ?? 0).ToDictionary(place => place.Key, place => place.First());
        for (var i = 0; i < relics.Length; i++)
        {
            var relic = relics[i];
            relic.Show(places.GetValueOrDefault(i + 1));
            relic.relicBack.OnClick = () => Toggle(relic);
        }
        (relicSetOne.txt, relicSetTwo.txt) = (Bonus("Two", "RelicReport.NOeffect"), Bonus("Four", "RelicReport.NOeffect"));
        var pairs = relics.Where(relic => relic.Tier >= HeroRelicSet.LowestTier).GroupBy(relic => kinds?.GetItemById(relic.Kind)?.SET_ID ?? 0).Where(of => of.Count() > 1);
        foreach (var (i, of) in pairs.Index())
        {
            (i == 0 ? relicSetOne : relicSetTwo).txt = Bonus("Two", $"RelicSet.TwoBonus_{Text(of.Key)}", Value("two", of.Key) * 100);
            if (of.Count() == 4) relicSetTwo.txt = Bonus("Four", $"RelicSet.FourBonus_{Text(of.Key)}", Value("four", of.Key));
        }

        // Of two pairs the second one stands under its own number.
        float Value(string count, int id) => _Global.FLOAT((set?.At(count, "s" + Text(id)) ?? set?.At(count, "a0"))?["value"]);
        static string Bonus(string count, string text, float value = 0) => $"{Datas.getArString($"RelicReport.{count}Bonus")}: {Datas.GetFormattedString(text, value)}";
    }

    /// <summary>Of those who only helped none are told, and the row is lower.</summary>
    public void HideRelics()
    {
        rect.Height = panelBack.rect.Height = relics[0].rect.Y - 4;
        foreach (var part in (UIObject[])[relicSetOne, relicSetTwo, .. relics]) part.SetVisible(false);
    }

    private void Toggle(HeroRelicReportItem relic)
    {
        open = open == relic || relic.IsEmpty ? null : relic;
        open?.Tell(detail);
    }

    private void DrawRelics()
    {
        foreach (var relic in relics) relic.Draw();
        relicSetOne.Draw();
        relicSetTwo.Draw();
        if (open == null) return;
        detailBack.Draw();
        detail.Draw();
    }
}
