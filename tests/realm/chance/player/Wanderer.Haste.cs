using System.Globalization;
using System.Numerics;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

// An impatient hand: after each press a second one and sometimes a third at the same place, before anybody could have seen what lies there by then.
internal sealed partial class Wanderer
{
    private const double Frame = 0.035, Quickest = 0.1, Slowest = 0.75, OnTheWay = 0.55;        // seconds after the first press; "Next" is pressed faster by who knows the way

    /// <summary>Its own chance, so that the game is the same one but for what comes of it; null for a patient hand.</summary>
    private readonly Random? haste;

    private void PressAgain(Vector2 at, (object? Widget, string Text) first)
    {
        var (began, run, gems) = (clicked.Time, game.Stage.Has<GameMain>(), Ruler.Gems());
        var moments = Enumerable.Range(0, 1 + haste!.Next(2)).Select(_ => Quickest + haste.NextDouble() * ((first.Text == Datas.getArString("Common.Next_Button") ? OnTheWay : Slowest) - Quickest));
        foreach (var moment in moments.Order().ToList())
        {
            Wait(began + moment - game.Stage.Clock.Now);
            if (run == null || game.Stage.Has<GameMain>() != run || game.Stage.Clock.Now > began + moment + Frame) return;
            var (orders, left) = (game.Prompt!.Orders.Count, Ruler.Gems());
            run.IsOnClick = false;
            hand.Down(at);
            var now = Target;
            hand.Up(at);
            Wait(0.15);
            if (!run.IsOnClick) continue;
            // One deed done twice is his choice, such as "Use" of the same row.
            if ((now.Text != first.Text || now.Widget?.GetType() != first.Widget?.GetType()) && game.Prompt.Orders.Skip(orders).Where(order => !IsLook(order)).ToList() is { Count: > 0 } sent) Find($"a second click on \"{first.Text}\" has pressed \"{now.Text}\": {string.Join(' ', sent)}");
            if (left < gems && Ruler.Gems() < left) Find($"a second click on \"{first.Text}\" has spent gems once more");
        }
    }

    /// <summary>What the pointer holds down, and what it says but for its numbers.</summary>
    private (object? Widget, string Text) Target => game.Stage.Gui!.Hot is var widget && widget is Button button ? (button, Digits.Replace(button.txt, "")) : (widget, "");
}
