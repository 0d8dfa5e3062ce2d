using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A hero's head on its ground in its frame, in the dress that he wears. Some dresses move.</summary>
public sealed class HeroPortrait : UIObject
{
    private const float FrameTime = 1 / 30f;

    public Label headBack = null!, head = null!, frame = null!;
    /// <summary>The veil over heroes whom the player does not have.</summary>
    public Label? veil;

    private readonly List<ITexture?> frames = [];
    private int shown;
    private float left;

    /// <summary>Whether a moving dress shows its first picture only.</summary>
    public bool IsStill { get; set; }

    /// <summary>The hero's name, or that of his dress if it has one.</summary>
    public string HeroName { get; private set; } = "";

    private static Tile Tile(string name) => TextureMgr.Instance.GetHeroSpt.GetTile(name);

    public void Show(HeroInfo hero, HeroSkinInfo? skin = null)
    {
        skin ??= hero.GetHeroSkinInfo(hero.HeroSkinId);
        Show(hero.Head, hero.HeadBack, hero.isAwake, hero.Name, skin is { IsUnlock: true } ? skin.HeroSkin : null);
        if (veil == null) return;
        veil.rect = head.rect;
        veil.SetVisible(hero.Status is HeroStatus.Locked or HeroStatus.Unlocked);
    }

    /// <summary>A hero of whom somebody tells.</summary>
    public void Show(string face, string ground, bool isAwake, string name, DataTable.HeroSkin? row)
    {
        frames.Clear();
        (head.useTile, head.tile) = (true, Tile(face));
        (headBack.useTile, headBack.tile) = (true, Tile(isAwake ? "ui_hero_awake_bg" : ground));
        (frame.useTile, frame.tile) = (true, Tile(isAwake ? "ui_hero_awake_bg_frame2" : "ui_hero_heroframe1"));
        veil?.SetVisible(false);
        HeroName = name;
        if (row == null) return;
        if (Datas.getArString(row.SKIN_STRING) is { Length: > 0 } dressed) HeroName = dressed;
        var count = row.SKIN_IMG_NUM;
        if (count < 2)
        {
            head.tile = Tile(row.SKIN_IMG);
            return;
        }
        for (var i = 1; i <= count; i++) frames.Add(TextureMgr.Instance.LoadTexture($"{row.SKIN_IMG}_{_Global.GetString(i)}", TextureType.HEROSKIN_LADYCIRCE_SKIN));
        (shown, left, head.useTile) = (0, FrameTime, false);
        head.Background = frames[0];
    }

    public override void Update()
    {
        if (IsStill || frames.Count == 0 || (left -= Stage.Current.Clock.Delta) > 0) return;
        shown = (shown + 1) % frames.Count;
        left += FrameTime;
        head.Background = frames[shown];
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        headBack.Draw();
        head.Draw();
        veil?.Draw();
        frame.Draw();
        Gui.Current.EndGroup();
    }
}
