/*
 * Puts the consent menu and the two popup dialogs into fixed states, with no server needed. The
 * dialogs go through Show, which builds a LoginPopupParam from a type, texts and button keys;
 * between them the states cover the three types and button counts from none to three.
 */
namespace Highmarch.Client;

/// <summary>What is shown around the entry into the game.</summary>
internal static class GreetingStates
{
    [ScreenState("PrivacyPolicyMenu", "empty")]
    private static void ConsentWithoutServer() => MenuScreens.Menus.PushMenu("PrivacyPolicyMenu", null, "trans_immediate");

    [ScreenState("PrivacyPolicyMenu", "full")]
    private static void Consent()
    {
        // Starts from the state without a server and then adds the links, so the two differ only
        // in these.
        ConsentWithoutServer();
        MenuScreens.Menus.getMenuAndCall("PrivacyPolicyMenu", opened =>
        {
            var menu = (PrivacyPolicyMenu)opened!;
            foreach (var (link, page) in ((Button, string)[])[(menu.privacyPolicyUrl, "privacy"), (menu.serveClauseUrl, "tos")]) link.txt = $"http://localhost:8080/{page}.html";
            // Shown by hand, since no server has told the addresses that belong to them.
            foreach (var part in (UIObject[])[menu.privacyPolicyLabel, menu.privacyPolicyUrl, menu.serveClauseLabel, menu.serveClauseUrl]) part.SetVisible(true);
        });
    }

    /// <summary>
    /// Type 2 without buttons: the text alone, in a window shortened by the button row, with the
    /// close button showing.
    /// </summary>
    [ScreenState("TosPopDialog", "empty")]
    private static void WithoutTerms() => Show("TosPopDialog", 2, "", "");

    /// <summary>
    /// Type 0 with three buttons, the most that the dialog places.
    /// </summary>
    [ScreenState("TosPopDialog", "full")]
    private static void Terms() => Show("TosPopDialog", 0, "Tos.Title", "Tos.Desc", "Common.Accept_button", "Tos.PriPolicy", "Tos.TermOfUse");

    [ScreenState("StartupPopDialog", "full")]
    private static void LongNews() => Show("StartupPopDialog", 0, "Tos.Title", "PrivacyPolicy.text", "Common.OK_Button", "Common.Cancel");

    /// <summary>
    /// Type 1 shows only the picture, so title and text are left empty.
    /// </summary>
    [ScreenState("StartupPopDialog", "picture")]
    private static void Poster() => Show("StartupPopDialog", 1, "", "", "Common.OK_Button");

    [ScreenState("StartupPopDialog", "empty")]
    private static void TextAlone() => Show("StartupPopDialog", 2, "", "Tos.Desc");

    private static void Show(string menu, int type, string title, string text, params string[] buttons)
    {
        var menus = MenuScreens.Menus;
        // Loaded for each type; the dialog itself hides it for type 2.
        var picture = TextureMgr.Instance.LoadTexture("character_Sorceress", TextureType.FTE);
        menus.PushMenu(menu, new LoginPopupParam
        {
            type = type, title = title, content = text, pic = picture,
            btnParams = [.. buttons.Select(it => new LoginPopupParam.ButtonParam { txt = it })],
        }, "trans_immediate");
    }
}
