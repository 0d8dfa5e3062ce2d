/*
 * Takes the name for a new city and sends the order to found it on the chosen plain. OnPush reads
 * the city's sequence number and the plain from a NewCitySite, BuildCity checks the name and sends
 * both, and BuildSuccess prepares the restart of the game. The two numbers stay in fields because
 * the request and the dialog after it need them.
 */
using System.Collections;
using System.Globalization;

namespace Highmarch.Client;

/// <summary>The new city's name, and the order to found it.</summary>
public sealed class SetCityName : SubMenu
{
    /// <summary>
    /// The game restarts after this time even if the player does not press the dialog's button.
    /// </summary>
    private const float RestartSeconds = 5;

    public Button btnCreat = null!;
    public Label l_name = null!, cityDesc = null!, cityIcon = null!;
    public Label? line;
    public InputText nameTextfiled = null!;
    public SimpleLabel m_cityAliasName = null!;

    private int citySequence, plainId;

    private string Picture => "f" + citySequence.ToString(CultureInfo.InvariantCulture) + "_0_4_1";

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        nameTextfiled.maxChar = FoundingRule.LongestName;
        FormFields.Init(null, nameTextfiled);
        btnCreat.txt = Datas.getArString("Common.Create");
        btnCreat.OnClick = BuildCity;
        title?.txt = Datas.getArString("PlayerInfo.AddCityPopCityName");
        l_name.txt = Datas.getArString("PlayerInfo.AddCityPopCityNameDesc");
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var site = param as NewCitySite;
        (citySequence, plainId) = (site?.City?.citySequence ?? 0, site?.Plain ?? 0);
        cityIcon.Background = TextureMgr.Instance.loadBuildingTextureFromSprite(Picture);
        cityDesc.txt = Datas.getArString("PlayerInfo.AddCityPopCityDesc");
        nameTextfiled.txt = "";
        var key = $"CityName.{citySequence}thCity";
        var alias = Datas.getArString(key);
        // A text equal to its key means there is no alias for this city, so nothing is shown
        // rather than the raw key.
        m_cityAliasName.txt = alias == key ? "" : alias;
    }

    public void BuildCity()
    {
        // Trimmed before the check, so blanks around the name are neither judged nor sent. A
        // refused name only brings an error message, and the player can try again.
        var name = nameTextfiled.txt.Trim();
        if (FoundingRule.IsName(name))
            VeskNet.BuildCity(GameMain.Instance.getCurCityId(), plainId, name, citySequence, BuildSuccess, null);
        else ErrorMgr.Instance.PushError("", Datas.getArString("Error.NameNotAllowed"));
    }

    /// <summary>The new city comes with a new start of the game.</summary>
    public void BuildSuccess(HashObject reply)
    {
        // Kept on the run, where it can be read apart from this menu.
        GameRun.Current.foundedCity = citySequence;
        MenuMgr.Instance.PushEventDoneDialog(new(Datas.getArString("AdditionalCity.RestartNotif"))
        {
            Shape = new(590, 500, new(50, 247, 500, 120)) { Icon = new(195, 24, 200, 200), Button = new(155, 390, 280, 80) },
            MainIcon = Picture, DecrateIcon = "light_box", ResponseBackKey = false,
            BtnTxt = Datas.getArString("AdditionalCity.Restart"), BtnHandler = GameMain.Instance.restartGame,
        });
        // Seed updates are switched off and the pending one cancelled before the restart is
        // scheduled, so none is asked for while the dialog waits.
        UpdateSeed.Instance.DisableUpdateSeed = true;
        GameMain.Instance.CancelUpdateSeed();
        GameMain.Instance.RestartGameLater(RestartSeconds);
    }

    /// <summary>Draws nothing: the pop-up around it has the paper already.</summary>
    public override void DrawBackground() { }

    public override void DrawItem()
    {
        btnBack?.Draw();
        line?.Draw();
        btnCreat.Draw();
        l_name.Draw();
        nameTextfiled.Draw();
        cityIcon.Draw();
        cityDesc.Draw();
        m_cityAliasName.Draw();
    }
}
