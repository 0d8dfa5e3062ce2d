/*
 * Shows a hero's portrait and level and opens his page at a click. SetUIData keeps the hero, and
 * the click reads him from there. A hero marked ISOtherHero gets neither the icon nor the page.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A hero at an outpost, in the dress that he wears.</summary>
public sealed class OutpostTabMyTroopsHeroItem : UIObject
{
    public HeroPortrait portrait = null!;
    public Label infoIcon = null!, lbLevel = null!;
    public Button btnInfo = null!;

    private HeroInfo? cachedData;

    public override void Init()
    {
        base.Init();
        infoIcon.setBackground("infor_icon", TextureType.DECORATION);
        // Counted from the item's own corner, because Draw opens a group at rect; so the button
        // covers the whole item.
        btnInfo.rect = new(0, 0, rect.Width, rect.Height);
        btnInfo.OnClick = OnInfoButtonClick;
    }

    public override void SetUIData(object? data)
    {
        base.SetUIData(data);
        // Anything but a hero empties the field, so that a click does nothing, and leaves the
        // portrait and level as they were.
        if ((cachedData = data as HeroInfo) is not { } hero) return;
        portrait.Show(hero);
        lbLevel.txt = _Global.Level(hero.Level);
        infoIcon.SetVisible(!hero.ISOtherHero);
    }

    private void OnInfoButtonClick()
    {
        if (cachedData is { ISOtherHero: false } hero) MenuMgr.Instance.PushMenu("HeroDetailView", hero, "trans_zoomComp");
    }

    public override void Update()
    {
        base.Update();
        portrait.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        btnInfo.Draw();
        portrait.Draw();
        infoIcon.Draw();
        lbLevel.Draw();
        Gui.Current.EndGroup();
    }
}
