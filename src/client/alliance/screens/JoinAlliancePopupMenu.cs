/*
 * Offers two ways into an alliance, founding or joining, above a description panel. Both buttons
 * go through Go, which closes the popup and passes the page name to JoinAllianceTip. The panel is
 * prepared in Init, sized at each push and cleared on the way out.
 */
namespace Highmarch.Client;

/// <summary>Invites a ruler without an alliance to join one or to found his own.</summary>
public sealed class JoinAlliancePopupMenu : PopMenu
{
    public Button createAllianceBtn = null!, joinAllianceBtn = null!;
    public JoinAllianceDes joinAllianceObj = null!;

    public override void Init()
    {
        base.Init();
        joinAllianceObj.Init();
        (createAllianceBtn.txt, joinAllianceBtn.txt) = (Datas.getArString("AllianceJoiner.CreateAllianceBtn"), Datas.getArString("AllianceJoiner.JoinAllianceBtn"));
        createAllianceBtn.OnClick = () => Go("createAlli");
        joinAllianceBtn.OnClick = () => Go("joinAlli");
    }

    private void Go(string page)
    {
        // Closes first, so that close() acts on this popup and not on a screen that
        // handleOperation may open.
        close();
        JoinAllianceTip.getInstance().handleOperation(page);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Takes the popup's width but keeps the panel's own height, and is set before SetLayout so
        // the layout starts from the new size.
        joinAllianceObj.rect = new(0, 0, rect.Width, joinAllianceObj.rect.Height);
        joinAllianceObj.SetLayout("PopMenu");
    }

    public override void DrawItem()
    {
        createAllianceBtn.Draw();
        joinAllianceBtn.Draw();
        joinAllianceObj.Draw();
    }

    public override void OnPopOver()
    {
        joinAllianceObj.Clear();
        base.OnPopOver();
    }
}
