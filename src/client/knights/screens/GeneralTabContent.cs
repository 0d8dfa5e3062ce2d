/*
 * Holds the list of knights and the text that stands in for it when there are none. GeneralMenu
 * fills it through setListData or Renew and updates generalList itself.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The page with the knights of the city.</summary>
public sealed class GeneralTabContent : UIObject
{
    public Label noGeneralLabel = null!;
    public GeneralItem generalItem = null!;
    public ScrollList generalList = null!;

    public override void Init()
    {
        base.Init();
        generalList.Init(generalItem);
        noGeneralLabel.txt = Datas.getArString("Generals.NoGeneral");
    }

    public void setListData(HashObject[] rows)
    {
        // Fills the list before moving it to the top.
        Renew(rows);
        generalList.ResetPos();
    }

    /// <summary>Shows the knights anew; the list stays where it is.</summary>
    public void Renew(HashObject[] rows)
    {
        // Exactly one of list and text is visible: no rows show the text, one or more show the
        // list. The array must not be null.
        generalList.SetVisible(rows.Length > 0);
        noGeneralLabel.SetVisible(rows.Length == 0);
        generalList.SetData(rows);
    }

    public void Clear() => generalList.Clear();

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        noGeneralLabel.Draw();
        generalList.Draw();
        Gui.Current.EndGroup();
    }
}
