/*
 * Asks the player to confirm a building's step to its next prestige. OnPush takes the building and
 * fills everything from it: ShowPicture sets the image and stars, and the list gets two rows, for
 * the first and the last level of the coming prestige. The building stays in m_buildingInfo, from
 * which OnPrestige later sends the request. Init has to come before OnPush, since it sets up the
 * list that OnPush fills.
 */
using System.Globalization;
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Shows what a building becomes with its next step of prestige, and begins that step.</summary>
public sealed class PrestigeConfirmMenu : PopMenu
{
    /// <summary>
    /// The three square frames differ only in Y. The wall's is lower, 220 by 164, and its
    /// proportions decide how much of the wall Middle cuts out.
    /// </summary>
    private static readonly RectF BIMG_RECT_TALL = new(47, 90, 220, 220), BIMG_RECT_FAT = new(47, 70, 220, 220),
        BIMG_RECT_FAT1 = new(47, 80, 220, 220), BIMG_RECT_WALL = new(55, 120, 220, 164);

    /// <summary>
    /// Any of these labels may be absent from a layout, so each use checks for null; the list, its
    /// row and the buttons must be there.
    /// </summary>
    public Label? l_Line, l_Description, l_Img, l_bgImg, l_Gain, l_Star1, l_Star2, l_Star3, l_bgDark, l_bgDarkTiao, l_ConfirmTips;
    public ScrollList scroll = null!;
    public PrestigeDescItem item = null!;
    public Button btnCancel = null!, btnPrestige = null!;

    private Building.BuildingInfo? m_buildingInfo;
    /// <summary>The picture is the city's whole wall: only its middle with the gate has room here.</summary>
    private bool isWall;

    private static GDS_Building Table => GameMain.GdsManager.GetGds<GDS_Building>()!;
    private Label?[] Stars => [l_Star1, l_Star2, l_Star3];

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Common.Prestige");
        l_Gain?.txt = Datas.getArString("Prestige.Bonuses");
        l_Line?.setBackground("between line", TextureType.DECORATION);
        l_bgDark?.setBackground("square_black2", TextureType.DECORATION);
        l_bgDarkTiao?.setBackground("square_black2", TextureType.DECORATION);
        foreach (var star in Stars) star?.setBackground("icon_quest_recommend", TextureType.ICON);
        btnCancel.changeToBlueNew();
        btnPrestige.changeToBlueNew();
        (btnCancel.txt, btnPrestige.txt) = (Datas.getArString("Common.Cancel"), Datas.getArString("Common.Prestige"));
        (btnCancel.OnClick, btnPrestige.OnClick) = (() => MenuMgr.Instance.PopMenu(""), OnPrestige);
        scroll.Init(item);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        m_buildingInfo = param as Building.BuildingInfo;
        // With any other parameter the texts, picture and rows stay as they were, and OnPrestige
        // does nothing because the field is now null.
        if (m_buildingInfo is not { } info) return;
        ShowPicture(info);
        l_Description?.txt = Named("Prestige.BuildingModalDesc");
        l_ConfirmTips?.txt = Named("Prestige.ModalWarning");
        // The table gives the prestige of the present level, and the step is one more: a building
        // at prestige 0 is offered step 1.
        var step = _Global.INT32(Table.getPrestigeDataFromRealLv(info.typeId, info.curLevel)["prestige"]) + 1;
        var last = Table.getMaxLevelOfThisPrestige(info.typeId, step);
        // From real level 10, with a next prestige that ends at 15, the rows tell of 11 and 15. A
        // prestige of a single level gives the same row twice.
        scroll.SetData(new[] { Bonus(info.curLevel + 1), Bonus(last) });
        scroll.ResetPos();

        string Named(string key) => Datas.getArString(key).Replace("{0}", info.buildName);

        PrestigeDescItem.Bonus Bonus(int level)
        {
            // Players see the level counted within its prestige, not the real one, so the table
            // translates it.
            var shown = _Global.INT32(Table.getPrestigeDataFromRealLv(info.typeId, level)["level"]);
            // The description is asked for by the level before, hence level - 1: the row for level
            // 11 passes 10.
            return new(step, Datas.getArString("Prestige.LevelXBonus").Replace("{0}", shown.ToString(CultureInfo.InvariantCulture)),
                Building.Instance.getNextLevelDescription(info.typeId, level - 1));
        }
    }

    private void ShowPicture(Building.BuildingInfo info)
    {
        var name = Building.Instance.getPrefixOfBuildingImgName(GameMain.Instance.getCurCityOrder(), info.typeId) + Table.getPrestigeImgName(info.typeId, info.curLevel);
        isWall = info.typeId == Constant.Building.WALL;
        // The wall needs a texture of its own, because DrawItem cuts a piece out of it by its
        // size; the others come from the building sprite.
        l_Img?.Background = isWall
            ? TextureMgr.Instance.LoadTexture(name, TextureType.BUILDING)
            : TextureMgr.Instance.loadBuildingTextureFromSprite(name);
        l_Img?.rect = info.typeId switch
        {
            0 or 8 or 14 => BIMG_RECT_TALL,
            Constant.Building.WALL => BIMG_RECT_WALL,
            3 => BIMG_RECT_FAT1,
            _ => BIMG_RECT_FAT,
        };
        // The stars are those of the level after this one, while the picture's name comes from the
        // present level.
        Prestige.Show(Stars, _Global.INT32(Table.getPrestigeDataFromRealLv(info.typeId, info.curLevel + 1)["prestige"]));
    }

    /// <summary>As high as the picture, and as wide as the place allows.</summary>
    private static RectF Middle(Vector2 picture, Vector2 place)
    {
        // Scales the place's proportions to the picture's height. A picture of 1000 by 328 in a
        // place of 220 by 164 gives a width of 440 and starts at X 280. The place must have a
        // height above zero.
        var width = picture.Y * place.X / place.Y;
        return new((picture.X - width) / 2, 0, width, picture.Y);
    }

    private void OnPrestige()
    {
        if (m_buildingInfo is not { } info) return;
        // A prestige is requested like a plain upgrade, with the present level; only the way here
        // differs.
        Building.Instance.upgradeAction(info.typeId, info.curLevel, info.slotId);
        MenuMgr.Instance.SwitchMenu("MainChrom", null);
    }

    public override void Update()
    {
        base.Update();
        scroll.Update();
    }

    public override void DrawItem()
    {
        // What is drawn later covers what came before, so backgrounds precede the picture and the
        // captions that lie on them.
        l_Line?.Draw();
        l_bgImg?.Draw();
        if (isWall && l_Img is { Background: { } wall }) DrawTextureClipped(wall, Middle(wall.Size, l_Img.rect.Size), l_Img.rect, UIRotation.None);
        else l_Img?.Draw();
        l_Description?.Draw();
        l_bgDark?.Draw();
        l_bgDarkTiao?.Draw();
        l_Gain?.Draw();
        l_ConfirmTips?.Draw();
        l_Star1?.Draw();
        l_Star2?.Draw();
        l_Star3?.Draw();
        btnCancel.Draw();
        btnPrestige.Draw();
        scroll.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scroll.Clear();
    }
}
