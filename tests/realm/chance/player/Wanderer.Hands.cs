using System.Globalization;
using System.Numerics;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

// What he does with it.
internal sealed partial class Wanderer
{
    private const double Slip = 0.9;    // seconds within which a click at the same place may be taken for a slip

    private int clicks;
    private (Vector2 At, double Time) clicked;

    /// <summary>Presses the front-most button that shows the text of that key. False without one; a button that does nothing is a find.</summary>
    public bool Press(string text) => Press(Buttons(text).FirstOrDefault());

    public bool Press(UIObject? widget) => Press(Seen(widget));

    public bool Press(GuiDrawn it)
    {
        if (it.Widget == null || !it.Enabled || waited > 0 && !IsStillThere(it)) return false;         // it may be over by now
        story.Add($"press {(it.Text == "" ? it.Widget.GetType().Name : it.Text)}");
        var before = Look();
        Click(it);
        if (!Comes(() => Look() != before, 3) && haste == null && !IsNewsInFront && Congratulation == null && !ErrorMgr.Instance.IsShowError()) Find($"silent button \"{it.Text}\"");
        Rest();
        return true;
    }

    /// <summary>Something of its kind, as its text may tell a new price.</summary>
    private bool IsStillThere(GuiDrawn it) => Drawn.Any(now => now.Enabled && now.Widget?.GetType() == it.Widget!.GetType() && now.Area.Contains(it.Area.Center));

    /// <summary>A click on whatever shows the text of that key, such as a tab or a row, which may be chosen already. False without one.</summary>
    public bool Tap(string text)
    {
        if (Saying(text).LastOrDefault() is not { Widget: not null } found) return false;
        story.Add("tap " + found.Text);
        Click(found);
        Rest();
        return true;
    }

    public void Click(UIObject widget) => Click(Drawn.Last(it => it.Widget == widget));

    /// <summary>A click on a picture or the scene, which are no widgets.</summary>
    public void Click(Vector2 at) => Click(new GuiDrawn(null, new(at.X, at.Y, 1, 1), "", true));

    /// <summary>A click that may change nothing, as on a row that is chosen already.</summary>
    public void Click(GuiDrawn it)
    {
        var orders = game.Prompt!.Orders.Count;
        (pressed, slow) = (Now, game.Prompt.Delay);
        var seen = Ends(began, Now + Minute).ToList();          // of what has begun in this deed, too
        ends.AddRange(seen);
        ahead.AddRange(seen.Where(end => end > Now));
        var at = it.Area.Center + new System.Numerics.Vector2(++clicks % 1000 / 1000f, 0);         // who always taps the same point is taken for a machine
        if (Vector2.Distance(at, clicked.At) < 10) Wait(Math.Max(0, clicked.Time + Slip - game.Stage.Clock.Now));        // he looks first what has come there
        clicked = (at, game.Stage.Clock.Now);
        hand.Down(at);
        var first = Target is { Widget: not null } hit ? hit : (it.Widget, Digits.Replace(it.Text ?? "", ""));          // what he meant, though it may not have taken the press
        hand.Up(at);
        if (haste != null) PressAgain(at, first);
        Wait(0.1);
        var sent = game.Prompt!.Orders.Skip(orders).ToList();
        isClickSent |= sent.Contains("pve.php") || sent.Contains("pveAllianceBoss.php") || sent.Count > 0 && game.Stage.Has<GameMain>()?.curSceneLev() == GameMain.AVA_MINIMAP_LEVEL;
    }

    /// <summary>A click on something in the scene, where its camera sees it.</summary>
    public void Touch(System.Numerics.Vector3 seen)
    {
        Click(new Vector2(seen.X, game.Stage.Screen.Y - seen.Y));
        Rest();
    }

    /// <summary>Two clicks at once, as on a piece of the forge that is to be used.</summary>
    public void DoubleClick(Vector2 at)
    {
        story.Add("double click");
        hand.Click(at);
        hand.Click(at);
        Wait(1);
    }

    /// <summary>Holds what lies there until it can be moved, and lets it go elsewhere.</summary>
    public void Drag(Vector2 from, Vector2 to)
    {
        story.Add("drag");
        hand.Down(from);
        Wait(0.7);
        for (var step = 1; step <= 5; step++) hand.Move(Vector2.Lerp(from, to, step / 5f));
        hand.Up(to);
        Wait(1);
    }

    /// <summary>Somewhere else in the list that lies in the middle, or where it is.</summary>
    public void Scroll()
    {
        hand.Move(new(320, 600));
        for (var turns = Number(10); turns > 0; turns--) hand.Wheel(3);
        Rest();
    }

    /// <summary>Looks through the list that lies in the middle, from some place on, until that is found in it.</summary>
    public GuiDrawn LookFor(Func<GuiDrawn> find)
    {
        Scroll();
        for (var (turns, isAnew) = (0, false); turns < 40; turns++)
        {
            if (find() is { Widget: not null } found) return found;
            var before = Look();
            Wheel(320, 600, 3);
            if (Look() != before) continue;
            if (isAnew) break;
            isAnew = true;
            Wheel(320, 600, -200);
        }
        return default;
    }

    /// <summary>Writes into a field, in place of what stands there.</summary>
    public void Write(UIObject field, string text) => Write(Drawn.LastOrDefault(it => it.Widget == field), text);

    public void Write(GuiDrawn field, string text)
    {
        Begin(field);
        // He sees that he has missed a field that was still on its way.
        if (Drawn.LastOrDefault(it => it.Widget == field.Widget) is { Widget: not null } now && now.Text != text && now.Area != field.Area) Begin(now);

        void Begin(GuiDrawn place)
        {
            Click(place);
            Wait(0.3);
            hand.Key(GuiKey.SelectAll);
            hand.Type(text);
            Wait(0.2);
        }
    }

    /// <summary>Pulls a slider to some place between its ends.</summary>
    public void Slide(Slider? slider)
    {
        if (Drawn.FirstOrDefault(it => it.Widget == slider) is not { Widget: not null, Area: var track }) return;
        var (from, width, y) = (track.X, track.Width, track.Center.Y);
        hand.Down(new(from + width / 20, y));
        hand.Move(new(from + width * (5 + Number(95)) / 100, y));
        hand.Up(hand.At);
        Rest();
    }

    /// <summary>Turns the list in the middle until the text of that key can be tapped.</summary>
    public bool ScrollTo(string text)
    {
        for (var looks = 0; looks < 20 && !IsThere(); looks++) Wheel(320, 600, 1);
        return IsThere();

        bool IsThere() => Saying(text).Any(it => it.Area.Bottom < 900);
    }

    /// <summary>To the end of the list that lies there in the middle.</summary>
    public void ScrollDown(float y = 800) => Wheel(320, y, 20);

    private void Wheel(float x, float y, int steps)
    {
        hand.Move(new(x, y));
        hand.Wheel(steps);
        Rest();
    }
}
