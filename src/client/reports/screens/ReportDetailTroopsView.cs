/*
 * Shows for one side how many of each kind of troops fought, survived, were wounded and died, with
 * a button that leads to the hospital. SetUIData reads the report into rows, chooses the captions,
 * decides whether the button is shown and fits the height. Draw passes each row to DrawRow, which
 * fills the shared template labels and paints them at that row's place. An empty caption switches
 * off its whole column.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What became of each kind of troops of one side.</summary>
public sealed class ReportDetailTroopsView : UIObject
{
    /// <summary>
    /// Ids from here on take their names from "fortName.f", lower ones from "unitName.u".
    /// </summary>
    private const int FirstDefence = 50;

    private readonly record struct Row(Tile Picture, string Name, long Fought, long Survived, long Wounded, long Dead);

    public Label bg = null!, titleBg = null!, tooWeakToInspectLabel = null!;
    /// <summary>Templates: they draw row after row.</summary>
    public Label unitIcon = null!, unitName = null!, line = null!;
    /// <summary>Over the counts: fought, survived, wounded, dead.</summary>
    public Label[] captions = [], counts = [];
    public float pitch = 74, top = 46;
    /// <summary>Beside the title: the side's wounded wait in a hospital of the player.</summary>
    public Button btnHeal = null!;

    private readonly List<Row> rows = [];
    private bool isBoss;

    /// <summary>A dragon has health in place of troops. With the city that they came from, its wounded can be healed from here.</summary>
    public void SetUIData(HashObject? troops, string? title = null, bool tooWeakToInspect = false, bool isWorldBoss = false, int cityId = 0)
    {
        rows.Clear();
        isBoss = isWorldBoss;
        // A side that can't be inspected gets no rows, even if the report holds its troops.
        foreach (var (key, kind) in tooWeakToInspect ? [] : troops ?? [])
        {
            // The key has one leading character before the number: "u12" gives 12.
            var (id, fought, survived, wounded) = (_Global.INT32(key[1..]), _Global.INT64(kind["a0"]), _Global.INT64(kind["a1"]), _Global.INT64(kind["a3"]));
            if (fought == 0) continue;
            var name = isBoss ? "WorldBoss.BossUnit_Text1" : id >= FirstDefence ? "fortName.f" + _Global.GetString(id) : "unitName.u" + _Global.GetString(id);
            // The dead are worked out, not read: of 100 who fought, with 60 alive and 25 wounded,
            // 15 died.
            rows.Add(new(
                TextureMgr.Instance.UnitSpt.GetTile(isBoss ? "Dragon_Avatar" : "ui_" + _Global.GetString(id)),
                T(name), fought, survived, wounded, fought - survived - wounded));
        }
        // Needs both wounded in this report and wounded still in that city's hospital; the
        // hospital is asked only if the first holds.
        btnHeal.SetVisible(rows.Exists(row => row.Wounded > 0) && HospitalMenu.GetWoundedInHospital(cityId).Count > 0);
        btnHeal.txt = T("Hospital.Healbutton");
        // Set anew each time, because the handler keeps the city of this call.
        btnHeal.OnClick = () => MenuMgr.Instance.PushMenu("HospitalHealPopMenu", cityId, "trans_zoomComp");
        titleBg.txt = title ?? T(isBoss ? "WorldBoss.Report_Text8" : "Report.TroopInfo");
        tooWeakToInspectLabel.txt = tooWeakToInspect ? T("Report.UnrevealTips") : "";
        // A boss fills only the first two columns; DrawRow skips the empty ones.
        string[] names = isBoss
            ? ["WorldBoss.Report_Text10", "WorldBoss.Report_Text11", "", ""]
            : ["BattleReport.Fought", "BattleReport.Survived", "BattleReport.Injured", "BattleReport.Death"];
        for (var i = 0; i < captions.Length; i++) captions[i].txt = names[i] == "" ? "" : T(names[i]);
        // Three rows at the default sizes give 46 + 12 + 222 = 280. An empty table keeps 8 for its
        // rows, and the text for a hidden side gets 50.
        rect.Height = top + 12 + (tooWeakToInspect ? 50 : Math.Max(8, rows.Count * pitch));
        bg.rect.Height = rect.Height - 10;
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        // Only the table waits for IsPaint. The button is drawn in either case, so the check must
        // not move up to guard the whole method.
        if (IsPaint()) DrawTroops();
        btnHeal.Draw();
        Gui.Current.EndGroup();
    }

    private void DrawTroops()
    {
        bg.Draw();
        titleBg.Draw();
        tooWeakToInspectLabel.Draw();
        for (var i = 0; i < rows.Count; i++) DrawRow(rows[i], new(0, top + i * pitch, rect.Width, pitch), i == 0);
    }

    /// <summary>
    /// Positions of the templates are relative to the row, since place opens a group of its own.
    /// The line goes above each row but the first, and so only between rows.
    /// </summary>
    private void DrawRow(Row row, RectF place, bool isFirst)
    {
        Gui.Current.BeginGroup(place);
        if (!isFirst) line.Draw();
        (unitIcon.useTile, unitIcon.tile, unitName.txt) = (true, row.Picture, row.Name);
        unitIcon.Draw();
        unitName.Draw();
        // Same order as captions and counts; counts may have four labels at most, and captions no
        // fewer than counts.
        ReadOnlySpan<long> numbers = [row.Fought, row.Survived, row.Wounded, row.Dead];
        for (var i = 0; i < counts.Length; i++)
        {
            if (captions[i].txt == "") continue;
            counts[i].txt = _Global.NumFormat(numbers[i]);
            captions[i].Draw();
            counts[i].Draw();
        }
        Gui.Current.EndGroup();
    }
}
