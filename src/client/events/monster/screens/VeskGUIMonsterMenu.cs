using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The monster itself: its health, the gems in its pool, how it staggers, falls or runs, and what others have won.</summary>
public sealed class VeskGUIMonsterMenu : UIObject
{
    private const float Shaking = 0.5f, FadeTime = 2, FlashTime = 0.4f, NoticeTime = 3, NewcomerPause = 2, PoolStep = 0.2f, AwardPause = 22.5f, AwardTime = 10;

    public Label bossName = null!, sliderTxt = null!, backGround = null!, bossIcon = null!, pool = null!, poolBack = null!, noticeLabel = null!, godnoticeLabel = null!, mask = null!, eventLabel = null!, critLabel = null!, freeGod = null!;
    public PercentBar blood = null!;

    private MonsterEventData data = new();
    private MonsterEventData.Monster? shown;
    private int bossType, curPool, passes;
    private float shaking, fading, notice, godnotice, poolTime, pulse, award = AwardPause - 2, passing;
    private bool isRunning;
    private RectF bossPlace;

    /// <summary>It falls, or runs: nobody hits it now.</summary>
    public bool IsFalling => fading > 0;

    public override void Init()
    {
        bossPlace = bossIcon.rect;
        (shown, shaking, fading, notice, godnotice, passing, passes, isRunning) = (null, 0, 0, 0, 0, 0, 0, false);
        eventLabel.SetVisible(false);
        critLabel.SetVisible(false);
    }

    /// <param name="hit">A spear has just hit it.</param>
    public void Refresh(int bossType, MonsterEventData data, bool hit)
    {
        if (shown == null) curPool = data.Of(bossType).Pool;
        else if (this.bossType != bossType) curPool = data.Of(MonsterEventData.Elite).Pool;
        (this.bossType, this.data) = (bossType, data);
        var monster = data.Of(bossType);
        if (hit && (data.isDead || data.isRun))
        {
            (fading, isRunning) = (FadeTime, data.isRun);
            if (data.isDead) ShowBlood(0);
            Say(data.isRun ? "Labyrinth.Information_Text5" : "Labyrinth.Killed", 0);
        }
        else Show(monster);
        freeGod.SetVisible(data.IsFree(bossType));
        CountPool();
        if (!hit) return;
        if (data.getFreeTimes > 0) (godnoticeLabel.txt, godnotice) = (Datas.getArString("Labyrinth.Information_Text4"), NoticeTime);
        if (monster is { Sort: 2, Blood: 100 }) Say("Labyrinth.Information_Text3", NewcomerPause);
        shaking = Shaking;
        critLabel.SetVisible(data.crit > 0);
        critLabel.txt = Datas.GetFormattedString("Labyrinth.Crit", data.crit + 1);
    }

    private void Show(MonsterEventData.Monster monster)
    {
        shown = monster;
        bossName.txt = Datas.getArString(monster.Name);
        backGround.setBackground(monster.Background, TextureType.MONSTER_BG);
        bossIcon.setBackground(monster.Picture, TextureType.MONSTER_BOSS);
        ShowBlood(monster.Blood);
    }

    private void ShowBlood(int percent)
    {
        blood.Init(percent, 100);
        sliderTxt.txt = $"{percent}%";
    }

    private void Say(string key, float pause) => (noticeLabel.txt, notice) = (Datas.getArString(key), NoticeTime + pause);

    /// <summary>The counter runs up to it; a pool that was emptied jumps.</summary>
    public void RefreshPool() => poolTime = PoolStep;

    public override void Update()
    {
        var delta = Stage.Current.Clock.Delta;
        if ((shaking -= delta) <= 0) critLabel.SetVisible(false);
        (notice, godnotice, pulse) = (notice - delta, godnotice - delta, pulse - delta);
        noticeLabel.SetVisible(notice is > 0 and <= NoticeTime);
        godnoticeLabel.SetVisible(godnotice > 0);
        // Who runs leaves to the side.
        bossIcon.rect.X = bossPlace.X + (isRunning && fading > 0 ? (FadeTime - fading) / FadeTime * rect.Width : shaking > 0 ? MathF.Sin(shaking * 60) * 14 * shaking / Shaking : 0);
        (mask.alphaEnable, mask.alpha) = (true, Math.Clamp((fading - FadeTime + FlashTime) / FlashTime, 0, 1));
        if (fading > 0 && (fading -= delta) <= 0) Show(data.Of(bossType));
        (bossIcon.alphaEnable, bossIcon.alpha) = (true, fading > 0 ? fading / FadeTime : 1);
        if ((poolTime += delta) >= PoolStep) CountPool();
        TellAward(delta);
    }

    private void CountPool()
    {
        poolTime = 0;
        var target = data.Of(bossType).Pool;
        var before = curPool;
        curPool = curPool + 100 < target ? target - 100 : curPool < target ? Math.Min(target, curPool + 5) : target;
        if (curPool > before) pulse = PoolStep;
        pool.txt = _Global.NumFormat(curPool);
    }

    /// <summary>One after the other crosses the picture, twice each.</summary>
    private void TellAward(float delta)
    {
        if (passing > 0)
        {
            passing -= delta;
            eventLabel.rect.X = -eventLabel.rect.Width + (rect.Width + eventLabel.rect.Width) * passing / AwardTime;
            eventLabel.SetVisible(passing > 0);
            if (passing <= 0 && passes-- > 0) passing = AwardTime;
        }
        if ((award += delta) < AwardPause || !MonsterController.Instance.monsterEventList.TryDequeue(out var won)) return;
        (award, passing, passes) = (0, AwardTime, 1);
        eventLabel.txt = Datas.GetFormattedString("Chat.Labyrinth_Text1", won.ServerName, won.PlayerName, won.Gems);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[backGround, freeGod, bossIcon, bossName]) part.Draw();
        if (mask.alpha > 0) mask.Draw();
        blood.Draw();
        foreach (var part in (ReadOnlySpan<UIObject>)[sliderTxt, poolBack]) part.Draw();
        DrawPool();
        foreach (var part in (ReadOnlySpan<UIObject>)[critLabel, noticeLabel, godnoticeLabel, eventLabel]) part.Draw();
        Gui.Current.EndGroup();
    }

    /// <summary>It beats as long as it grows.</summary>
    private void DrawPool()
    {
        var (gui, matrix) = (Gui.Current, Gui.Current.Matrix);
        if (pulse > 0) gui.Matrix = Matrix3x2.CreateScale(1 + 0.12f * pulse / PoolStep, gui.ToCanvas(pool.rect.Center)) * matrix;
        pool.Draw();
        gui.Matrix = matrix;
    }
}
