using Highmarch.Engine;
using System.Collections;

namespace Highmarch.Client;

// Gems in place of resources and of waiting.
public sealed partial class Utility
{
    private const int TechnologySubtype = 9, Shown = 1, Confirmed = 7;

    private static readonly DoneShape PriceShape = new(560, 360, new(68.6f, 100.1f, 450, 120))
    {
        PriceButton = new(84, 212, 386, 85), ExtraLabels = [new(84, 220, 380, 70)],
    };

    /// <summary>The gems for all resources that the rows of the next level name, met or not. Parts of gems count.</summary>
    public float calResouceToGems(string? type, IEnumerable<Requirement>? rows, int curLevel, int targetId)
    {
        var level = curLevel + 1;
        Func<int, long>? cost = type switch
        {
            "b" => resource => BuildingCost(targetId, level, resource),
            "t" when Study(targetId) is { } study => resource => resource == Constant.ResourceType.ROZIRI
                ? ResearchRules.Carmot(study, level)
                : ResearchRules.Cost(study, resource, level),
            _ => null,
        };
        return cost == null || rows == null ? 0 : ResourcesToGems(rows, cost);
    }

    /// <summary>What the resources that are missing for anything cost in gems.</summary>
    internal float ResourcesToGems(IEnumerable<Requirement> rows, Func<int, long> cost)
    {
        var carmotWorth = _Global.DOULBE64(seed["r7togem"]);
        return GemRules.Price(rows.Select(ResourceOf).Sum(resource => resource switch
        {
            >= 0 and <= Constant.ResourceType.IRON => cost(resource),
            Constant.ResourceType.ROZIRI => (long)(carmotWorth * cost(resource)),
            _ => 0,
        }));
    }

    private static long BuildingCost(int type, int level, int resource) => GameMain.GdsManager.GetGds<GDS_Building>()?.getCostResource(type, level, resource) ?? 0;

    /// <summary>The price in whole gems.</summary>
    public int CalcTotalResourceToGemsWithCost(int amount) => (int)GemRules.Price(amount);
    public long CalcTotalResourceToGemsWithCost64(long amount) => (long)GemRules.Price(amount);

    /// <summary>Offers to end the job that keeps a queue busy.</summary>
    public void instantFinishPreQueue(QueueItem element, int gems, int type)
    {
        var left = element.timeRemaining;
        var items = type == SpeedUp.PLAYER_ACTION_TECHNOLOGYTREE ? SpeedUp.Instance.getTechSpeedUpItemListString(left) : SpeedUp.Instance.getItemListString(left);
        var (text, subtype) = type switch
        {
            SpeedUp.PLAYER_ACTION_CONSTRUCT => ("BuildingModal.QueueFull", 1),
            SpeedUp.PLAYER_ACTION_RESEARCH => ("ResearchModal.QueueFull", 2),
            SpeedUp.PLAYER_ACTION_TECHNOLOGYTREE => ("TechModal.QueueFull", TechnologySubtype),
            _ => ("", 0),
        };
        InstantFinishEvent(left, gems, text == "" ? "" : Datas.GetFormattedString(text, element.itemName), subtype, (directBuy, price, product) =>
        {
            // The request names no job: had this one ended meanwhile, the gems would end the next one.
            if (element.endTime > GameMain.unixtime) SpeedUp.Instance.useInstantSpeedUp(type, price, items, element.id, directBuy, product?.price ?? "");
        });
    }

    /// <summary>Asks whether to pay so many gems for the rest of a time. The callback takes the flag of a direct purchase, the price and the product.</summary>
    public void InstantFinishEvent(long totalTime, int gems, string msg, int BiType, Action<int, int, Payment.PaymentElement?> onOKCallback)
    {
        if (gems == 0) return;
        var menus = MenuMgr.Instance;
        if (Payment.Instance.Gems < gems)
        {
            menus.PushPaymentMenu();
            return;
        }
        var price = BiType == TechnologySubtype ? SpeedUp.Instance.getTechGemCost(totalTime) : SpeedUp.Instance.getTotalGemCost(totalTime);
        menus.PushEventDoneDialog(new(msg)
        {
            Shape = PriceShape, BtnTxt = " ", BtnHandler = Confirm, IsShowCloseButton = true,
            ExtraLabels = [_Global.GetString(gems) + "    " + Datas.getArString("SpeedUp.BuyInstantFinish")], ExtraIcon = "resource_icon_gems",
        });
        Report(Shown);

        void Confirm()
        {
            if (!Payment.IsMeant) return;
            menus.PopMenu("");
            onOKCallback(1, price, null);
            Report(Confirmed);
        }

        void Report(int step) => VeskNet.SendDirectPaymentBI(step, BiType, [price, price, "", 1]);
    }
}
