using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The monster itself: its health, the gems in its pool, how it staggers, falls or runs, and what others have won.</summary>
public sealed class VeskGUIMonsterMenu : UIObject
{
    private const float Shaking = 0.5f, FadeTime = 2, NoticeTime = 3, PoolStep = 0.2f, AwardPause = 22.5f, AwardTime = 10;

    public Label bossName = null!, sliderTxt = null!, backGround = null!, bossIcon = null!, pool = null!, poolBack = null!, noticeLabel = null!, eventLabel = null!, critLabel = null!, freeGod = null!;
    public PercentBar blood = null!;

    private MonsterEventData data = new();
    private MonsterEventData.Monster? shown;
    private int bossType, curPool;
    private float shaking, fading, notice, poolTime, award = AwardPause - 2, passing;
    private RectF bossPlace;

    /// <summary>It falls, or runs: nobody hits it now.</summary>
    public bool IsFalling => fading > 0;

    public override void Init()
    {
        bossPlace = bossIcon.rect;
        (shown, shaking, fading, notice, passing) = (null, 0, 0, 0, 0);
        noticeLabel.SetVisible(false);
        eventLabel.SetVisible(false);
        critLabel.SetVisible(false);
    }

    /// <param name="hit">A spear has just hit it.</param>
    public void Refresh(int bossType, MonsterEventData data, bool hit)
    {
        if (this.bossType != bossType || shown == null) curPool = data.Of(bossType).Pool;
        (this.bossType, this.data) = (bossType, data);
        var monster = data.Of(bossType);
        if (hit && (data.isDead || data.isRun))
        {
            fading = FadeTime;
            if (data.isDead) ShowBlood(0);
            Say(data.isRun ? "Labyrinth.Information_Text5" : "Labyrinth.Killed");
        }
        else Show(monster);
        freeGod.SetVisible(data.IsFree(bossType));
        CountPool();
        if (!hit) return;
        if (data.getFreeTimes > 0) Say("Labyrinth.Information_Text4");
        if (monster is { Sort: 2, Blood: 100 }) Say("Labyrinth.Information_Text3");
        shaking = Shaking;
        critLabel.SetVisible(data.crit > 0);
        critLabel.txt = Datas.GetFormattedString("Labyrinth.Crit", data.crit + 1);
        if (data.dropGems > 0) MenuMgr.Instance.PushMessage(Datas.GetFormattedString("Labyrinth.DropGems", data.dropGems));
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

    private void Say(string key)
    {
        noticeLabel.txt = Datas.getArString(key);
        noticeLabel.SetVisible(true);
        notice = NoticeTime;
    }

    /// <summary>The counter runs up to it; a pool that was emptied jumps.</summary>
    public void RefreshPool() => poolTime = PoolStep;

    public override void Update()
    {
        var delta = Stage.Current.Clock.Delta;
        if ((shaking -= delta) <= 0) critLabel.SetVisible(false);
        if ((notice -= delta) <= 0) noticeLabel.SetVisible(false);
        bossIcon.rect.X = bossPlace.X + (shaking > 0 ? MathF.Sin(shaking * 60) * 14 * shaking / Shaking : 0);
        if (fading > 0 && (fading -= delta) <= 0) Show(data.Of(bossType));
        (bossIcon.alphaEnable, bossIcon.alpha) = (true, fading > 0 ? fading / FadeTime : 1);
        if ((poolTime += delta) >= PoolStep) CountPool();
        TellAward(delta);
    }

    private void CountPool()
    {
        poolTime = 0;
        var target = data.Of(bossType).Pool;
        curPool = curPool + 100 < target ? target - 100 : curPool < target ? Math.Min(target, curPool + 5) : target;
        pool.txt = _Global.NumFormat(curPool);
    }

    /// <summary>One after the other crosses the picture.</summary>
    private void TellAward(float delta)
    {
        if (passing > 0)
        {
            passing -= delta;
            eventLabel.rect.X = -eventLabel.rect.Width + (rect.Width + eventLabel.rect.Width) * passing / AwardTime;
            eventLabel.SetVisible(passing > 0);
        }
        if ((award += delta) < AwardPause || !MonsterController.Instance.monsterEventList.TryDequeue(out var won)) return;
        (award, passing) = (0, AwardTime);
        eventLabel.txt = Datas.GetFormattedString("Chat.Labyrinth_Text1", won.ServerName, won.PlayerName, won.Gems);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (UIObject[])[backGround, freeGod, bossIcon, bossName]) part.Draw();
        blood.Draw();
        foreach (var part in (UIObject[])[sliderTxt, poolBack, pool, critLabel, noticeLabel, eventLabel]) part.Draw();
        Gui.Current.EndGroup();
    }
}
