/*
 * Joins a text field to a search button and a clearing button. The owner sets callback_search and
 * callback_x, and reads the text with getSearchText when one of them is called.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A field for a name, with a button that looks for it and one that empties the field.</summary>
public sealed class AllianceSearchBar : UIObject
{
    private const int Longest = 20;

    public InputText it_search = null!;
    public Button btn_x = null!, btn_search = null!;
    public Action? callback_x, callback_search;

    public override void Init()
    {
        base.Init();
        FormFields.Init(btn_search, it_search);
        it_search.maxChar = Longest;
        it_search.filterInputFunc = static (_, text) => RichText.Cut(text, Longest, false);
        it_search.txt = "";
        btn_search.txt = Datas.getArString("Common.Search");
        btn_x.OnClick = () =>
        {
            // The field is emptied first, so an owner that reads it in callback_x finds no text.
            Empty();
            callback_x?.Invoke();
        };
        btn_search.OnClick = () =>
        {
            InputText.closeActiveInput();
            // An empty field starts no search; going back to an unfiltered list is left to
            // callback_x.
            if (it_search.txt.Length > 0) callback_search?.Invoke();
        };
    }

    public string getSearchText() => it_search.txt;
    public void Empty() => it_search.Empty();

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        it_search.Draw();
        btn_x.Draw();
        btn_search.Draw();
        Gui.Current.EndGroup();
    }
}
