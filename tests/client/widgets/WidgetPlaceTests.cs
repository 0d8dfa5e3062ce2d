/*
 * Checks where widgets end up on the screen, by reading the area and matrix of recorded paint
 * calls, and what a copied widget takes over from its source. Groups opened around a draw shift
 * the widget, so expected places are the sum of the group offsets and the widget's own rect.
 * Results that outlast a draw, such as ScreenRect, are read from the widget afterwards.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class WidgetPlaceTests : IDisposable
{
    private readonly WidgetStage at = new();

    public void Dispose() => at.Dispose();

    [Theory]
    [InlineData("plain", "110,70,100,50")]
    [InlineData("turned a quarter", "135,45,50,100")]
    [InlineData("turned half in a group in a group", "115,75,100,50")]
    [InlineData("twice as large", "60,45,200,100")]
    [InlineData("wide", "60,70,200,50")]
    [InlineData("mirrored", "110,70,100,50")]
    public void ALabelTurnsAndScalesAboutItsOwnCentre(string how, string painted)
    {
        // In the group at 100,50 the label covers 110,70 to 210,120, so its centre is 160,95. A
        // quarter turn swaps the sides to 50 by 100 and puts the corner at 160 - 25 = 135 and 95 -
        // 50 = 45.
        var label = at.Make<Label>(new(10, 20, 100, 50));
        var inner = new RectF(0, 0, 640, 960);
        switch (how)
        {
            case "turned a quarter": label.rotateAngle = 90; break;
            case "turned half in a group in a group": (label.rotateAngle, inner) = (180, new(5, 5, 600, 600)); break;
            case "twice as large": label.scaleX = label.scaleY = 2; break;
            case "wide": (label.scaleX, label.scaleY) = (2, 1); break;
            case "mirrored": label.flipX = true; break;
        }
        var calls = at.Calls(() =>
        {
            at.Gui.BeginGroup(new(100, 50, 640, 960));
            at.Gui.BeginGroup(inner);
            label.Draw();
            // The label must put the matrix back itself, or its turn would carry over to whatever
            // is drawn next.
            Assert.Equal(Matrix3x2.Identity, at.Gui.Matrix);
            at.Gui.EndGroup();
            at.Gui.EndGroup();
        });
        var picture = calls.Single(c => c.Kind == "picture");
        Assert.Equal($"picture {painted} face", picture.ToString());
        // A half turn and a mirroring leave the area as it was, so the sign of M11 is what tells
        // them from a plain draw.
        Assert.Equal(how is "mirrored" or "turned half in a group in a group", picture.Matrix.M11 < 0);
    }

    [Theory]
    [InlineData(UIRotation.None, "picture -54,-40,256,64 sheet", 1, 1)]
    [InlineData(UIRotation.FLIPX, "picture -150,-40,256,64 sheet", -1, 1)]
    public void APartOfAPictureIsStretchedIntoItsPlace(UIRotation rotation, string painted, int across, int down)
    {
        // The whole sheet is painted, placed so that the part falls on its target. Unmirrored, 32
        // units become 64, so the sheet grows to 256 by 64 and starts at 10 - 32 * 2 = -54.
        var calls = at.Calls(() => UIObject.DrawTextureClipped(new NamedPicture("sheet", 128, 32), new(32, 0, 32, 32), new(10, -40, 64, 64), rotation));
        Assert.Equal(painted, calls[1].ToString());
        Assert.Equal((across, down), (calls[1].Matrix.M11, calls[1].Matrix.M22));
    }

    [Fact]
    public void ABackgroundLiesInItsContainerAlthoughUpsideDown()
    {
        var box = at.Make<ComposedUIObj>(new(200, 300, 100, 50));
        box.background = new NamedPicture("paper", 100, 50);
        Assert.Equal(["picture 200,300,100,50 paper"], at.Paint(box.Draw));
    }

    [Fact]
    public void ThePlaceOnTheScreenIsKeptUpWhileSomebodyWantsIt()
    {
        var label = at.Make<Label>(new(10, 20, 30, 40));
        label.Init();
        RectF Seen(float x)
        {
            label.rect.X = x;
            at.Calls(() =>
            {
                at.Gui.BeginGroup(new(100, 100, 500, 500));
                label.Draw();
                at.Gui.EndGroup();
            });
            return label.ScreenRect;
        }
        // Until somebody asks, drawing leaves the initial value alone. A single request lasts for
        // one draw, so the third draw still reports 102.
        Assert.Equal(new(-1, -1, 0, 0), Seen(1));
        label.MakeNeedScreenRectOnce();
        Assert.Equal(new(102, 120, 30, 40), Seen(2));
        Assert.Equal(102, Seen(3).X);
        // Requests are counted: after two and one withdrawal the place is still kept up, and only
        // the second withdrawal freezes it at 104.
        label.NeedScreenRect = true;
        label.NeedScreenRect = true;
        label.NeedScreenRect = false;
        Assert.Equal(104, Seen(4).X);
        label.NeedScreenRect = false;
        Assert.Equal(104, Seen(5).X);
    }

    [Fact]
    public void OnlyCopiesAreDestroyed()
    {
        var label = at.Make<Label>(text: "row");
        label.OnClickWithParam = _ => { };
        label.NeedScreenRect = true;
        var copy = Copies.Of(label);
        // A copy keeps the text but neither the click handler nor the request for the screen
        // place, and it has a style of its own, so restyling a row leaves its template alone.
        Assert.Equal(("row", null, false), (copy.txt, copy.OnClickWithParam, copy.NeedScreenRect));
        Assert.NotSame(label.mystyle, copy.mystyle);
        // False stands for an original, for null and for a copy already destroyed, so callers need
        // not check beforehand.
        Assert.False(UIObject.TryDestroy(label));
        Assert.False(UIObject.TryDestroy(null));
        Assert.True(UIObject.TryDestroy(copy));
        Assert.False(UIObject.TryDestroy(copy));
        Assert.True(label.Alive);
    }
}
