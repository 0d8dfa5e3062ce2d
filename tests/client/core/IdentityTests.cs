using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>Settings of earlier versions keep one account for the player's own realm, and one for all others together.</summary>
public sealed class IdentityTests : IDisposable
{
    private const string Friends = "http://friend:8080/w/", Unknown = "http://unknown:8080/w/", New = "http://new:8080/w/";
    private static readonly (long, string, string) Nobody = (0, "", ""), AtHome = (5, "own", "at@home"), Away = (7, "friend's", "at@friends");

    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    private static (long, string, string) On(string realm)
    {
        Datas.free();
        Datas.PlayOn(realm);
        return (Datas.Instance.getTavikId(), Datas.Instance.getAccessToken(), Datas.Instance.getEmail());
    }

    [Theory]
    [InlineData("home", "", "_away")]
    [InlineData("away", "_home", "")]
    public void BothAccountsAreTakenOver(string played, string home, string away)
    {
        stage.Settings.Set("played", played);
        Keep(AtHome, home);
        Keep(Away, away);

        Assert.Equal(AtHome, On(""));
        Assert.Equal(Away, On(Unknown));        // nothing tells that it is another one: its realm refuses him, and he goes on as a guest
        Datas.Instance.BackToGuest();
        Datas.BeKnownHere();
        Assert.Equal(Away, On(Friends));
        Datas.BeKnownHere();
        Assert.Equal(Nobody, On(New));
        Assert.Equal(Nobody, On(Unknown));
        Assert.Equal(Away, On(Friends));
        Assert.Equal(AtHome, On(""));

        void Keep((long Id, string Token, string Address) who, string place)
        {
            stage.Settings.Set("tavikid" + place, $"{who.Id}");
            stage.Settings.Set("access_token" + place, TokenSafe.Seal(who.Token)!);
            stage.Settings.Set("email" + place, who.Address);
        }
    }
}
