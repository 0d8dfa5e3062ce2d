/*
 * Draws a knight's card with portrait, level, attack, life and troops. Setting TheKnight fills
 * everything from the knight and ends in SetData, which chooses between the star look and the
 * plain level look. ShowMine builds on that setter and then corrects name and portrait for the
 * player's own knights, so its steps must keep their order. The tier mark is drawn only if the
 * setter found one to show.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The card of a knight: how he looks, and how strong he is.</summary>
public sealed class KnightPhoto : UIObject
{
    private const string Line = "between line_list_small";

    public Label levelIcon = null!, m_starHeroIconFrame = null!, m_star = null!, photo = null!, promoteStar = null!, attack = null!, life = null!, troop = null!;
    public Label levelText = null!, attackText = null!, lifeText = null!, troopText = null!, title = null!;
    /// <summary>
    /// These may be missing from a card, so each use has to allow for null.
    /// </summary>
    public Label? m_generalName, line1, line2, line3, line4;
    public bool isShowKnightTier;

    private Knight? knight;

    public Label Photo => photo;
    [Live] public string Title { set => title.ShowName(value); }

    public override void Init()
    {
        base.Init();
        attack.Background = ItemPropertyKind.GetTextureByKind(ItemPropertyKind.Attack);
        life.Background = ItemPropertyKind.GetTextureByKind(ItemPropertyKind.Life);
        troop.Background = ItemPropertyKind.GetTextureByKind(ItemPropertyKind.TroopsLimit);
        foreach (var line in (Label?[])[line1, line2, line3, line4]) line?.setBackground(Line, TextureType.DECORATION);
    }

    /// <summary>The knight who is shown. His city is told by its order, as reports do.</summary>
    [Live]
    public Knight? TheKnight
    {
        get => knight;
        set
        {
            knight = value;
            // Null is remembered, but the labels keep the last knight's values; whoever clears the
            // card must hide it as well.
            if (value == null) return;
            var (model, gear) = (General.Instance, GearManager.Instance);
            // CityID is passed on as if it were a city's order, which holds for knights from
            // reports. For the player's own knights ShowMine replaces the result.
            photo.ShowIcon(model.getGeneralTextureName(value.Name, value.CityID));
            levelText.txt = value.ShowerLevel;
            attackText.txt = _Global.NumFormat(gear.GetShowKnightAttackLongVal(value));
            lifeText.txt = _Global.NumFormat(gear.GetShowKnightLifeLongVal(value));
            troopText.txt = _Global.NumFormat(gear.GetKnightTroop(value));
            Title = value.isMyKnight ? model.getKnightShowName(value.Name, value.CityID) : model.getKnightNameByCityOrderAndName(value.Name, value.CityID);
            // Draw reads this flag, so the tier mark follows the knight set last.
            isShowKnightTier = promoteStar.ShowTier(value);
            SetData(value.IsHaveStar, value.legendKnightType);
        }
    }

    /// <summary>Shows one of the player's own knights, whose city is told by its id.</summary>
    public void ShowMine(Knight mine)
    {
        // Must come first: the setter writes a title and a portrait from the raw CityID, and the
        // lines below overwrite both with those for the city's order. The other way round, the
        // setter would undo them.
        TheKnight = mine;
        var order = GameMain.Instance.getCityOrderWithCityId(mine.CityID);
        Title = General.Instance.getKnightShowName(mine.Name, order);
        photo.ShowIcon(General.Instance.getGeneralTextureName(mine.Name, order));
    }

    public void SetData(bool isStar, int legendKnightType)
    {
        // Type 0 and type 1 each have a frame; for any other type the picture that was there
        // before remains.
        if (legendKnightType is 0 or 1) m_starHeroIconFrame.ShowIcon(legendKnightType == 0 ? "frame_reincarnation" : "frame_legend");
        m_star.ShowIcon("lv_reincarnation");
        levelIcon.setBackground("Button_UserInfo_lv", TextureType.DECORATION);
        // Star and level icon exclude each other: a star knight shows frame and star, any other
        // only the level icon.
        m_starHeroIconFrame.SetVisible(isStar);
        m_star.SetVisible(isStar);
        levelIcon.SetVisible(!isStar);
        m_generalName?.SetNormalTxtColor(isStar ? FontColor.Orange : FontColor.Description_Light);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        photo.Draw();
        if (isShowKnightTier) promoteStar.Draw();
        // The order is the order of drawing, so frame, star and level icon come after the texts
        // and lie over them where they overlap.
        foreach (var part in (ReadOnlySpan<Label?>)[
            attack, life, levelText, attackText, lifeText, title, line1, line2, line3, line4,
            troop, troopText, m_starHeroIconFrame, m_star, levelIcon, m_generalName])
            part?.Draw();
        Gui.Current.EndGroup();
    }
}
