/*
 * Works the castle menu of a demo city as a player would and checks after the steps that the
 * client and the realm agree on the troops. Open brings up the menu at its defence page, and
 * Choose fills in and confirms the pop-up for troops. The first test follows the panel's states
 * from no defence through deploying to a standing defence, back again, and on to the open gate.
 * The second turns on LimitHiding, where another panel hides troops and calls them back.
 */
using Highmarch.Client;
using State = Highmarch.Client.CastleDefenseContent.StateType;

namespace Highmarch.Realm.Tests;

/// <summary>The client leads a city's defence on a realm: both know at each step who is at home, who defends and who hides.</summary>
public sealed class DefenceRoadTests
{
    private const int Home = 101;

    /// <summary>
    /// Castle is null while there is no such menu, so Open has to come before any use of the panel.
    /// </summary>
    private static CastleDefenseContent Panel => Castle!.defenseContent;
    private static NewCastleMenu? Castle => MenuMgr.Instance.getMenu("NewCastleMenu") as NewCastleMenu;
    private static State? Now => Panel.currentState?.GetStateType();

    private static void Open(RunningGame game)
    {
        MenuMgr.Instance.PushMenu("NewCastleMenu", Building.Instance.buildingInfo(0, Constant.Building.PALACE), "trans_immediate");
        game.Until("the castle", () => MenuMgr.Instance.GetCurMenuName() == "NewCastleMenu");
        Castle!.toolBar.selectedIndex = 3;
        game.Play(0.5);
    }

    /// <summary>Opens the pop-up by a button, chooses, and agrees.</summary>
    private static void Choose(RunningGame game, Button opens, params (int Troop, int Count)[] troops)
    {
        opens.Click();
        const string chooser = "ChooseDefenseTroopsPopMenu";
        game.Until("the choice", () => MenuMgr.Instance.GetCurMenuName() == chooser);
        game.Play(1);
        var menu = (ChooseDefenseTroopsPopMenu)MenuMgr.Instance.getMenu(chooser)!;
        // Every row is asked for its count. A troop that isn't in the list gives the default pair
        // and so 0: with (2, 600) and (3, 50) all other rows are set to nothing.
        menu.Choose(row => troops.FirstOrDefault(troop => troop.Troop == row.troopId).Count);
        menu.okButton.Click();
        game.Until("the answer", () => MenuMgr.Instance.GetCurMenuName() != chooser);
        game.Play(1);
    }

    [Fact]
    public void ADefenceIsDeployedAdjustedAndCalledHome()
    {
        // The two are disposed in reverse order, the game before the realm it plays on.
        using var realm = new TestRealm(options => options with { Demo = true });
        using var game = new RunningGame(realm);
        game.UntilCity();
        var theirs = realm.Player.Seed;
        Open(game);
        Assert.Equal(State.HidingNoDefense, Now);
        Choose(game, Panel.ChooseTroopsButton, (2, 600), (3, 50));
        Assert.Equal(State.HidingDeploying, Now);
        Same();
        // Only the realm's clock is moved; the client then has to find out that the deployment is
        // over.
        Pass(61);
        game.Until("the defence", () => Now == State.HidingDefense);
        game.Play(3);
        Same();

        // A new choice replaces the old one and isn't added to it: troop 3 ends with 80, not 50 +
        // 80 = 130.
        Choose(game, Panel.RechooseTroopsButton, (3, 80));
        Same();
        Panel.RechooseTroopsButton.Click();                              // gems end the deployment
        game.Play(1);
        MenuMgr.Instance.getEventDoneDialog()!.btnConfirm!.Click();
        // Ten seconds are far fewer than the 61 given to the first deployment.
        game.Until("the defence", () => Now == State.HidingDefense, 10);
        game.Play(3);
        Same();
        Assert.Equal(80, theirs.Int("selective_defense", "c101", "u3"));

        Panel.DismissTroopsButton.Click();
        game.Until("the return", () => Now == State.HidingNoDefense);
        Same();
        Panel.HideTroopsSwitch.Click();
        game.Play(1);
        ((ConfirmDialog)((PopMenuComponent)MenuMgr.Instance.GetCurMenu()!).GetPopMenu()!).btnConfirm!.Click();
        game.Until("the open gate", () => Now == State.Unhiding);
        Assert.Equal("1", theirs.Text("citystats", "city101", "gate"));
        game.Play(2);
        Assert.Empty(game.Faults);

        void Pass(int seconds) => realm.Clock.Pass(seconds);

        // Compares troops 2 and 3 at home one by one, but the defenders only by their sum.
        void Same()
        {
            foreach (var troop in (int[])[2, 3])
                Assert.Equal(theirs.Long("units", "city101", "unt" + troop), Barracks.Instance.getUnitCountForType(troop, Home));
            Assert.Equal(theirs.Children("selective_defense", "c101").Sum(troop => troop.Value.Long()), CityDefence.Total(Home));
        }
    }

    [Fact]
    public void TroopsHideForATimeWhereThatIsLimited()
    {
        using var realm = new TestRealm(options => options with { Demo = true, LimitHiding = true });
        using var game = new RunningGame(realm);
        game.UntilCity();
        Open(game);
        var panel = Castle!.new_defenseContent;
        // Remembered to see that the 600 leave the count at home while they hide and that exactly
        // as many return.
        var before = Barracks.Instance.getUnitCountForType(2, Home);
        Choose(game, panel.hideTroops_chosse_btn, (2, 600));
        // The label shows how many hide and how many may, so the text also checks the limit of
        // 11,000.
        game.Until("the hidden", () => panel.hideTroops_Count_label.txt == "600/11,000");
        Assert.Equal(before - 600, Barracks.Instance.getUnitCountForType(2, Home));

        panel.hideTroops_dimss_btn.Click();
        game.Until("who hides", () => MenuMgr.Instance.GetCurMenuName() == "HideTroopDimissMenu");
        game.Play(1);
        ((HideTroopDimissMenu)MenuMgr.Instance.getMenu("HideTroopDimissMenu")!).recall_btn.Click();
        game.Until("the return", () => panel.hideTroops_Count_label.txt == "0/11,000");
        Assert.Equal(before, Barracks.Instance.getUnitCountForType(2, Home));
        Assert.Empty(game.Faults);
    }
}
