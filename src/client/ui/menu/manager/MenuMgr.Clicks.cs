using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// The second half of a double click was meant for what lay there at the first.
public sealed partial class MenuMgr
{
    /// <summary>Seconds between two presses at one place, before which nobody has seen what has come there. Who knows the way goes from "Next" to "Next" faster.</summary>
    private const double Slip = 0.85, SlipOnTheWay = 0.6;
    /// <summary>Who clicks faster than that on things of a list, as on a pile, doesn't look which one lies there now.</summary>
    private const double Hammering = 0.45;
    private const float SamePlace = 8;

    private static readonly string[] waysBack = ["button_back2_normal", "button_home_normal", "button_minimap_normal", "button_popup1_close_normal"];

    /// <summary>What a button was, and said but for its numbers, when it was clicked, and which thing its row showed; 0 for none.</summary>
    private sealed record Target(object Button, string Text, ITexture? Picture, int Thing)
    {
        public bool LeadsOn => Text == Letters(Datas.getArString("Common.Next_Button"));
        public bool LeadsBack => Picture != null && Array.Exists(waysBack, name => Picture == TextureMgr.Instance.LoadTexture(name, TextureType.BUTTON));
    }

    private (Vector2 At, double Time, Target? Hit) press = (default, double.NegativeInfinity, null), pressBefore = (default, double.NegativeInfinity, null);
    private double came = double.NegativeInfinity, left = double.NegativeInfinity, done = double.NegativeInfinity;
    /// <summary>The last press that was meant for what lay there before.</summary>
    private double strayed = double.NegativeInfinity;

    /// <summary>The button whose click runs now.</summary>
    internal Button? Clicked { get; set; }

    /// <summary>The button whose click was done last.</summary>
    private object? doneBy;

    /// <summary>
    /// Does what a click does, once the frame is painted. Another click of that frame may have closed or opened something: this one was meant for what lay
    /// there before. And what one click has ordered a second one on the same button doesn't order again.
    /// </summary>
    internal static void DoLater(object button, Action deed)
    {
        if (Stage.Current.Has<MenuMgr>() is not { } menus)
        {
            Gui.Current.Later(deed);
            return;
        }
        var (front, moving, waits) = (menus.Top(), menus.state, menus.netBlock);
        Gui.Current.Later(() =>
        {
            if (menus.Top() != front || menus.state != moving || menus.netBlock && !waits && menus.doneBy == button) return;
            menus.doneBy = button;
            deed();
        });
    }

    /// <summary>The first of the presses at this place that followed one another without a second of quiet.</summary>
    internal double ClicksSince { get; private set; }
    private (Vector2 At, double Time) lastPress;

    /// <summary>The player has moved a list since he pressed last: what lies under his hand he has brought there himself.</summary>
    internal bool HasScrolled { get; private set; }

    private void NoteScrolling(Input input)
    {
        if (input.Down()) HasScrolled = false;
        else if (input.Wheel != 0 || input.Held() && !IsSamePlace(input.Pointer, lastPress.At)) HasScrolled = true;
    }

    /// <summary>A window or a message begins to come.</summary>
    internal void NoteComing() => came = Stage.Current.Clock.Now;

    /// <summary>A window or a message has begun to close.</summary>
    internal void NoteLeaving() => left = Stage.Current.Clock.Now;

    /// <summary>Gems are spent, or a click has done something else that can't be taken back: the same button takes no second one at once.</summary>
    internal void OnceIsEnough() => done = Stage.Current.Clock.Now;

    /// <summary>The click has only put something away: the next one is meant for what lay there before.</summary>
    internal void ForgetClick() => press.Hit = null;

    /// <summary>One that has hit nothing, as a page was on its way, leaves the next to the one before it.</summary>
    private void NotePress()
    {
        var (at, now) = (Stage.Current.Input.Where(GuiEventKind.Down), Stage.Current.Clock.Now);
        if (now - lastPress.Time >= Button.Look || !IsSamePlace(at, lastPress.At)) ClicksSince = now;
        lastPress = (at, now);
        if (press.Hit != null || !IsOneMore()) pressBefore = press;
        press = (at, now, null);
    }

    /// <summary>The press follows the one before it so fast that both were meant for the same thing.</summary>
    private bool IsOneMore(Target? now = null) => (press.Time - pressBefore.Time < (pressBefore.Hit?.LeadsOn == true && now?.LeadsOn == true ? SlipOnTheWay : Slip)
        || pressBefore.Hit is { Thing: not 0 } && press.Time - strayed < Hammering) && IsSamePlace(press.At, pressBefore.At);

    /// <summary>
    /// Whether a click belongs to the one before it at the same place, and another button lies there now. Who closes one page after the other clicks on the
    /// same cross, or "Back", again.
    /// </summary>
    internal bool WasMeantForAnother(object button, string text, ITexture? picture)
    {
        var now = new Target(button, Letters(text), picture, ThingOf(button));
        if (press.Hit != null) pressBefore = press;         // both clicks came within one frame
        if (IsOneMore(now) && !IsMeant(now, pressBefore.Time, pressBefore.Hit))
        {
            strayed = press.Time;
            press = pressBefore;        // a third click belongs to the first one, too
            return true;
        }
        press.Hit = now;
        return false;
    }

    /// <summary>
    /// Whether the press on a scene is the second half of a double click: the first one hit a button that lay there, or what it opened has come meanwhile.
    /// </summary>
    internal bool IsOneMoreOnScene()
    {
        var (now, at) = (Stage.Current.Clock.Now, Stage.Current.Input.Where(GuiEventKind.Down));
        var last = press.Time < now ? press : pressBefore;
        return now - last.Time < Slip && IsSamePlace(at, last.At) && (last.Hit != null || came > last.Time);
    }

    private bool IsMeant(Target now, double since, Target? last)
    {
        if (last == null) return came <= since;         // a click on the scene may have opened a window
        if (done > since || last.LeadsOn) return false;         // one "Next" may lead through several pages
        if (now.Button == last.Button) return (now.Text, now.Thing) == (last.Text, last.Thing);
        if (now.LeadsBack && last.LeadsBack) return true;
        return Math.Max(came, left) <= since && (now.Text, now.Picture, now.Thing) == (last.Text, last.Picture, last.Thing);        // a list has made its rows anew
    }

    private static int ThingOf(object button)
    {
        for (var at = button is Component { Alive: true } part ? part.Object : null; at != null; at = at.Parent)
            if (at.Get<ListItem>() is { } row) return row.ID;
        return 0;
    }

    internal static bool IsSamePlace(Vector2 one, Vector2 other) => Vector2.Distance(one, other) < SamePlace;

    private static string Letters(string text) => string.Concat(text.Where(char.IsLetter));
}
