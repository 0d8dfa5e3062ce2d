using Highmarch.Client;
using Highmarch.Engine;
using Pointer = Highmarch.Tests.Pointer;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Grown rulers with two cities each, whom chance rules: every second game has two, who meet, every fifth three. The same number plays the same game.</summary>
internal sealed class ChanceGame : RuledGame
{
    private static readonly (string Name, string Endpoint, Func<ChanceGame, bool> Give)[] Orders = Marked<OrderAttribute, Func<ChanceGame, bool>>()
        .Select(it => (it.Name, it.Mark.Endpoint, it.Call)).Where(it => Wish.Allows("ORDER", it.Name)).ToArray();

    private const int FirstField = 100;

    private readonly RunningGame[] games;
    private int seat, other;
    private readonly List<string> story = [];
    private readonly HashSet<string> obeyed = [];       // before the realm last started

    public ChanceGame(int number) : base(number, isGrown: true)
    {
        story.Add($"game {number}");
        games = [.. Enumerable.Range(1, number % 5 == 0 ? 3 : 1 + number % 2).Select(Join)];
        games[0].PlayBeside(games[1..]);
        foreach (var _ in Seats()) Client.Restart();
    }

    private RunningGame Join(int ruler)
    {
        var joined = new RunningGame(realm);
        joined.UntilCity();
        realm.Realm.Do(turn =>
        {
            var player = turn.Player(ruler)!;
            Furnish(turn, player);
        });
        return joined;
    }

    private RunningGame Client => games[seat];

    /// <summary>One ruler after the other is asked, and gives orders.</summary>
    private IEnumerable<int> Seats()
    {
        for (var next = 0; next < games.Length; next++)
        {
            Sit(next);
            yield return next;
        }
    }

    private void Sit(int at)
    {
        seat = at;
        Client.Do(() => { });
    }

    /// <summary>All that has happened, for whoever looks for a fault.</summary>
    public string Story => string.Join(", ", story);
    public IEnumerable<string> Faults => games.SelectMany(one => one.LoggedFaults);
    /// <summary>Kinds of orders that the realm has obeyed.</summary>
    public int Obeyed => obeyed.Union(ObeyedNow).Count();
    private IEnumerable<string> ObeyedNow => realm.Realm.Journal.Visits.Where(visit => visit.Code == 0).Select(visit => visit.Endpoint).Intersect(Orders.Select(order => order.Endpoint));
    public override Player Ruler => realm.Realm.Players.Find(seat + 1)!;
    /// <summary>Another ruler of this game, with whom the present order may have to do; null in games of one.</summary>
    public Player? Other => games.Length > 1 ? realm.Realm.Players.Find(other + 1) : null;
    /// <summary>An order, a look at the other city, a restart, or a while in which nothing happens.</summary>
    public void Play()
    {
        if (games.Length > 1)
        {
            Sit(chance.Next(games.Length));
            other = (seat + (games.Length == 2 ? 1 : 1 + chance.Next(games.Length - 1))) % games.Length;
            story.Add($"ruler {seat + 1}");
        }
        switch (chance.Next(31))
        {
            case 30:
                story.Add("the realm starts again");
                obeyed.UnionWith(ObeyedNow);
                realm.Restart();
                break;
            case 0:
                story.Add("restart");
                Answer();
                GoHome();
                Client.Play(1);
                Client.Restart();
                break;
            case 1 or 2:
                var city = CityId == Home ? Away : Home;
                story.Add($"to city {city}");
                GameMain.Instance.changeCity(city);
                break;
            case 3 or 4:
                var seconds = chance.Next(1, 4000);
                story.Add($"{seconds} s pass");
                realm.Clock.Pass(seconds);
                var playing = seat;
                foreach (var _ in Seats()) News();
                Sit(playing);
                break;
            case < 10: Visit(); break;
            default: Order(); break;
        }
        Client.Play(chance.Next(1, 20) / 10.0);
        if (chance.Next(3) > 0) Answer();
    }

    /// <summary>The screens to which the overlay leads.</summary>
    private static readonly string[] entries =
    [
        "Mission", "InventoryMenu", "EmailMenu", "ChatMenu", "GambleMenu", "LeaderBoardFrontMenu", "Cities", "EventCenterMenu", "MainChromPopUpMenu", "ChromeOrganizerMenu",
        "ResourceMenu", "BuffMenu", "ActivityEventListMenu", "AvAEventMenu", "GearMenu",
    ];

    /// <summary>Opens a building or another screen, presses whatever is offered there, and goes back to the city.</summary>
    private void Visit()
    {
        if (ErrorMgr.Instance.IsShowError()) return;
        var (gui, pointer, place) = (Client.Stage.Gui!, new Pointer(Client.Stage, Client.Step), One(entries)!);
        if (Number(2) == 0) MenuMgr.Instance.PushMenu(place, null);
        else
        {
            var slot = One(City.Buildings.Select(building => building.Value).Where(building => building.Int("a2") < FirstField))!;
            Building.Instance.openStandardBuilding(slot.Int("a0"), slot.Int("a2"));
            place = "building " + slot.Int("a0");
        }
        gui.Recording = true;
        var pressed = new List<string>();
        for (var presses = 2 + Number(8); presses > 0; presses--)
        {
            Client.Play(1);
            if (MenuMgr.Instance.GetCurMenu() is ChooseTroopsMenu choice) choice.Choose(row => Number(Math.Min(500, row.troopCount) + 1));
            if (One(gui.Drawn.Where(it => it is { Widget: Button, Enabled: true, Text: not "" })) is not { Widget: not null } button) break;
            pressed.Add(button.Text);
            pointer.Click(button.Area.Center);
        }
        gui.Recording = false;
        story.Add($"{place}: {string.Join(" > ", pressed)}");
        Client.Play(1);
        GoHome();
    }

    /// <summary>Lets the present ruler's game run, for an order that takes a while.</summary>
    public void Wait(double seconds) => Client.Play(seconds);

    /// <summary>So that the next order crosses with what happens then.</summary>
    public void UntilJustBefore(long moment) => realm.Clock.Pass(Math.Max(0, moment - 1 - Now));

    /// <summary>Presses the button with that text, if there is one.</summary>
    public bool Press(string key) => Press(it => it.Text == Datas.getArString(key));

    /// <summary>Presses that button, if a player could.</summary>
    public bool Press(Button button) => Press(it => it.Widget == button);

    private bool Press(Func<GuiDrawn, bool> which)
    {
        var gui = Client.Stage.Gui!;
        gui.Recording = true;
        Client.Play(0.2);
        gui.Recording = false;
        if (gui.Drawn.LastOrDefault(it => it is { Widget: Button, Enabled: true } && which(it)) is not { Widget: not null } button) return false;
        new Pointer(Client.Stage, Client.Step).Click(button.Area.Center);
        Client.Play(1);
        return true;
    }

    /// <summary>Whether that comes about soon. It may not, for answers get lost.</summary>
    public bool Comes(Func<bool> holds)
    {
        for (var second = 0; second < 15 && !holds(); second++) Client.Play(1);
        return holds();
    }

    /// <summary>Back to the city from wherever an order has led.</summary>
    public void GoHome()
    {
        MenuMgr.Instance.SwitchMenu("MainChrom", null);
        if (GameMain.Instance.getScenceLevel() != GameMain.CITY_SCENCE_LEVEL) GameMain.Instance.loadLevel(GameMain.CITY_SCENCE_LEVEL);
    }

    private void Order()
    {
        if (ErrorMgr.Instance.IsShowError()) return;            // it lies over all screens
        for (var tries = 0; tries < 20; tries++)
        {
            var (name, endpoint, give) = Orders[chance.Next(Orders.Length)];
            realm.Realm.Troubles.Clear();
            var lost = chance.Next(5) == 0;
            if (lost) realm.Realm.Troubles.Make(endpoint, chance.Next(2) == 0 ? Trouble.CutShort : Trouble.HangUp);
            if (!give(this)) continue;
            story.Add(lost ? name + " (lost)" : name);
            return;
        }
    }

    /// <summary>The player reads each dialog and presses its button, "Retry", where an answer was lost; or he closes it.</summary>
    private void Answer()
    {
        for (var n = 0; n < 20 && ErrorMgr.Instance.IsShowError(); n++)
        {
            var dialog = ErrorMgr.Instance.m_errorDialog;
            var closes = dialog.btnClose is { visible: true } && chance.Next(2) == 0;
            if (closes) story.Add("closed");
            (closes ? dialog.btnClose : dialog.btnConfirm)!.Click();
            Client.Play(0.5);
        }
    }

    /// <summary>Asks for news and waits for them.</summary>
    private void News()
    {
        Client.Until("the news under way", () => !UpdateSeed.Instance.IsAsking);
        GameMain.Instance.invokeUpdateSeedInTime(0);
        Client.Play(0.2);
        Client.Until("the news", () => !UpdateSeed.Instance.IsAsking);
    }

    /// <summary>
    /// Where the two sides still tell different things after all answers and news have come. A job may just be ending, and only the chat tells who has helped with
    /// one. It is asked every 20 seconds, and not while a page lies over the city: so the pages close when something differs.
    /// </summary>
    public IReadOnlyList<string> Differences()
    {
        foreach (var _ in Seats()) Answer();
        realm.Realm.Troubles.Clear();
        for (var look = 0; ; look++)
        {
            foreach (var _ in Seats())
            {
                News();
                News();
                Answer();
            }
            var found = Seats().SelectMany(_ => Apart().Select(fact => $"{fact.Name} of ruler {seat + 1}: the client tells {fact.Mine}, the realm {fact.Theirs}")).ToList();
            if (found.Count == 0 || look == 8) return found;
            if (look == 0) foreach (var _ in Seats()) GoHome();
            Client.Play(3);
        }
    }

    public override void Dispose()
    {
        foreach (var one in games) one.Dispose();
        base.Dispose();
    }
}
