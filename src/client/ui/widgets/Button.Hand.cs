using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// Whoever taps on at a place where it cost nothing a moment ago buys nothing there.
public partial class Button
{
    /// <summary>Seconds without a click after which the player has seen what lies under his hand by now.</summary>
    internal const double Look = 1;
    /// <summary>Nobody answers sooner to what has come: such a click was meant for what lay there before.</summary>
    private const double Reaction = 0.3;

    /// <summary>What a click does, and what it takes, as far as the button knows.</summary>
    private readonly record struct Offer(string Face, object? Thing, long Price)
    {
        public bool IsAsGoodAs(Offer? other) => other is { } it && Price <= it.Price && this with { Price = it.Price } == it;
    }

    private Offer offer = new("", null, 0);
    /// <summary>What it offered, and where on the screen, when it was drawn last; nowhere while it was hidden.</summary>
    private (long Frame, RectF Area, Offer Offer) seen;
    /// <summary>What was bought while the hand has rested here. It offers the same again when that was used at once.</summary>
    private Offer? bought;
    /// <summary>When that came to where the hand rests, and until when it takes no click there.</summary>
    private double came = double.NegativeInfinity, takesFrom;
    private Vector2 hand;

    private bool Rests => MenuMgr.IsSamePlace(Stage.Current.Input.Pointer, hand);

    /// <summary>
    /// Tells what a click would spend, buy or take away, where the same button does so with one thing after the other, and a price that may rise. A click
    /// that was meant for the thing before is not taken.
    /// </summary>
    internal void IsAbout(object? thing, long price = 0) => offer = offer with { Thing = thing, Price = price };

    /// <summary>It has come where something else was just clicked: for a while it takes no click there, for that was meant for the other thing.</summary>
    internal void ComesUnderTheHand(double seconds = Look)
    {
        Rest();
        bought = null;
        takesFrom = Math.Max(takesFrom, came + seconds);
    }

    private void Rest() => (came, hand) = (Stage.Current.Clock.Now, Stage.Current.Input.Pointer);

    /// <summary>
    /// Looks whether something else lay under the hand in the frame before, or something over it. Grey buttons stay what they were: nothing else can be
    /// clicked there. Whoever moves a list has looked.
    /// </summary>
    private void Notice(Gui gui, RectF place)
    {
        var menus = Stage.Current.Has<MenuMgr>();
        if (menus?.DrawsCovered == true) return;
        var (before, area, point) = (seen, _Global.CalcScreenRect(place), gui.Event.Point);
        var isUnder = visible && place.Contains(gui.Pointer);
        seen.Frame = Stage.Current.Clock.Frame;
        if (visible && disabled) return;
        (seen.Area, seen.Offer) = (isUnder || visible && !area.Contains(point) ? area : default, offer);
        var stays = seen.Frame - before.Frame <= 1 && before.Area != default && (before.Area.Contains(point) || menus?.HasScrolled == true);
        if (!stays) bought = null;
        if (!isUnder || stays && offer.IsAsGoodAs(before.Offer)) return;
        Rest();
        if (!stays || before.Offer.Thing == null || offer.Thing == null) return;
        Forget();
        ComesUnderTheHand();
    }

    private bool IsUnderTheHand => Stage.Current.Clock.Now < takesFrom && Rests;

    /// <summary>
    /// Whether a click on it may spend gems, or things that don't come back: not before the player can have seen what has come there, nor while he clicks
    /// on from the time before it came. A click that is refused says so.
    /// </summary>
    internal bool MayPay()
    {
        if (Rests && !offer.IsAsGoodAs(bought) && (Stage.Current.Clock.Now < came + Look || MenuMgr.Instance.ClicksSince < came + Reaction))
        {
            MenuMgr.Instance.PushMessage(Datas.getArString("Common.ElseLiesHere"));
            return false;
        }
        bought = offer;
        return true;
    }
}
