/*
 * Plays one road through the client against a realm of its own, from the alliance's page to a
 * march under way. First the realm is prepared in a single turn: the player gets two buildings, an
 * idle knight and 500 pikemen, and joins the band of the nearest ruler whom nobody plays, who then
 * calls a rally on a camp. After a restart a pointer finds its way through the pages by the texts
 * they draw. The outcome is read on both sides: the march in the client's list, the remaining
 * troops in the realm's seed.
 */
using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>No list of buildings offers a war hall: whoever has grown by himself finds his friends' rallies by his alliance's page.</summary>
public sealed class YoungRallyTests
{
    private const int Pikemen = 1;

    [Fact]
    public void WhoHasNoWarHallJoinsFromTheAlliancesPage()
    {
        using var realm = new TestRealm();
        using var game = new RunningGame(realm);
        game.Stage.Gui!.Recording = true;
        game.UntilCity();
        realm.Realm.Do(turn =>
        {
            var me = turn.Player(1)!;
            foreach (var (slot, type) in ((int, int)[])[(20, Constant.Building.RALLY_SPOT), (21, Constant.Building.GENERALS_QUARTERS)])
                me.Seed.Set(new object[] { type, 1, slot, $"id{slot}" }, "buildings", "city101", $"pos{slot}");
            me.Seed.Set(Tree.Of(("knightId", 10150), ("knightName", "3"), ("knightStatus", Constant.GeneralStatus.IDLE)), "knights", "city101", "knt10150");
            me.Seed.Set(500, "units", "city101", $"unt{Pikemen}");
            var home = Rulers.Find(turn, 1)!.Places[0];
            // Distance is steps across plus steps down, so a ruler 3 across and 4 down (7) wins
            // over one 8 straight away. Rulers without a place are dropped first, because
            // Places[0] would throw for them.
            var friend = Enumerable.Range(1, Bands.Count).SelectMany(band => Bands.Members(turn, band)).Where(member => !Rulers.IsPlayer(member))
                .Select(member => Rulers.Find(turn, member)!).Where(ruler => ruler.Places.Count > 0)
                .MinBy(ruler => Math.Abs(ruler.Places[0].X - home.X) + Math.Abs(ruler.Places[0].Y - home.Y))!;
            Bands.Join(turn, 1, friend.Band);
            var camp = Land.Around(friend.Places[0].X, friend.Places[0].Y, 30).Select(place => Land.At(turn, place.X, place.Y)).First(spot => spot is { Kind: 51, Ruler: 0 });
            Assert.NotNull(Rallies.Call(turn, friend, camp, 7200));
        });
        // The client had reached the city before the turn changed his buildings, knight, troops
        // and band; it has to start anew to show them.
        game.Restart();
        var hand = new Pointer(game.Stage, 1 / 30f);

        MenuMgr.Instance.PushMenu("AllianceMenu", 1);
        game.Until("the alliance", () => Shows("Give goods"));
        game.Play(1);
        hand.Move(new(320, 800));
        hand.Wheel(20);
        game.Play(2);
        Press("Rallies", "Details");
        Press("War Hall", Datas.getArString("WarHall.None"));
        Assert.DoesNotContain(game.Stage.Gui.Drawn, it => it is { Widget: Button, Text: "Build" or "Upgrade" or "Finish now" });
        Press("Rallies", "Details");
        Press("Details", "Join");
        Press("Join", "Next");
        Press("Next", "Choose troops");
        var march = MarchDataManager.Instance;
        // 100 of the 500 pikemen go along, which leaves the 400 that the realm must show below.
        march.troopList.First(troop => troop.typeId == Pikemen).selectNum = 100;
        march.SetTroopData(march.troopList);
        Press("Next", null);
        game.Until("the march", () => March.Instance.getMarchListByFilter(it => it.marchType == 22 && it.marchStatus == Constant.MarchStatus.OUTBOUND).Length == 1);
        Assert.Equal(400, realm.Player.Seed.Long("units", "city101", $"unt{Pikemen}"));
        Press(game.Stage.Gui.Drawn.First(it => it.Text.StartsWith(" (", StringComparison.Ordinal)).Text, null);
        game.Until("the map, with no page over it", () => GameMain.Instance.getScenceLevel() == GameMain.WORLD_SCENCE_LEVEL && MenuMgr.Instance.GetCurMenuName() == "MainChrom");
        Assert.Empty(game.Faults);

        bool Shows(string text) => game.Stage.Gui!.Drawn.Any(it => it.Text == text);

        void Press(string text, string? next)
        {
            hand.ClickOn(text);
            // With null nothing is waited for here: the caller has his own condition, such as the
            // march or the map.
            if (next != null) game.Until(next, () => Shows(next), 10);
            game.Play(1);
        }
    }
}
