/*
 * Decides which parts of the boss screen show in a given look and keeps the timed ones current.
 * HideAll clears the screen, and ShowLook switches on what menuType and the level call for, so it
 * needs bossData, levelID and menuType to be set. OnSecond moves the march bar and the countdown,
 * and EnableAttack combines the look, the day's limit and a sleeping boss into the state of the
 * attack button. The draw methods then paint the parts from back to front.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// What shows in which case, and what changes with the time.
public sealed partial class BossMenu
{
    private static readonly Color asleep = new(0.4f, 0.4f, 0.4f);

    private Label?[] Stars => [star1, star2, star3];
    private Label?[] Places => [blackStar1, blackStar2, blackStar3];

    private static void Show(bool shows, params ReadOnlySpan<UIObject?> parts)
    {
        foreach (var part in parts) part?.SetVisible(shows);
    }

    private void HideAll()
    {
        foreach (var star in Stars.Concat(Places)) star?.SetVisible(false);
        Show(false, score, btnInfo, btnDialog, btnLeft, btnRight, page, btnAttack, staminaCost, marchBar, marchTime, marchIcon,
            btnSpeedUp, hpBar, leftTime, chance, toolBar, troopList, troopBack, troopCaption, troopNumberCaption);
        // Back to awake, so that OnSecond notices the change if the next boss sleeps.
        isBossIconGray = false;
    }

    private void ShowLook()
    {
        // HideAll leaves these two alone, but ShowDungeon and SelectTab can hide them, so they
        // have to be brought back here.
        Show(true, desc, rewardList);
        if (IsChapterLevel)
        {
            var won = menuType is Look.Won or Look.March or Look.Elsewhere;
            for (var i = 0; i < 3; i++)
            {
                Places[i]?.SetVisible(true);
                // With star at 2 the first and second star show and the third place stays dark.
                Stars[i]?.SetVisible(won && bossData!.star > i);
            }
            Show(menuType is Look.New or Look.Won or Look.March or Look.Elsewhere, score);
            Show(Pve.FindLeveData(levelID) is { highestScore: >= 1 }, btnInfo);
            Show(bossData!.startStoryID > 0, btnDialog);
        }
        switch (menuType)
        {
            case Look.Browse:
                hidenBossData = Pve.GetHidenBossUiInfo(CampaignRules.ChapterOf(levelID));
                page?.txt = $"{Text(hidenBossData.curHidenBossIndex)}/{Text(hidenBossData.unlockHidenBossNum)}";
                Show(true, btnLeft, btnRight, page);
                break;
            case Look.March: Show(true, marchBar, marchTime, marchIcon, btnSpeedUp); break;
            // Look.Elsewhere comes here too: the button shows, but EnableAttack keeps it off.
            default: Show(true, btnAttack, staminaCost); break;
        }
        if (menuType == Look.Dungeon) ShowDungeon();
        else if (Boss is { } boss)
        {
            Show(true, hpBar, leftTime);
            // Math.Max keeps a total of 0 from dividing by zero; 250 of 1000 gives 0.25.
            SetLife((float)boss.curHP / Math.Max(1, boss.totalHP));
            // Replaces the might that Write put there, so Write has to run before ShowLook.
            mightNumber?.txt = _Global.NumSimlify(boss.curHP);
        }
        EnableAttack();
    }

    private void SetLife(float part)
    {
        hpBar?.curValue = part;
        hpBar?.FocusRecalcPercentBarWidth();
    }

    private void ShowDungeon()
    {
        Show(true, hpBar, toolBar);
        Show(false, desc, leftTime);
        SetLife(curHp);
        troopList?.Clear();
        // Wounded, he brings as many as he has life left.
        mightNumber?.txt = _Global.NumSimlify(Left(TroopMgr.Instance.GetLevelMight(levelID) * factor / 100));
        // The with expression changes copies, so the rows that PveController returned keep their
        // full amounts.
        troopList?.SetData(Pve.GetBossTroopInfo(levelID, factor).Select(one => one with { troopAmount = Left(one.troopAmount) }).ToList());
        troopList?.UpdateData();
        toolBar?.SelectTab(0);
        SelectTab(0);
    }

    /// <summary>
    /// curHp is a share of 1: 0.25 of 2000 gives 500. Widening to double before multiplying keeps
    /// large troop counts from being rounded to float precision, and an exact half goes to the even
    /// number, so 2.5 gives 2.
    /// </summary>
    private long Left(long whole) => (long)Math.Round((double)curHp * whole);

    /// <summary>Of a boss who has a chapter of his own; not while the player only looks at him.</summary>
    private HidenBossInfo? Boss => menuType == Look.Browse || IsChapterLevel ? null : Pve.GetHidenBossItemData(CampaignRules.ChapterOf(levelID));

    /// <summary>Switches the button for an attack on when the march, the day's limit and the time all allow it.</summary>
    private void EnableAttack()
    {
        var free = menuType switch { Look.Elsewhere => false, Look.Dungeon => canAttack, _ => true };
        // A maximum of 0 or less means no limit; with a maximum of 3, the third attack used
        // switches the button off.
        var left = bossData is not { maxAttackTimes: > 0 } || bossData.curAttackTimes < bossData.maxAttackTimes;
        btnAttack?.EnableBlueButton(free && left && !isBossIconGray);
    }

    protected override void OnSecond()
    {
        if (bossData == null) return;
        if (menuType == Look.March && marchData != null)
        {
            // On a march from 100 to 300 the bar stands at 0.25 at time 150. The clamp holds it
            // between 0 and 1, and Math.Max covers a march without length.
            marchBar?.update(Math.Clamp((float)(GameMain.unixtime - marchData.marchTime) / Math.Max(1, marchData.marchEndTime - marchData.marchTime), 0, 1));
            marchTime?.txt = _Global.timeFormatStrPlus(marchData.marchEndTime - GameMain.unixtime);
        }
        if (Boss is not { } boss) return;
        // What endTime means depends on the type: for a SOURCEBOSS it is when he wakes, for the
        // others when their time runs out and the screen closes.
        var left = boss.endTime - GameMain.unixtime;
        if (boss.type != Constant.PveType.SOURCEBOSS)
        {
            leftTime?.txt = Datas.GetFormattedString("Campaign.Level_CountDownTime", _Global.timeFormatShortStrEx(left, false));
            if (left < 1 && !disabled) handleBack();
            return;
        }
        if (isBossIconGray != left > 0)
        {
            isBossIconGray = left > 0;
            EnableAttack();
        }
        // Awake, he shows how long his chapter stays active, in hours: 7200 seconds give 2. A
        // missing table counts as 0.
        leftTime?.txt = left > 0 ? Datas.GetFormattedString("Campaign.WakesIn", _Global.timeFormatShortStrEx(left, false))
            : Datas.GetFormattedString("Campaign.RecouseBoss_Text1", (GameMain.GdsManager.GetGds<GDS_PveChapter>()?.GetChapterActiveDuration(boss.chapterID) ?? 0) / 3600);
    }

    /// <summary>At midnight the attacks of the day begin anew.</summary>
    protected override object?[] Now => bossData == null ? [] : [Pve.GetPveLevelInfo(levelID)?.curAttackTimes];

    /// <summary>
    /// The level is read again and may come back null, which both calls below accept.
    /// </summary>
    protected override void ShowNow()
    {
        bossData = Pve.GetPveLevelInfo(levelID);
        UpdateWinTimes();
        EnableAttack();
    }

    private void UpdateWinTimes()
    {
        if (bossData is not { type: Constant.PveType.ELITE } elite || menuType == Look.Browse) return;
        chance?.SetVisible(true);
        chance?.txt = Datas.GetFormattedString("Campaign.Encouragement_ChallengeChance", elite.curAttackTimes, elite.maxAttackTimes);
        chance?.SetNormalTxtColor(elite.curAttackTimes < elite.maxAttackTimes ? FontColor.Title : FontColor.Red);
    }

    public override void Update()
    {
        base.Update();
        rewardList?.Update();
        troopList?.Update();
    }

    public override void DrawMask() => sheet.Dim();

    public override void DrawBackground()
    {
        if (!IsPaint()) return;
        sheet.Draw(frameRect);
        header?.Draw();
        var gui = Gui.Current;
        var saved = gui.Color;
        if (isBossIconGray) gui.Color = asleep with { A = saved.A };
        bossHead?.Draw();
        gui.Color = saved;
        topOrnament?.Draw();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject?>)[line, bossName, leftTime]) part?.Draw();
        // The dark places go first, so the won stars cover them.
        foreach (var star in Places) star?.Draw();
        foreach (var star in Stars) star?.Draw();
        score?.Draw();
        hpBar?.Draw();
        foreach (var part in (ReadOnlySpan<UIObject?>)[
            bossMight, mightNumber, crown, desc, btnInfo, btnLeft, btnRight, page,
            btnDialog, btnAttack, staminaCost, chance, btnClose, rewardList])
            part?.Draw();
        marchBar?.Draw();
        foreach (var part in (ReadOnlySpan<UIObject?>)[marchIcon, marchTime, btnSpeedUp, toolBar, troopBack, troopCaption, troopNumberCaption, troopList]) part?.Draw();
    }
}
