/*
 * Checks the range and weight a UISize holds for one side of a frame, and how a Panel places,
 * finds and visits its children. Size builds a UISize from plain numbers and Text turns one back
 * into a string, so range and weight are compared in one assertion. Levels records the level
 * VisitItems hands to each frame until the predicate refuses to go on.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class FrameTests
{
    /// <summary>
    /// Cover takes the larger minimum and the smaller maximum: 10 to 20 covered by 15 to 30 leaves
    /// 15 to 20. A weight the size already has wins (3 against 2), otherwise the other's is taken.
    /// </summary>
    [Theory]
    [InlineData(10, 20, 0, 15, 30, 0, "[15, 20]")]
    [InlineData(10, 20, 0, 25, 30, 0, null)]
    [InlineData(10, 20, 0, 0, null, 2, "[10, 20] *2")]
    [InlineData(0, null, 3, 5, null, 2, "[5, ...] *3")]
    [InlineData(0, null, 0, 30, 10, 0, null)]
    [InlineData(7, 7, 0, 7, 7, 0, "[7, 7]")]
    [InlineData(7, 7, 0, 8, 8, 0, null)]
    public void ASizeIsNarrowedToWhatFitsBothOrNotAtAll(int min, int? max, int weight, int otherMin, int? otherMax, int otherWeight, string? expected)
    {
        var size = Size(min, max, weight);
        // Cover changes the size in place, so the text is taken first to show that a refused size
        // stays as it was.
        var before = Text(size);
        Assert.Equal(expected != null, size.Cover(Size(otherMin, otherMax, otherWeight)));
        Assert.Equal(expected ?? before, Text(size));
    }

    [Theory]
    [InlineData("", "[0, ...]")]
    [InlineData("120", "[120, 120]")]
    [InlineData("*2", "[0, ...] *2")]
    [InlineData("*", null)]
    [InlineData("-1", null)]
    [InlineData("1.5", null)]
    public void SizesAreWritten(string text, string? expected) => Assert.Equal(expected, UISize.ConvertToUISize(text) is { } size ? Text(size) : null);

    [Fact]
    public void ANewSizeIsAutomatic()
    {
        var size = new UISize();
        Assert.Equal((0u, uint.MaxValue, false, false), (size.Min, size.Max, size.HaveValue, size.HaveWeight));
        Assert.Equal("Invoke value without value exists", Assert.Throws<InvalidOperationException>(() => size.Value).Message);
        Assert.Equal("Invoke Weight without value exists", Assert.Throws<InvalidOperationException>(() => size.Weight).Message);
        size.Weight = 3;
        size.MakeZero();
        Assert.Equal("[0, 0]", Text(size));
    }

    [Fact]
    public void APanelLaysItsChildrenOneOverAnother()
    {
        var panel = new Panel { Name = "it", Border = new(5, 5, 5, 5) };
        // The second child bears the panel's own name, so the search for "it" shows that the panel
        // answers before its children.
        Probe[] children = [new(), new() { Name = "it" }, new() { Name = "last" }];
        foreach (var child in children) panel.AddItem(child);
        panel.Reorder(1, 2, 30, 40);
        Assert.All(children, c => Assert.Equal(new RectF(1, 2, 30, 40), c.Granted));
        Assert.Same(panel, panel.FindItem("it"));
        Assert.Same(children[2], panel.FindItem("last"));
        Assert.Null(panel.FindItem("none"));
        Assert.Equal([0u, 1, 2, 3], Levels(panel, _ => true));
        Assert.Equal([0u], Levels(panel, f => f != panel));
        // Siblings get rising levels, 1, 2 and 3, so a refusal at the second child leaves 0, 1, 2.
        Assert.Equal([0u, 1, 2], Levels(panel, f => f != children[1]));
    }

    private static List<uint> Levels(UIFrame root, Predicate<UIFrame> goOn)
    {
        List<uint> levels = [];
        var whole = root.VisitItems((frame, level, _) =>
        {
            levels.Add(level);
            return goOn(frame);
        }, 0, null);
        // Four is the panel plus three children; the helper fits only that tree.
        Assert.Equal(levels.Count == 4, whole);
        return levels;
    }

    private static UISize Size(int min, int? max, int weight)
    {
        var size = new UISize { Min = (uint)min };
        if (max != null) size.Max = (uint)max;
        if (weight > 0) size.Weight = (uint)weight;
        return size;
    }

    private static string Text(UISize size) => size + (size.HaveWeight ? " *" + size.Weight : "");
}
