/*
 * Sets a settings page's texts, logo and buttons once, in Init, and afterwards only draws them.
 * The override of OnPush is empty, so opening the page again refreshes nothing.
 */
namespace Highmarch.Client;

/// <summary>The page of the settings with the game's name, version and rules.</summary>
public sealed class About : SubMenu
{
    public Label? gameTitle, version, rights, backLabel2;
    public Button btnPolicy = null!, btnService = null!;

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        title?.txt = Datas.getArString("Settings.About");
        version?.txt = Datas.getArString("Settings.Version") + " " + BuildSetting.ClientVersion;
        rights?.txt = Datas.getArString("Settings.Rights") + " " + Datas.getArString("Settings.RightsYear");
        Bind(btnPolicy, "Settings.PrivacyPolicy", "privacy.html");
        Bind(btnService, "Settings.Service", "tos.html");
        gameTitle?.setBackground("gamelogo_" + Datas.Instance.getGameLanguageAb(), TextureType.LOADING);
        // The logo's name ends in the game language's short form. Where no picture was found under
        // that name the background is still null, and the English logo takes its place.
        if (gameTitle is { mystyle.Normal.Background: null }) gameTitle.setBackground("gamelogo_en", TextureType.LOADING);
    }

    private static void Bind(Button button, string text, string page)
    {
        button.txt = Datas.getArString(text);
        // The address is put together at the click, not in Init; only the page's name is captured
        // here.
        button.OnClick = () => Linker.OpenUrl(VeskNet.PageAddress(page));
    }

    public override void OnPush(object? param) { }
    public override void DrawBackground() { }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject?>)[btnBack, backLabel2, gameTitle, version, btnPolicy, btnService, rights]) part?.Draw();
    }
}
