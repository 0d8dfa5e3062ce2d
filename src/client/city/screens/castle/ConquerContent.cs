/*
 * Shows the wild tiles a city holds, how many the castle allows, and the survey count. setData
 * lays out the captions and asks Castle for the tiles; the answer comes to resetDisplay, which
 * fills the count and the list. Until tiles have come, g_hasConquer is false and Draw shows a tip
 * in place of the list. wildArr keeps the tiles last received, so that updateConquerItem can
 * change one without asking again.
 */
using Highmarch.Engine;
using static Highmarch.Rules.Constant.BuildingEffectType;

namespace Highmarch.Client;

/// <summary>The wild land that the city holds.</summary>
public sealed class ConquerContent : UIObject
{
    public const string CONQUESTHELP = "Conquests";

    public Label labelTip = null!, maxNumWilds = null!, surveyLabel = null!, surveyDes = null!, surveynum = null!, devideLine = null!, bottomDec = null!;
    public ScrollList scrolList = null!;
    public ConquertItem listItem = null!;
    public Button btnHelp = null!;

    private Building.BuildingInfo? buildInfor;
    private bool g_hasConquer;
    private Castle.ConquerItem[] wildArr = [];

    public override void Init()
    {
        base.Init();
        maxNumWilds.Init();
        (bottomDec.useTile, bottomDec.tile) = (true, TextureMgr.Instance.BackgroundSpt?.GetTile("tool bar_bottom"));
        // The bar sits on the lower edge: in a page 800 high its top is at 800 - 105 = 695.
        bottomDec.rect = new(0, rect.Height - 105, 640, 105);
        devideLine.setBackground("between line", TextureType.DECORATION);
        labelTip.setBackground("square_black", TextureType.DECORATION);
        // The row is made ready before the list takes it as its pattern.
        listItem.Init();
        scrolList.Init(listItem);
        btnHelp.OnClick = () => MenuMgr.Instance.PushMenu("InGameHelp",
            new InGameHelpSetting { type = "building", key = CONQUESTHELP, name = Datas.getArString("Common.Conquests") }, "trans_horiz");
    }

    /// <summary>Asks for the tiles anew; the castle shown before stays when none is given.</summary>
    public void setData(Building.BuildingInfo? infor)
    {
        buildInfor = infor ?? buildInfor;
        surveyLabel.txt = Datas.getArString("OpenPalace.SuveryLimit") + ": ";
        surveyDes.txt = Datas.getArString("OpenPalace.SurveyLimitDesc");
        surveynum.txt = "";
        // The height follows from the text just set, and the divider and list are placed from it
        // in turn. If the text ends at 200, the divider starts at 210; with a divider 4 high, the
        // list starts at 224.
        surveyDes.rect.Height = surveyDes.GetTxtHeight();
        devideLine.rect.Y = surveyDes.rect.Bottom + 10;
        scrolList.rect.Y = devideLine.rect.Bottom + 10;
        surveyLabel.rect.Width = surveyLabel.GetWidth();
        surveynum.rect.X = surveyLabel.rect.Right + 15;
        labelTip.txt = Datas.getArString("ShowMyWilderness.ConquestDes");
        // Brings back the tip, so that tiles of an earlier call are not drawn while the new answer
        // is awaited.
        g_hasConquer = false;
        Castle.Instance.getCityWilds(resetDisplay);
        CountTiles(0);
    }

    /// <summary>
    /// The maximum comes from the castle's type and current level; without a castle the label keeps
    /// its text.
    /// </summary>
    private void CountTiles(int count)
    {
        if (buildInfor == null) return;
        var most = GameMain.GdsManager.GetGds<GDS_Building>()!.getBuildingEffect(buildInfor.typeId, buildInfor.curLevel, EFFECT_TYPE_CONQUER_TILE_COUNT);
        maxNumWilds.txt = $"{Datas.getArString("Common.youOwn")}: {count} ({Datas.getArString("Common.Maximum")} {most})";
    }

    /// <summary>
    /// Shows given tiles by the same path as an answer from Castle, but sends no request.
    /// </summary>
    internal void Show(Castle.ConquerItem[] tiles) => resetDisplay(tiles);

    private void resetDisplay(Castle.ConquerItem[] tiles)
    {
        // The answer may come after this page has gone.
        if (!Alive) return;
        // Stored even when empty, so that a later update finds no tile of the former list. An
        // empty answer then leaves the tip and the count of 0 from setData.
        wildArr = tiles;
        surveynum.txt = $"{Castle.Instance.SurveyCount}/{Castle.Instance.SurveyLimit}";
        if (tiles.Length == 0) return;
        CountTiles(tiles.Length);
        g_hasConquer = true;
        ShowTiles();
    }

    private void ShowTiles()
    {
        scrolList.SetData(wildArr);
        scrolList.ResetPos();
    }

    /// <summary>Shows that a tile recovers sooner, after an item was used on it.</summary>
    public void updateConquerItem(int tileId)
    {
        var wilds = GameMain.Instance.getSeed().At("wilderness", "city" + GameMain.Instance.getCurCityId());
        // The new end of recovery is read from the seed: tile 57 of city 12 is found under
        // "wilderness", "city12", "t57". An id that is not in wildArr changes no tile, but the
        // list is still refilled and its position reset.
        foreach (var tile in wildArr.Where(tile => tile.id == tileId)) tile.coldDownTime = _Global.INT64(wilds?.At("t" + tileId, "freezeEndTime"));
        ShowTiles();
    }

    public void Clear() => scrolList.Clear();

    public override void Update() => scrolList.Update();

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        surveyLabel.Draw();
        surveyDes.Draw();
        surveynum.Draw();
        devideLine.Draw();
        if (g_hasConquer) scrolList.Draw();
        else labelTip.Draw();
        btnHelp.Draw();
        bottomDec.Draw();
        maxNumWilds.Draw();
        Gui.Current.EndGroup();
    }
}
