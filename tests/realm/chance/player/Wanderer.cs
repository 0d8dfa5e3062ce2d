using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>
/// A player of chance: he plays the whole client by deeds on its screens, with other screens open, on a line that is slow or loses answers, in the second in
/// which something ends, and beside another ruler. After each deed both sides must agree, and he must have got what he was promised. The same number plays
/// the same game: odd ones begin in a grown city, even ones in a young one, and half of them have two rulers.
/// </summary>
internal sealed partial class Wanderer : IDisposable
{
    private const int Often = 8, Seldom = 25;       // deeds between two looks at both sides, and between two sign-ups
    private const int Large = 10;                   // level of a castle whose ruler has nearly all buildings
    private const int MostFrames = 60;              // that an answer takes on a slow line

    private static readonly (string Name, DeedAttribute Mark, Func<Wanderer, bool> Do)[] all = [.. Marked<DeedAttribute, Func<Wanderer, bool>>()];
    private static readonly (string, DeedAttribute, Func<Wanderer, bool>) growth = all.First(deed => deed.Name == "Grow");
    private static readonly int[] scenes = [GameMain.CITY_SCENCE_LEVEL, GameMain.FIELD_SCENCE_LEVEL, GameMain.WORLD_SCENCE_LEVEL];

    /// <summary>What the overlay's buttons open.</summary>
    private static readonly string[] open =
    [
        "Mission", "InventoryMenu", "EmailMenu", "ChatMenu", "GambleMenu", "LeaderBoardFrontMenu", "Cities", "EventCenterMenu", "ResourceMenu", "BuffMenu", "GearMenu",
    ];

    private readonly (string Name, DeedAttribute, Func<Wanderer, bool>)[] wanted;
    private readonly bool isGrown;
    private readonly List<string> story = [];       // of the present deed
    private int deeds, orders;          // all before this one
    private GameMain? run;              // in which the deed began

    /// <param name="only">Deeds whose names hold one of these, as "Train|Build"; "" for all.</param>
    /// <param name="isHasty">Whether his hand is impatient.</param>
    public Wanderer(int number, string only = "", bool isHasty = false)
    {
        haste = isHasty ? new(number) : null;
        (isGrown, chance) = (number % 2 == 1, new(number));
        wanted = [.. all.Where(deed => (!deed.Mark.ForTwo || Company(number) > 1) && only.Split('|').Any(part => deed.Name.Contains(part, StringComparison.OrdinalIgnoreCase)))];
        Count = new(wanted.ToDictionary(deed => deed.Name, _ => (0, 0)), StringComparer.Ordinal);
        realm = new(options => options with { Demo = isGrown, Dice = new(number), Port = TwoGames.FreePort() });
        for (var ruler = 1; ruler <= Company(number); ruler++) Join(ruler);
        PlayBeside();
        EvenTheClock();
    }

    /// <summary>How often each deed succeeded, and how often it was impossible.</summary>
    public SortedDictionary<string, (int Done, int Impossible)> Count { get; }

    /// <summary>What stood on the screen when a deed was last impossible: tells why one never succeeds.</summary>
    public Dictionary<string, string> WhyNot { get; } = [];

    /// <summary>Whatever a grown ruler has never done gets some turns more. A deed that is always impossible tests nothing, and is a find.</summary>
    public void CatchUp(int turns)
    {
        foreach (var deed in isGrown ? wanted : [])
        {
            for (var turn = 0; turn < turns && Count[deed.Name].Done == 0; turn++) Play(deed);
            if (Count[deed.Name].Done == 0) Find($"{deed.Name} never succeeds");
        }
    }

    public void Play() => Play(null);

    /// <summary>One deed, under circumstances that chance chooses.</summary>
    private void Play((string, DeedAttribute, Func<Wanderer, bool>)? deed)
    {
        deeds++;
        Begin();
        try
        {
            if (run?.curSceneLev() is GameMain.HERO_DESTINY_FLAME or GameMain.AVA_MINIMAP_LEVEL) GoHome();       // no page of the city opens there
            if (Number(40) == 0) RestartTheRealm();
            if (Number(6) == 0) Sleep(Number(4000));
            if (Number(3) == 0 && One(Cities.Where(city => city != CityId)) is > 0 and var city) GoTo(city);
            if (Number(4) == 0) Go(One(scenes));
            if (Number(3) == 0) Open(One(open)!);
            if (Number(4) == 0) game.Prompt!.Delay = 1 + Number(MostFrames);
            if (haste?.Next(3) == 0) Stray();
            (isLastSecond, isLineBad) = (Number(4) == 0, Number(6) == 0);
            if (deed is { } chosen) Try(chosen);
            else Do();
            if (Number(3) > 0) GoHome();
            if (deeds % Often == 0) Compare();
            if (deeds % Seldom == 0) SignInAnew();
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            // With a new day the client may have begun anew, or a tale has closed the page, under his hands.
            if (game.Stage.Has<GameMain>() == run && !IsAt("RoziriIntroDialog")) Find($"{e.GetType().Name}: {e.Message}{e.StackTrace?.Split('\n').FirstOrDefault(line => line.Contains("Highmarch", StringComparison.Ordinal))}");
            GoHome();
        }
        Diary.Add($"{deeds} at {Now}: {string.Join(" > ", story)}\n    {string.Join(' ', game.Prompt!.Orders.Skip(orders))}\n    {Screen}");
    }

    private void Begin()
    {
        story.Clear();
        SitSomewhere();
        (promised, isLastSecond, isLineBad, lost, isBack, game.Prompt!.Delay, waited, sat, HasMet) = (null, false, false, "", false, 0, 0, 0, false);
        EvenTheClock();
        if (!HasBegun) GoHome();        // what the news told has begun the game anew
        CountHisThings();
        if (AsksDirectly) AskDirectly();
        orders = game.Prompt.Orders.Count;
        (run, attacked, began, ends) = (game.Stage.Has<GameMain>(), Attacked, Now, [.. Ends(Now, Now + Day)]);       // what has ended is gone from his state
        ahead = [.. ends];
    }

    /// <summary>The first deed that is possible.</summary>
    private void Do()
    {
        for (var tries = 0; tries < 10; tries++)
            if (Try(!isGrown && tries == 0 && Number(City.CastleLevel < Large ? 3 : 10) == 0 ? growth : wanted[Number(wanted.Length)])) return;
    }

    /// <summary>Does it where he stands, and looks at what came of it. False when it is impossible.</summary>
    private bool Try((string Name, DeedAttribute, Func<Wanderer, bool> Do) deed)
    {
        story.Add(deed.Name);
        var done = UntilItIsCut(() => deed.Do(this));
        Settle();
        if (done && (ErrorMgr.Instance.IsShowError() && game.Stage.Has<GameMain>() == run || WasNoOrder)) done = Refused();          // which a slow answer tells late
        var (yes, no) = Count.GetValueOrDefault(deed.Name);
        Count[deed.Name] = done ? (yes + 1, no) : (yes, no + 1);
        Check();
        promised = null;            // later, neighbours may come to plunder
        if (done) return true;
        story[^1] += " (impossible)";
        WhyNot[deed.Name] = Screen;
        GoHome();
        return false;
    }

    public void Dispose()
    {
        foreach (var one in seats) one.Game.Dispose();
        if (folder != null) Directory.Delete(folder, true);
        painter.Dispose();
        realm.Dispose();
    }
}
