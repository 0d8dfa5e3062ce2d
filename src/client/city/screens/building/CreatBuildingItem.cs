/*
 * Draws one row of the list of buildings and passes a tap on it to the callback that its record
 * carries. Init wires the buttons once, SetRowData fills the row, and onClick hands the current
 * record back.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A building that may be built here. The whole row opens it.</summary>
public sealed class CreatBuildingItem : FullClickItem
{
    public Label? l_img, l_title, l_description;
    public Button? btn_right;
    public SimpleLabel line_texture = new(), sl_lock = new();

    private Building.BuildingInfo? buildingInfo;

    public override void Init()
    {
        base.Init();
        btnDefault.rect = line_texture.rect;
        l_img?.useTile = true;
        btnDefault.OnClick = onClick;
        btn_right?.OnClick = onClick;
    }

    public override void SetRowData(object? data)
    {
        // Other data leaves the row as it was.
        if (data is not Building.BuildingInfo info) return;
        buildingInfo = info;
        l_title?.txt = info.buildName;
        l_description?.txt = info.curLevel_description;
        l_img?.tile = TextureMgr.Instance.BuildingSpt.GetTile(info.buildingTexturePath);
        // A building that lacks only resources bears no lock, since gems could fill the gap.
        sl_lock.visible = !info.req_ok && !InstantOffer.Fills(info);
    }

    public override void SetScrollPos(int pos, int listHeight)
    {
        var top = rect.Y - pos;
        // True only for a row wholly in view: with height 100 in a list of 400, a top of 300
        // passes and 301 does not.
        l_img?.drawTileByGraphics = top >= 0 && top + rect.Height <= listHeight;
    }

    public override void Draw()
    {
        // Leaves before BeginGroup, so that groups stay paired.
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        line_texture.Draw();
        DrawDefaultBtn();
        l_img?.Draw();
        sl_lock.Draw();
        l_title?.Draw();
        l_description?.Draw();
        btn_right?.Draw();
        line.Draw();
        gui.EndGroup();
    }

    private void onClick() => buildingInfo?.callBack?.Invoke(buildingInfo);
}
