/*
 * Feeds the account screens server answers that lack something or are written oddly, and checks
 * what the player gets from them. Each test sets Server.Answer before the click that sends its
 * request, then lets Settle run before it looks at the outcome. One test signs in through the
 * login form, the other redeems a code in the settings and counts the items.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>Answers to the account's screens that lack something, or tell it in another way.</summary>
public sealed class ForeignAnswerTests : PlayedScreensTest
{
    private const string Account = """ "tavik_id":9,"access_token":"t","tvuid":5,"lastServerId":1 """;

    /// <summary>
    /// The first answer has no clientData and the second a tavik_id that is no number, so both are
    /// refused. In the third the two names in clientData are empty, which is enough to be taken.
    /// </summary>
    [Theory]
    [InlineData($$"""{"ok":true,{{Account}}}""", false)]
    [InlineData("""{"ok":true,"tavik_id":"x","access_token":"t","tvuid":5,"lastServerId":1,"clientData":{"gcuid":"","gcunick":""} }""", false)]
    [InlineData($$"""{"ok":true,{{Account}},"clientData":{"gcuid":"","gcunick":""} }""", true)]
    public void ASignInThatDoesNotTellWhoPlaysIsRefused(string answer, bool isTaken)
    {
        Server.Answer = _ => answer;
        var (taken, form) = (false, Form());
        form.SignedIn = (_, _) => taken = true;
        (form.emailTextField.txt, form.passwordTextField.txt) = ("rowan@example.org", "secret");
        form.btnLogin.Click();
        Settle();
        Assert.Equal((isTaken, isTaken ? "" : Text("Error.err_default")), (taken, Dialog));
        // A refusal must be a handled outcome with a dialog, not an exception that was caught and
        // logged on the way.
        Assert.DoesNotContain(Log.Lines, line => line.Kind == LogKind.Exception);
    }

    private SignInForm Form()
    {
        Open("LoginMenu", null);
        return ((LoginMenu)MenuMgr.Instance.getMenu("LoginMenu")!).form;
    }

    /// <summary>Each "i" of a key is no part of the number.</summary>
    [Fact]
    public void GiftsAreKnownByTheNumbersInTheirKeys()
    {
        Server.Answer = endpoint => endpoint == "exchangeCode.php"
            ? """{"ok":true,"result":{"ok":true,"status":0,"items":{"i12":2,"ii13":3,"14i":4,"15":5} } }"""
            : """{"ok":true}""";
        Open("PlayerSetting", null);
        var settings = MenuMgr.Instance.getMenu<PlayerSetting>()!;
        settings.PushSubMenu(settings.redeemInviteCodeMenu, null);
        Frames();
        settings.redeemInviteCodeMenu.inviteCodeInput.txt = "spring";
        settings.redeemInviteCodeMenu.redeemButton.Click();
        Settle();
        // Without its "i" signs "ii13" is 13 and "14i" is 14, while "15" stands as it is. The
        // counts are compared whole, not as a gain, so the player must own none of these items
        // beforehand.
        Assert.Equal([2L, 3L, 4L, 5L], new[] { 12, 13, 14, 15 }.Select(item => MyItems.Instance.countForItem(item)));
    }
}
