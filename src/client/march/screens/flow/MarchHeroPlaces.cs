/*
 * Shows up to three heroes side by side, each with picture, name and a frame if he is awake. Init
 * gathers the labels into arrays and must run before Show, which turns ids into heroes and fills
 * every place, and Draw paints them.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The heroes who go along, awakened ones first: up to three, each with his name.</summary>
public sealed class MarchHeroPlaces : UIObject
{
    public Label l_img = null!, l_img2 = null!, l_img3 = null!, l_name = null!, l_name2 = null!, l_name3 = null!, img_frame = null!, img_frame2 = null!, img_frame3 = null!;

    /// <summary>
    /// The three run side by side: the same index means the same hero.
    /// </summary>
    private Label[] pictures = [], names = [], frames = [];

    public override void Init()
    {
        base.Init();
        (pictures, names, frames) = ([l_img, l_img2, l_img3], [l_name, l_name2, l_name3], [img_frame, img_frame2, img_frame3]);
        // The frame's picture is the same for all, so it is set once; Show only decides who has
        // it.
        foreach (var frame in frames) (frame.useTile, frame.tile) = (true, TextureMgr.Instance.IconSpt.GetTile("ui_hero_awake_bg_frame1"));
        Show([]);
    }

    public void Show(IEnumerable<long> ids)
    {
        // Ids without a hero are dropped, so they leave no gap. If the first hero sleeps and the
        // second is awake, the second takes the first place. A fourth hero is not shown.
        HeroInfo[] heroes = [.. ids.Select(HeroManager.Instance.GetHeroInfo).OfType<HeroInfo>().OrderByDescending(hero => hero.isAwake)];
        for (var i = 0; i < pictures.Length; i++)
        {
            // Null for a place without a hero, which hides the picture and empties the name left
            // from before.
            var hero = heroes.ElementAtOrDefault(i);
            pictures[i].SetVisible(hero != null);
            frames[i].SetVisible(hero is { isAwake: true });
            (pictures[i].useTile, pictures[i].tile) = (true, hero == null ? null : TextureMgr.Instance.GetHeroSpt.GetTile(hero.HeadSmall));
            names[i].txt = hero?.Name ?? "";
            names[i].SetNormalTxtColor(hero is { isAwake: true } ? FontColor.Red : FontColor.TabNormal);
        }
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        for (var i = 0; i < pictures.Length; i++)
        {
            // The frame is drawn first so that the picture lies over it.
            frames[i].Draw();
            pictures[i].Draw();
            names[i].Draw();
        }
        Gui.Current.EndGroup();
    }
}
