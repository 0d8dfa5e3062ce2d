using System.Globalization;
using System.Text.RegularExpressions;
using Highmarch.Client;
using Highmarch.Engine;
using Pointer = Highmarch.Tests.Pointer;

namespace Highmarch.Realm.Tests.Chance;

// What he sees, and what he does with it.
internal sealed partial class Wanderer
{
    private readonly SkiaPainter painter = new();
    private readonly Pointer hand;
    private bool isLastSecond;
    private int clicks;
    public const int FirstField = 100;

    /// <summary>All that can be seen, back to front: what lies below the page in front is left out.</summary>
    public IReadOnlyList<GuiDrawn> Drawn
    {
        get
        {
            var all = game.Stage.Gui!.Drawn.Select(it => it with { Enabled = it.Enabled && it.Widget is not UIObject { disabled: true } }).ToList();
            if (game.Stage.Has<MenuMgr>()?.GetCurMenuName() is null or "MainChrom") return all;
            var page = 0;
            for (var i = 0; i < all.Count; i++) if (all[i] is { Widget: null, Area: { Width: > 600, Height: > 600 } }) page = i;
            return [.. all.Skip(page).Where((it, at) => !all.Skip(page + at + 1).Any(over => over is { Widget: null, Area: { Width: > 400, Height: > 200 } } && over.Area.Contains(it.Area.Center)))];
        }
    }

    public bool HasTroops => Ruler.Seed.Children("units", City.Key).Any(kind => kind.Value.Long() > 0);

    /// <summary>All texts on the screen, for who writes a deed, and for who reads of a find.</summary>
    public string Screen => game.Stage.Has<MenuMgr>()?.GetCurMenuName() + ": " + string.Join(" | ", Drawn.Where(it => it.Text != "").Select(it => it is { Widget: Button, Enabled: true } ? $"[{it.Text}]" : it.Text));

    public void Wait(double seconds) => game.Play(seconds);

    public bool Comes(Func<bool> holds, double seconds = 5)
    {
        for (var end = game.Stage.Clock.Now + seconds; !holds() && game.Stage.Clock.Now < end;) Wait(0.1);
        return holds();
    }

    /// <summary>A menu, over whatever is open, once it stands still.</summary>
    public void Open(string menu, object? with = null)
    {
        story.Add("open " + menu);
        MenuMgr.Instance.PushMenu(menu, with);
        Rest();
        // News that came by themselves lie over it.
        for (var n = 0; n < 5 && MenuMgr.Instance.GetCurMenuName() is var over && over != menu && MenuMgr.Instance.getMenu(menu) != null; n++)
        {
            MenuMgr.Instance.PopMenu(over);
            Rest();
        }
    }

    /// <summary>The screen of the city's first building of that kind; false without one.</summary>
    public bool OpenBuilding(int type)
    {
        if (City.Buildings.Select(building => building.Value).FirstOrDefault(building => building.Int("a0") == type) is not { } found) return false;
        OpenSlot(type, found.Int("a2"));
        return true;
    }

    public void OpenSlot(int type, int slot)
    {
        Building.Instance.openStandardBuilding(type, slot);
        Rest();
    }

    /// <summary>The scene: city, fields or map, with no screen over it.</summary>
    public void Go(int scene)
    {
        MenuMgr.Instance.SwitchMenu("MainChrom", null);
        story.Add("scene " + scene.ToString(CultureInfo.InvariantCulture));
        GameMain.Instance.loadLevel(scene);
        if (GameMain.Instance.getScenceLevel() != scene)
        {
            Comes(() => GameMain.Instance.getScenceLevel() == scene, 15);
            EvenTheClock();
        }
        Rest();
    }

    /// <summary>What a tap on a slot of the city opens, or from 100 on of the fields: a building's screen, or what can be built there.</summary>
    public void TapSlot(int slot)
    {
        GoHome();
        if (slot >= FirstField) Go(GameMain.FIELD_SCENCE_LEVEL);
        story.Add("tap slot " + slot.ToString(CultureInfo.InvariantCulture));
        GameMain.Instance.onHitSlot(slot);
        Rest();
    }

    private void GoTo(int city)
    {
        story.Add("city " + city.ToString(CultureInfo.InvariantCulture));
        MenuMgr.Instance.SwitchMenu("MainChrom", null);         // where the cities are chosen
        GameMain.Instance.changeCity(city);
        Comes(() => CityId == city, 15);
        Rest();
    }

    /// <summary>After a screen has begun the game anew: until he can play again, wherever that is.</summary>
    public void UntilBegun()
    {
        Wait(0.1);
        game.Until("the overlay", () => game.Stage.Has<GameMain>() is { IsPushMainchrome: true, IsComeFromLoading: false });
        EvenTheClock();
        Rest();
    }

    /// <summary>Closes all screens, and goes to the city.</summary>
    public void GoHome()
    {
        if (game.Stage.Has<GameMain>() is not { IsPushMainchrome: true, IsComeFromLoading: false }) UntilBegun();
        Dismiss();
        MenuMgr.Instance.SwitchMenu("MainChrom", null);
        if (GameMain.Instance.getScenceLevel() != GameMain.CITY_SCENCE_LEVEL) Go(GameMain.CITY_SCENCE_LEVEL);
        Rest();
    }

    /// <summary>Until nothing slides any more.</summary>
    public void Rest()
    {
        var last = "";
        for (var looks = 0; looks < 40; looks++)
        {
            Wait(0.2);
            if (Look() is var now && now == last && game.Stage.Has<MenuMgr>() is null or { IsIdle: true, netBlock: false }) return;
            last = now;
        }
    }

    public bool Shows(string text) => Drawn.Any(it => it.Text == text);

    /// <summary>What could be pressed and shows that text, front-most first.</summary>
    public IEnumerable<GuiDrawn> Buttons(string text) => Drawn.Reverse().Where(it => it is { Widget: Button, Enabled: true, Area.Width: > 20 } && it.Text == text);         // one that pops in is a dot at first

    /// <summary>What stands beside that, from left to right.</summary>
    public IEnumerable<GuiDrawn> Beside(GuiDrawn it) => Drawn.Where(other => other.Area.Center.Y > it.Area.Y && other.Area.Center.Y < it.Area.Bottom).OrderBy(other => other.Area.X);

    /// <summary>Presses the front-most button that shows that text. False without one; a button that does nothing is a find.</summary>
    public bool Press(string text) => Press(Buttons(text).FirstOrDefault());

    public bool Press(GuiDrawn it)
    {
        if (it.Widget == null) return false;
        story.Add($"press {(it.Text == "" ? it.Widget.GetType().Name : it.Text)}");
        var before = Look();
        Click(it);
        if (!Comes(() => Look() != before, 3)) Find($"silent button \"{it.Text}\"");
        Rest();
        return true;
    }

    /// <summary>A click on whatever shows that text, such as a tab or a row, which may be chosen already. False without one.</summary>
    public bool Tap(string text)
    {
        if (Drawn.LastOrDefault(it => it.Text == text) is not { Widget: not null } found) return false;
        story.Add("tap " + text);
        Click(found);
        Rest();
        return true;
    }

    /// <summary>A click that may change nothing, as on a row that is chosen already.</summary>
    public void Click(GuiDrawn it)
    {
        hand.Click(it.Area.Center + new System.Numerics.Vector2(++clicks % 1000 / 1000f, 0));         // who always taps the same point is taken for a machine
        Wait(0.1);
    }

    /// <summary>A click on something in the scene, where its camera sees it.</summary>
    public void Touch(System.Numerics.Vector3 seen)
    {
        hand.Click(new(seen.X, game.Stage.Screen.Y - seen.Y));
        Rest();
    }

    /// <summary>Writes into a field, in place of what stands there.</summary>
    public void Write(GuiDrawn field, string text)
    {
        Click(field);
        Wait(0.3);
        hand.Key(GuiKey.SelectAll);
        hand.Type(text);
        Wait(0.2);
    }

    /// <summary>The press that decides: now and then it comes in the second in which something else ends.</summary>
    /// <param name="find">The button, looked for again after that. Without one the deed was impossible.</param>
    /// <param name="promises">What changes by it, by the names on the screen: ("Gems", -5), ("Tiny Hourglass", 1), ("Archer", -30), ("Food", -200).
    /// Whatever is not named must not become less.</param>
    public bool Order(Func<GuiDrawn> find, params IEnumerable<(string What, long Change)> promises)
    {
        var before = MenuMgr.Instance.GetCurMenuName();
        if (isLastSecond) BeThereAtAnEnd();
        if (before != MenuMgr.Instance.GetCurMenuName() || ErrorMgr.Instance.IsShowError()) return false;         // news lie over it now
        if (find() is not { Widget: not null } button) return false;
        Promise(promises);
        var orders = game.Prompt!.Orders.Count;
        Press(button);
        // The client has said in words why it can't be, has asked something else first, or news have come between.
        return game.Prompt!.Orders.Count != orders && !ErrorMgr.Instance.IsShowError() || Refused();
    }

    /// <summary>Nothing may have changed.</summary>
    private bool Refused()
    {
        promised = promised is var (before, _, since, city) ? (before, [], since, city) : null;
        return false;
    }

    public bool Order(string text, params IEnumerable<(string What, long Change)> promises) => Order(() => Buttons(text).FirstOrDefault(), promises);

    /// <summary>The goods that the list under "Needed" names, as promises.</summary>
    public IEnumerable<(string What, long Change)> Needed(long times = 1) =>
        from good in goods.Keys
        let name = Drawn.LastOrDefault(it => it.Text == good)
        where name.Text == good && Shows("Needed")
        select (good, -times * Amount(Beside(name).First(it => it.Area.X > 200 && it.Text != "" && char.IsDigit(it.Text[0])).Text));

    /// <summary>A number as the game writes it: "1,200", "3.84k", "20.01M".</summary>
    public static long Amount(string text)
    {
        var unit = char.ToLowerInvariant(text[^1]) switch { 'k' => 1e3, 'm' => 1e6, 'b' => 1e9, _ => 1 };
        return (long)Math.Round(double.Parse(unit == 1 ? text : text[..^1], NumberStyles.Number, CultureInfo.InvariantCulture) * unit);
    }

    /// <summary>The machine slept for so long: all that should have happened has.</summary>
    private void Sleep(double seconds)
    {
        story.Add($"{(long)seconds} s pass");
        realm.Clock.Pass(seconds);
        News();
    }

    private void BeThereAtAnEnd()
    {
        isLastSecond = false;
        if (One(Ends(Now + 2, Now + 20_000)) is not (> 0 and var end)) return;
        Sleep(end - Time - 1);
        Wait(Number(15) / 10.0);
    }

    /// <summary>Moments in that time at which something of the ruler's ends.</summary>
    private IEnumerable<long> Ends(long from, long to) => Ruler.Seed.Children().Where(node => node.Key is not ("player" or "serverSetting")).SelectMany(node => Numbers(node.Value))
        .Where(moment => moment >= from && moment <= to);

    private static IEnumerable<long> Numbers(HashObject tree) => tree.HasChildren ? tree.SelectMany(child => Numbers(child.Value)) : [tree.Long()];

    /// <summary>The screen but for its numbers, which run by themselves, and all that a press may have set off.</summary>
    private string Look() => Digits.Replace(string.Join('|', game.Stage.Gui!.Drawn.Select(it => $"{it.Widget?.GetType().Name}{(int)it.Area.X / 4},{(int)it.Area.Y / 4}{it.Text}{it.Enabled}")), "0")
        + (game.Stage.Has<MenuMgr>()?.GetCurMenuName() ?? "begins anew") + game.Stage.Has<GameMain>()?.getScenceLevel() + ErrorMgr.Instance.IsShowError() + game.Prompt!.Orders.Count;

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits { get; }
}
