/*
 * Plays one tournament from end to end by clicking through the client's menus, with a demo realm
 * behind it. PressUntil and IsOpen carry the test along: each step presses a button until the
 * expected menu is on top, and only then does the next begin. After the victory both clocks jump
 * past the end of the round, and the menus that the client opens by itself lead to the claim. At
 * last the client's bag is compared with the realm's.
 */
using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>A tournament by mouse: from the board to a lost tile, and from its end to the prize in the bag.</summary>
public sealed class TournamentRoadTests : IDisposable
{
    private readonly TestRealm realm = new(options => options with { Demo = true });
    private readonly RunningGame game;

    public TournamentRoadTests()
    {
        game = new(realm);
        game.Stage.Gui!.Recording = true;
        game.UntilCity();
    }

    public void Dispose()
    {
        game.Dispose();
        realm.Dispose();
    }

    private static MenuMgr Menus => MenuMgr.Instance;

    /// <summary>A click counts only when the screen has what it waited for.</summary>
    private void PressUntil(string text, string what, Func<bool> holds) => game.Until(what, () =>
    {
        // Pressed again in each round of waiting, and skipped while the text isn't drawn, as when
        // a menu is still moving in.
        if (game.Stage.Gui!.Drawn.Any(it => it.Text == text)) new Pointer(game.Stage, 1 / 30f).ClickOn(text);
        game.Play(1);
        return holds();
    });

    /// <summary>
    /// Gives a function, not an answer: the menu on top is looked up at each try, not when the step
    /// is written down.
    /// </summary>
    private static Func<bool> IsOpen(string menu) => () => Menus.GetCurMenuName() == menu;

    /// <summary>Neighbours may have taken another tile at the end: what tells of it closes.</summary>
    private static bool IsBoardOpen()
    {
        if (Menus.GetCurMenuName() == "TournamentLostTileMenu") Menus.PopMenu("");
        return Menus.GetCurMenuName() == "NoticePadMenu";
    }

    [Fact]
    public void ALostTileIsWonBackAndThePrizeClaimed()
    {
        Menus.mainChrom!.OpenNoticePad();
        game.Until("the board", IsOpen("NoticePadMenu"));
        PressUntil("Attack", "the march", IsOpen("MarchDefaultMenu"));
        PressUntil("Edit", "the choice of troops", IsOpen("ChooseTroops"));
        // The number is set on the data and the menu is told of it, in place of moving a slider.
        // Type 5 is the militia.
        MarchDataManager.Instance.troopList.First(troop => troop.typeId == 5).selectNum = 1000;
        ((ChooseTroops)Menus.getMenu("ChooseTroops")!).handleItemAction(Constant.Action.MARCH_TROOP_SELECT, null);
        PressUntil(MarchDataManager.Instance.GetNextBtnTxt(), "the march again", IsOpen("MarchDefaultMenu"));
        PressUntil("March", "the board again", IsOpen("NoticePadMenu"));
        // The march needs its time to arrive, so this wait has a far higher limit than the others.
        game.Until("the victory", IsOpen("TournamentBonusMenu"), 600);
        Menus.PopMenu("");
        // The realm is asked, not the client: the demo ruler now has two tiles, the one just won
        // among them.
        Assert.Equal(2, Holds(1));

        Menus.PushMenu("DetialPopUpMenu", null, "trans_zoomComp");         // he reads the rules when it ends
        // Five seconds past the end, so that the round is surely over on both sides. The same span
        // goes to both clocks.
        var left = EventCalendar.Of(EventCalendar.Tournament, realm.Realm.Now).End - realm.Realm.Now + 5;
        game.Stage.Clock.Real += left;
        realm.Clock.Pass(left);
        game.Until("the end", IsOpen("TournamentCompleteMenu"), 120);
        PressUntil("OK", "the fallen", IsOpen("TournamentTroopRestoreMenu"));
        PressUntil("To the prizes", "the ranks", IsBoardOpen);
        // Counted before the claim, because the demo ruler may already have some of this item.
        var chests = MyItems.Instance.countForItem(3);
        PressUntil("Claim", "the prize", IsOpen("ChestDetail4IndividualProps"));
        PressUntil("Claim", "the ranks again", IsBoardOpen);
        Assert.True(MyItems.Instance.countForItem(3) > chests);
        game.Play(40);
        // After some more play, with the realm's news received, the client still has the same
        // count: it neither added the prize twice nor made it up.
        Assert.Equal(realm.Player.Items(3), MyItems.Instance.countForItem(3));
        Assert.Empty(game.LoggedFaults);
    }

    private int Holds(int ruler)
    {
        var count = 0;
        realm.Realm.Do(turn => count = Tournament.Of(turn).Of(ruler).Count());
        return count;
    }
}
