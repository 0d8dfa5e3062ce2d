/*
 * Answers what one ruler may read of another, and stores a player's choice about alliance
 * invitations. Information finds the ruler, takes the node that BandForms.Ruler makes and keeps
 * adding to it: his fights and best knight first, then through Describe the data of his alliance,
 * if he has one. The choice lies in the player's state as playerSettings.s2, where 0 means that
 * invitations are welcome.
 */
namespace Highmarch.Realm;

/// <summary>What one ruler can read of another: his might, his fights, his alliance.</summary>
internal sealed class ProfileRealm : IArea
{
    private const int Invitations = 2;

    public void Open(Endpoints at)
    {
        at.AddState((_, seed) => seed.Complete(Tree.Of(("playerSettings", Tree.Of(("s2", 0))))));
        at.AddSeed((_, seed) => seed.Set(1, "combatswitch"));
        at.Add("changeUserSettings.php", call =>
        {
            if (call.Form.Int("settingid") != Invitations) throw new Refusal(Refusal.BadRequest, "There is no such setting.");
            // Any value but 0 is stored as 1, which makes TakesInvitations false.
            call.Player.Seed.Set(call.Form.Int("settingvalue") == 0 ? 0 : 1, "playerSettings", "s2");
            return null;
        });
        at.Add("getUserInformation.php", Information);
    }

    /// <summary>Whether alliances may invite him.</summary>
    public static bool TakesInvitations(Player player) => player.Seed.Int("playerSettings", "s2") == 0;

    private static HashObject Information(Call call)
    {
        var turn = call.Turn;
        if (Rulers.Find(turn, call.Form.Int("uid")) is not { } ruler) throw new Refusal(Refusal.BadRequest, "Nobody has this number.");
        var info = BandForms.Ruler(turn, ruler, call.Player.Id);
        // The knight's level passes through WithStars, so StarsFrom is sent as 256 and the next
        // level as 257. Where no player is found, BestKnight reckons from the ruler's level: 10
        // gives 1 + 20 = 21, plus a draw.
        foreach (var (name, value) in (ReadOnlySpan<(string, object?)>)
        [
            ("mightKilled", Feats.Felled(turn, ruler.Id).All),
            ("rankKilled", RulerRanking.Place(RulerRanking.Of(turn, RulerRanking.By.Felled, RulerRanking.When.All), ruler.Id)),
            ("maxkinghtlevel", WithStars(BestKnight(turn, ruler))),
            ("combatInfo", Renown.Of(turn, ruler))
        ])
            info.Set(value, name);
        if (Bands.Find(turn, ruler.Band) is { } band)
        {
            Describe(turn, band, info);
            // This is about the asker, not the ruler shown; the field is left out if he isn't
            // waiting.
            if (Recruits.Waits(turn, band.Id, call.Player.Id)) info.Set(1, "asked");
        }
        // The post, too, is the asker's own.
        return Tree.Of(("userOfficerType", Bands.Of(turn, call.Player.Id).Post), ("userInfo", new[] { info }));
    }

    private static void Describe(Turn turn, Band band, HashObject info)
    {
        var told = BandForms.Common(turn, band);
        // These keep their names from the alliance's form; below, description becomes
        // allianceDescription.
        foreach (var name in (string[])["leaderName", "ranking", "leagueLevel", "mightLimit", "levelLimit", "recrutingmode"])
            info[name] = told[name]!;
        foreach (var (name, value) in (ReadOnlySpan<(string, object)>)
        [
            ("number", Bands.Members(turn, band.Id).Count), ("alliancemight", band.Might),
            ("allianceDescription", told.Text("description")), ("level", band.Level)
        ])
            info.Set(value, name);
    }

    /// <summary>As profiles write a knight's level: those with a star count from 256 on.</summary>
    private static int WithStars(int level) => level < KnightRealm.StarsFrom ? level : level - KnightRealm.StarsFrom + 256;

    /// <summary>The level of his best knight.</summary>
    private static int BestKnight(Turn turn, Ruler ruler) => turn.Realm.Players.Find(ruler.Id) is { } player
        ? player.Seed.Children("knights").SelectMany(city => city.Value.Children()).Select(knight => knight.Value.Int("knightLevel")).DefaultIfEmpty().Max()
        : 1 + ruler.Level * 2 + Chance.Below(10, ruler.Id, 127);
}
