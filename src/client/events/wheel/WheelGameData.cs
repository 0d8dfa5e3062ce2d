namespace Highmarch.Client;

/// <summary>How good a prize of the wheel is.</summary>
public enum WheelGameEnumType { PlatinumPrize, GoldPrize, SilverPrize, BronzePrize, Key, GrandPrize }

/// <summary>The wheel that is played: its prices and prizes, and the locks before the grand one.</summary>
public sealed class WheelGameData
{
    public int wheelGameId;
    /// <summary>What one roll costs in gems.</summary>
    public int costGems;
    public int costToken;
    public int prizeInboxId;
    /// <summary>1 when a roll is paid and waits to be played, 2 when nine are.</summary>
    public int isCanStart;
    /// <summary>The items on the wheel's eight slots.</summary>
    public int[] itemsId = [];
    public int[] itemsType = [];
    /// <summary>For each lock: anything but 0 says that a key sits in it.</summary>
    public int[] keySlot = [];

    /// <summary>Reads the server's answer.</summary>
    public void Read(HashObject told)
    {
        (costGems, costToken, prizeInboxId, isCanStart) = (_Global.INT32(told["gems"]),
            _Global.INT32(told["tokens"]), _Global.INT32(told["prizeinbox"]), _Global.INT32(told["startflag"]));
        (itemsId, itemsType, keySlot) = (Numbers(told["segment"]), Numbers(told["segmenttype"]), Numbers(told["keyslot"]));
    }

    internal static int[] Numbers(HashObject? list) => [.. EventCenterUtils.Elements(list).Select(number => _Global.INT32(number))];

    public WheelGameEnumType TypeOf(int slot) => slot < itemsType.Length ? (WheelGameEnumType)itemsType[slot]
        : slot < itemsId.Length && itemsId[slot] == WheelRules.Key ? WheelGameEnumType.Key : WheelGameEnumType.BronzePrize;
}

/// <summary>What a roll has brought.</summary>
public sealed class WheelGamePrize
{
    /// <summary>The grand prize, when this key was the last that it lacked.</summary>
    public int prize;
    /// <summary>The state of the locks after this key was won.</summary>
    public int[] keyslot = [];
    public int itemid;
    /// <summary>The slot at which the wheel stops.</summary>
    public int slot;

    public static WheelGamePrize Of(HashObject told) => new()
    {
        prize = _Global.INT32(told["prize"]), keyslot = WheelGameData.Numbers(told["keyslot"]), itemid = _Global.INT32(told["itemid"]), slot = _Global.INT32(told["slot"]),
    };
}
