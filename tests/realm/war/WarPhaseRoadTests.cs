/*
 * Plays a client against a realm of its own and moves the realm's clock past the end of a war
 * phase while a screen is open, to see that the player still gets back to his city. Ends reads
 * when the current phase is over, Pass jumps beyond that moment, and Home closes what is open and
 * leaves the field. One test goes through the phases in a loop, the other follows the result
 * screen from the field into the city. Both work on the realm and game that the constructor sets
 * up, anew for each test as xUnit makes a new instance.
 */
using Highmarch.Client;
using Highmarch.Engine;
using Highmarch.Tests;
using static Highmarch.Client.AvaEvent.AvaStatus;

namespace Highmarch.Realm.Tests;

/// <summary>A whole round of the war: whatever is open when a phase ends, the player can go on.</summary>
[Collection("more clients in real time")]
public sealed class WarPhaseRoadTests : IDisposable
{
    private readonly TestRealm realm = new(options => options with { Demo = true });
    private readonly RunningGame game;

    public WarPhaseRoadTests()
    {
        game = new(realm);
        game.Stage.Gui!.Recording = true;
        game.UntilCity();
    }

    /// <summary>
    /// The game goes first, as it was built on the realm and still needs it.
    /// </summary>
    public void Dispose()
    {
        game.Dispose();
        realm.Dispose();
    }

    private static MenuMgr Menus => MenuMgr.Instance;
    private static AvaEvent War => GameMain.Ava.Event;

    [Fact]
    public void NoPhaseHoldsThePlayer()
    {
        var seen = new HashSet<AvaEvent.AvaStatus>();
        // Eight entries make eight rounds, for the five phases asked for below. An entry is used
        // only in a round where the field can be entered.
        foreach (var button in (string[])["AVA.coop_title", "AVA.stats_statstitle", "", "", "", "", "MainChrome.MessagesTab_Title", "AVA.Outpost_title"])
        {
            seen.Add(War.CurStatus);
            Home();
            if (War.CanEnterAvaMiniMap())
            {
                GameMain.Ava.Seed.RequestAvaSeed();
                game.Until("the field", () => Menus.GetCurMenuName() == "AvaMainChrome" && !GameMain.Instance.IsEnteringWar);
                game.Play(0.5);
                new Pointer(game.Stage, 1 / 30f).ClickOn(Datas.getArString(button));
            }
            else Menus.PushMenu("AvAEventMenu", null);
            // In EndFrozen the wait ends even if nothing has opened.
            game.Until("a screen", () => !IsBare || War.CurStatus == EndFrozen);
            // The next phase begins while it is open.
            Pass(Ends());
        }
        Home();
        Assert.Superset(new HashSet<AvaEvent.AvaStatus> { Prepare, Match, Frozen, Combat, EndFrozen }, seen);
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void AResultThatIsReadOutlivesItsField()
    {
        GameMain.Ava.Seed.RequestAvaSeed();
        game.Until("the field", () => Menus.GetCurMenuName() == "AvaMainChrome");
        Pass(War.GetCombatEndTime());
        game.Until("the result", () => Menus.GetCurMenuName() == "AvaResultMenu");
        Pass(War.EndFrozenEndTime);
        game.Until("the result in the city", () => Menus.GetCurMenuName() == "AvaResultMenu" && GameMain.Instance.getScenceLevel() == GameMain.CITY_SCENCE_LEVEL);
        Home();
        Assert.True(Menus.mainChrom!.visible);
    }

    private void Pass(long until)
    {
        // The 3 on top carries the clock beyond the limit: with 100 to go it moves 103, and with a
        // limit already past it moves 3, never back.
        realm.Clock.Pass(Math.Max(0, until - realm.Realm.Now) + 3);
        realm.Realm.Beat();
        War.RequestAvaEvent();
        game.Play(3);
    }

    /// <summary>When the phase is over.</summary>
    private long Ends() => War.CurStatus switch
    {
        Prepare => War.GetCombatStartTime() - 120,
        Match => War.GetCombatStartTime(),
        Frozen => War.BattleStartTime,
        Combat => War.GetCombatEndTime(),
        EndFrozen => War.EndFrozenEndTime,
        _ => War.GetDeployStartTime() > realm.Realm.Now ? War.GetDeployStartTime() : realm.Realm.Now + 240,        // the next war is told when the last one is over
    };

    /// <summary>Nothing but the overlay is open.</summary>
    private static bool IsBare => Menus.GetCurMenuName() is "" or "MainChrom" or "AvaMainChrome";

    /// <summary>
    /// The condition does the work itself: a try pops one menu, or loads the city once nothing is
    /// left to pop, then plays half a second. It holds only when touch and menus are free again
    /// too.
    /// </summary>
    private void Home() => game.Until("the city", () =>
    {
        if (!IsBare) Menus.PopMenu(Menus.GetCurMenuName());
        else if (!GameMain.Instance.IsEnteringWar && GameMain.Instance.getScenceLevel() != GameMain.CITY_SCENCE_LEVEL) GameMain.Instance.loadLevel(GameMain.CITY_SCENCE_LEVEL);
        game.Play(0.5);
        return Menus.GetCurMenuName() == "MainChrom" && GameMain.Instance is { TouchForbidden: false, ForceTouchForbidden: false, NotDrawMenu: false, IsEnteringWar: false } main && main.getScenceLevel() == GameMain.CITY_SCENCE_LEVEL;
    });
}
