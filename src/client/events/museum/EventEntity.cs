using static Highmarch.Rules.Constant.Museum;

namespace Highmarch.Client;

/// <summary>Something that can be had for pieces: for a time, for ever, or on an expedition.</summary>
public sealed class EventEntity
{
    /// <summary>Offers end for players a little before they do for the server.</summary>
    private const int Margin = 60;
    /// <summary>The first tab that holds artifacts.</summary>
    private const int FirstArtifactTab = 11;

    public int id, tab;
    public string eventName = "";
    /// <summary>How often it can be had in all, 0 without a limit, and how often it was.</summary>
    public int limitQuantity, changedQuantity;
    /// <summary>In seconds of the server; the end is 0 without one.</summary>
    public long startTime, endTime;
    public int unlock, unlockNeed;
    public bool unlockStatus;
    public int itemId, itemCategary, itemNum;
    public string itemTexture = "";
    /// <summary>Whether all pieces are asked for, or any one.</summary>
    public int logicType;
    public bool batchReward;
    public readonly List<EventPiece> pieces = [];
    public bool canClaim;
    public int priority;

    public bool IsOrLogic => logicType == ExchangeLogicType.LOGIC_OR;
    /// <summary>An artifact, which stays, and not an event that ends.</summary>
    public bool IsArt => tab >= FirstArtifactTab || endTime == 0;
    public bool IsOver => endTime != 0 && GameMain.unixtime >= endTime;
    /// <summary>Whether the server offers others by now.</summary>
    public bool HasGone => endTime != 0 && GameMain.unixtime >= endTime + Margin;

    /// <summary>So many of an item, and how many the player has.</summary>
    public sealed class EventPiece
    {
        public int id, categary;
        public string texturePath = "";
        public long ownNum => MyItems.Instance.countForItem(id);
        public long needNum;
        public bool IsOrLogic;
        public bool IsEnough => ownNum >= needNum;
    }

    /// <summary>Reads an event. False when there is nothing to be had in it.</summary>
    public bool initEvent(HashObject entry)
    {
        if (entry["rewardItemId"]?.Value == null) return false;
        MistExpeditionMenuInitEvent(entry);
        return true;
    }

    /// <summary>Offers of an expedition must be unlocked first, and none is left out.</summary>
    public void MistExpeditionMenuInitEvent(HashObject entry)
    {
        id = _Global.INT32(entry["eventId"]);
        startTime = _Global.INT64(entry["startUnixtime"]);
        endTime = entry["endUnixtime"] is { } end ? _Global.INT64(end) - Margin : 0;
        batchReward = _Global.INT32(entry["batchReward"]) == 1;
        priority = _Global.INT32(entry["priority"]);
        tab = entry["tab"] is { } place ? _Global.INT32(place) : 1;
        (itemId, itemNum) = (_Global.INT32(entry["rewardItemId"]), _Global.INT32(entry["rewardItemAmount"]));
        (itemCategary, itemTexture) = (getCategary(itemId), TextureMgr.Instance.LoadTileNameOfItem(itemId));
        (unlock, unlockNeed, unlockStatus) = (_Global.INT32(entry["unlock"]), _Global.INT32(entry["unlockNeed"]), _Global.GetBoolean(entry["unlockStatus"]));
        eventName = _Global.GetString(entry["eventName"]);
        (limitQuantity, changedQuantity) = (_Global.INT32(entry["rewardLimit"]), _Global.INT32(entry["rewardCount"]));
        logicType = _Global.INT32(entry["type"]);
        pieces.Clear();
        foreach (var asked in EventCenterUtils.Elements(entry["exchangings"]))
        {
            var piece = _Global.INT32(asked["crestId"]);
            pieces.Add(new()
            {
                id = piece, needNum = _Global.INT64(asked["amount"]), categary = getCategary(piece),
                texturePath = TextureMgr.Instance.LoadTileNameOfItem(piece), IsOrLogic = IsOrLogic,
            });
        }
        resetEvent();
    }

    /// <summary>Reckons anew whether it can be had.</summary>
    public void resetEvent() =>
        canClaim = (logicType == ExchangeLogicType.LOGIC_AND ? CanClaim() : pieces.Exists(piece => piece.IsEnough)) && !IsUsedUp;

    /// <summary>Counts further exchanges of an artifact, and reckons anew what can be had.</summary>
    public void resetArtEvent(int count)
    {
        changedQuantity += count;
        resetEvent();
    }

    /// <summary>Notes that the player has exchanged it so many times more.</summary>
    public void resetChangeQuanlity(int changeCount)
    {
        changedQuantity += changeCount;
        canClaim &= !IsUsedUp;
    }

    /// <summary>All pieces are there, whether all are asked for or not, and nothing else stands in the way.</summary>
    public bool CanClaim() => pieces.TrueForAll(piece => piece.IsEnough) && ClaimRequireMents().TrueForAll(asked => asked.completed);
    public List<ArtifactClaimRequireItem> ClaimRequireMents() => ArtifactClaimRequireItem.None();

    public int getCategary(int itemId) => (int)MyItems.GetItemCategoryByItemId(itemId);

    private bool IsUsedUp => limitQuantity != 0 && changedQuantity >= limitQuantity;
}
