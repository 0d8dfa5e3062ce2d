/*
 * Shows a fixed title and message with a single button, which closes the menu; it follows no
 * progress and takes no parameter.
 */
namespace Highmarch.Client;

/// <summary>Tells that something is being downloaded.</summary>
public sealed class Download : PopMenu
{
    public Label? message;
    public Button? btnConfirm;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Loading.Download_Title");
        message?.txt = Datas.getArString("Loading.Download_Message");
        // The texts are set before this, so they appear even where the layout has no button.
        if (btnConfirm == null) return;
        btnConfirm.BeOnlyAnswer();
        btnConfirm.OnClick = () => MenuMgr.Instance.PopMenu("");
    }

    public override void DrawItem()
    {
        message?.Draw();
        btnConfirm?.Draw();
    }

    /// <summary>
    /// Both states open the same menu, since nothing in it depends on data.
    /// </summary>
    [ScreenState("Download", "full")]
    [ScreenState("Download", "empty")]
    private static void Open() => MenuScreens.Menus.PushMenu("Download", null, "trans_zoomComp");
}
