/*
 * Asks for confirmation when the player ends an exploration with tries and finds still left;
 * HeroExplore pushes it from Finish, and its two buttons either end the exploration or close the
 * question.
 */
namespace Highmarch.Client;

/// <summary>Asks whether the hero shall go home, though he could still look for more.</summary>
public sealed class HeroExploreEnd : PopMenu
{
    public Label head = null!, message = null!;
    public Button ok = null!, cancel = null!;

    public override void Init()
    {
        base.Init();
        (message.txt, ok.txt, cancel.txt) = (Datas.getArString("HeroHouse.Explore_Warning"),
            Datas.getArString("HeroHouse.EndExploreButton"), Datas.getArString("Common.Cancel_Button"));
        ok.changeToRedNew();
        cancel.changeToBlueNew();
        HeroExplore.Dress(head, "ui_hero_ex_wizardend");
        // Pops the exploration screen by name, not this pop-up; cancel closes just the question.
        ok.OnClick = () => MenuMgr.Instance.PopMenu("HeroExplore");
        cancel.OnClick = close;
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[head, message, ok, cancel]) part.Draw();
    }
}
