/*
 * Stacks the generals, heroes and troops of an outpost under each other and fits a frame around
 * them. A subclass hands its records to Show, which fills the three lists, writes the amounts and
 * then lets Relayout choose what is visible and where it stands. DrawSections paints the parts,
 * and it is left to the subclass to call it. Init must run before Show, and OnPopOver empties the
 * lists again.
 */
namespace Highmarch.Client;

/// <summary>Generals, heroes and troops: a section each, in a frame that grows with them. Without a general nobody is there.</summary>
public abstract class TroopSections : UIObject
{
    private const int Air = 10, Below = 15;

    public Label lbLowerFrame = null!, lbKnights = null!, lbHeroes = null!, lbTroops = null!,
        lbKnightAmount = null!, lbHeroAmount = null!, lbTroopAmount = null!, lbTroopTips = null!;
    public UIList knightList = null!, heroList = null!, troopList = null!;
    public OutpostTabMyTroopsKnightItem knightItem = null!;
    public OutpostTabMyTroopsHeroItem heroItem = null!;
    public OutpostTroopItem troopItem = null!;

    public override void Init()
    {
        base.Init();
        lbLowerFrame.setBackground("square_blackorg", TextureType.DECORATION);
        foreach (var (head, amount, name) in ((Label, Label, string)[])
            [(lbKnights, lbKnightAmount, "Common.Generals"), (lbHeroes, lbHeroAmount, "AVA.Outpost_mytroops_heroes"),
            (lbTroops, lbTroopAmount, "AVA.outpost_TroopsInOutpost")])
        {
            head.setBackground("Brown_Gradients", TextureType.DECORATION);
            head.txt = Datas.getArString(name);
            amount.rect = head.rect;
        }
        foreach (var list in (UIList[])[knightList, heroList, troopList]) list.Init();
    }

    protected void Show(IEnumerable<GeneralInfoVO> knights, IEnumerable<HeroInfo> heroes, IReadOnlyList<BarracksBase.TroopInfo> troops)
    {
        Fill(knightList, knightItem, [.. knights.OrderByDescending(knight => knight.knightLevel)]);
        Fill(heroList, heroItem, [.. heroes.OrderByDescending(hero => hero.Level)]);
        Fill(troopList, troopItem, troops);
        lbKnightAmount.txt = Amount(knightList.GetItemsCnt());
        lbHeroAmount.txt = Amount(heroList.GetItemsCnt());
        // Generals and heroes are counted by rows, troops by the sum of what is owned. The sum
        // runs in long, so that many large stacks don't overflow an int.
        lbTroopAmount.txt = Amount(troops.Sum(troop => (long)troop.owned));
        Relayout(knightList.GetItemsCnt() > 0, heroList.GetItemsCnt() > 0);
    }

    private static string Amount(long count) => $"{Datas.getArString("AVA.Outpost_mytroops_amount")} {_Global.NumFormat(count)}";

    /// <summary>PERF: the rows that are there show the new records; making 74 anew takes longer than all the rest of an opening.</summary>
    private static void Fill(UIList list, UIObject template, IReadOnlyList<object> records)
    {
        // The rows are copied out before the list is cleared, so that they can be put back in.
        // With 5 rows and 3 records the last two are destroyed; with 3 rows and 5 records two are
        // copied from the template.
        List<UIObject> rows = [.. list.items ?? []];
        list.Clear();
        for (var i = records.Count; i < rows.Count; i++) TryDestroy(rows[i]);
        for (var i = 0; i < records.Count; i++)
        {
            var row = i < rows.Count ? rows[i] : Copies.Of(template);
            // Only a fresh copy is initialised; a reused row just gets its new record.
            if (i >= rows.Count) row.Init();
            row.SetUIData(records[i]);
            list.AddItem(row);
        }
    }

    /// <summary>
    /// Here hasTroops means that there is at least one general, whatever the troop list holds.
    /// </summary>
    private void Relayout(bool hasTroops, bool hasHeroes)
    {
        foreach (var part in (UIObject[])[lbKnights, lbKnightAmount, knightList, lbHeroes, lbHeroAmount, lbTroops, lbTroopAmount, troopList]) part.SetVisible(hasTroops);
        heroList.SetVisible(hasTroops && hasHeroes);
        // One label serves both notes: without generals it stands alone, without heroes it takes
        // the place of the hero list.
        lbTroopTips.SetVisible(!hasTroops || !hasHeroes);
        lbTroopTips.txt = Datas.getArString(hasTroops ? "AVA.Outpost_mytroops_noherosnote" : "AVA.Outpost_mytroops_notroopsnote");
        var top = lbLowerFrame.rect.Y + Air;
        // Hidden parts are left out of the stack, so they take up no room. The amounts copy the
        // headings' places only afterwards, when those are final.
        var bottom = Stack(top, hasTroops ? [lbKnights, knightList, lbHeroes, hasHeroes ? heroList : lbTroopTips, lbTroops, troopList] : [lbTroopTips]);
        (lbKnightAmount.rect, lbHeroAmount.rect, lbTroopAmount.rect) = (lbKnights.rect, lbHeroes.rect, lbTroops.rect);
        // One Air was already spent above top, so the second falls below the last part. With the
        // frame at 50 and parts from 60 to 360 it is 320 high and ends at 370, and the whole at
        // 385.
        lbLowerFrame.rect.Height = bottom - top + 2 * Air;
        rect.Height = lbLowerFrame.rect.Bottom + Below;
    }

    /// <summary>
    /// Sets each part's top to the bottom of the one before and returns the last bottom. Heights
    /// must be final by then.
    /// </summary>
    private static float Stack(float from, params ReadOnlySpan<UIObject> parts)
    {
        foreach (var part in parts)
        {
            part.rect.Y = from;
            from = part.rect.Bottom;
        }
        return from;
    }

    public override void Update()
    {
        base.Update();
        heroList.Update();      // some heroes' dresses move
    }

    protected void DrawSections()
    {
        lbKnights.Draw();
        lbKnightAmount.Draw();
        knightList.Draw();
        lbHeroes.Draw();
        lbHeroAmount.Draw();
        heroList.Draw();
        lbTroops.Draw();
        lbTroopAmount.Draw();
        troopList.Draw();
        lbTroopTips.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        foreach (var list in (UIList[])[knightList, heroList, troopList]) list.Clear(true);
    }
}
