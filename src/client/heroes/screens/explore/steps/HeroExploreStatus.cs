/*
 * Gives the steps of an exploration their common life cycle, drawing and animation helpers.
 * HeroExplore creates them together and calls Init on each; ChangeStatus then runs Leave on the
 * old step and Enter on the new one, while Begin skips Leave. Update and Draw reach just the
 * current step. The steps share the controls, the argument and main's Animation, so what one
 * leaves moved or faded is what the next one finds.
 */
using System.Globalization;
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The base of the steps of an exploration. One is current: it alone moves and draws.</summary>
public abstract class HeroExploreStatus(HeroExplore main, HeroExploreControl control, HeroExploreArgument argument)
{
    protected const float GameTime = Constant.Hero.HeroExploreGameTime, Quick = 0.2f, Slow = 1;
    /// <summary>A thing's picture stands so much lower than its frame.</summary>
    private const float BelowFrame = 5;

    protected HeroExplore main { get; } = main;
    protected HeroExploreControl control { get; } = control;
    protected HeroExploreArgument argument { get; } = argument;

    /// <summary>
    /// Filled from Parts at the first Draw and then kept. A part that comes and goes has to be
    /// hidden, since a later change in what Parts returns has no effect.
    /// </summary>
    private UIObject[]? shown;

    /// <summary>
    /// Can be null, so callers have to allow for a missing cave.
    /// </summary>
    protected static HeroExploreController? Cave => GameMain.Instance.getHeroExploreController();

    /// <summary>The pointer went down in this frame.</summary>
    protected static bool IsTapped => Stage.Current.Input.Down();

    /// <summary>
    /// The key under which HeroExplore files the step. Two steps with the same value would make its
    /// ToDictionary throw, so a step that keeps this default must be the only Auto.
    /// </summary>
    public virtual HeroExploreStatusType GetStatusType() => HeroExploreStatusType.Auto;
    public virtual void Init() { }
    public virtual void Enter() { }
    public virtual void Update() { }
    public virtual void Leave() { }

    /// <summary>What it draws, from the back to the front.</summary>
    protected virtual IEnumerable<UIObject> Parts => [];

    public virtual void Draw()
    {
        foreach (var part in shown ??= [.. Parts])
            if (part is PercentBar bar) bar.Draw();
            else part.Draw();
    }

    /// <summary>
    /// The number is joined to the key, so "HeroHouse.Explore_Wizard_Text" with 2 looks up
    /// "HeroHouse.Explore_Wizard_Text2".
    /// </summary>
    protected static string T(string key, int number) => Datas.getArString(key + _Global.GetString(number));
    /// <summary>
    /// The invariant culture keeps the decimal point in every language: 7.5 gives "7.5 s".
    /// </summary>
    protected static string Seconds(float left) => left.ToString("F1", CultureInfo.InvariantCulture) + " s";
    protected static void Sound(string name) => SoundMgr.Instance.PlayEffect(name, TextureType.AUDIO_HERO);

    protected void Fade(UIObject part, float from, float to, float time = Quick, Action? then = null) => main.Animation.AddAlphaAnimation(part, time, Then(then), null, from, to);
    protected void FadeIn(params ReadOnlySpan<UIObject> parts)
    {
        foreach (var part in parts) Fade(part, 0, 1);
    }

    protected void Move(UIObject part, Vector2 from, Vector2 to, float time, Action? then = null) => main.Animation.AddMoveAnimation(part, time, Then(then), null, from, to);
    /// <summary>
    /// The wait belongs to main's Animation, which ChangeStatus doesn't clear, so a change of step
    /// alone doesn't stop the action from running.
    /// </summary>
    protected void Wait(float time, Action then) => main.Animation.AddDelayAnimation(null, time, Then(then), null);

    /// <summary>
    /// Drops the object that the animation passes to its callback. A null stays null, so a plain
    /// fade or move registers no callback.
    /// </summary>
    private static Action<object?>? Then(Action? then) => then == null ? null : _ => then();

    protected static void SetAlpha(UIObject part, float alpha) => (part.alphaEnable, part.alpha) = (true, alpha);

    /// <summary>The seer stops, and says another sentence.</summary>
    protected void Say(int number) => Fade(control.npcMessage, 1, 0, Quick, () =>
    {
        // Changed once the old sentence has faded out, so the swap isn't seen; out and in take 0.2
        // seconds each.
        control.npcMessage.txt = T("HeroHouse.Explore_Wizard_Text", number);
        Fade(control.npcMessage, 0, 1);
    });

    /// <summary>
    /// Needs a place for each frame, as a shorter array throws. The pictures are brought along at
    /// once.
    /// </summary>
    protected void PutFrames(Vector2[] places)
    {
        for (var i = 0; i < control.itemFrame.Length; i++) control.itemFrame[i].setXY(places[i].X, places[i].Y);
        FollowFrames();
    }

    /// <summary>
    /// To be called whenever frames have moved, or their pictures stay behind. A frame at height
    /// 100 puts its picture at 105.
    /// </summary>
    protected void FollowFrames()
    {
        for (var i = 0; i < control.itemTile.Length; i++) control.itemTile[i].setXY(control.itemFrame[i].rect.X, control.itemFrame[i].rect.Y + BelowFrame);
    }

    /// <summary>The seer and what he tells.</summary>
    protected IEnumerable<UIObject> Seer => [control.npcTitle, control.npcHead, control.npcBall, control.npcName, control.npcMessage];
    protected IEnumerable<UIObject> Time => [control.gameProgress, control.gameProgressText];
    /// <summary>The hero below the map, and his way home.</summary>
    protected IEnumerable<UIObject> Hero => [control.portrait, control.headButton, control.number, control.message, control.lineBottom, control.description, control.finish];
    protected IEnumerable<UIObject> Land => [control.bottomBackground, control.map];
    /// <summary>
    /// The order is the depth: the veils come last and so cover picture and frame.
    /// </summary>
    protected IEnumerable<UIObject> Things => [.. control.itemBackground, .. control.itemTile, .. control.itemFrame, .. control.itemAlpha];
}
