/*
 * Shows one Lang of ChooseLanguage and reports when it is tapped. SetRowData ties the row to its
 * data, valueChangedFunc passes a choice to the handler, and Draw reads the selected flag back
 * each time.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A language to choose.</summary>
public sealed class LanguageItem : ListItem
{
    public ToggleButton radioBtn = null!;
    /// <summary>Lets a tap anywhere on the row choose it.</summary>
    public Button? area;
    public Label? backLabel, selectedBack;

    private ChooseLanguage.Lang? m_data;

    /// <summary>
    /// True without data as well as for type -1; type 0 is a real language.
    /// </summary>
    private bool IsGap => m_data is not { type: >= 0 };

    public override void SetRowData(object? data)
    {
        m_data = data as ChooseLanguage.Lang;
        // The old title and handlers stay on a gap, which is why valueChangedFunc and Draw check
        // for one too.
        if (IsGap) return;
        title?.txt = m_data!.name;
        radioBtn.valueChangedFunc = valueChangedFunc;
        area?.OnClick = () => valueChangedFunc(true);
        SetColor(m_data!.selected);
    }

    private void valueChangedFunc(bool on)
    {
        if (IsGap) return;
        SetColor(on);
        // Only switching on is reported. A toggle tapped off is set back by Draw, as the data is
        // still selected.
        if (on) handlerDelegate?.handleItemAction(Constant.Action.PROVINCE_SELECT, m_data);
    }

    private void SetColor(bool selected) => title?.SetNormalTxtColor(selected ? FontColor.Milk_White : FontColor.Description_Light);

    public override void Draw()
    {
        if (!visible || IsGap) return;
        Gui.Current.BeginGroup(rect);
        (m_data!.selected ? selectedBack : backLabel)?.Draw();
        title?.Draw();
        radioBtn.SetSelected(m_data.selected);      // another row may have been taken
        radioBtn.Draw();
        area?.Draw();
        Gui.Current.EndGroup();
    }
}
