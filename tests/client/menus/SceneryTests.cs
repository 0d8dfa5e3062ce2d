namespace Highmarch.Client.Tests;

/// <summary>The place that is painted on a screen's boards shows below its list, not between the rows.</summary>
public sealed class SceneryTests : IDisposable
{
    private readonly WidgetStage at = new();

    public void Dispose() => at.Dispose();

    private sealed class ListMenu : WYXMenu
    {
        public float End;

        public override void DrawItem() => TellListEnd(End);
    }

    [Theory]
    [InlineData(0, 640)]
    [InlineData(500, 640)]
    [InlineData(700, 700)]
    [InlineData(800, null)]         // a strip would show no place
    public void ItBeginsWhereTheListEnds(int end, int? from)
    {
        var menu = at.Make<ListMenu>(new(0, 0, 640, 960));
        (menu.End, menu.scenery) = (end, new NamedPicture("place", 100, 50));
        menu.SetVisible(true);
        at.Paint(menu.Draw);
        var painted = at.Calls(menu.Draw).Where(call => call.Kind == "picture").Select(call => call.Area).ToList();
        Assert.Equal((from, from == null ? null : 960),
            (painted.Count == 0 ? null : (int?)painted.Min(area => area.Y), painted.Count == 0 ? null : (int?)painted.Max(area => area.Bottom)));
    }
}
