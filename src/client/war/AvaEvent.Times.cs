namespace Highmarch.Client;

// What the war's screens tell of its times.
public sealed partial class AvaEvent
{
    private const string WonderEnd = "WonderEnd";
    private const int DoorCloses = 5;

    /// <summary>Where alliances fight; who is in none fights nowhere.</summary>
    public const string NoRegion = "none", East = "eu", West = "na";

    public int GetActId() => m_avaEventData.actId;
    public long GetDeployStartTime() => m_avaEventData.prepareTime;
    /// <summary>When the field opens; nobody moves yet.</summary>
    public long GetCombatStartTime() => m_avaEventData.startTime;
    public long BattleStartTime => m_avaEventData.frozenTime;
    public long GetCombatEndTime() => m_avaEventData.endTime;
    public long EndFrozenEndTime => m_avaEventData.endTime + ENDFROZENTIME;
    public long GetSuperWonderProtectTime() => m_avaEventData.startTime + m_avaEventData.superWonderProtectTime;
    public bool IsShowSuperWonderProtect() => GetSuperWonderProtectTime() >= GameMain.unixtime;
    public long EUStartTime() => m_avaEventData.startTimeEUUnix;
    public long EUEndTime() => m_avaEventData.endTimeEUUnix;
    public long NAStartTime() => m_avaEventData.startTimeNAUnix;
    public long NAEndTime() => m_avaEventData.endTimeNAUnix;
    public string AllianceRegion() => m_avaEventData.allianceRegion;

    public GWWonderState CurGWWonderState() =>
        m_avaEventData.mode == Plain ? GWWonderState.NotOpen : m_avaEventData.isApply == NotApplied ? GWWonderState.OpenAndNotJoin : GWWonderState.OpenAndJoin;

    public bool CanEnterAvaMiniMap() => CurStatus is AvaStatus.Frozen or AvaStatus.Combat || CurStatus == AvaStatus.EndFrozen && EndFrozenEndTime - GameMain.unixtime > DoorCloses;

    /// <summary>The field is open, and the player has an outpost there.</summary>
    public bool LeadsToField => CanEnterAvaMiniMap() && !m_avaEventData.staysOut;

    /// <summary>Whether the war is over to which troops were sent then. Who sends them before the next schedule is here sends them to the next war.</summary>
    public bool IsOver(long sent) => HasSchedule && CurStatus switch
    {
        AvaStatus.Idle => true,
        AvaStatus.Prepare or AvaStatus.Match or AvaStatus.Frozen or AvaStatus.Combat => false,
        _ => sent < GetCombatEndTime(),
    };

    /// <summary>Once the opponents are drawn nobody leaves the outpost, unless his alliance has not signed up for this war.</summary>
    public bool IsOutpostOpen => !HasSchedule || CurStatus == AvaStatus.Prepare
        || CurStatus is AvaStatus.Match or AvaStatus.Frozen or AvaStatus.Combat && CurGWWonderState() == GWWonderState.OpenAndNotJoin;

    public long GetCombatLeftTime() => Math.Max(0, (CurStatus == AvaStatus.EndFrozen ? EndFrozenEndTime : GetCombatEndTime()) - GameMain.unixtime);
    public string GetCombatLeftTimeString() => _Global.timeFormatStr(GetCombatLeftTime());

    /// <summary>Tells what comes next in the war, and when.</summary>
    public string GetLeftTimeTips() => CurStatus switch
    {
        AvaStatus.Idle => Left("Event.AVA_preparenexttime", m_avaEventData.prepareTime),
        AvaStatus.Prepare => Left("Event.AVA_preparetime", m_avaEventData.matchTime),
        AvaStatus.Match => Left("Event.AVA_matchtime", m_avaEventData.startTime),
        AvaStatus.Frozen => Left("Event.AVA_frozentime", m_avaEventData.frozenTime),
        AvaStatus.Combat => Left("Event.AVA_combattime", m_avaEventData.endTime),
        AvaStatus.EndFrozen => Left("Event.AVA_mapclosetime", EndFrozenEndTime),
        AvaStatus.ClaimReward => Datas.getArString("Event.AVA_claimrewardtime"),
        AvaStatus.Rewward => Datas.getArString("Event.AVA_rewardtime"),
        AvaStatus.EndIdle => Left("Event.AVA_preparenexttime", m_avaEventData.prepareTime + TIMEINTERAL_7DAY),
        _ => "",
    };

    private static string Left(string key, long until) => Datas.GetFormattedString(key, _Global.timeFormatStr(Math.Max(0, until - GameMain.unixtime)));

    public string GetEventDesc() => CurStatus switch
    {
        AvaStatus.Idle or AvaStatus.EndIdle => Datas.getArString("Event.AVA_preparenexttimedesc"),
        AvaStatus.Prepare => Datas.getArString("Event.AVA_preparetimedesc"),
        AvaStatus.Match => Datas.getArString("Event.AVA_matchtimedesc"),
        AvaStatus.Frozen => Datas.getArString("Event.AVA_frozentimedesc"),
        AvaStatus.Combat => Datas.getArString("Event.AVA_combattimedesc"),
        AvaStatus.EndFrozen => Datas.getArString("Event.AVA_mapclosetimedesc"),
        AvaStatus.ClaimReward => Datas.getArString("Event.AVA_claimrewardtimedesc"),
        AvaStatus.Rewward => Datas.getArString("Event.AVA_rewardtimedesc"),
        _ => "",
    };

    /// <summary>The player can't march now, and reads how long that lasts.</summary>
    /// <returns>Whether he can.</returns>
    public bool CheckCombat()
    {
        if (CurStatus == AvaStatus.Combat) return true;
        ErrorMgr.Instance.PushError("", GetLeftTimeTips());
        return false;
    }

    private void TellOf(AvaStatus status)
    {
        if (AllianceRegion() == NoRegion) return;
        if (status == AvaStatus.Prepare) Tell(Datas.getArString("Event.AVA_DeploymentStartsNotification"));
        else if (status == AvaStatus.Frozen && GameMain.Instance.curSceneLev() != GameMain.AVA_MINIMAP_LEVEL)
            Tell(Datas.GetFormattedString("Event.AVA_FrozenStartsNotification", _Global.timeFormatStr(m_avaEventData.frozenTime - m_avaEventData.startTime)));
    }

    /// <summary>Tells a player who looks at the field, once, that the great wonder can be taken.</summary>
    private void TellOfWonder(long now)
    {
        var settings = Engine.Stage.Current.Services.Settings;
        if (CurStatus != AvaStatus.Combat || GameMain.Instance.curSceneLev() != GameMain.AVA_MINIMAP_LEVEL || now < GetSuperWonderProtectTime() || settings.Get(WonderEnd, 1) == 0)
            return;
        if (Tell(Datas.getArString("AVA.SuperWonderProtectEnd"))) settings.Set(WonderEnd, 0);
    }

    private static bool Tell(string text)
    {
        if (MenuMgr.Instance is not { } menus || menus.hasMenuByName("NormalTipsMenu") || FTEMgr.isFTERuning() || NewFteMgr.Instance is { IsDoingFte: true }) return false;
        menus.PushMenu("NormalTipsMenu", text, "trans_immediate");
        return true;
    }
}
