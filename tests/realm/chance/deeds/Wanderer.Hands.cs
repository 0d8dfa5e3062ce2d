using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Highmarch.Client;
using Highmarch.Engine;
using Pointer = Highmarch.Tests.Pointer;

namespace Highmarch.Realm.Tests.Chance;

// What he sees, and what he does with it.
internal sealed partial class Wanderer
{
    private readonly SkiaPainter painter = new();
    private Pointer hand;
    private bool isLastSecond;
    private int clicks;
    private int ordersBefore;
    private bool isClickSent;           // in the very frames of a click, on the war's field or in the campaign, where orders and looks have one name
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
    public string Screen => game.Stage.Has<MenuMgr>()?.GetCurMenuName() + ": " + string.Join(" | ", Drawn.Where(it => it.Text != "").Select(it => it is { Widget: Button { disabled: false }, Enabled: true } ? $"[{it.Text}]" : it.Text));

    /// <summary>For a find on a page that shows no text: what covers it, and what is still on its way.</summary>
    private string Covers => Drawn.Any(it => it.Text != "") ? "" : $"\n    covered: {game.Stage.Has<MenuMgr>()?.netBlock}, idle: {game.Stage.Has<MenuMgr>()?.IsIdle}, drawn: "
        + string.Join(' ', game.Stage.Gui!.Drawn.TakeLast(40).Select(it => $"{it.Widget?.GetType().Name}{it.Area}{it.Text}"));

    /// <summary>Whether that menu is in front: news may have come over it.</summary>
    public static bool IsAt(string menu) => MenuMgr.Instance?.GetCurMenuName() == menu;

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
        CloseNews(menu);
    }

    /// <summary>What came by itself over a screen.</summary>
    private void CloseNews(string menu)
    {
        for (var n = 0; n < 5 && !IsAt(menu) && MenuMgr.Instance.getMenu(menu) != null; n++)
        {
            MenuMgr.Instance.PopMenu("");
            Rest();
        }
    }

    /// <summary>A page of his own things, with one of them on top.</summary>
    public void OpenBag(int page, int item)
    {
        Open("InventoryMenu", new BagPage(1, Item: item));
        (MenuMgr.Instance.getMenu("InventoryMenu") as InventoryMenu)?.SetMyItemPageTab(page);
        Rest();
    }

    /// <summary>The screen of the first building of that kind, in this city or else in another; false without one.</summary>
    public bool OpenBuilding(int type)
    {
        if (!Has(CityId) && Cities.FirstOrDefault(Has) is > 0 and var city) GoTo(city);
        if (City.Buildings.Select(building => building.Value).FirstOrDefault(building => building.Int("a0") == type) is not { } found) return false;
        OpenSlot(type, found.Int("a2"));
        return true;

        bool Has(int city) => new City(Ruler, city).Buildings.Any(building => building.Value.Int("a0") == type);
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

    public void GoTo(int city)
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
        Silence();          // he may be in another world
        EvenTheClock();
        Rest();
        Dismiss();          // a start tells what has happened, and it is no answer to an order
    }

    /// <summary>His things are being packed for another world: he comes back when that is done.</summary>
    public void Arrive()
    {
        realm.Clock.Pass(Math.Max(0, Ruler.Seed.Long(Moves.Status, "migrateTime") - Now) + 1);
        GameMain.Instance.restartGame();
        UntilBegun();
    }

    /// <summary>Closes all screens, and goes to the city.</summary>
    public void GoHome()
    {
        if (IsAt("MigrateDialog") || Moves.IsPacking(Ruler)) Arrive();       // a question may lie over it
        if (game.Stage.Has<GameMain>() is not { IsPushMainchrome: true, IsComeFromLoading: false }) UntilBegun();
        Dismiss();
        MenuMgr.Instance.SwitchMenu("MainChrom", null);
        if (GameMain.Instance.getScenceLevel() != GameMain.CITY_SCENCE_LEVEL) Go(GameMain.CITY_SCENCE_LEVEL);
        Rest();
        CloseNews("MainChrom");
    }

    /// <summary>What comes over a page by itself, whenever news tell of it.</summary>
    private static bool IsNewsInFront => MenuMgr.Instance?.GetCurMenuName() is "TournamentCompleteMenu" or "TournamentBonusMenu" or "TournamentTroopRestoreMenu" or "TournamentLostTileMenu" or "SharePopup" or "DailyLoginRewardMenu" or "OfferPopMenu" or "AvaMatchResultTipsMenu" or "AvaResultMenu" or "JoinAlliancePopupMenu";

    /// <summary>Until nothing slides any more. News that lie over the page are read and put away.</summary>
    public void Rest()
    {
        ReadCongratulations();
        var last = "";
        for (var looks = 0; looks < 40; looks++)
        {
            while (IsNewsInFront)
            {
                MenuMgr.Instance.PopMenu("");         // a question has no name by which it could be closed
                Wait(1);
            }
            Wait(0.2);
            if (Look() is var now && now == last && !IsNewsInFront && game.Stage.Has<MenuMgr>() is null or { IsIdle: true, netBlock: false }) return;
            last = now;
        }
    }

    public bool Shows(string text) => Drawn.Any(it => it.Text == text);

    /// <summary>What could be pressed and shows that text, front-most first.</summary>
    public IEnumerable<GuiDrawn> Buttons(string text) => Drawn.Reverse().Where(it => it is { Widget: Button { disabled: false }, Enabled: true, Area.Width: > 20 } && it.Text == text);         // one that pops in is a dot at first

    /// <summary>The buttons with that text that no list cuts.</summary>
    public IEnumerable<GuiDrawn> Whole(string text) => Buttons(text).Where(it => it.Area is { Height: > 30, Bottom: < 950, Y: > 150 });

    /// <summary>What stands beside that, from left to right.</summary>
    public IEnumerable<GuiDrawn> Beside(GuiDrawn it) => Drawn.Where(other => other.Area.Center.Y > it.Area.Y && other.Area.Center.Y < it.Area.Bottom).OrderBy(other => other.Area.X);

    /// <summary>Presses the front-most button that shows that text. False without one; a button that does nothing is a find.</summary>
    public bool Press(string text) => Press(Buttons(text).FirstOrDefault());

    public bool Press(GuiDrawn it)
    {
        if (it.Widget == null || !it.Enabled || waited > 0 && !IsStillThere(it)) return false;         // it may be over by now
        story.Add($"press {(it.Text == "" ? it.Widget.GetType().Name : it.Text)}");
        var before = Look();
        Click(it);
        if (!Comes(() => Look() != before, 3) && !IsNewsInFront && Congratulation == null && !ErrorMgr.Instance.IsShowError()) Find($"silent button \"{it.Text}\"");
        Rest();
        return true;
    }

    /// <summary>Something of its kind, as its text may tell a new price.</summary>
    private bool IsStillThere(GuiDrawn it) => Drawn.Any(now => now.Enabled && now.Widget?.GetType() == it.Widget!.GetType() && now.Area.Contains(it.Area.Center));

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
        var orders = game.Prompt!.Orders.Count;
        (pressed, slow) = (Now, game.Prompt.Delay);
        ends.AddRange(Ends(Now, Now + Minute));         // of what has begun in this deed, too
        hand.Click(it.Area.Center + new System.Numerics.Vector2(++clicks % 1000 / 1000f, 0));         // who always taps the same point is taken for a machine
        Wait(0.1);
        var sent = game.Prompt!.Orders.Skip(orders).ToList();
        isClickSent |= sent.Contains("pve.php") || sent.Count > 0 && game.Stage.Has<GameMain>()?.curSceneLev() == GameMain.AVA_MINIMAP_LEVEL;
    }

    /// <summary>A click on something in the scene, where its camera sees it.</summary>
    public void Touch(System.Numerics.Vector3 seen)
    {
        hand.Click(new(seen.X, game.Stage.Screen.Y - seen.Y));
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
    public bool Order(Func<GuiDrawn> find, params IEnumerable<(string What, long Change)> promises) => Act(() => Press(find()), promises);

    /// <summary>The same for what no button does, such as a piece that is dragged somewhere.</summary>
    /// <param name="act">False when there is nothing to do it with.</param>
    public bool Act(Func<bool> act, params IEnumerable<(string What, long Change)> promises)
    {
        var before = MenuMgr.Instance.GetCurMenuName();
        if (isLastSecond) BeThereAtAnEnd();
        if (before != MenuMgr.Instance.GetCurMenuName() || IsNewsInFront && !IsAt("DailyLoginRewardMenu") || ErrorMgr.Instance.IsShowError()) return false;         // news lie over it now; who opens the calendar claims there
        Promise(promises);
        (ordersBefore, isClickSent) = (game.Prompt!.Orders.Count, false);
        if (folder != null) return DieDuring(act) || Refused();
        // The client has said in words why it can't be, has asked something else first or led to the store, or news have taken the press.
        return act() && Comes(() => HasOrdered, 2) && !ErrorMgr.Instance.IsShowError() && !IsAt("OfferMenu") || Refused();
    }

    private bool HasOrdered => isClickSent || game.Prompt!.Orders.Skip(ordersBefore).Any(order => !IsLook(order));

    /// <summary>What the client asks now and then by itself.</summary>
    private static bool IsLook(string order) => order == "pveAllianceBoss.php" && GameMain.Instance?.curSceneLev() != GameMain.ALLIANCE_BOSS_LEVEL      // troops come home from there by themselves
        || order is "sendRoziriInstructions.php" or "ava.php" or "pve.php" or "worldmap.php" or "pveLeaderboard.php" or "worlds.php" or "myServers.php" or "showShop.php" || Client.Endpoints.Reading.Contains(order);

    /// <summary>What was promised has not begun to come, and the client has only looked at lists meanwhile, as when the page closes in that second, or begun anew with a new day: it was no order.</summary>
    private bool WasNoOrder => promised is var (before, changes, _, city) && changes.Any(one => one.Value != 0)
        && (!HasOrdered || isClickSent && waited > 0 || game.Stage.Has<GameMain>() != run) && IsUnchanged(before, changes.Keys, city);

    private bool IsUnchanged(Dictionary<string, long> before, IEnumerable<string> things, int city)
    {
        var now = Holdings(city);
        return things.All(what => Math.Abs(now.GetValueOrDefault(what) - before.GetValueOrDefault(what)) <= (goods.ContainsKey(what) ? 300 : 0));
    }

    /// <summary>Nothing may have changed.</summary>
    private bool Refused()
    {
        promised = promised is var (before, _, since, city) ? (before, [], since, city) : null;
        return false;
    }

    public bool Order(string text, params IEnumerable<(string What, long Change)> promises) => Order(() => Buttons(text).FirstOrDefault(), promises);

    /// <summary>The goods and items that the list under "Needed" names, as promises.</summary>
    public IEnumerable<(string What, long Change)> Needed(long times = 1) =>
        from good in goods.Keys.Concat(Ruler.Seed.Children("items").Select(item => Datas.getArString("itemName." + item.Key))).Distinct()
        let name = Drawn.LastOrDefault(it => it.Text == good)
        where name.Text == good && Shows("Needed")
        let count = Beside(name).FirstOrDefault(it => it.Area.X > 200 && it.Text != "" && char.IsDigit(it.Text[0])).Text
        where count != null
        select (good, -times * Amount(count));

    /// <summary>Goods in a line of text: "Needed: 200 Food, 1,000 Ore".</summary>
    public static IEnumerable<(string What, long Count)> Listed(string text) =>
        from good in goods.Keys
        let found = Regex.Match(text, $@"([\d,.]+[kmb]?) {good}|{good}:? ([\d,.]+[kmb]?)", RegexOptions.IgnoreCase)
        where found.Success
        select (good, Amount(found.Groups[1].Value + found.Groups[2].Value));

    /// <summary>A number as the game writes it: "1,200", "3.84k", "20.01M".</summary>
    public static long Amount(string text)
    {
        var unit = char.ToLowerInvariant(text[^1]) switch { 'k' => 1e3, 'm' => 1e6, 'b' => 1e9, _ => 1 };
        return (long)Math.Round(double.Parse(unit == 1 ? text : text[..^1], NumberStyles.Number, CultureInfo.InvariantCulture) * unit);
    }

    /// <summary>So that a deed never runs out of what it uses up: as many as are missing come as a gift.</summary>
    public void Need(int item, long count)
    {
        if (Ruler.Items(item) is var there && there >= count) return;
        Ask(turn =>
        {
            turn.Player(Ruler.Id)!.GiveItem(item, count - there);
            ItemNews.Add(turn.Player(Ruler.Id)!, item, count - there);
            return 0;
        });
        News();
    }

    /// <summary>The machine slept for so long: all that should have happened has.</summary>
    public void Sleep(double seconds)
    {
        story.Add($"{(long)seconds} s pass");
        realm.Clock.Pass(seconds);
        News();
    }

    private void BeThereAtAnEnd()
    {
        isLastSecond = false;
        if (One(Ends(Now + 2, Now + 20_000)) is not (> 0 and var end)) return;
        Sleep(waited = end - Time - 1);
        Wait(Number(15) / 10.0);
        if (IsSeen()) return;
        Comes(IsSeen, 20);          // what loads over the page takes every press
        Wait(0.1);          // until the page is drawn again
    }

    /// <summary>Nothing covers the page, nor did so when it was last drawn.</summary>
    private bool IsSeen() => MenuMgr.Instance is not { netBlock: true } && Drawn.Any(it => it.Text != "");

    /// <summary>Moments in that time at which something of the ruler's ends.</summary>
    private IEnumerable<long> Ends(long from, long to) => Ruler.Seed.Children().Where(node => node.Key is not ("player" or "serverSetting")).SelectMany(node => Numbers(node.Value))
        .Where(moment => moment >= from && moment <= to);

    private static IEnumerable<long> Numbers(HashObject tree) => tree.HasChildren ? tree.SelectMany(child => Numbers(child.Value)) : [tree.Long()];

    /// <summary>The screen but for its numbers, which run by themselves, and all that a press may have set off.</summary>
    private string Look() => Digits.Replace(string.Join('|', game.Stage.Gui!.Drawn.Select(it => $"{it.Widget?.GetType().Name}{(int)it.Area.X / 4},{(int)it.Area.Y / 4}{it.Text}{it.Enabled}")), "0")
        + (game.Stage.Has<MenuMgr>()?.GetCurMenuName() ?? "begins anew") + game.Stage.Has<GameMain>()?.getScenceLevel() + ErrorMgr.Instance.IsShowError() + game.Prompt!.Orders.Count(order => !IsLook(order));

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits { get; }
}
