/*
 * Draws a knight with a cell for each piece he wears, and his numbers. Giving TheKnight refreshes
 * figure and numbers through DisplayChanged and drops the cells of another knight; the next Update
 * compares the knight's Arms with the cells, and SwitchItem replaces those that differ. Draw then
 * paints the cells from back to front. A slot number is the shared index into Arms, the cells, the
 * destinations and the empty places. OnPopOver releases the cells before the panel itself goes.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A knight with all that he wears, and his numbers.</summary>
public sealed partial class KnightPanel : UIObject
{
    private const int Weapon = 0;
    /// <summary>The picture of a knight ends with a letter for each piece that he wears, in the order of their places.</summary>
    private const string Figure = "body_", Worn = "wphsa";
    private static readonly string[] EmptyPlaces = ["Weapon", "Pants", "Helmet", "Shoe", "Armor", "Ring"];
    /// <summary>From the back to the front: trousers, weapon, armour, helmet, shield, ring.</summary>
    private static readonly int[] drawSequence = [1, 0, 4, 2, 3, 5];

    public Label nakedKnight = null!, hand = null!, photo = null!, attack = null!, life = null!, level = null!, m_starHeroIconFrame = null!, m_star = null!, promoteStar = null!;
    public SimpleLabel ringSlot = null!;
    public Label? troop, troopTxt, leveltxt;
    public Label attacktxt = null!, lifetxt = null!;
    public Button? detail;
    /// <summary>Where the piece of each category is drawn, and where it can be touched.</summary>
    public RectF[] KnightArmDestinations = [
        new(34, 224, 112, 112), new(34, 352, 112, 112), new(34, 96, 112, 112),
        new(494, 224, 112, 112), new(494, 96, 112, 112), new(494, 352, 112, 112)];
    public RectF[] KnightArmSensingArea = [.. Enumerable.Repeat(new RectF(0, 0, 112, 112), 6)];
    /// <summary>The pictures of the places where the knight wears nothing.</summary>
    public Label[] places = [];
    public bool isShowKnightTier;

    /// <summary>
    /// Null means that no cell stands in the slot. SwitchItem and DestroyItem call OnPopOver on a
    /// cell before they let go of it.
    /// </summary>
    private readonly GearScrollViewItem?[] items = new GearScrollViewItem?[6];
    private Knight? knight;

    public RectF[] Destinations => KnightArmDestinations;

    public override void Init()
    {
        base.Init();
        var gear = GearManager.Instance;
        gear.SetImage(nakedKnight, Figure + Worn);
        gear.SetImage(hand, "Hand");
        ringSlot.setBackground("dicao_ring", TextureType.DECORATION);
        for (var slot = 0; slot < places.Length; slot++)
        {
            gear.SetImage(places[slot], EmptyPlaces[slot]);
            places[slot].rect = Inner(KnightArmDestinations[slot]);
        }
        attack.Background = ItemPropertyKind.GetTextureByKind(ItemPropertyKind.Attack);
        life.Background = ItemPropertyKind.GetTextureByKind(ItemPropertyKind.Life);
        troop?.Background = ItemPropertyKind.GetTextureByKind(ItemPropertyKind.TroopsLimit);
        foreach (var text in (Label?[])[leveltxt, attacktxt, lifetxt, troopTxt]) text?.setBackground("Black_Gradients", TextureType.DECORATION);
        detail?.txt = Datas.getArString("Gear.CheckDetailBtn");
        detail?.OnClick = ClickDetail;
        Array.Clear(items);
    }

    /// <summary>
    /// Leaves a margin of 16 percent on each side: the place at (34, 224) of 112 by 112 becomes
    /// (51.92, 241.92) of 76.16 by 76.16.
    /// </summary>
    private static RectF Inner(RectF place) => new(place.X + place.Width * 0.16f, place.Y + place.Height * 0.16f, place.Width * 0.68f, place.Height * 0.68f);

    /// <summary>The knight whose gear is shown.</summary>
    [Live]
    public Knight? TheKnight
    {
        get => knight;
        set
        {
            // Null keeps the knight shown so far, which also covers SetUIData with something that
            // is no knight.
            if (value == null) return;
            DisplayChanged(value);
            // For the same knight only figure and numbers are refreshed and the cells stay; for
            // another one the next Update makes new cells.
            if (value != knight) DestroyItem();
            knight = value;
        }
    }

    public override void SetUIData(object? data) => TheKnight = data as Knight;

    public override void Update()
    {
        UpdateKnight();
        detail?.Update();
    }

    /// <summary>Shows anew what the knight wears.</summary>
    public void UpdateKnight()
    {
        if (knight == null) return;
        foreach (var slot in drawSequence) SwitchItem(slot, knight.Arms[slot]);
    }

    public void SwitchItem(int slot, Arm? arm)
    {
        // An empty slot with no piece stops here too, since both sides are null. A piece that
        // changed but is still the same one isn't noticed, so its new numbers need DisplayChanged.
        if (slot < 0 || slot >= items.Length || items[slot]?.TheArm == arm) return;
        items[slot]?.OnPopOver();
        // Without GearItems the slot stays empty, and the next Update tries again because the
        // piece still differs.
        items[slot] = GearItems.Instance?.CreateKnightArmItem(arm);
        if (slot < KnightArmSensingArea.Length) items[slot]?.SensingArea = KnightArmSensingArea[slot];
        // Figure and numbers depend on all that is worn, so they are worked out again after a
        // switch.
        if (knight != null) DisplayChanged(knight);
    }

    public void DestroyItem()
    {
        for (var slot = 0; slot < items.Length; slot++)
        {
            items[slot]?.OnPopOver();
            items[slot] = null;
        }
    }

    public void OnKnightChanged(Knight? old, Knight? now)
    {
        if (old != now) DestroyItem();
    }

    public void ClickDetail() => MenuMgr.Instance.PushMenu("KnightInformationPopMenu", null, KnightViews.Zoom);

    public void DisplayChanged(Knight knight)
    {
        var gear = GearManager.Instance;
        // With only slots 0 and 2 filled the name is "body_wh", with nothing worn "body_". Slot 5
        // has no letter and doesn't change the figure.
        gear.SetImage(nakedKnight, Figure + string.Concat(Worn.Where((_, slot) => knight.Arms[slot] != null)));
        photo.ShowIcon(General.Instance.getGeneralTextureName(knight.Name, GameMain.Instance.getCurCityOrder()));
        leveltxt?.txt = knight.ShowerLevel;
        attacktxt.txt = _Global.NumFormat(gear.GetShowKnightAttackLongVal(knight));
        lifetxt.txt = _Global.NumFormat(gear.GetShowKnightLifeLongVal(knight));
        troopTxt?.txt = _Global.NumFormat(gear.GetKnightTroop(knight));
        // Other types leave the frame's picture as it was.
        if (knight.legendKnightType is 0 or 1) m_starHeroIconFrame.ShowIcon(knight.legendKnightType == 0 ? "frame_reincarnation" : "frame_legend");
        m_star.ShowIcon("lv_reincarnation");
        level.setBackground("Button_UserInfo_lv", TextureType.DECORATION);
        m_starHeroIconFrame.SetVisible(knight.IsHaveStar);
        m_star.SetVisible(knight.IsHaveStar);
        level.SetVisible(!knight.IsHaveStar);
        isShowKnightTier = promoteStar.ShowTier(knight);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        nakedKnight.Draw();
        ringSlot.Draw();
        foreach (var slot in drawSequence)
        {
            if (items[slot] is not { } cell)
            {
                if (slot < places.Length) places[slot].Draw();
                continue;
            }
            // Fitting happens here rather than in SwitchItem, so a changed destination takes
            // effect at the next Draw.
            if (cell.rect != KnightArmDestinations[slot]) cell.WithinRect(KnightArmDestinations[slot]);
            cell.Draw();
            // Comes right after the weapon, so that the hand lies over it but under the pieces
            // drawn later; with no weapon the loop has already gone on and no hand is drawn.
            if (slot == Weapon) hand.Draw();
        }
        leveltxt?.Draw();
        attacktxt.Draw();
        lifetxt.Draw();
        photo.Draw();
        if (isShowKnightTier) promoteStar.Draw();
        level.Draw();
        attack.Draw();
        life.Draw();
        troop?.Draw();
        troopTxt?.Draw();
        detail?.Draw();
        m_starHeroIconFrame.Draw();
        m_star.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver()
    {
        DestroyItem();
        TryDestroy(this);
    }
}
