/*
 * Puts the account's menus into fixed states, each named by a ScreenState with its menu and the
 * state's name. Open pushes a menu of its own after setting address and account id, while Page
 * pushes the settings and then turns them to one of their pages. States that need a phone or an
 * address set it before the menu is opened, so that it is built with them.
 */
namespace Highmarch.Client;

/// <summary>The account's screens; those of the settings open on their page.</summary>
internal static class AccountStates
{
    [ScreenState("LoginMenu", "full")]
    private static void AskedAgain() => Open("LoginMenu", "rowan@example.org");

    [ScreenState("LoginMenu", "empty")]
    private static void WithoutAddress() => Open("LoginMenu", "");

    [ScreenState("PasswordChange", "full")]
    private static void Changed() => Open("PasswordChange", "rowan@example.org");

    [ScreenState("PasswordChange", "empty")]
    private static void ChangedWithoutAddress() => Open("PasswordChange", "");

    [ScreenState("PlayerSetting", "account")]
    private static void Guest() => Page(settings => settings.SwitchToTavikID());

    [ScreenState("PlayerSetting", "registration")]
    private static void Registration() => Page(settings => settings.PushSubMenu(settings.creatTavikIdMenu, null));

    [ScreenState("PlayerSetting", "login")]
    private static void Login() => Page(settings => settings.PushSubMenu(settings.login, null));

    [ScreenState("PlayerSetting", "letter sent")]
    private static void LetterSent() => Page(settings =>
    {
        settings.PushSubMenu(settings.login, null);
        // Called directly, so no request goes out. The page must be pushed first, because opening
        // it runs Begin, which would put the login sheet back over the note.
        settings.login.form.TellOfLetter("rowan@example.org");
    });

    [ScreenState("PlayerSetting", "gift code")]
    private static void GiftCode() => Page(settings => settings.PushSubMenu(settings.redeemInviteCodeMenu, null));

    [ScreenState("PlayerSetting", "game service")]
    private static void OnAPhone()
    {
        // The platform is replaced before the settings open, so that whatever they ask of it while
        // opening is answered by the phone.
        Engine.Stage.Current.Set<IPlatform>(new Phone());
        Page(settings => settings.PushSubMenu(settings.gameCenterIdMenu, null));
    }

    [ScreenState("PlayerSetting", "sound on a phone")]
    private static void Frames()
    {
        Engine.Stage.Current.Set<IPlatform>(new Phone());
        Page(settings => settings.OpenSound(null));
    }

    /// <summary>
    /// A phone that answers from fixed values: signed in to the game services as "Rowan", and null
    /// for each other method.
    /// </summary>
    private sealed class Phone : IPlatform
    {
        public bool IsAndroid => true;
        public Datas.AppStore Store => Datas.AppStore.GooglePlay;
        public object? Call(string owner, string method, params object?[] arguments) => method switch { "IsSignInGameServices" => true, "GetAccountName" => "Rowan", _ => null };
    }

    [ScreenState("PlayerSetting", "signed in")]
    private static void SignedInAs()
    {
        MenuScreens.Prepare();
        // The address must be stored before the page turns to its signed-in state.
        Datas.Instance.setEmail("rowan@example.org");
        Page(settings => settings.SwitchToLoginState());
    }

    private static void Open(string menu, string address)
    {
        MenuScreens.Prepare();
        Datas.Instance.setEmail(address);
        // The id follows from the address, so one argument sets both: an empty address is a guest
        // with id 0, any other has account 1001.
        Datas.Instance.setTavikId(address == "" ? 0 : 1001);
        MenuScreens.Menus.PushMenu(menu, null, "trans_immediate");
    }

    private static void Page(Action<PlayerSetting> turn)
    {
        MenuScreens.Menus.PushMenu("PlayerSetting", null, "trans_immediate");
        // The menu is fetched by name after the push and handed to the turn, which needs it as a
        // PlayerSetting to reach its pages.
        MenuScreens.Menus.getMenuAndCall("PlayerSetting", menu => turn((PlayerSetting)menu!));
    }
}
