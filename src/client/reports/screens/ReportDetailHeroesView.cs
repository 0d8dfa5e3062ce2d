/*
 * Lists the heroes of one side in a table of three columns. SetUIData turns each hero into
 * finished texts and fits the height to their number; Draw then writes those texts into the same
 * few cell labels, row after row. Nothing is looked up while drawing.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The heroes of one side: their might, and how many of their troops were left.</summary>
public sealed class ReportDetailHeroesView : UIObject
{
    public Label bg = null!, titleBg = null!;
    /// <summary>Name, might, what was left: captions, and templates that draw row after row.</summary>
    public Label[] captions = [], cells = [];
    public float pitch = 32, top = 80;

    /// <summary>
    /// Each row holds name, might and what was left, in the order of cells, which may have three
    /// labels at most.
    /// </summary>
    private readonly List<string[]> rows = [];

    public void SetUIData(HashObject? heroes)
    {
        rows.Clear();
        foreach (var (_, hero) in heroes ?? [])
        {
            var might = _Global.GetString(hero.At("newDetail", "totalMight"));
            // Might that is not a number is shown as it stands, and without newDetail the
            // percentage stays empty.
            rows.Add([Datas.getArString(_Global.GetString(hero["NAME"])), _Global.IsNumber(might) ? _Global.NumFormat(_Global.INT64(might)) : might,
                hero["newDetail"] is { } detail ? _Global.GetString(detail["remainMightPercentage"]) + "%" : ""]);
        }
        titleBg.txt = Datas.getArString("BattleReport.Details_CombatHero");
        (captions[0].txt, captions[1].txt, captions[2].txt) = (Datas.getArString("Report.HeroName"),
            Datas.getArString("Report.Might"), Datas.getArString("BattleReport.Details_TroopRemaining"));
        // Three rows at the default sizes give 80 + 96 + 18 = 194, and a background of 184.
        rect.Height = top + rows.Count * pitch + 18;
        bg.rect.Height = rect.Height - 10;
    }

    public override void Draw()
    {
        if (!visible || !IsPaint()) return;
        Gui.Current.BeginGroup(rect);
        bg.Draw();
        titleBg.Draw();
        foreach (var caption in captions) caption.Draw();
        for (var i = 0; i < rows.Count; i++)
        {
            Gui.Current.BeginGroup(new(0, top + i * pitch, rect.Width, pitch));
            for (var column = 0; column < cells.Length; column++)
            {
                // The label is shared by all rows, so it must be drawn before the next row
                // overwrites its text.
                cells[column].txt = rows[i][column];
                cells[column].Draw();
            }
            Gui.Current.EndGroup();
        }
        Gui.Current.EndGroup();
    }
}
