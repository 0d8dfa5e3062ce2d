/*
 * Lets the player make an account from an email address and a password typed twice. Init wires the
 * fields and the button, whose press runs Register; that asks CheckInput first and sends nothing
 * when it says no. The reply ends in RegisterSuccess, which binds the address, books the rewards
 * and leaves the settings. That last step is static and gets the address handed in, so it needs no
 * open page.
 */
namespace Highmarch.Client;

/// <summary>Binds the ruler to an address.</summary>
public sealed class CreatTavikId : SubMenu
{
    private const int Back = 301, Done = 303;

    public Label email = null!, password = null!, password2 = null!, passwordRule = null!;
    public Label? backLabel;
    public InputText emailTextField = null!;
    public PasswordField passwordTextField = null!, password2TextField = null!;
    public Button btnCreat = null!;

    /// <summary>
    /// Filled at the end of Init and drawn in this order; until then it is empty and DrawItem draws
    /// nothing.
    /// </summary>
    private UIObject?[] parts = [];

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        FormFields.Init(btnCreat, emailTextField, passwordTextField, password2TextField);
        emailTextField.isReadEnd = true;
        foreach (var (label, key) in ((SimpleUIObj?, string)[])[
            (title, "Settings.CreatAccount_Title"), (email, "Settings.Email"),
            (password, "Settings.Password"), (password2, "Settings.PasswordAgain"),
            (passwordRule, "Settings.PasswordRule"), (btnCreat, "Settings.CreatId")])
            label?.txt = Datas.getArString(key);
        btnCreat.OnClick = Register;
        parts = [title, backLabel, email, emailTextField, password, passwordTextField, password2, password2TextField, passwordRule, btnBack, btnCreat];
    }

    public override void OnPush(object? param)
    {
        // Emptied at each opening, so that no password typed earlier is left in the form.
        foreach (var field in (InputText[])[emailTextField, passwordTextField, password2TextField]) field.Empty();
    }

    private void Register()
    {
        if (!CheckInput()) return;
        // Taken once and handed on to the reply's handler, since the field may hold something else
        // by the time the server answers.
        var address = emailTextField.txt.Trim();
        VeskNet.Register(address, passwordTextField.txt, reply => RegisterSuccess(reply, address));
    }

    /// <summary>
    /// The address is trimmed before the test but the passwords are not, so blanks count as part of
    /// a password. A missing entry leaves the form as it is; two unequal passwords are both emptied
    /// while the address stays.
    /// </summary>
    private bool CheckInput()
    {
        var isEmpty = emailTextField.txt.Trim() == "" || passwordTextField.txt == "";
        if (!isEmpty && passwordTextField.txt == password2TextField.txt) return true;
        ErrorMgr.Instance.PushError("", Datas.getArString(isEmpty ? "Settings.FillIn" : "Settings.InvalidPassword"));
        if (isEmpty) return false;
        passwordTextField.Empty();
        password2TextField.Empty();
        return false;
    }

    internal static void RegisterSuccess(HashObject reply, string address)
    {
        VeskNet.SendTavikBI(TavikId.BIPosition, Done);
        SignedIn.Bind(reply, address);
        AddRewards(reply["rewards"]);
        GameMain.Instance.LoginSucess();
        GameMain.Instance.invokeUpdateSeedInTime(1);        // accounts belong to no world, so the answer tells of no counts
        MenuMgr.Instance.PopMenu(nameof(PlayerSetting));
        MenuMgr.Instance.PushMessage(Datas.getArString("Settings.AccountMade"));
    }

    private static void AddRewards(HashObject? rewards)
    {
        // Only a count above 0 is booked, and the rater alert hangs on gems alone: a reward of
        // nothing but items or chests does not ask for it.
        if (_Global.INT32(rewards?["gems"]) is > 0 and var gems)
        {
            Payment.Instance.AddGems(gems);
            GameMain.Instance.CheckAndOpenRaterAlert("tavikid");
        }
        foreach (var kind in (string[])["items", "chests"])
            foreach (var item in ChestDetailDisplayData.GetOfferItems(rewards?[kind])) MyItems.Instance.AddItem(item.id, item.quant);
    }

    public override void DefaultBack(object? param)
    {
        VeskNet.SendTavikBI(TavikId.BIPosition, Back);
        base.DefaultBack(param);
    }

    public override void OnPop() => MenuMgr.HideKeyboard();
    public override void DrawBackground() { }
    public override void DrawTitle() { }

    public override void DrawItem()
    {
        foreach (var part in parts) part?.Draw();
    }
}
