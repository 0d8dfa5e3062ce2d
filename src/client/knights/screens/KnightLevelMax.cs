/*
 * Shows a knight's name and picture with a single button that closes the page. GeneralMenu opens
 * it by its class name and passes the Knight object itself, not his id.
 */
namespace Highmarch.Client;

/// <summary>Tells that a knight has learned all that his rank allows, and may rise.</summary>
public sealed class KnightLevelMax : PopMenu
{
    public Label caption = null!, decorationLeft = null!, decorationRight = null!, headBack = null!, head = null!, description = null!;
    public Button buttonOK = null!;

    public override void Init()
    {
        base.Init();
        caption.txt = Datas.getArString("Knight.ExpMax_Title");
        buttonOK.BeOnlyAnswer();
        buttonOK.OnClick = OnOKClick;
        buttonOK.changeToBlueNew();
    }

    /// <summary>Takes the knight.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Any other argument gives an empty Knight, so the lines below need no null check.
        var knight = param as Knight ?? new();
        description.ShowName(Datas.getArStringWithParams("Knight.ExpMax_Desc", General.Instance.getKnightName(knight.KnightID)));
        head.ShowIcon(General.Instance.getGeneralTextureName(knight.Name, GameMain.Instance.getCurCityOrder()));
        headBack.ShowIcon("frame_reincarnation");
    }

    /// <summary>
    /// Closes by class name, the same name under which GeneralMenu pushes the page.
    /// </summary>
    public void OnOKClick() => MenuMgr.Instance.PopMenu(nameof(KnightLevelMax));

    public override void DrawItem()
    {
        caption.Draw();
        decorationLeft.Draw();
        decorationRight.Draw();
        head.Draw();
        // Despite its name this is drawn after the head, so the frame lies over the picture.
        headBack.Draw();
        description.Draw();
        buttonOK.Draw();
    }
}
