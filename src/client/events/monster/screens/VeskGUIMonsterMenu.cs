/*
 * Shows one monster and plays what happens to it. Refresh takes the new data and starts the tweens
 * for health, fall or flight, stagger and burst; Update steps them and writes their values into
 * the labels, which Draw then paints. While a monster falls or runs, isDeadFinsh is false and the
 * old pictures stay, until DeadTAShowFinsh brings in those of the next. Init must come before the
 * first Refresh, as it resets the tweens and starts the repeating timers that OnPopOver cancels.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The monster itself: its health, how it staggers, falls or runs, and who stands by the player.</summary>
public sealed partial class VeskGUIMonsterMenu : UIObject
{
    /// <summary>The reasons for which the monster is shown anew.</summary>
    public const int Plain = 1, AfterAttack = 2, OtherMonster = 3;

    private const int NewcomerSort = 2, Half = 51;
    private const float BloodTime = 0.2f, FadeTime = 2, FlashTime = 0.4f, ShakeTime = 0.5f,
        ShakeWide = 16, BurstTime = 1, PulseTime = 1.2f, BlinkFirst = 2, BlinkPause = 5, BlinkTime = 0.5f;
    private const int BurstSteps = 6;
    private const float SlideWay = 1055, SlideIn = 0.47f, SlideAway = 0.01f, AppearTime = 0.1f;
    private static readonly Color onEmpty = Color.White, onFull = Color.Black;

    public Label bossName = null!, sliderTxt = null!, backGround = null!, bossIcon = null!, eyesObj = null!,
        wall = null!, mask = null!, baoji = null!, particle = null!, nsBg = null!, freeGod = null!;
    public PercentBar blood = null!;

    /// <summary>
    /// No percentage is -1, so the first ShowBlood always writes its text.
    /// </summary>
    private int p_bossType, shownBlood = -1;
    private MonsterEventData p_data = new();
    private Tween health, deadTA, boosTP, burst, slide, appearTA;
    private Label? appears;
    private bool runs;
    /// <summary>
    /// Where the layout puts the monster; ShowBoss reckons each shift from here, so that shifts
    /// don't add up.
    /// </summary>
    private RectF bossPlace;

    /// <summary>Whether the monster can be hit: it neither falls nor runs away.</summary>
    public bool isDeadFinsh { get; private set; }

    private MonsterEventData.Monster Boss => p_data.Of(p_bossType);

    public override void Init()
    {
        // Taken only once, because by a later Init the picture may have been moved.
        if (bossPlace.Width == 0) bossPlace = bossIcon.rect;
        (isDeadFinsh, runs, p_bossType, health, deadTA, boosTP, burst, slide, appears) = (true, false, 0, default, default, default, default, default, null);
        baoji.SetVisible(false);
        particle.SetVisible(false);
        // Clears timers of an earlier showing. It must stand before the Every calls here and in
        // InitPool, or it would stop those too.
        Cancel();
        biyan();
        Every(BlinkFirst, BlinkPause, Zhayan);
        InitPool();
        InitNotices();
        NotEnoghLabel.txt = Datas.getArString("Labyrinth.NotEnogh");
    }

    /// <summary>
    /// Death and flight are looked at first, because DeadTAShow clears isDeadFinsh and so keeps the
    /// steps below from touching health and pictures. Name, pool and cost change at once even
    /// during a fall.
    /// </summary>
    public void Refresh(int bossType, MonsterEventData data, int refreshType)
    {
        (p_bossType, p_data) = (bossType, data);
        if (data.isDead == 1) DeadTAShow(false);
        else if (data.isRun == 1)
        {
            ShowNoticeBossRun();
            DeadTAShow(true);
        }
        var boss = Boss;
        bossName.txt = Datas.getArString(boss.Name);
        if (isDeadFinsh)
        {
            // After a hit the bar runs from what it shows, say from 55 to 38; for other reasons
            // both ends are the same and it stands there at once.
            health = new(refreshType == AfterAttack ? health.Value : boss.Blood, boss.Blood, BloodTime);
            ShowPictures();
        }
        // For another monster the counter starts from data.curElitePool; otherwise it goes on from
        // where it is.
        SetPool(refreshType == OtherMonster ? data.curElitePool : curPool, boss.Pool);
        RefreshAttack();
        SetGodnessActive(boss.Free > 0);
        if (refreshType == AfterAttack)
        {
            ShowNotice(boss.Free > 0 ? 2 : 0);
            // An untouched monster of this sort has just come. Its notice shares label and time
            // with that of a flight and replaces it.
            if (boss is { Sort: NewcomerSort, Blood: 100 }) ShowNoticeBoss();
        }
        if (data.crit > 0) Tweenparticle(data.crit);
        // Only the tip may follow this line, as everything below is skipped when no gems fell.
        if (data.dropGems == 0) return;
        // A further hit within the pause starts it anew, so that one tip opens and not two.
        Cancel(OpenTipNew);
        After(TipPause, OpenTipNew);
    }

    /// <summary>
    /// Reads the current Boss, so calling it during a fall would swap the picture of the dying
    /// monster.
    /// </summary>
    private void ShowPictures()
    {
        backGround.setBackground(Boss.Background, TextureType.MONSTER_BG);
        bossIcon.setBackground(Boss.Picture, TextureType.MONSTER_BOSS);
        eyesObj.setBackground(Boss.Picture + "_eyes", TextureType.MONSTER_BOSS);
    }

    private void Zhayan()
    {
        eyesObj.SetVisible(true);
        After(BlinkTime, biyan);
    }

    /// <summary>Moves the whole picture in from below, or at once away to there.</summary>
    public void PlayTPForAnchor(bool open) => slide = new(slide.Value, slide.To + (open ? -SlideWay : SlideWay), open ? SlideIn : SlideAway);

    /// <summary>Lets a picture appear.</summary>
    public void ShowTA(Label picture) => (appears, appearTA) = (picture, new(0, 1, AppearTime));

    private void biyan() => eyesObj.SetVisible(false);

    /// <summary>A flash, and it is gone: slowly down, or away to the side.</summary>
    private void DeadTAShow(bool runs)
    {
        (this.runs, isDeadFinsh, deadTA) = (runs, false, new(1, 0, FadeTime));
        // The bar of a dead monster empties from where it stands; one that runs keeps its health.
        if (!runs) health = new(health.Value, 0, BloodTime);
    }

    /// <summary>The fall of a dead monster has ended, and the next one appears.</summary>
    private void DeadTAShowFinsh()
    {
        isDeadFinsh = true;
        health = new(100, 100, 0);
        // Remembered before ShowPictures replaces it, so that only a changed background fades in.
        var land = backGround.Background;
        ShowPictures();
        if (backGround.Background != land) ShowTA(backGround);
    }

    /// <summary>Lets the monster stagger: the harder the hit, the larger the burst. From the second step on a number tells.</summary>
    public void Tweenparticle(int crit)
    {
        (boosTP, burst) = (new(1, 0, ShakeTime), new(0, 1, BurstTime));
        particle.SetVisible(true);
        // A crit of 1 gives the scale 1, 2 gives 1.3 and 3 gives 1.6.
        particle.scaleX = particle.scaleY = 0.7f + 0.3f * crit;
        baoji.SetVisible(crit > 1);
        baoji.txt = Datas.GetFormattedString("Labyrinth.Crit", crit);
    }

    public override void Update()
    {
        // Stepped first: when the fall ends, the next monster's health and pictures are set before
        // ShowBlood and ShowBoss use them in the same Update.
        if (deadTA.Step()) DeadTAShowFinsh();
        health.Step();
        boosTP.Step();
        ShowBlood();
        ShowBoss();
        ShowBurst();
        ShowGoddess();
        slide.Step();
        Appear();
        pool.Update();
        MoveAward();
        UpdateNotices();
    }

    private void ShowBlood()
    {
        var percent = (int)MathF.Round(health.Value);
        // A bar whose maximum is 0 has not been set up yet; Init gives it 100, and later only its
        // value moves.
        if (blood.maxValue == 0) blood.Init(percent, 100);
        else blood.update(health.Value);
        if (percent == shownBlood) return;
        shownBlood = percent;
        (sliderTxt.txt, sliderTxt.mystyle.Normal.TextColor) = ($"{percent}%", percent < Half ? onEmpty : onFull);
    }

    private void ShowBoss()
    {
        // Goes from 1 to 0 during a fall or flight and serves as alpha and as measure of the way.
        // Afterwards it is 1 again for the next monster.
        var left = isDeadFinsh ? 1 : deadTA.Value;
        var shaking = boosTP.Done ? 0 : boosTP.Value;
        // A fleeing monster at 0.5 is half the width to the right. A staggering one swings by at
        // most 16, less and less as the tween runs out.
        bossIcon.rect.X = bossPlace.X + (runs && !isDeadFinsh ? (1 - left) * rect.Width : MathF.Sin(shaking * 30) * ShakeWide * shaking);
        bossIcon.flipX = runs && !isDeadFinsh;
        bossIcon.scaleX = bossIcon.scaleY = 1 - 0.08f * shaking;
        (bossIcon.alphaEnable, bossIcon.alpha) = (true, left);
        (eyesObj.rect, eyesObj.flipX, eyesObj.scaleX, eyesObj.scaleY, eyesObj.alphaEnable, eyesObj.alpha) =
            (bossIcon.rect, bossIcon.flipX, bossIcon.scaleX, bossIcon.scaleY, true, left);
        (mask.alphaEnable, mask.alpha) = (true, isDeadFinsh ? 0 : Math.Clamp(1 - (1 - left) * FadeTime / FlashTime, 0, 1));
    }

    private void ShowBurst()
    {
        if (burst.Done) return;
        if (burst.Step())
        {
            particle.SetVisible(false);
            baoji.SetVisible(false);
            return;
        }
        // Six pictures share the burst: at 0.5 the one ending in 3 shows, and the cap keeps the
        // index at 5 or below.
        particle.setBackground("tongyongbaopo000" + Text(Math.Min(BurstSteps - 1, (int)(burst.Value * BurstSteps))), TextureType.LOAD);
        // The number starts at 1.6 times its size and shrinks to 1 within the first quarter of the
        // burst.
        baoji.scaleX = baoji.scaleY = 1 + 0.6f * Math.Max(0, 1 - burst.Value * 4);
    }

    private void Appear()
    {
        if (appears == null) return;
        // Letting go of the picture at the end leaves its alpha to others from then on.
        if (appearTA.Step()) (appears.alpha, appears.alphaEnable, appears) = (1, false, null);
        else (appears.alpha, appears.alphaEnable) = (appearTA.Value, true);
    }

    /// <summary>Fortune stands by whoever can throw for free.</summary>
    public void SetGodnessActive(bool active)
    {
        nsBg.SetVisible(active);
        freeGod.SetVisible(active);
    }

    /// <summary>Lets the goddess glow who gives free throws.</summary>
    private void ShowGoddess()
    {
        if (!freeGod.isVisible()) return;
        // One sine wave in 1.2 seconds: the goddess swells between 0.98 and 1.02, and the glow
        // behind her goes from 0.6 to 1.
        var beat = MathF.Sin((float)(Stage.Current.Clock.Now % PulseTime) / PulseTime * MathF.Tau);
        freeGod.scaleX = freeGod.scaleY = 1 + 0.02f * beat;
        (nsBg.alphaEnable, nsBg.alpha) = (true, 0.8f + 0.2f * beat);
    }

    /// <summary>
    /// Parts are painted from back to front. The slide shifts only the group and leaves rect alone,
    /// and the button for a throw is left to DrawAttack.
    /// </summary>
    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect with { Y = rect.Y + slide.Value });
        foreach (var part in (ReadOnlySpan<UIObject>)[backGround, nsBg, bossIcon, eyesObj, freeGod, wall, particle, bossName]) part.Draw();
        // The flash starts at full alpha and is gone after 0.4 of the 2 seconds of a fall; it
        // covers the monster but not the bar.
        if (mask.alpha > 0) mask.Draw();
        blood.Draw();
        foreach (var part in (ReadOnlySpan<UIObject>)[sliderTxt, poolBack]) part.Draw();
        DrawPool();
        foreach (var part in (ReadOnlySpan<UIObject>)[baoji, noticeLabel, godnoticeLabel, eventLabel]) part.Draw();
        Gui.Current.EndGroup();
    }

    /// <summary>
    /// Stops blinking, the pool's counting, awards and a waiting tip once the screen is closed.
    /// </summary>
    public override void OnPopOver() => Cancel();
}
