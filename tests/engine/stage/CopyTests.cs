/*
 * Copies a small tree of scene objects whose component holds many kinds of members, and checks
 * what the copy owns, shares or leaves out. References into the tree must lead to the copied
 * counterparts, those out of it to the same object as before. Settings, which is ICopied, is made
 * anew, while Data and the material are shared. Handlers are left out.
 */
namespace Highmarch.Engine.Tests;

public class CopyTests : StageTest
{
    sealed class Row : Component
    {
        public string Text = "";
        public int Count { get; set; }
        public GuiStyle Style = new();
        public GuiContent Content { get; set; } = new();
        public Row? Inner, Outside;
        public List<Row> Rows = [];
        public Dictionary<string, Row[]> ByName = [];
        public SceneObject? Where;
        public (Row? Row, int Number) Pair;
        public Material? Material;
        public Settings? Own;
        public Data? Shared;
        public Row? Loose;
        public Action? OnClick;
        public event Action? Changed;
        /// <summary>
        /// Not carried over: the original has run once, yet the first Run of the copy gives 1 and
        /// not 2.
        /// </summary>
        int running;

        public int Run() => ++running;
        /// <summary>
        /// An event can be read only inside its own class, so the test has to ask here.
        /// </summary>
        public bool Listened => Changed != null;
    }

    sealed class Settings : ICopied
    {
        public float Speed { get; set; }
    }

    sealed class Data
    {
        public int Value;
    }

    [Fact]
    public void ACopyIsWhatAFileCouldHold()
    {
        var top = new SceneObject("row") { Layers = 4, LocalPosition = new(1, 2, 3), Active = false };
        var child = new SceneObject("button");
        child.Attach(top, Keep.Local);
        var outside = new SceneObject("outside").Add<Row>();
        var inner = child.Add<Row>();
        var row = top.Add<Row>();
        (row.Text, row.Count, row.Style.FontSize, row.Content.Text) = ("title", 7, 30, "shown");
        (row.Inner, row.Outside, row.Where, row.Pair) = (inner, outside, child, (inner, 3));
        row.Rows.Add(inner);
        row.ByName["both"] = [inner, outside];
        (row.Material, row.Own, row.Shared, row.Loose) = (new(), new() { Speed = 2 }, new() { Value = 5 }, new() { Text = "loose", Inner = inner });
        row.OnClick = () => { };
        row.Changed += row.OnClick;
        row.Run();

        var made = top.Copy();
        var copy = made.Get<Row>()!;
        var copied = made.Child("button")!.Get<Row>()!;
        Assert.Equal(("row(Clone)", 4u, new(1, 2, 3), false), (made.Name, made.Layers, made.LocalPosition, made.Active));
        Assert.Equal(("title", 7, 30, "shown"), (copy.Text, copy.Count, copy.Style.FontSize, copy.Content.Text));
        Assert.NotSame(row.Style, copy.Style);
        Assert.NotSame(row.Content, copy.Content);
        Assert.NotSame(inner, copied);
        Assert.Same(copied, copy.Inner);
        Assert.Same(outside, copy.Outside);
        Assert.Same(copied.Object, copy.Where);
        Assert.Equal((copied, 3), copy.Pair);
        Assert.Equal([copied], copy.Rows);
        Assert.Equal([copied, outside], copy.ByName["both"]);
        Assert.Same(row.Material, copy.Material);
        Assert.Same(row.Shared, copy.Shared);
        Assert.NotSame(row.Own, copy.Own);
        Assert.Equal(2, copy.Own!.Speed);
        // This Row sits on no scene object, so it is not part of the tree; it is copied all the
        // same, and its reference to the child is led over too.
        Assert.NotSame(row.Loose, copy.Loose);
        Assert.Equal("loose", copy.Loose!.Text);
        Assert.Same(copied, copy.Loose.Inner);
        Assert.Null(copy.OnClick);
        Assert.False(copy.Listened);
        Assert.Equal(1, copy.Run());
        // Leading references over must not write into the original, whose field and list still
        // hold the old child.
        Assert.Same(inner, row.Inner);
        Assert.Equal([inner], row.Rows);
    }
}
