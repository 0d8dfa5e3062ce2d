/*
 * Plays presses on buttons, switches, check boxes and radio buttons, and checks which of them
 * count, what they call and how they look. Button makes a widget at 100,100 that writes "click"
 * into heard and is drawn by the stage; the tests then play a pointer track frame by frame. Much
 * depends on timing, since a plain button acts only when the fade of its press is over. Tests that
 * replace at.Draw take the button away or hide mouse events from it.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class ButtonTests : IDisposable
{
    private readonly WidgetStage at = new();
    private readonly List<string> heard = [];

    public void Dispose() => at.Dispose();

    private T Button<T>() where T : Button, new()
    {
        var button = at.Make<T>(new(100, 100, 100, 50), "Go");
        button.OnClick = () => heard.Add("click");
        at.Draw = button.Draw;
        return button;
    }

    // The frames of a track are 1/60 s; fades take 12 of them.
    [Theory]
    [InlineData("down 150,120 frames 20 up 150,120 frame", 1)]
    [InlineData("down 150,120 up 150,120 frames 2", 0)]                                       // the fade is not over yet
    [InlineData("down 150,120 up 150,120 frames 30", 1)]
    [InlineData("down 150,120 frames 20 up 300,120 frames 30", 0)]
    [InlineData("down 300,120 drag 150,120 up 150,120 frames 30", 0)]
    [InlineData("down 150,120 frames 20 drag 300,120 drag 150,120 up 150,120 frames 30", 1)]  // strayed for a moment
    [InlineData("down 150,120 frames 20 drag 300,120 frames 30 drag 150,120 up 150,120 frames 30", 1)]
    [InlineData("click 150,120 frames 40 click 150,120 frames 40", 2)]
    [InlineData("click 150,120 click 150,120 frames 40", 1)]
    [InlineData("click 150,120 frames 9 down 150,120 frames 30 up 150,120 frames 30 click 150,120 frames 30", 3)]   // pressed again while the last press fades
    public void APressReleasedInsideClicksOnceItsFadeIsOver(string track, int clicks)
    {
        // The click waits for the fade of the press, not of the release: after 20 frames held, one
        // frame is enough, while a quick click needs the rest of its 12. A second click during
        // that wait is lost, but a press that is held beyond the old fade counts. Straying outside
        // does no harm if the release is inside.
        Button<Button>();
        at.Pointer.Play(track);
        Assert.Equal(clicks, heard.Count);
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 4)]
    public void OfFourClicksASecondEachCountsOnAnArrow(bool isStep, int clicks)
    {
        Button<Button>().isStep = isStep;
        // The presses follow each other after little more than one fade. A plain button takes only
        // two of the four so close together, one with isStep takes them all.
        for (var i = 0; i < 4; i++) at.Pointer.Play("down 150,120 frames 3 up 150,120 frames 10");
        at.Pointer.Play("frames 30");
        Assert.Equal(clicks, heard.Count);
    }

    /// <summary>Another click has led the player away before this one was done.</summary>
    [Theory]
    [InlineData(10, 1)]
    [InlineData(60, 0)]
    public void AClickDoesNotWaitForAButtonThatIsAway(int frames, int clicks)
    {
        var button = Button<Button>();
        at.Pointer.Play("click 150,120");
        // The button is not drawn for a while, so its waiting click can't be carried out. After 10
        // frames it is still made good on return; after 60, a second, it is dropped.
        at.Draw = () => { };
        at.Pointer.Play($"frames {frames}");
        at.Draw = button.Draw;
        at.Pointer.Play("frames 30");
        Assert.Equal(clicks, heard.Count);
        at.Pointer.Play("click 150,120 frames 30");
        // Neither case may leave the button stuck: a fresh click counts exactly once more.
        Assert.Equal(clicks + 1, heard.Count);
    }

    /// <summary>"OK" has gone, and a button that buys lies there now.</summary>
    [Fact]
    public void WhatComesUnderTheHandTakesNoSecondClick()
    {
        var button = Button<Button>();
        at.Pointer.Play("move 150,120");
        // The pointer already rests on the button at this moment, so a click at the same spot is
        // taken for one meant for what lay there before.
        button.ComesUnderTheHand();
        at.Pointer.Play("click 150,120 frames 40");
        // 40 frames are far more than a fade, so the click was swallowed and not just delayed.
        // After 20 more, the same spot works again.
        Assert.Empty(heard);
        at.Pointer.Play("frames 20 click 150,120 frames 30");
        Assert.Single(heard);
        button.ComesUnderTheHand();
        at.Pointer.Play("click 120,120 frames 30");         // who aims anew means it
        Assert.Equal(2, heard.Count);
    }

    /// <summary>Each frame would order it once more.</summary>
    [Fact]
    public void AClickWhoseDeedFailsIsTriedOnce()
    {
        Button<Button>().OnClick = () =>
        {
            heard.Add("click");
            throw new InvalidOperationException("It fails.");
        };
        // Nothing is thrown yet, as the deed waits for the fade; the exception comes out of one of
        // the frames below.
        at.Pointer.Play("click 150,120");
        for (var i = 0; i < 30; i++)
            try
            {
                at.Pointer.Play("frame");
            }
            catch (InvalidOperationException)
            {
                // A screen logs it and goes on.
            }
        Assert.Single(heard);
    }

    [Theory]
    [InlineData("disabled", 0, "")]
    [InlineData("on a long way", 0, "")]
    [InlineData("touches forbidden", 0, "")]
    [InlineData("silent", 1, "")]
    [InlineData("own sound", 1, "toast")]
    [InlineData("plain", 1, "on_tap")]
    public void AClickIsHeardAsTheButtonTells(string how, int clicks, string sound)
    {
        var button = Button<Button>();
        switch (how)
        {
            case "disabled": button.EnableBlueButton(false); break;
            case "on a long way": GameMain.Instance.ExitMistExpeditionScene(); break;
            case "touches forbidden": GameMain.Instance.TouchForbidden = true; break;
            case "silent": button._enableSound = false; break;
            case "own sound": button._clickSound = "toast"; break;
        }
        at.Pointer.Play("click 150,120 frames 15");
        Assert.Equal((clicks, sound), (heard.Count, string.Join(' ', at.Sounds)));
        // IsOnClick is set apart from the callback: with touches forbidden the button calls
        // nothing, yet the flag is true. Only the disabled button and the long way leave it unset.
        Assert.Equal(how is not ("disabled" or "on a long way"), GameMain.Instance.IsOnClick);
    }

    [Fact]
    public void APressFadesFromOneLookToTheOther()
    {
        var button = Button<Button>();
        button.setNorAndActBG("up", "down");
        // Lists the pictures in the order of painting with their opacity to one decimal, so
        // "down:1.0 up:0.9" is the old look fading on top of the new one.
        string Look() => string.Join(' ', at.Painter.Calls.Where(c => c.Kind == "picture").Select(c => FormattableString.Invariant($"{c.Text}:{c.Color.A:0.0}")));
        var looks = new List<string>();
        void Frame(string track)
        {
            at.Painter.Calls.Clear();
            at.Pointer.Play(track);
            looks.Add(Look());
        }
        Frame("frame");
        Frame("down 150,120");
        at.Pointer.Play("frames 5");
        Frame("frame");
        at.Pointer.Play("frames 6");
        Frame("frame");
        Frame("up 150,120");
        at.Pointer.Play("frames 12");
        Frame("frame");
        // A frame takes 1/12 off the old look: the press itself leaves 11/12, shown as 0.9, and
        // the seventh frame 5/12, shown as 0.4. After 12 frames the old picture is no longer
        // painted.
        Assert.Equal(["up:1.0", "down:1.0 up:0.9", "down:1.0 up:0.4", "down:1.0", "up:1.0 down:0.9", "up:1.0"], looks);
    }

    [Fact]
    public void AReleaseThatPassedUnseenClicksNothingAndLeavesNothingBehind()
    {
        var button = Button<Button>();
        button.setNorAndActBG("up", "down");
        at.Pointer.Play("down 150,120 frames 20");
        at.Draw = () =>
        {
            // The button is painted but gets no mouse events, so it never sees the release that is
            // played meanwhile.
            if (UIObject.IsPaint()) button.Draw();   // as a list that slides
        };
        at.Gui.FreeHot();
        at.Pointer.Play("up 150,120 frames 20");
        at.Draw = button.Draw;
        Assert.Empty(heard);
        at.Pointer.Play("down 150,120 frames 15");
        // The last picture painted must be the pressed look alone, which shows that the new press
        // began and faded as usual.
        Assert.Equal("down", at.Painter.Calls.Last(c => c.Kind == "picture").Text);
        at.Pointer.Play("up 150,120 frames 2");
        Assert.Single(heard);
    }

    [Fact]
    public void AParameterGoesToTheOtherCallback()
    {
        var button = Button<Button>();
        (button.OnClick, button.clickParam, button.OnClickWithParam) = (null, 7, it => heard.Add($"{it}"));
        // Called directly, without pointer or fade, so the callback has run when Click returns.
        button.Click();
        Assert.Equal(["7"], heard);
    }

    [Fact]
    public void GesturesSeeTheButtonWhereItIsDrawn()
    {
        var button = Button<Button>();
        var drawn = 0;
        ITouchable touchable = button;
        touchable.SetTouchableActiveFunction(_ => drawn++);
        at.Paint(() =>
        {
            at.Gui.BeginGroup(new(10, 20, 500, 500));
            button.Draw();
            at.Gui.EndGroup();
        });
        // The rectangle is read after the group has ended, so the button must have kept its place
        // from the drawing: 100 + 10 and 100 + 20. One painting calls the function once.
        Assert.Equal((1, new RectF(110, 120, 100, 50)), (drawn, touchable.GetAbsoluteRect()));
    }

    [Fact]
    public void ABoxIsSelectedByClicksUnlessLocked()
    {
        var box = Button<CheckBox>();
        box.OnSelectChanged = (_, on) => heard.Add($"{on}");
        box.IsSelect = true;
        box.IsSelect = true;
        box.Click();
        box.LockState = true;
        box.Click();
        // Selecting twice tells once, as the second changes nothing. A click calls OnClick before
        // the change is told, and a locked box does neither.
        Assert.Equal(["True", "click", "False"], heard);
    }

    [Fact]
    public void ASwitchTurnsOverAndTells()
    {
        var button = Button<SwitchButton>();
        (button.OnClick, button.OnClickWithParam) = (null, on => heard.Add($"{on}"));
        button.SetDefaultInfo();
        // Setting the state from code is not told. The two clicks then turn it off and on again,
        // and come without a pause, as the switch does not wait for a fade.
        button.SetOn(true);
        at.Pointer.Play("click 150,120 click 150,120");
        button.canNotClick = true;
        at.Pointer.Play("click 150,120");
        Assert.Equal(["False", "True"], heard);
        Assert.Contains("picture 100,100,100,50 button_switch_small_L", at.Paint(button.Draw));
    }

    [Fact]
    public void OneOfAGroupStaysOn()
    {
        var group = new RadioGroup { buttonChangedFunc = it => heard.Add(it.txt) };
        var toggles = Enumerable.Range(0, 2).Select(i => at.Make<ToggleButton>(new(0, i * 50, 100, 50), $"{i}")).ToList();
        toggles.ForEach(group.addButton);
        at.Draw = () => toggles.ForEach(t => t.Draw());
        at.Pointer.Play("click 50,20 click 50,20 click 50,70");
        // The second click on the toggle that is already on changes nothing, so it is not told,
        // and it makes no sound either: three clicks, two sounds.
        Assert.Equal(["0", "1"], heard);
        Assert.Equal((false, true), (toggles[0].selected, toggles[1].selected));
        Assert.Equal(2, at.Sounds.Count);
    }

    [Fact]
    public void ARadioButtonIsChosenFromItsSet()
    {
        var set = new RadioButtonController();
        var buttons = Enumerable.Range(0, 2).Select(i => at.Make<RadioButton>(new(0, i * 50, 100, 50))).ToList();
        buttons.ForEach(set.Insert);
        at.Draw = () => buttons.ForEach(t => t.Draw());
        at.Pointer.Play("frame");
        // -1 stands for no choice yet; otherwise the id is the place in the order of insertion,
        // from 0.
        Assert.Equal(-1, set.GetChoosedId());
        at.Pointer.Play("click 50,70 frame");
        Assert.Equal((1, false, true), (set.GetChoosedId(), buttons[0].IsSelect, buttons[1].IsSelect));
    }

    [Fact]
    public void AButtonPopsInOnItsFrame()
    {
        var button = Button<BlowUpButton>();
        (button.frameRect, button.speedBlowUp, button.speedReduce, button.moreScale) = (new(200, 300, 100, 40), 10, 10, 0.5f);
        button.Init();
        button.Begin();
        var places = new List<string>();
        at.Frames(4, 0.05f, () =>
        {
            button.Update();
            places.Add(at.Calls(() =>
            {
                at.Gui.BeginGroup(new(10, 0, 640, 960));
                button.Draw();
                at.Gui.EndGroup();
            }).First(c => c.Kind == "picture").ToString());
        });
        // Steps of 10 * 0.05 = 0.5 take the scale through 0.5, 1 and 1.5, the top being 1 +
        // moreScale, and then back to 1. The centre stays at 260,320, that of frameRect moved by
        // the group's 10.
        Assert.Equal(["picture 235,310,50,20 face", "picture 210,300,100,40 face", "picture 185,290,150,60 face", "picture 210,300,100,40 face"], places);
    }
}
