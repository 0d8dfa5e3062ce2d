/*
 * Shows one general in an outpost list: picture, info mark and level. SetUIData keeps the record
 * and lays out the level line, Draw paints it inside the row's own group, and a tap on the row
 * reads the kept record to open the general's details. Init must come first, since it sets the
 * pictures and the click handler.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A general at an outpost. His level and its badge stand in the middle below him.</summary>
public sealed class OutpostTabMyTroopsKnightItem : UIObject
{
    private const float Star = 40, Badge = 30, Gap = 6;

    public Label knightIcon = null!, infoIcon = null!, lbLevelIcon = null!, lbLevel = null!;
    public Button btnInfo = null!;

    private GeneralInfoVO? cachedData;

    public override void Init()
    {
        base.Init();
        infoIcon.setBackground("infor_icon", TextureType.DECORATION);
        lbLevelIcon.setBackground("Button_UserInfo_lv", TextureType.DECORATION);
        lbLevelIcon.tile = TextureMgr.Instance.IconSpt.GetTile("lv_reincarnation");
        // The button covers the whole row, so a tap anywhere on it counts.
        btnInfo.rect = new(0, 0, rect.Width, rect.Height);
        btnInfo.OnClick = OnInfoButtonClick;
    }

    public override void SetUIData(object? data)
    {
        base.SetUIData(data);
        // Other data empties the cache, so taps do nothing, but the old look stays.
        if ((cachedData = data as GeneralInfoVO) is not { } general) return;
        knightIcon.ShowIcon(General.Instance.getGeneralTextureName(general.knightName, general.cityOrder));
        infoIcon.SetVisible(!general.isOtherKnight);
        lbLevel.txt = general.isStar ? general.starLevel : _Global.GetString(general.knightLevel);
        var size = general.isStar ? Star : Badge;
        var (width, height) = (lbLevel.GetWidth(), _Global.CalcTextHeight(lbLevel.mystyle, lbLevel.txt, rect.Width));
        // Picture, gap and text are centred as one: in a row 200 wide, a badge of 30 and text of
        // 24 start at (200 - 24 - 30 - 6) / 2 = 70.
        var (x, middle) = ((rect.Width - width - size - Gap) / 2, lbLevel.rect.Y + height / 2);
        lbLevelIcon.useTile = general.isStar;
        lbLevelIcon.rect = new(x, middle - size / 2, size, size);
        lbLevel.rect.X = lbLevelIcon.rect.Right + Gap;
    }

    private void OnInfoButtonClick()
    {
        if (cachedData is { isOtherKnight: false } general) MenuMgr.Instance.PushMenu("KnightInformationPopMenu", _Global.GetString(general.knightId), "trans_zoomComp");
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        btnInfo.Draw();
        knightIcon.Draw();
        infoIcon.Draw();
        lbLevelIcon.Draw();
        lbLevel.Draw();
        Gui.Current.EndGroup();
    }
}
