/*
 * Checks the drawable elements, buttons, labels and pictures, by what they paint and how they
 * answer the pointer. A test either sets at.Draw and plays pointer steps, or paints once with
 * at.Paint and compares the calls that reached the painter. Clicks are collected in heard, and the
 * sounds they cause in at.Sounds. Elements keep state from one drawing to the next, so the order
 * of the steps matters in each test.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class SimpleElementTests : IDisposable
{
    private readonly WidgetStage at = new();
    private readonly List<string> heard = [];

    public void Dispose() => at.Dispose();

    [Fact]
    public void AButtonCallsTheFirstThatWaitsForIt()
    {
        var button = new SimpleButton { rect = new(10, 10, 100, 50), clickParam = "argument", OnClickWithParam = p => heard.Add((string)p!) };
        at.Draw = button.Draw;
        at.Pointer.Play("click 20,20");
        // The handlers are added from the weakest to the strongest while the earlier ones stay
        // set: OnClick goes before XmlOnClick, and that before OnClickWithParam.
        button.XmlOnClick = () => heard.Add("layout");
        at.Pointer.Play("click 20,20");
        button.OnClick = () => heard.Add("code");
        // The second press is released outside the button and is no click, so "code" is heard only
        // once.
        at.Pointer.Play("click 20,20 down 20,20 up 200,20");
        button.EnableBlueButton(false);
        at.Pointer.Play("click 20,20");
        button.EnableBlueButton(true);
        button.visible = false;
        at.Pointer.Play("click 20,20");
        button.visible = true;
        button.action = "pushMenu";
        at.Pointer.Play("click 20,20");
        Assert.Equal(["argument", "layout", "code"], heard);
        // Four taps for three calls: the click with an action set sounds too but reaches none of
        // the handlers, while the disabled and the hidden button stay silent.
        Assert.Equal(Enumerable.Repeat("on_tap", 4), at.Sounds);
    }

    [Fact]
    public void AButtonLooksPressedUntilThePointerLeaves()
    {
        var button = new SimpleButton { rect = new(10, 10, 100, 50) };
        (button.mystyle.Normal.Background, button.mystyle.Active.Background) = (new NamedPicture("up", 1, 1), new NamedPicture("down", 1, 1));
        at.Draw = button.Draw;
        // Leaving the button ends the press for good: coming back with the pointer still down
        // shows "up", and only a new press shows "down" again.
        Assert.Equal(["down", "down", "up", "up", "up", "down"], ((string[])["down 20,20", "drag 30,30", "drag 300,30", "drag 30,30", "up 30,30", "down 20,20"]).Select(step =>
        {
            at.Pointer.Play(step);
            return at.Painter.Calls.Last(c => c.Kind == "picture").Text;
        }));
    }

    [Fact]
    public void ATurnedAndFadedButtonLeavesTheGuiAsItWas()
    {
        var (matrix, color) = (Matrix3x2.CreateScale(2), new Color(1, 0.5f, 0.5f, 0.9f));
        var button = new SimpleButton { rect = new(0, 0, 100, 200), rotateAngle = 90, alpha = 0.5f, txt = "x", OnClick = () => heard.Add("click") };
        at.Draw = () =>
        {
            (at.Gui.Matrix, at.Gui.Color) = (matrix, color);
            button.Draw();
            Assert.Equal((matrix, color), (at.Gui.Matrix, at.Gui.Color));
        };
        // Turned by 90 degrees about its centre 50,100 the button covers -50 to 150 across and 50
        // to 150 down. With the scale of 2, the click at 280,200 falls on 140,100, inside, and
        // 100,40 falls on 50,20, which only the unturned button would cover.
        at.Pointer.Play("click 280,200 click 100,40");   // the second one lies beside the turned button
        Assert.Single(heard);
        // The button's alpha replaces the 0.9 of the GUI; multiplied, it would be 0.45.
        Assert.Equal(0.5f, at.Painter.Calls.Last(c => c.Kind == "text").Color.A);
    }

    [Fact]
    public void FontAndColoursGoToTheStyleOnlyWhenTheyChange()
    {
        var label = new SimpleLabel { font = FontSize.Font_32, normalTxtColor = FontColor.Green };
        at.Paint(label.Draw);
        Assert.Equal((32, FontMgr.GetColorFromTextColorEnum(FontColor.Green)), (label.mystyle.FontSize, label.mystyle.Normal.TextColor));
        (label.mystyle.FontSize, label.mystyle.Normal.TextColor) = (7, Color.White);
        label.normalTxtColor = FontColor.END;   // no colour at all
        at.Paint(label.Draw);
        // The style was overwritten by hand before this drawing. The font has not changed since
        // the first one, so it is not written again and 7 stays.
        Assert.Equal((7, Color.White), (label.mystyle.FontSize, label.mystyle.Normal.TextColor));
        var copy = new SimpleLabel();
        copy.Copy(label);
        at.Paint(copy.Draw);
        Assert.Equal(7, label.mystyle.FontSize);   // the shared style keeps its font
    }

    [Fact]
    public void ALabelShowsItsTileOrElseItsText()
    {
        // Although useTile is set, the text is shown as long as there is no tile.
        var label = new SimpleLabel { rect = new(1, 2, 30, 40), txt = "text", useTile = true, m_color = new(1, 1, 1, 0.5f) };
        Assert.Equal(["text 1,2,30,40 text"], at.Paint(label.Draw));
        label.tile = TextureMgr.Instance.IconSpt.GetTile("gold");
        Assert.Equal(["picture 1,2,30,40 gold"], at.Paint(label.Draw));
        Assert.Equal(0.5f, at.Painter.Calls[0].Color.A);
    }

    [Fact]
    public void ALabelOfALayoutTakesTheSizeOfItsPicture()
    {
        var label = new SimpleLabelImple { rect = new(1, 2, 3, 4), Alpha = 0.5f };
        // With false the picture is set without its size; the property below takes over 64 × 32,
        // and setting it to null keeps the last size.
        label.SetNormalBackground(new NamedPicture("a", 8, 9), false);
        Assert.Equal(new(1, 2, 3, 4), label.rect);
        label.NormalBackground = new NamedPicture("b", 64, 32);
        label.NormalBackground = null;
        Assert.Equal(new(1, 2, 64, 32), label.rect);
        Assert.Equal(new Color(1, 1, 1, 0.5f), ((SimpleLabel)label.RealObj).m_color);
    }

    [Fact]
    public void APictureTakesItsOwnSizeUntilItIsToldAnother()
    {
        var picture = new SimpleTexture2D { rect = new(5, 6, 7, 8), texturePath = "map" };
        // A width of 0 leaves the width alone. The 100 comes from the picture, whose size replaced
        // the 7 × 8 when the path was set after the rect.
        picture.setWH(0, 20);
        Assert.Equal(["picture 5,6,100,20 map"], at.Paint(picture.Draw));
        picture.texturePath = "nothing";
        // A picture that is not found leaves the size as it was, but nothing is painted.
        Assert.Equal(new(5, 6, 100, 20), picture.rect);
        Assert.Empty(at.Paint(picture.Draw));
    }

    [Fact]
    public void ThePlaceOnTheScreenIsKeptWhileSomebodyWantsIt()
    {
        var button = new SimpleButton { rect = new(10, 20, 30, 40) };
        void Draw()
        {
            at.Gui.Matrix = Matrix3x2.CreateScale(2);
            at.Gui.BeginGroup(new(100, 100, 200, 200));
            button.Draw();
            at.Gui.EndGroup();
        }
        at.Paint(Draw);
        Assert.Equal(default, button.ScreenRect);
        button.MakeNeedScreenRectOnce();
        at.Paint(Draw);
        // The group's offset is added before the scale: (100 + 10) × 2 = 220, (100 + 20) × 2 =
        // 240, and the size is doubled.
        Assert.Equal(new(220, 240, 60, 80), button.ScreenRect);
        button.rect.X = 0;
        at.Paint(Draw);
        // The request was for one drawing only, so the place is not renewed after the button has
        // moved.
        Assert.Equal(220, button.ScreenRect.X);
        // Requests are counted: two are made and one is withdrawn, so one is left and the next
        // drawing gives (100 + 0) × 2 = 200.
        button.NeedScreenRect = button.NeedScreenRect = true;
        button.NeedScreenRect = false;
        at.Paint(Draw);
        Assert.Equal(200, button.ScreenRect.X);
    }
}
