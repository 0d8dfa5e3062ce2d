/*
 * Shows one language as a row to choose from, and looks up a language's name or flag by its id
 * through static methods. SetRowData fills the row and leaves it unmarked; a click marks it
 * through SetSelected, which reports Toggled to the list's delegate. The row does not unmark the
 * one chosen before: whoever receives the report has to do that.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A language that alliances speak.</summary>
public sealed class AllianceLanguageItem : ListItem
{
    public const string Toggled = "Alliance_Language_toggle";

    public ToggleButton toggleBtn = null!;
    public Label l_icon = null!, l_name = null!;
    public Button defultBtn = null!;

    public bool selected { get; private set; }
    public int id { get; private set; }

    /// <summary>A language that the table lacks has neither name nor flag.</summary>
    public static string NameOf(int language) => Row(language) is { } row ? Datas.getArString(row.LanguageName) : "";
    public static string? FlagOf(int language) => Row(language)?.flagicon;

    private static DataTable.AllianceLanguage? Row(int language) => GameMain.GdsManager.GetGds<GDS_Alliancelanguage>()?.GetItemById(language);

    public override void Init()
    {
        base.Init();
        // The toggle only shows the state. Clicks go to defultBtn, which ignores a row already
        // chosen, so a second click does not undo the choice.
        toggleBtn.disabled = true;
        SetSelected(false);
        defultBtn.OnClick = () =>
        {
            if (!selected) SetSelected(true);
        };
    }

    public override void SetRowData(object? data)
    {
        // Comes before the check, so a row filled with anything else loses its mark too. Passing
        // false reports nothing to the delegate.
        SetSelected(false);
        if (data is not DataTable.AllianceLanguage row) return;
        id = row.LanguageId;
        l_icon.setBackground(row.flagicon, TextureType.ICON);
        l_name.txt = Datas.getArString(row.LanguageName);
    }

    public void SetSelected(bool b)
    {
        selected = b;
        toggleBtn.SetSelected(b);
        var look = TextureMgr.Instance.LoadTexture(b ? "paymentSelectBack" : "paymentBack", TextureType.DECORATION);
        (defultBtn.mystyle.Normal.Background, defultBtn.mystyle.Active.Background) = (look, look);
        l_name.SetNormalTxtColor(b ? FontColor.New_Level_Yellow : FontColor.New_Common_Red);
        if (b) handlerDelegate?.handleItemAction(Toggled, this);
    }

    public override void DrawItem()
    {
        defultBtn.Draw();
        l_icon.Draw();
        l_name.Draw();
        toggleBtn.Draw();
    }
}
