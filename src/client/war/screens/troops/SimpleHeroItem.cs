/*
 * Shows a hero of an incoming attack with portrait, background and level. SetRowData looks up the
 * pictures by the hero's type, and Draw paints all parts inside the row's own group.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A hero's portrait and level.</summary>
public sealed class SimpleHeroItem : ListItem
{
    public Label bg = null!, frame = null!;

    public override void Init()
    {
        base.Init();
        frame.setBackground("ui_hero_frame", TextureType.DECORATION);
    }

    public override void SetRowData(object? data)
    {
        if (data is not AvaIncomingAttackDetailData.Hero told) return;
        // Made only to get the picture names that belong to the type; the level shown comes
        // straight from the data.
        var hero = new HeroInfo(0, 0) { Type = told.TypeId };
        if (icon != null) (icon.useTile, icon.tile) = (true, TextureMgr.Instance.GetHeroSpt.GetTile(hero.Head));
        (bg.useTile, bg.tile) = (true, TextureMgr.Instance.GetHeroSpt.GetTile(hero.HeadBack));
        description?.txt = _Global.Level(told.Level);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        frame.Draw();
        bg.Draw();
        // The group is already open here, so the base parts are drawn without another one, on top
        // of frame and background.
        prot_drawSelfWithoutGroup();
        Gui.Current.EndGroup();
    }
}
