/*
 * Plots the number of troops in each round as a curve with numbered axes. The public refresh sorts
 * the counts, sets the axis texts, collects the round numbers in ticks and has the private Draw
 * render the curve into a texture for the line label. The public Draw then paints the labels and
 * reuses the one x0 label for each tick.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The curve of the player's troops over the rounds of a battle.</summary>
public sealed class ReportBezierLineObj : UIObject
{
    public Label titlelabel = null!, sheet = null!, line = null!, hint = null!, turns = null!, hengxian = null!, shuxian = null!;
    /// <summary>The numbers at the upright axis, from below.</summary>
    public Label y0 = null!, y1 = null!, y2 = null!, y3 = null!;
    /// <summary>The template for the numbers of the rounds.</summary>
    public Label x0 = null!;
    public int oneXOffset = 5;

    private const int FewestSamples = 12;

    /// <summary>
    /// Where each round number is centred and what it says; refilled by refresh, and left empty
    /// when there are no troops.
    /// </summary>
    private readonly List<(float At, string Text)> ticks = [];

    public void refresh(HashObject? told)
    {
        (titlelabel.txt, turns.txt) = (Datas.getArString("BattleReport.BattleLog_GraphTitle"), Datas.getArString("BattleReport.BattleLog_Abscissa"));
        // Sorted from the largest down, so the first value is the top of the upright axis; without
        // rounds it is 0 and the hint is shown.
        long[] values = [.. (told ?? []).Select(round => _Global.INT64(round.Value)).OrderDescending()];
        var (most, last) = (values.FirstOrDefault(), values.Length - 1);
        ticks.Clear();
        foreach (var label in (Label[])[line, turns, hengxian, shuxian, y0, y3]) label.SetVisible(most > 0);
        y1.SetVisible(most > 2);
        y2.SetVisible(most > 2);
        hint.txt = most > 0 ? "" : Datas.getArString("BattleReport.BattleLog_NoTroop");
        if (most <= 0) return;
        // With 10 troops at most the axis reads 0, 3, 6 and 10. At 2 or fewer the middle numbers
        // are hidden.
        var third = (long)MathF.Round(most / 3f);
        (y0.txt, y1.txt, y2.txt, y3.txt) = ("0", _Global.NumSimlify(third), _Global.NumSimlify(2 * third), _Global.NumSimlify(most));
        var (width, height) = ((int)line.rect.Width, (int)line.rect.Height);
        if (most > 2 && last > oneXOffset) oneXOffset = last switch { <= 50 => 5, <= 100 => 10, <= 150 => 15, _ => oneXOffset };
        // Whole division leaves out the last step, which would crowd or cover the number at the
        // end: for last 23 and steps of 5 it gives 5, 10 and 15, and 23 is added below.
        for (var tick = 1; most > 2 && tick < last / oneXOffset; tick++) ticks.Add((line.rect.X + (float)width * tick * oneXOffset / last, _Global.GetString(tick * oneXOffset)));
        ticks.Add((line.rect.X, "0"));
        ticks.Add((line.rect.Right, _Global.GetString(Math.Max(0, last))));
        Draw(values, most, width, height);
    }

    /// <summary>Draws the curve. One round alone is a flat line.</summary>
    private void Draw(long[] values, long most, int width, int height)
    {
        // One round needs two points of its own, as the spacing divides by the number of rounds
        // less one.
        List<Vector3> points = values.Length == 1 ? [new(0, height, 0), new(width, height, 0)]
            : [.. values.Select((value, i) => new Vector3(MathF.Ceiling((float)width / (values.Length - 1) * i), MathF.Ceiling((float)height / most * value), 0))];
        var textures = TextureMgr.Instance;
        // With a width of 400, 20 points get 80 segments; 200 points would get 8 and are raised to
        // 12.
        textures.segmentNum = Math.Max(FewestSamples, 4 * width / points.Count);      // PERF: near points need no thousand samples between them
        textures.InitCanvas(points, width, height);
        line.Background = textures.m_texure;
    }

    public override void Draw()
    {
        if (!visible || !IsPaint()) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<Label>)[sheet, titlelabel, hengxian, shuxian, line, y0, y1, y2, y3, turns, hint]) part.Draw();
        foreach (var (at, text) in ticks)
        {
            x0.rect.X = at - x0.rect.Width / 2;
            x0.txt = text;
            x0.Draw();
        }
        Gui.Current.EndGroup();
    }
}
