/*
 * Checks how accounts stored under the old setting names are handed to realms. The first stage
 * writes two accounts in the old form, and two later stages open the same folder, so what they see
 * has to come from disk. The helper On switches realm and reads the account known there, and
 * MayBeKnownAs then holds the address to ask the player about, or nothing.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>Settings of earlier versions keep one account for the player's own realm, and one for all others together.</summary>
public sealed class IdentityTests : IDisposable
{
    private const string Friends = "http://friend:8080/w/", New = "http://new:8080/w/";
    private static readonly (long, string, string) Nobody = (0, "", ""), AtHome = (5, "own", "at@home"), Away = (7, "friend's", "at@friends");

    private readonly string folder = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    private static (long, string, string) On(string realm)
    {
        // Dropping the instance forces the account to be read anew from the settings of the chosen
        // realm.
        Datas.free();
        Datas.PlayOn(realm);
        return (Datas.Instance.getTavikId(), Datas.Instance.getAccessToken(), Datas.Instance.getEmail());
    }

    /// <summary>Nothing tells whose the other account is: no realm hears of it, and the player is asked, once on each.</summary>
    [Theory]
    [InlineData("home", "", "_away", null)]
    [InlineData("away", "_home", "", null)]
    [InlineData("away", "_home", "", "settings.txt")]
    [InlineData("away", "_home", "", "settings.kept.txt")]
    public void OldAccountsAreTakenOver(string played, string home, string away, string? damaged)
    {
        using (var before = new TestStage(folder: folder))
        {
            before.Stage.Services.Settings.Set("played", played);
            Keep(before, AtHome, home);
            Keep(before, Away, away);
        }
        // Either settings file may be ruined, and the expectations below stay the same, so the
        // other one has to suffice.
        if (damaged != null) File.WriteAllText(Directory.GetFiles(folder, damaged, SearchOption.AllDirectories).Single(), "half a li");
        using (new TestStage(folder: folder))
        {
            // The tuple is evaluated from left to right, so On changes the realm before
            // MayBeKnownAs is read.
            Assert.Equal((Nobody, "at@friends"), (On(Friends), Datas.MayBeKnownAs));
            Datas.BeKnownHere();
            Assert.Equal((Nobody, ""), (On(Friends), Datas.MayBeKnownAs));
        }
        using (new TestStage(folder: folder))
        {
            Assert.Equal((AtHome, ""), (On(""), Datas.MayBeKnownAs));
            // The question was settled for Friends in the previous stage and stays settled, while
            // New has not been asked yet.
            Assert.Equal((Nobody, "at@friends"), (On(New), Datas.MayBeKnownAs));
            Assert.Equal((Nobody, ""), (On(Friends), Datas.MayBeKnownAs));
        }

        static void Keep(TestStage stage, (long Id, string Token, string Address) who, string place)
        {
            var settings = stage.Stage.Services.Settings;
            // The account of the realm last played has no suffix: with "away" played, the own
            // account sits under "_home".
            settings.Set("tavikid" + place, $"{who.Id}");
            settings.Set("access_token" + place, TokenSafe.Seal(who.Token)!);
            settings.Set("email" + place, who.Address);
        }
    }
}
