/*
 * Checks how a Grid shares its width and height among columns and rows and where its cells end up.
 * The tests put Probe frames into the cells, call Reorder and read the rectangle each probe was
 * granted. Frame turns "least..most" into width limits, and Probes collects the probes by visiting
 * the tree. A probe without a rectangle shows that the grid could not be laid out.
 */
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class GridTests
{
    /// <summary>Columns as "size" or "size:least..most" of the frame inside, and how 0 to n units are shared among them.</summary>
    [Theory]
    [InlineData("100 *1 *3", 500, "100 100 300")]
    [InlineData("auto auto auto", 100, "34 33 33")]
    [InlineData("*1 *2", 200, "67 133")]
    [InlineData("auto:40.. 10 auto", 100, "65 10 25")]
    [InlineData("10 auto:..31 auto", 100, "10 31 59")]
    [InlineData("auto:..20 auto", 100, "20 80")]
    [InlineData("auto:..20 10", 100, "20 10")]
    [InlineData("auto:..20 10 *1", 100, "20 10 70")]
    [InlineData("*1:60.. *2", 200, "67 133")]
    [InlineData("*1:60.. *2", 181, "61 120")]
    [InlineData("*2 *1:60..", 181, "121 60")]
    [InlineData("*2 *1:..20", 200, "133 67")]
    [InlineData("30 40:40..", 50, "30 40")]
    [InlineData("*1 *0", 100, "100 0")]
    [InlineData("*1 *0:50..", 100, "100 0")]
    [InlineData("0 *1", 100, "0 100")]
    [InlineData("", 100, "")]
    [InlineData("*1:30..30", 100, null)]      // a fixed frame has no say in a weight
    [InlineData("50:60..", 100, null)]
    [InlineData("50:..40", 100, null)]
    public void ALengthIsShared(string columns, int width, string? expected)
    {
        // Fixed columns are served first: of 500 units "100 *1 *3" leaves 400, shared 1 to 3 as
        // 100 and 300. Automatic columns start from the minimum of their frame and share the rest
        // evenly: "auto:40.. 10 auto" has 50 units left of 100, so it gives 40 + 25, 10 and 25.
        // Fixed widths are not squeezed, so "30 40:40.." keeps 70 units in a grid of 50.
        var grid = new Grid(0, 0);
        var frames = columns.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select((text, i) =>
        {
            // A column without a colon gets "..", which sets neither limit on its frame.
            var (size, bounds) = text.Split(':') is [var s, var b] ? (s, b) : (text, "..");
            grid.AddItem(Frame(bounds), (uint)i, 0);
            grid.ColumnDefinitions[i].Width = UISize.ConvertToUISize(size == "auto" ? "" : size)!;
            return i;
        }).ToArray();
        var probes = Probes(grid);
        grid.Reorder(0, 0, (uint)width, 50);
        // A null expectation means that the whole grid is refused, so each frame must show "-",
        // not only the one whose limits clash.
        Assert.Equal(expected?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? frames.Select(_ => "-"),
            probes.Select(p => p.Granted?.Width.ToString(CultureInfo.InvariantCulture) ?? "-"));
    }

    [Fact]
    public void CellsLieBesideAndBelowEachOtherInsideTheBorder()
    {
        var grid = new Grid { Border = new(5, 7, 10, 20) };
        Probe first = new(), last = new();
        grid.AddItem(first);
        // The column comes before the row, and the grid grows to hold the cell: 2, 1 makes three
        // columns and two rows.
        grid.AddItem(last, 2, 1);
        Assert.Equal((2, 3), (grid.RowDefinitions.Count, grid.ColumnDefinitions.Count));
        foreach (var column in grid.ColumnDefinitions) column.Width.Value = 30;
        grid.Row(0).Value = 40;
        grid.Reorder(100, 200, 102, 130);
        // The border counts left, right, top, bottom. The last cell starts at 100 + 5 + 2 × 30 =
        // 165 and 200 + 10 + 40 = 250, and its open row takes what is left: 130 - 10 - 20 - 40 =
        // 60.
        Assert.Equal((new RectF(105, 210, 30, 40), new RectF(165, 250, 30, 60)), (first.Granted, last.Granted));
        // Three fixed columns and the border fix the width at 90 + 12 = 102, while the height only
        // has a minimum of 40 + 30 = 70.
        Assert.Equal((102u, 102u, 70u), (grid.MinWidth, grid.MaxWidth, grid.MinHeight));
    }

    [Fact]
    public void AHiddenRowMovesThoseBelowUp()
    {
        var grid = new Grid();
        Probe above = new(), below = new();
        grid.AddItem(above, 0, 0);
        grid.AddItem(below, 0, 1);
        grid.Row(0).Value = 30;
        grid.Reorder(0, 0, 100, 100);
        Assert.Equal(30, below.Granted?.Y);
        grid.Row(0).Value = 0;
        grid.Reorder(0, 0, 100, 100);
        Assert.Equal((0, 0), (above.Granted?.Height, below.Granted?.Y));
        above.MinHeight = 20;   // it cannot be hidden any more: nothing moves
        grid.Reorder(0, 0, 100, 500);
        // The minimum of 20 contradicts the row height of 0, so this Reorder grants nothing and
        // the probe still holds 100 from the call before, not 500.
        Assert.Equal(100, below.Granted?.Height);
    }

    [Fact]
    public void ACellCanBeEmptied()
    {
        var grid = new Grid(1, 1);
        grid.AddItem(new Probe { Name = "gone" });
        grid.AddItem(null);
        // Emptying a cell outside the grid must not make it grow, hence the single row below.
        grid.AddItem(null, 5, 5);
        Assert.Null(grid.FindItem("gone"));
        Assert.Single(grid.RowDefinitions);
    }

    private static Probe Frame(string bounds)
    {
        var frame = new Probe();
        // Limits that do not have exactly one ".." stop the test instead of passing as no limits.
        if (bounds.Split("..") is not [var least, var most]) throw new FormatException(bounds);
        if (least != "") frame.MinWidth = uint.Parse(least, CultureInfo.InvariantCulture);
        if (most != "") frame.MaxWidth = uint.Parse(most, CultureInfo.InvariantCulture);
        return frame;
    }

    private static List<Probe> Probes(UIFrame root)
    {
        List<Probe> found = [];
        root.VisitItems((frame, _, _) =>
        {
            // The walk also meets the grid itself, which is passed over; returning true keeps the
            // walk going.
            if (frame is Probe probe) found.Add(probe);
            return true;
        }, 0, null);
        return found;
    }
}
