using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The renown earned on a hero's level, and what the level takes. Where only an elevation leads on it is full and golden.</summary>
public sealed class RenownBar : UIObject
{
    private const int Whole = 10000;

    public PercentBar bar = null!;
    public Label? text;

    /// <summary>An awakened hero earns renown of another kind.</summary>
    public static (int Earned, int Needed) Of(HeroInfo hero) => hero.isAwake ? (hero.ExcessAwakeRenown, hero.NextAwakeRenown) : (hero.ExcessRenown, hero.NextRenown);

    /// <summary>How much of his level's renown the hero has, in ten-thousandths.</summary>
    private static int Part(HeroInfo hero) => Of(hero) is (var earned, > 0 and var needed) ? (int)Math.Min(Whole, (long)earned * Whole / needed) : 0;

    public void Show(HeroInfo hero)
    {
        var isFull = !hero.CanLevelup && hero.Status is not (HeroStatus.Locked or HeroStatus.Unlocked);
        bar.thumb.Background = TextureMgr.Instance.LoadTexture(isFull && hero.CanElevate ? "ui_hero_bar_elevate" : "ui_hero_bar", TextureType.DECORATION);
        bar.Init(isFull ? Whole : Part(hero), Whole, true);
        var waits = isFull && hero is { CanElevate: true, isAwake: false, IsCanAwake: false };
        if (waits) text?.txt = "";          // what he has earned on this level doesn't fill the bar
        else Tell(hero, isFull);
    }

    /// <summary>Lets the bar grow to his present renown, or to its end when that has brought a new level.</summary>
    public void Grow(HeroInfo hero, bool isNewLevel)
    {
        bar.updateWithAnimation(isNewLevel ? Whole : Part(hero));
        Tell(hero, false);
    }

    public void Restart(HeroInfo hero)
    {
        bar.Init(0, Whole, true);
        Grow(hero, false);
    }

    private void Tell(HeroInfo hero, bool isMost) =>
        text?.txt = isMost ? Datas.getArString("Common.Max") : $"{_Global.NumFormat(Of(hero).Earned)}/{_Global.NumFormat(Of(hero).Needed)}";

    public override void Update() => bar.Update();

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        bar.Draw();
        text?.Draw();
        Gui.Current.EndGroup();
    }
}
