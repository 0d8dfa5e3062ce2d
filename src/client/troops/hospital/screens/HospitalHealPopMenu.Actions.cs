namespace Highmarch.Client;

// What the two buttons do. What is asked for and paid is what the player saw when he pressed.
public sealed partial class HospitalHealPopMenu
{
    private bool priv_checkIsCanHeal()
    {
        if (m_needHealCount == 0) return false;
        if (Free >= m_needHealCount) return true;
        ErrorMgr.Instance.PushError("", Datas.getArString("Error.Overlimit"));
        return false;
    }

    protected override void priv_clickHeal()
    {
        if (!priv_checkIsCanHeal()) return;
        var (city, wounded, costs) = (m_cityId, ChosenTroops(), Costs());
        VeskNet.reqDoHeal(city, 0, false, "", wounded, reply =>
        {
            if (!_Global.GetBoolean(reply["ok"])) return;
            HealQueue.Instance.AddQueue(_Global.INT32(reply["queueId"]), city, _Global.INT64(reply["startTime"]), _Global.INT64(reply["endTime"]), wounded);
            priv_doHealOK(city, wounded, () =>
            {
                priv_subOwnerResource(city, costs);
                Resource.Instance.UpdateRecInfo();
            });
        });
    }

    /// <summary>A healing runs already: the player may end it for gems, then this one follows by itself.</summary>
    private void priv_directHeal()
    {
        if (!priv_checkIsCanHeal()) return;
        if (HealQueue.Instance.First(m_cityId) is not { } running)
        {
            priv_clickHeal();
            return;
        }
        var remaining = running.timeRemaining;
        var price = SpeedUp.Instance.getTotalGemCost(remaining);
        Utility.Instance.InstantFinishEvent(remaining, price, Datas.getArString("HealModal.QueueFull"), Constant.BIType.INSTANT_HEAL, (_, _, _) =>
        {
            m_isNeedCreateNewHealQueue = true;
            // It may have ended while the player thought about it: then nothing is to be paid.
            if (running.endTime <= GameMain.unixtime) OnSpeedupOK();
            else SpeedUp.Instance.useInstantSpeedUp(SpeedUp.PLAYER_ACTION_HEAL, price, SpeedUp.Instance.getItemListString(remaining), running.id, currentcityid: m_cityId);
        });
    }

    /// <summary>The running healing was ended: the one that was to follow begins.</summary>
    public void OnSpeedupOK()
    {
        if (!m_isNeedCreateNewHealQueue) return;
        m_isNeedCreateNewHealQueue = false;
        priv_clickHeal();
    }

    private void priv_clickInstantHeal()
    {
        if (!priv_checkIsCanHeal()) return;
        var price = m_calcedCacheGemsCost;
        if (Payment.Instance.Gems < price)
        {
            MenuMgr.Instance.PushPaymentMenu();
            return;
        }
        var (city, wounded, costs, items) = (m_cityId, ChosenTroops(), Costs(), SpeedUp.Instance.getItemListString(time));
        GemSpending.Confirm(price, () => VeskNet.reqDoHeal(city, price, false, items, wounded, reply =>
        {
            if (!_Global.GetBoolean(reply["ok"])) return;
            Payment.Instance.SubtractGems(price, !_Global.GetBoolean(reply["isWorldGem"]));
            HealQueue.TellQuests(wounded);
            priv_doHealOK(city, wounded, () => TakeCosts(city, costs, reply));
        }));
    }

    /// <summary>The costs in the order in which they are shown; none when the city lacks some of them.</summary>
    private long[]? Costs()
    {
        if (!m_calcedCacheIsHaveEnoughResource) return null;
        var costs = new long[Slots];
        for (var slot = 0; slot < Slots; slot++) costs[slot] = bill[ResourceIds[slot]];
        return costs;
    }

    private static void priv_subOwnerResource(int city, long[]? costs)
    {
        for (var slot = 0; slot < costs?.Length; slot++) Resource.Instance.addToSeed(ResourceIds[slot], -costs[slot], city);
    }

    /// <summary>The current city's counters go down by what the server took; another city has no counters, only its stores.</summary>
    private static void TakeCosts(int city, long[]? costs, HashObject reply)
    {
        if (city == GameMain.Instance.getCurCityId())
        {
            priv_subOwnerResource(city, costs);
            Resource.Instance.UpdateResour(reply);
            return;
        }
        foreach (var resource in ResourceIds)
            Resource.Instance.addToSeed(resource, -_Global.INT64(reply[resource == 0 ? "costGold" : "costRs" + resource]), city);
        Resource.Instance.UpdateRecInfo();
    }
}
