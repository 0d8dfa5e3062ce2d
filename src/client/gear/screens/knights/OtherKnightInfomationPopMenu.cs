/*
 * Shows a knight from a GeneralInfoVO, such as one who is not the player's. Unlike
 * KnightInformationPopMenu it calculates nothing from pieces: the rows for the table arrive ready
 * in the object. Init sets the fixed pictures and headings, and OnPush fills in what depends on
 * the knight.
 */
namespace Highmarch.Client;

/// <summary>Somebody else's knight, and what his gear adds.</summary>
public sealed class OtherKnightInfomationPopMenu : PopMenu
{
    public GearTroopTable table = null!;
    public Label popTitle = null!, line1 = null!, line2 = null!, star = null!, level = null!, levelText = null!, troop = null!, troopText = null!, photo = null!;

    public override void Init()
    {
        base.Init();
        table.Init();
        KnightInformationPopMenu.ShowHeads(table);
        line1.setBackground("between line", TextureType.DECORATION);
        line2.setBackground("between line", TextureType.DECORATION);
        star.ShowIcon("lv_reincarnation");
        level.setBackground("Button_UserInfo_lv", TextureType.DECORATION);
        troop.Background = ItemPropertyKind.GetTextureByKind(ItemPropertyKind.TroopsLimit);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // With any other parameter the menu still opens, but its labels and table are left as they
        // were.
        if (param is not GeneralInfoVO knight) return;
        popTitle.ShowName(General.Instance.getKnightNameByCityOrderAndName(knight.knightName, knight.cityOrder));
        photo.ShowIcon(General.Instance.getGeneralTextureName(knight.knightName, knight.cityOrder));
        // Star and level icon share one text: a star knight shows his star level in it, another
        // his plain level.
        star.SetVisible(knight.isStar);
        level.SetVisible(!knight.isStar);
        levelText.txt = knight.isStar ? knight.starLevel : _Global.GetString(knight.knightLevel);
        // Troops are read from the first row alone, not summed over the rows. Without rows the
        // default is used, so there is no failure on an empty table.
        troopText.txt = GearManager.Plain(knight.gearTroopItemDatas.Values.Select(row => row.troop).FirstOrDefault() * GearSums.Whole);
        table.Datas = knight.gearTroopItemDatas;
    }

    public override void Update()
    {
        base.Update();
        table.Update();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<Label>)[popTitle, line1, line2, photo, star, level, levelText, troop, troopText]) part.Draw();
        table.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        table.DestroyResource();
    }
}
