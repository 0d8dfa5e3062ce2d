/*
 * Plays a click on two panels whose buttons share one rectangle, and checks that the one with the
 * lower GuiDepth gets the click and the tip but is painted last.
 */
namespace Highmarch.Engine.Tests;

public class StageGuiTests
{
    sealed class Panel : Component
    {
        public int Order;
        public readonly List<string> Log = [];
        public override int GuiDepth => Order;

        protected override void OnGui()
        {
            var gui = Gui.Current;
            if (gui.Button(this, new(0, 0, 100, 100), new(Object.Name, tip: Object.Name), gui.Skin.Button)) Log.Add("clicked");
            gui.BeginGroup(new(500, 500, 1, 1));   // what one host leaves open does not touch the next
        }
    }

    [Fact]
    public void TheFrontPanelIsAskedFirstAndPaintedLast()
    {
        var painter = new RecordingPainter();
        // The stage must be current before the objects are made, since their constructors are not
        // given one.
        var stage = Stage.Current = new() { Gui = new(painter) };
        var front = new SceneObject("front").Add<Panel>();
        var back = new SceneObject("back").Add<Panel>();
        // front keeps depth 0 and so lies before back.
        back.Order = 5;
        new Pointer(stage).Play("move 10,10 click 10,10");
        Assert.Equal((1, 0), (front.Log.Count, back.Log.Count));
        Assert.Equal(["back", "front"], painter.Texts.Take(2));
        Assert.Equal("front", stage.Gui.Tip);
    }
}
