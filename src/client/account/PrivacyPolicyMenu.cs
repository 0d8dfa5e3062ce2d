/*
 * Keeps track of whether the player has consented, and shows the menu that asks him.
 * IsPrivacyPolicyServiced looks up the stored consent once and from then on answers from two
 * flags, which live on the stage and not in the menu. Init fills in texts, sizes and buttons, and
 * OnPush lays out the scroll view whenever the menu opens. Agreeing stores the consent, sets both
 * flags and closes the menu; refusing leads to a question from which the player can quit.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Asks once on each machine whether the player agrees to what is kept of him. Until he does, the game does not begin.</summary>
public sealed class PrivacyPolicyMenu : PopMenu
{
    /// <summary>The policy: its label is the row's icon.</summary>
    public ListItem rankItem = null!;
    public Label backLabel2 = null!, privacyPolicyLabel = null!, serveClauseLabel = null!;
    public Button btnBack = null!, btnPolicy = null!, btnService = null!, privacyPolicyUrl = null!, serveClauseUrl = null!;
    public ScrollView scroll = null!;

    private Datas data = null!;

    /// <summary>
    /// Both flags start as false on a new stage, which means that nothing has been looked up yet.
    /// </summary>
    private sealed class Consent : IKept
    {
        public bool IsChecked, IsServiced;
    }

    /// <summary>This run has looked for the stored consent.</summary>
    public static bool isChecked { get => Stage.Current.One<Consent>().IsChecked; set => Stage.Current.One<Consent>().IsChecked = value; }
    /// <summary>
    /// Means something only once isChecked is true; before that, false may just mean that nobody
    /// has looked. Ask through IsPrivacyPolicyServiced, which sees to the order.
    /// </summary>
    public static bool isServiced { get => Stage.Current.One<Consent>().IsServiced; set => Stage.Current.One<Consent>().IsServiced = value; }

    public static bool IsPrivacyPolicyServiced()
    {
        if (!isChecked) (isChecked, isServiced) = (true, Datas.HasPrivacyPolicy());
        return isServiced;
    }

    /// <summary>Nobody sits before the screen who could be asked: this run goes on, and nothing is stored.</summary>
    public static void GoOnUnasked() => (isChecked, isServiced) = (true, true);

    public override void Init()
    {
        data = Datas.Instance;
        base.Init();
        title!.txt = Datas.getArString("PrivacyPolicy.Title");
        // The taller the title, the higher it starts, to leave room for more lines: a height of 40
        // starts at 69, 60 at 39 and 120 at 10. The text must be set before it is measured.
        title.rect.Y = title.GetTxtHeight() switch { < 50 => 69, < 100 => 39, _ => 10 };
        var policy = rankItem.icon!;
        policy.txt = Datas.getArString("PrivacyPolicy.text");
        // Label and row get the same height, the measured text plus 50. This has to be done before
        // the row is copied into the scroll view below, as it is the copy that the player sees
        // there.
        policy.rect.Height = rankItem.rect.Height = policy.GetTxtHeight() + 50;
        (btnPolicy.txt, btnService.txt) = (Datas.getArString("Common.OK_Button"), Datas.getArString("Common.Cancel"));
        (privacyPolicyLabel.txt, serveClauseLabel.txt) = (Datas.getArString("PrivacyPolicy.pri"), Datas.getArString("PrivacyPolicy.tos"));
        (privacyPolicyUrl.txt, serveClauseUrl.txt) = (VeskNet.PageAddress("privacy.html"), VeskNet.PageAddress("tos.html"));
        // A page without an address shows neither its caption nor its link.
        foreach (var (caption, link) in ((Label, Button)[])[(privacyPolicyLabel, privacyPolicyUrl), (serveClauseLabel, serveClauseUrl)])
        {
            caption.SetVisible(link.txt != "");
            link.SetVisible(link.txt != "");
        }
        btnClose?.OnClick = btnBack.OnClick = btnService.OnClick = OnRefuseClick;
        btnPolicy.OnClick = OnClickItem;
        privacyPolicyUrl.OnClick = OnPrivacyPolicyUrl;
        serveClauseUrl.OnClick = OnServeClauseUrl;
        scroll.Init();
        scroll.addUIObject(Copies.Of(rankItem));
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        scroll.AutoLayout();
        // The menu may have been scrolled when it was last open, so each opening starts at the top
        // of the policy again.
        scroll.MoveToTop();
    }

    public override void Update() => scroll.Update();

    /// <summary>The player agrees. Where that can't be written down he is asked again at the next start.</summary>
    private void OnClickItem()
    {
        // These two calls write the consent down. A full disk or a folder without rights must not
        // keep the player out, so these failures only leave a warning and the flags are set all
        // the same. Any other exception goes on to the caller, and the menu stays open.
        try
        {
            data.GetPrivacy();
            data.GetPrivacyPolicyMenu("PrivacyPolicy");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _GlobalLog.LogWarning("The consent can't be stored: " + e.Message);
        }
        (isChecked, isServiced) = (true, true);
        MenuMgr.Instance.PopMenu(nameof(PrivacyPolicyMenu));
    }

    /// <summary>
    /// Refusing does not quit by itself: Quit is handed to the question as its action.
    /// </summary>
    private void OnRefuseClick() =>
        MenuMgr.Instance.Ask(new(Datas.getArString("PrivacyPolicy.Refuse"), Quit) { Shape = QuestionShape.Narrow, StaysOpen = true });

    /// <summary>
    /// The text of the link is also the address that is opened, so a changed caption would change
    /// where it leads.
    /// </summary>
    private void OnPrivacyPolicyUrl() => Linker.OpenUrl(privacyPolicyUrl.txt ?? "");
    private void OnServeClauseUrl() => Linker.OpenUrl(serveClauseUrl.txt ?? "");

    public void Quit() => Stage.Current.Services.Desktop.Quit();

    public override void DrawItem()
    {
        // The background comes first, since what is drawn later covers what was drawn before.
        backLabel2.Draw();
        btnBack.Draw();
        btnPolicy.Draw();
        btnService.Draw();
        scroll.Draw();
        privacyPolicyLabel.Draw();
        serveClauseLabel.Draw();
        privacyPolicyUrl.Draw();
        serveClauseUrl.Draw();
    }
}
