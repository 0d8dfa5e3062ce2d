/*
 * Moves the ruler to another world and checks that his belongings came along, or lets him turn
 * back halfway. Both deeds go through SayGoodbye, Choose and Pack in that order, since armies must
 * be home and the alliance left before a world is chosen and the order given. Pack ends with the
 * order that pays the passports; after it one deed arrives and compares Belongings, and the other
 * cancels and expects part of the price back.
 */
using System.Globalization;
using Highmarch.Client;
using Highmarch.Engine;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>The road to another world, with all that is his, and who turns back on it.</summary>
internal static class MoveDeeds
{
    private const string Password = "a long word";
    /// <summary>
    /// LongestWay is four hours in seconds, 14400, the time slept so that armies still out can get
    /// home. Answered is the wait for the recalls to be answered.
    /// </summary>
    private const int LongestWay = 4 * 3600, Answered = 3;

    /// <summary>Seldom: his land, his letters and his friends stay behind.</summary>
    [Deed]
    private static bool MoveToAnotherWorld(Wanderer game)
    {
        // With no world of the other to go to, the move is made one time in four; with one it is
        // always tried.
        if (game.Number(4) > 0 && game.WorldOfTheOther == null || !SayGoodbye(game) || !Choose(game) || !Pack(game)) return false;
        // The count is taken after Pack, so the passports already paid do not look like a loss on
        // the way.
        var (before, from) = (Belongings(game), Datas.Instance.worldid());
        game.Arrive();
        game.Comes(IsTold, 20);
        if (game.Shows("Migrate.EnterGame_FailedTitle")) return false;         // nobody else finds room there
        if (!game.Shows("Migrate.EnterGame_SuccessTitle") || Datas.Instance.worldid() == from) game.Find("he is nowhere: " + game.Screen);
        game.Press("Common.OK_Button");
        var after = Belongings(game);
        // Only a loss is reported. Something missing altogether counts as 0, so 5 before and no
        // entry after is a finding, while 5 before and 6 after is not.
        foreach (var (what, count) in before)
            if (after.GetValueOrDefault(what) is var now && now < count) game.Find($"{what}: {count} were to come along, and {now} are here");
        return true;

        bool IsTold()
        {
            game.Rest();        // an offer may lie over it
            if (game.Shows("Share.InvitePopup")) game.Press("Common.Cancel");
            return game.Shows("Migrate.EnterGame_SuccessTitle") || game.Shows("Migrate.EnterGame_FailedTitle");
        }
    }

    /// <summary>He thinks better of it: that costs a passport.</summary>
    [Deed]
    private static bool TurnBackOnTheRoad(Wanderer game)
    {
        if (game.Number(4) > 0 || !SayGoodbye(game) || !Choose(game) || !Pack(game)) return false;
        // Half the time the client is restarted first: the open move must then bring him back to
        // the same dialog before he can cancel.
        if (game.Number(2) == 0)
        {
            GameMain.Instance.restartGame();
            game.Wait(0.1);
            game.Comes(() => Wanderer.IsAt("MigrateDialog"), 60);
        }
        game.Rest();
        // He gets the price back less Regret: with a Price of 5 and a Regret of 1 the order should
        // bring him 4 passports.
        if (!game.Press("Migrate.Complete_ButtonCancel") || !game.Order("Common.Yes", (Wanderer.Name(Moves.Passport), Moves.Price - Moves.Regret))) return false;
        game.UntilBegun();
        return true;
    }

    /// <summary>All armies come home, and he leaves his friends.</summary>
    private static bool SayGoodbye(Wanderer game)
    {
        game.GoHome();
        // Troops that stand guard elsewhere do not return by themselves, so they are called back.
        // The others are waited for below.
        foreach (var march in March.Instance.getMarchListByFilter(march => march.marchStatus == MarchStatus.DEFENDING && march.isActive)) RallyPoint.Instance.recall(march.marchId, march.marchType, march.cityId);
        game.Wait(Answered);
        if (Outgoing.All(game.Ruler).Any()) game.Sleep(LongestWay);
        if (BandDeeds.IsMember(game) && !BandDeeds.Leave(game)) return false;
        game.Need(Moves.Passport, Moves.Price);
        game.GoHome();
        return true;
    }

    private static bool Choose(Wanderer game)
    {
        game.Open("PlayerInfo");
        if (!game.Press("PlayerInfo.ButtonMigrate")) return false;
        // The tale is clicked through page by page, on whatever was drawn last. Eight pages are
        // the limit.
        for (var tale = 0; tale < 8 && Wanderer.IsAt("RoziriIntroDialog"); tale++)
        {
            game.Click(game.Drawn[^1]);
            game.Rest();
        }
        // Two who have parted can do nothing for each other, nor against: he goes where the other one is.
        var open = Worlds.All.Where(world => !Moves.IsFull(world.Number)).ToList();
        // The world of the other is taken only if it still has room and its name can be tapped;
        // otherwise one of the open worlds named on the screen is chosen.
        if (open.Find(world => world.Number == game.WorldOfTheOther) is not { } his || !game.Tap(his.Name))
            game.Tap(game.One(game.Drawn.Where(it => open.Exists(world => world.Name == it.Text))).Text);
        if (!game.Press("Migrate.ChooseServer_ButtonChoose")) return false;
        if (game.Shows("Migrate.Role_TargetWorld") && game.Press("Migrate.Condition_ButtonNext")) game.Press("Common.OK_Button");        // somebody of his rules there
        return game.Shows("Migrate.Condition_Title");
    }

    /// <summary>From what it takes to the order.</summary>
    private static bool Pack(Wanderer game)
    {
        // A ruler who already has an account finds no such button, and the step is skipped.
        if (game.Press("Settings.CreatId") && !MakeAnAccount(game)) return false;
        // The number of condition pages varies, so the title is looked for before each press, and
        // three presses are the most.
        for (var page = 0; page < 3 && !game.Shows("Migrate.Confirm_Title"); page++)
            if (!game.Press("Migrate.Condition_ButtonNext")) return false;
        // The order should take the passports and also the troops beyond the limit, which stay
        // behind.
        return Fill(game, Address(game), Password) && game.Press("Migrate.Confirm_Button") && game.Order("Common.Agree", [(Wanderer.Name(Moves.Passport), -Moves.Price), .. TooMany(game)]);
    }

    /// <summary>Troops beyond the limit: those of this city may be among them.</summary>
    private static IEnumerable<(string, long)> TooMany(Wanderer game)
    {
        game.ExpectThemBack();
        // The difference is negative, as a loss must be: with a limit of 100 and 130 troops it is
        // -30. Kinds within the limit are left out.
        return Moves.Troops(game.Ruler.Seed).Where(kind => kind.Total > kind.Limit)
            .Select(kind => (Datas.getArString("unitName." + kind.Kind.Replace("unt", "u", StringComparison.Ordinal)), kind.Limit - kind.Total));
    }

    /// <summary>
    /// A new account asks for the password twice, and its order should bring 100 gems. Afterwards
    /// the condition pages must be back, since Pack goes on from there.
    /// </summary>
    private static bool MakeAnAccount(Wanderer game) =>
        game.Press("Settings.CreatId") && Fill(game, Address(game), Password, Password) && game.Order("Settings.CreatId", ("Common.Gems", 100)) && game.Comes(() => game.Shows("Migrate.Condition_Title"));

    private static string Address(Wanderer game) => $"ruler{Text(game.Ruler.Id)}@example.org";

    private static bool Fill(Wanderer game, params ReadOnlySpan<string> texts)
    {
        var fields = game.Drawn.Where(it => it.Widget is InputText or PasswordField).ToList();
        // The texts go into the fields in the order they are drawn, so a form with more or fewer
        // fields than texts is refused before anything is written.
        if (fields.Count != texts.Length) return false;
        for (var at = 0; at < texts.Length; at++) game.Write(fields[at], texts[at]);
        return true;
    }

    /// <summary>All that the pages say comes along, in all cities together.</summary>
    private static Dictionary<string, long> Belongings(Wanderer game)
    {
        // Troops count only up to the limit, because those beyond it are meant to stay behind and
        // would otherwise be reported as lost.
        var all = Moves.Troops(game.Ruler.Seed).ToDictionary(kind => kind.Kind, kind => Math.Min(kind.Total, kind.Limit));
        // Items are added up by amount. In the other nodes an entry counts as many as it has
        // children, but at least 1: one with none and one with three make 4.
        foreach (var node in (string[])["items", "knights", "buildings", "heroes", "tech", "gear"])
            all[node] = game.Ruler.Seed.Children(node).Sum(entry => node == "items" ? entry.Value.Long() : Math.Max(1, entry.Value.Children().Count()));
        all["gems"] = game.Ruler.Gems();
        // Each city is kept under its own number with its castle level, so a lost city or a lower
        // castle shows up as a loss.
        foreach (var city in game.Ruler.Cities) all[city.ToString(CultureInfo.InvariantCulture)] = game.Ruler.City(city).CastleLevel;
        return all;
    }
}
