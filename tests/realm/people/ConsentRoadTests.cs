/*
 * Starts the client twice on one machine and follows the page that asks for consent. The first
 * game tries to get past it with the back key, then agrees and reaches the city; the second must
 * reach the city unasked. Both share a folder and a realm, which outlive the first game and are
 * removed in Dispose.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Who plays for the first time on a machine is asked whether he agrees to what is kept of him.</summary>
public sealed class ConsentRoadTests : IDisposable
{
    private readonly TestRealm realm = new();
    private readonly string folder = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose()
    {
        realm.Dispose();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void TheGameBeginsWithTheConsentAndAsksOnlyOnce()
    {
        using (var first = Begin())
        {
            first.Until("the question", () => MenuMgr.Instance?.GetCurMenuName() == "PrivacyPolicyMenu" && Stands);
            // The back key asks whether he wants to leave; after a no he must stand before the
            // same page, with the map closed and the game still running.
            MenuMgr.Instance.UpdateAndroidBackKey();
            first.Until("the question whether he leaves", () => Dialog != null && Stands);
            Dialog!.btnCancel!.Click();
            first.Play(3);
            Assert.Equal(("PrivacyPolicyMenu", false, false, false),
                (MenuMgr.Instance.GetCurMenuName(), MenuMgr.Instance.CanTouchMap(), GameMain.Instance.IsPushMainchrome, first.Client.Desktop.HasQuit));
            ((PrivacyPolicyMenu)((PopMenuComponent)MenuMgr.Instance.GetCurMenu()!).GetPopMenu()!).btnPolicy.Click();
            first.UntilCity();
        }
        using var second = Begin();
        // Nobody clicks here, so a page that asked again would keep the game from ever reaching
        // the city.
        second.UntilCity();
        Assert.Empty(second.Faults);
    }

    private static bool Stands => MenuMgr.Instance.getState() == 3;
    private static ConfirmDialog? Dialog => (MenuMgr.Instance.GetCurMenu() as PopMenuComponent)?.GetPopMenu() as ConfirmDialog;

    private RunningGame Begin()
    {
        var game = new RunningGame(realm, folder: folder);
        // The flag is static and would carry over from the first game. Cleared each time, it
        // leaves the second game only what was stored.
        PrivacyPolicyMenu.isChecked = false;        // tests begin with a consent
        return game;
    }
}
