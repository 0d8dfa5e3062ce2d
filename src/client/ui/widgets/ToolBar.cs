using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A row of tabs of which one is selected.</summary>
public partial class ToolBar : UIObject, IStyled
{
    /// <summary>The style of the tabs: the normal look is theirs, the "on" look that of the selected one.</summary>
    public GuiStyle mystyle = new();
    /// <summary>A style for each tab, in place of the common one.</summary>
    public GuiStyle?[]? styles;
    public string[] toolbarStrings = [];
    public ITexture?[] buttonImages = [];
    public RectF buttonRect;
    /// <summary>Told when the player turns to another tab.</summary>
    public Action<int>? indexChangedFunc;
    public int font = 3;
    public int toolbarInt;

    private int oldSelected;

    [Live]
    public int selectedIndex
    {
        get => toolbarInt;
        set
        {
            if (value == toolbarInt) return;
            SoundMgr.Instance.PlayEffect("on_tap", TextureType.AUDIO);
            InputText.FinishWriting();      // neither the field nor a page that slides may be on the other tab
            NavigatorController.FinishSlides();
            toolbarInt = value;
            indexChangedFunc?.Invoke(value);
            NewFteMgr.Instance.OnTabChangedIndex(this, value);
        }
    }

    public void Wear(GuiStyle style)
    {
        mystyle = style;
        if (style.Normal.HasTextColor) m_defaultNormalTxtColor = FontColor.Default;
        if (style.OnNormal.HasTextColor) m_defaultOnNormalTxtColor = FontColor.Default;
    }

    public override void Init()
    {
        SelectTab(0);
        mystyle.Normal.Background ??= Picture("tab_normal");
        mystyle.OnNormal.Background ??= Picture("tab_selected");
    }

    /// <summary>Selects a tab without a sound, and without telling anybody.</summary>
    public void SelectTab(int tab) => toolbarInt = oldSelected = tab;

    public void ToMainTabTexture() => Face("tab_normal", "tab_selected");
    public void ToSubTabTexture() => Face("tab_big_normal", "tab_big_down");
    public void ToLightTabTexture() => Face("tab_big_Paper_normal", "tab_big_Paper_down");

    private void Face(string normal, string selected) => (mystyle.Normal.Background, mystyle.OnNormal.Background) = (Picture(normal), Picture(selected));

    internal static ITexture? Picture(string name) => TextureMgr.Instance.LoadTexture(name, TextureType.BUTTON);
}
