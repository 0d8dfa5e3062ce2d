/*
 * Shows the tournament's rules in a popup, as a scroll list whose one row holds the whole help
 * text; Init fills it and OnPopOver empties it.
 */
namespace Highmarch.Client;

/// <summary>The rules of the tournament.</summary>
public sealed class DetialPopUpMenu : PopMenu
{
    public Label? line;
    public ScrollList toumamentInfoDescList = null!;
    public ToumamentInfoDescItem toumamentInfoDescTemplate = null!;

    public override void Init()
    {
        base.Init();
        // Without a title the assignment is skipped, and the text is not looked up either.
        title?.txt = Datas.getArString("PVP.Event_Detail_Rules");
        toumamentInfoDescList.Init(toumamentInfoDescTemplate);
        toumamentInfoDescList.SetData(new[] { Datas.getArString("IngameHelp.PVP_Text") });
    }

    public override void Update()
    {
        base.Update();
        toumamentInfoDescList.Update();
    }

    public override void DrawItem()
    {
        line?.Draw();
        toumamentInfoDescList.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        toumamentInfoDescList.Clear();
    }
}
