/*
 * Asks the player to sign in again, either while the game still loads or later over the running
 * game. OnPush picks the texts and shows just one way out: the guest button during loading, the
 * close button afterwards. A successful sign-in goes through LoginSuccess, which goes on with the
 * signup during loading and restarts the game otherwise.
 */
namespace Highmarch.Client;

/// <summary>The server does not know the account's token any more: the player signs in again.</summary>
public sealed class LoginMenu : PopMenu
{
    private const int FirstScene = 2;

    public Label why = null!;
    public SignInForm form = null!;
    public Button btnGuest = null!;

    /// <summary>While the game still loads there must be a way on for who has no password.</summary>
    private static bool IsLoading => GameMain.Instance.curSceneLev() < FirstScene;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Settings.Login");
        form.Init();
        form.SignedIn = LoginSuccess;
        btnGuest.OnClick = () =>
        {
            close();
            Datas.Instance.BackToGuest();
            GameMain.Instance.Signup();
        };
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // An id above 0 means an account was in use here, which changes both the reason given and
        // the guest button's label.
        var (reason, otherwise) = Datas.Instance.getTavikId() > 0 ? ("Login.SignedOut", "Login.Another") : ("Login.ComesAlong", "Settings.ContinueAsGuest");
        (why.txt, btnGuest.txt) = (Datas.getArString(reason), Datas.getArString(otherwise));
        form.Begin(0);
        btnClose?.SetVisible(!IsLoading);
        btnGuest.SetVisible(IsLoading);
    }

    private void LoginSuccess(HashObject reply, string address)
    {
        SignedIn.Take(reply, address);
        var isLoading = IsLoading;
        close();
        if (isLoading) GameMain.Instance.Signup();
        else GameMain.Instance.restartGame();
    }

    /// <summary>
    /// True in the same state in which OnPush hides the close button.
    /// </summary>
    public override bool OnBackButton() => IsLoading;
    public override void OnPop() => MenuMgr.HideKeyboard();

    public override void DrawItem()
    {
        why.Draw();
        form.Draw();
        btnGuest.Draw();
    }
}
