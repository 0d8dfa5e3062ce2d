using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A hero's head on its ground in its frame, in the dress that he wears. Some dresses move.</summary>
public sealed class HeroPortrait : UIObject
{
    private const float FrameTime = 1 / 30f;

    public Label headBack = null!, head = null!, frame = null!;
    /// <summary>Over those whom the player does not have.</summary>
    public Label? veil;

    private readonly List<ITexture?> frames = [];
    private int shown;
    private float left;

    /// <summary>He is called after his dress, if that has a name.</summary>
    public string HeroName { get; private set; } = "";

    private static Tile Tile(string name) => TextureMgr.Instance.GetHeroSpt.GetTile(name);

    public void Show(HeroInfo hero, HeroSkinInfo? skin = null)
    {
        skin ??= hero.GetHeroSkinInfo(hero.HeroSkinId);
        frames.Clear();
        (head.useTile, head.tile) = (true, Tile(hero.Head));
        (headBack.useTile, headBack.tile) = (true, Tile(hero.isAwake ? "ui_hero_awake_bg" : hero.HeadBack));
        (frame.useTile, frame.tile) = (true, Tile(hero.isAwake ? "ui_hero_awake_bg_frame2" : "ui_hero_heroframe1"));
        veil?.SetVisible(hero.Status is HeroStatus.Locked or HeroStatus.Unlocked);
        HeroName = skin is { SkinId: not 0, Name.Length: > 0 } ? skin.Name : hero.Name;
        if (skin is not { SkinId: not 0, IsUnlock: true, HeroSkin: { } row }) return;
        var count = skin.GetSkinIconCount();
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
        if (frames.Count == 0 || (left -= Stage.Current.Clock.Delta) > 0) return;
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
