/*
 * Pages through the player's knights with two arrows. An arrow starts a transition over the
 * previous, current and next knight, and its end shifts the current knight in GearData. The page
 * is registered there as a listener, and OnCurrentKnightChanged fills the knight's page and sets
 * the arrows anew. Init and OnClear form a pair, because the listener must be removed again.
 */
namespace Highmarch.Client;

/// <summary>The knights one after the other, each with all that he wears.</summary>
public sealed class GearGeneralsInfoPanel : TabContentUIObject, IKnightListener
{
    private const float Faint = 0.2f;

    public GearKnightInfoMenu knightInfo = null!;
    public Button forwardButton = null!, backwardButton = null!;

    private readonly KnightTransition transition = new();

    public override void Init()
    {
        base.Init();
        knightInfo.Init();
        transition.Init();
        transition.OnTransitionFinish = OnFinish;
        InitArrow(forwardButton, "gear_button_flip_right", () => Turn(1));
        InitArrow(backwardButton, "gear_button_flip_left", () => Turn(-1));
        GearData.Instance.AddKnightListener(this);
    }

    private static void InitArrow(Button arrow, string picture, Action turn)
    {
        arrow.setNorAndActBG(picture + "_normal", picture + "_down");
        (arrow.alphaEnable, arrow.OnClick, arrow.isStep) = (true, turn, true);
    }

    public override void OnSelect()
    {
        SetVisible(true);
        UpdateKnightInfo();
        (MenuMgr.Instance.getMenu("GearMenu") as GearMenu)?.InitGearGeneralBackground();
    }

    public override void OnInActive() => knightInfo.CloseTip();

    public void OnCurrentKnightChanged(Knight? old, Knight? now) => UpdateKnightInfo();

    /// <summary>Shows the knight anew: he may have learned, or wear something else.</summary>
    public void UpdateKnightInfo()
    {
        knightInfo.Data = GearData.Instance.CurrentKnight;
        // At either end of the row the arrow turns faint but stays in place; a press on it is
        // turned away in Turn.
        forwardButton.alpha = GearData.Instance.NextKnight != null ? 1 : Faint;
        backwardButton.alpha = GearData.Instance.PreviousKnight != null ? 1 : Faint;
    }

    private void Turn(int side)
    {
        // Comes before the check, so that a running transition gets the chance to end first. The
        // neighbours are read afterwards and fit whichever knight is current by then.
        transition.Hurry();
        if ((side < 0 ? GearData.Instance.PreviousKnight : GearData.Instance.NextKnight) == null || transition.IsTransiting) return;
        knightInfo.CloseTip();
        // The order is previous, current, next. At an end of the row one outer entry is null, but
        // never the one that the turn leads to.
        transition.Begin(knightInfo, [GearData.Instance.PreviousKnight, GearData.Instance.CurrentKnight, GearData.Instance.NextKnight]);
        transition.Finish(side);
    }

    private static void OnFinish(float side)
    {
        // Only exactly 1 or -1 moves on; with any other value the current knight stays.
        if (side == 1) GearData.Instance.ShiftNextKnight();
        else if (side == -1) GearData.Instance.ShiftPreviousKnight();
    }

    public override void Update()
    {
        knightInfo.Update();
        transition.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        knightInfo.Draw();
        transition.Draw();
        // While a tip is open the arrows are not drawn, so they do not lie over it.
        if (knightInfo.IsTipOpen) return;
        forwardButton.Draw();
        backwardButton.Draw();
    }

    public override void OnClear()
    {
        GearData.Instance.RemoveKnightListener(this);
        transition.OnPopOver();
        knightInfo.OnPopOver();
    }
}
