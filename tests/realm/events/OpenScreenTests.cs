using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>What a screen shows ends while it is open, as when the machine has slept: the player can go on with what has come since.</summary>
public sealed class OpenScreenTests : IDisposable
{
    private readonly TestRealm realm = new(options => options with { Demo = true });
    private readonly RunningGame game;

    public OpenScreenTests()
    {
        game = new(realm);
        game.Stage.Gui!.Recording = true;
        game.UntilCity();
        game.Play(40);
    }

    public void Dispose()
    {
        game.Dispose();
        realm.Dispose();
    }

    private bool Shows(string text) => game.Stage.Gui!.Drawn.Any(it => it.Text.Contains(text, StringComparison.Ordinal));

    private void Sleep(double hours)
    {
        realm.Clock.Pass(hours * Hour);
        game.Stage.Clock.Real += hours * Hour;
        // What tells of the tournament lies over the screen.
        for (var i = 0; i < 8; i++, game.Play(5))
            if (MenuMgr.Instance.GetCurMenuName().StartsWith("Tournament", StringComparison.Ordinal)) MenuMgr.Instance.PopMenu("");
    }

    [Fact]
    public void TheNextWheelIsTurned()
    {
        MenuMgr.Instance.mainChrom!.btnWheelGame!.Click();
        game.Until("the wheel", () => Shows("Your tokens: 60"));
        Sleep(6.5);
        new Pointer(game.Stage, 1 / 30f).ClickOn("Turn once");
        game.Until("the payment", () => Shows("Your tokens: 5"));
        Assert.True(Shows("Time left: "));
        Assert.Empty(game.Faults);
    }

    /// <summary>The roll was paid, and only the answer was lost: he doesn't pay for another one that he can't have, but turns the wheel.</summary>
    [Fact]
    public void WhoHasPaidWithoutAnAnswerTurnsTheWheel()
    {
        MenuMgr.Instance.mainChrom!.btnWheelGame!.Click();
        game.Until("the wheel", () => Shows("Your tokens: 60"));
        game.Play(2);
        realm.Realm.Troubles.Make("wheelGameStart.php", Trouble.CutShort);
        new Pointer(game.Stage, 1 / 30f).ClickOn("Turn once");
        game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
        game.Play(1);
        Assert.True(Shows(Datas.getArString("Error.Network_error")));
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        game.Until("the paid wheel", () => Shows(Datas.getArString("WheelGame.TurnIt")));
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void TheGiftsOfAWheelThatHasGoneAreNotOffered()
    {
        MenuMgr.Instance.mainChrom!.btnWheelGame!.Click();
        game.Until("the wheel", () => Shows("Your tokens: 60"));
        game.Play(2);
        new Pointer(game.Stage, 1 / 30f).ClickOn("More");
        game.Until("the gifts", () => Shows("Gift 3, turns needed"));
        Assert.Contains(true, Claims());
        Sleep(6.5);
        Assert.True(Shows("Gift 3, turns needed") && Shows("It is over"));
        Assert.DoesNotContain(true, Claims());
        Assert.Empty(game.Faults);
    }

    private IEnumerable<bool> Claims() => game.Stage.Gui!.Drawn.Where(it => it.Text == "Claim").Select(it => it.Widget is Button { disabled: false });

    [Fact]
    public void AnEventThatHasMadeRoomIsLeft()
    {
        MenuMgr.Instance.mainChrom!.reqEventCenter();
        game.Until("the events", () => Shows("Master builders"));
        game.Play(2);
        new Pointer(game.Stage, 1 / 30f).ClickOn("Master builders");
        game.Until("its page", () => Shows("All prizes"));
        Sleep(24);
        Assert.False(Shows("All prizes"));
        Assert.DoesNotContain(realm.Log, line => line.Contains("There is no event", StringComparison.Ordinal));
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void TheNextEventsAreListed()
    {
        MenuMgr.Instance.mainChrom!.reqEventCenter();
        game.Until("the events", () => Shows("Master builders"));
        Sleep(5);
        Assert.True(Shows("Master builders"));
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void TheOldSeasonsMapIsClosed()
    {
        MenuMgr.Instance.mainChrom!.OpenPassMissionMenu();
        game.Until("the season", () => Shows("5/99"));
        Sleep(17 * 24);
        Assert.False(Shows("5/99"));
        Assert.Empty(game.Faults);
    }
}
