/*
 * Small pop-ups with a caption, a message and one button that closes them. The base sets the
 * caption and the button in Init, and each heir supplies its caption key and its message.
 * HeroOpened has a fixed text, set once in Init, while HeroLevelMax fills its own on each push
 * from the hero it is given.
 */
namespace Highmarch.Client;

/// <summary>The base of small pop-ups that tell of a hero.</summary>
public abstract class HeroNotice : PopMenu
{
    public Label message = null!;
    public Button ok = null!;

    /// <summary>
    /// A key for Datas, not the text itself. Init reads it before any push, so it can't depend on
    /// the hero.
    /// </summary>
    protected abstract string Caption { get; }

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString(Caption);
        ok.BeOnlyAnswer();
        ok.OnClick = () => MenuMgr.Instance.PopMenu(menuName);
    }

    public override void DrawItem()
    {
        title?.Draw();
        message.Draw();
        ok.Draw();
    }
}

/// <summary>The hero house has opened.</summary>
public sealed class HeroOpened : HeroNotice
{
    public Label head = null!;

    protected override string Caption => "Hero.Notice_Title";

    public override void Init()
    {
        base.Init();
        message.txt = Datas.getArString("Hero.Notice_Desc");
    }

    public override void DrawItem()
    {
        head.Draw();
        base.DrawItem();
    }
}

/// <summary>Gifts lead a hero no further.</summary>
public sealed class HeroLevelMax : HeroNotice
{
    public HeroPortrait portrait = null!;
    public Label heroName = null!;

    protected override string Caption => "HeroHouse.RenownMax_Title";

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        if (param is not HeroInfo hero) return;
        portrait.Show(hero);
        heroName.txt = portrait.HeroName;
        // A hero who can still elevate gets the text on reaching the renown limit; one who can't
        // is told of the highest level. Both take his name.
        message.txt = Datas.GetFormattedString(hero.CanElevate ? "HeroHouse.RenownMax_Desc" : "Hero.MaxLv_Notice", hero.Name);
    }

    public override void DrawItem()
    {
        // The heir's parts come first, so the base's caption, message and button lie over them
        // where they overlap.
        portrait.Draw();
        heroName.Draw();
        base.DrawItem();
    }
}
