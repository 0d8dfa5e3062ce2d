/*
 * Plays the menu system frame by frame and checks what a player would see or hit in between. The
 * constructor puts a small prefab text in place for the test menus and sets up the main menu; the
 * tests then push menus, let frames pass and look at positions, darkness, painted pictures or
 * counted presses. Hasty offers buttons at known places whose presses end in a handler that the
 * test sets, and Counting tells how often it was updated.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>What is seen while menus come and go, frame by frame.</summary>
public sealed class WholeFrameTests : MenuTest
{
    public WholeFrameTests()
    {
        foreach (var name in (string[])[nameof(MenuA), nameof(MenuB), nameof(MenuC), nameof(Counting), nameof(Hasty)]) Files["Prefabs/menu/" + name] = $"<{name}/>";
        Menus.InitMainMenu();
    }

    [Fact]
    public void APageMovesInEachFrameAndFillsOnItsWay()
    {
        Menus.PushMenu(nameof(Counting), null);
        var (page, last) = (Menus.getMenu<Counting>()!, 960f);
        // last takes over the page's Y after each step, so a frame in which the page stands still
        // fails as surely as one in which it goes back.
        for (; Menus.IsFadingIn; last = page.rect.Y)
        {
            Stage.Step(1 / 60f);
            Assert.True(page.rect.Y < last, $"{page.rect.Y} after {last}");
        }
        Assert.True(page.Updates > 10);
    }

    [Fact]
    public void DialogsOnEachOtherLeaveTheLandAsLightAsOne()
    {
        var seen = new List<float>();
        foreach (var name in (string[])[nameof(MenuA), nameof(MenuB), nameof(MenuC)])
        {
            Menus.PushMenu(name, null, "trans_zoomComp");
            // The light is taken after every single frame, at least once per dialog, so that a
            // flash of one frame between two dialogs is not missed.
            do
            {
                Player.Frame();
                seen.Add(Light());
            }
            while (!Menus.IsIdle);
        }
        for (; Menus.getStackNum() > 1; seen.Add(Light()))
        {
            Menus.PopMenu("");
            Settle();
        }
        // One dialog takes 0.6 of the light and leaves 0.4; two that both darkened in full would
        // leave 0.4 * 0.4 = 0.16.
        Assert.Equal(0.4f, seen.Min(), 0.01f);
        // Once the land has first become dark it must stay so, through later pushes and pops
        // alike, until the last dialog is left.
        Assert.True(seen.SkipWhile(light => light > 0.401f).All(light => light < 0.401f));

        // Multiplies what each held dialog lets through. Menus that are not there drop out in
        // OfType, and with no dialog at all the light is 1.
        static float Light() => new[] { nameof(MenuA), nameof(MenuB), nameof(MenuC) }.Select(name => Menus.getMenu(name, true)).OfType<PopMenuComponent>()
            .Where(Menus.Holds).Aggregate(1f, (light, host) => light * (1 - Menus.DarknessOf(host)));
    }

    /// <summary>Most answers are there before anybody sees that he waits; but his clicks would go astray.</summary>
    [Fact]
    public void OnlyWhoWaitsLongSeesIt()
    {
        Menus.netBlock = true;
        Assert.False(Menus.CanTouchMap());
        // The tuple is evaluated from left to right, so the second call goes on with the same
        // wait: nothing is seen after 0.3, but the picture is there after 0.2 more.
        Assert.Equal((false, true), (IsSeenAfter(0.3f), IsSeenAfter(0.2f)));
        Menus.netBlock = false;
        Assert.False(IsSeenAfter(0.2f));

        bool IsSeenAfter(float seconds)
        {
            // Stopping at 0.01 instead of 0 keeps rounding from adding a frame: 0.3 gives 15
            // turns.
            for (var left = seconds; left > 0.01f; left -= 0.02f) Player.Frame();
            var painter = (RecordingPainter)Stage.Gui!.Painter;
            // What earlier frames painted is thrown away, so only the one frame that follows
            // decides.
            painter.Calls.Clear();
            Player.Frame();
            return painter.Calls.Exists(call => call.Picture is NamedPicture { Name: var name } && name.Contains("load_", StringComparison.Ordinal));
        }
    }

    /// <summary>A bubble points at what was pressed, wherever that lies.</summary>
    [Theory]
    [InlineData(130, 220)]
    [InlineData(230, 220)]
    public void ABubbleFindsTheButtonThatAskedForIt(int x, int y)
    {
        Menus.PushMenu(nameof(Hasty), null, "trans_immediate");
        Settle();
        Menus.getMenu<Hasty>()!.OnPress = at => Menus.PushTips("Here", at);
        Player.Play($"click {x},{y} frames 20");
        var tips = Menus.commonTips!;
        // The clicks hit the middle of a button, and the arrow must stand there once the bubble's
        // own offset is added. OnPress hands over a rectangle inside the group, such as 10,0 for
        // the heavy button, so the group's 100,200 has to be found on the way.
        Assert.Equal((true, x + tips.offsetx, y + tips.offsety), (tips.visible, tips.arrow!.rect.X, tips.arrow.rect.Y));
    }

    /// <summary>The first of two quick clicks has closed the page: the second was meant for nothing below it, nor for what is gone.</summary>
    [Theory]
    [InlineData("click 130,220 click 130,220")]
    [InlineData("click 230,220 click 230,220")]
    [InlineData("click 130,220 click 230,220")]
    [InlineData("click 230,220 click 130,220")]
    public void ASlowFrameTakesOneClick(string clicks)
    {
        foreach (var name in (string[])["MainChrom", nameof(MenuA), nameof(MenuB), nameof(Hasty)])
        {
            Menus.PushMenu(name, null, "trans_immediate");
            Settle();
        }
        var pressed = 0;
        Menus.getMenu<Hasty>()!.OnPress = _ =>
        {
            pressed++;
            Menus.PopMenu("");
        };
        Player.Play($"[ {clicks} ] frames 60");
        // A second press that got through would pop once more and leave MenuA on top.
        Assert.Equal((1, nameof(MenuB)), (pressed, Menus.GetCurMenuName()));
    }

    /// <summary>Who clicks on two buttons means both, also when the first one's order is still under way; but nothing is ordered twice.</summary>
    [Theory]
    [InlineData("click 130,220 click 230,220", true, 2)]
    [InlineData("click 230,220 click 275,220", true, 2)]
    [InlineData("click 230,220 click 230,220", false, 2)]
    [InlineData("click 230,220 click 230,220", true, 1)]
    public void ASlowFrameLosesNoClickThatWasMeant(string clicks, bool orders, int counted)
    {
        Menus.PushMenu(nameof(Hasty), null, "trans_immediate");
        Settle();
        var pressed = 0;
        Menus.getMenu<Hasty>()!.OnPress = _ =>
        {
            pressed++;
            // With orders set, the first press blocks the net while the second click is still
            // waiting. That click then counts on another button, but not on the same one.
            Menus.netBlock = orders;
        };
        Player.Play($"[ {clicks} ] frames 60");
        Assert.Equal(counted, pressed);
    }

    /// <summary>Buttons of both kinds, in a group.</summary>
    public sealed class Hasty : WYXMenu
    {
        private readonly Button heavy = new SceneObject("heavy").Add<Button>();
        private readonly SimpleButton light = new() { rect = new(110, 0, 40, 40) }, other = new() { rect = new(160, 0, 30, 40) };

        /// <summary>
        /// Has to be set before a button is pressed, as the click handlers call it without a check
        /// for null.
        /// </summary>
        public Action<RectF>? OnPress { get; set; }

        public override void OnPush(object? param)
        {
            heavy.rect = new(10, 0, 40, 40);
            heavy.OnClick = () => OnPress!(heavy.rect);
            light.OnClick = () => OnPress!(light.rect);
            other.OnClick = () => OnPress!(other.rect);
        }

        public override void DrawItem()
        {
            // The group moves the buttons by 100,200, which puts their middles at 130,220, 230,220
            // and 275,220, where the tests click.
            Gui.Current.BeginGroup(new(100, 200, 200, 100));
            heavy.Draw();
            light.Draw();
            other.Draw();
            Gui.Current.EndGroup();
        }
    }

    public sealed class Counting : WYXMenu
    {
        public int Updates { get; private set; }
        public override void Update() => Updates++;
        public override void OnPush(object? param) { }
    }
}
