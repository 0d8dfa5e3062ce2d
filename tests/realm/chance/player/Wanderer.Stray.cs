using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

// Where no deed leads: an impatient hand also presses whatever it finds, on all pages that it comes to.
internal sealed partial class Wanderer
{
    private const int MostSteps = 12;

    private readonly SortedDictionary<string, int> pressedHere = new(StringComparer.Ordinal);

    /// <summary>Each button that was pressed twice without a deed, by its page, and how often.</summary>
    public IEnumerable<string> PressedHere => pressedHere.Select(one => $"{one.Key}: {one.Value}");

    /// <summary>From the city, or the screen of a building, on: he taps on the scene, or takes of all buttons one that he has pressed least.</summary>
    private void Stray()
    {
        story.Add("strays");
        if (haste!.Next(2) == 0 && City.Buildings.Select(building => building.Value).ElementAtOrDefault(haste.Next(30)) is { } found) OpenSlot(found.Int("a0"), found.Int("a2"));
        for (var steps = haste.Next(MostSteps); steps > 0 && game.Stage.Has<GameMain>() == run; steps--)
        {
            if (MenuMgr.Instance?.CanTouchMap() == true && haste.Next(2) == 0)
            {
                Click(new System.Numerics.Vector2(40 + haste.Next(560), 150 + haste.Next(600)));         // whatever stands there in the scene
                Rest();
                continue;
            }
            var buttons = Drawn.Where(it => it is { Enabled: true, Widget: Button { disabled: false }, Area: { Width: > 12, Height: > 12 } }).ToLookup(it => Kind((Button)it.Widget!));
            if (buttons.Count == 0) break;
            var (kind, least) = (buttons.OrderBy(same => pressedHere.GetValueOrDefault(same.Key)).ThenBy(_ => haste.Next()).First(), haste.Next(int.MaxValue));
            pressedHere[kind.Key] = pressedHere.GetValueOrDefault(kind.Key) + 1;
            Click(kind.ElementAt(least % kind.Count()));
            Rest();
        }
        Comes(() => Drawn.Any(), 20);           // he may be on his way to another scene
        GoHome();
        lock (realm.Log) told = realm.Log.Count;         // the realm may refuse what he has asked for blindly
    }

    /// <summary>The page in front, to which part of it the button belongs, and what it says.</summary>
    private static string Kind(Button button) =>
        $"{MenuMgr.Instance?.GetCurMenuName()} {Owners<UIObject>(button).Skip(1).FirstOrDefault()?.GetType().Name} \"{Digits.Replace(button.txt, "0")}\"";
}
