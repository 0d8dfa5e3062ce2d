namespace Highmarch.Rules;

/// <summary>A city of the player's list, whose values go by place. A missing one reads as 0 and "".</summary>
public readonly record struct CityRecord(HashObject? Node)
{
    public int Id => _Global.INT32(Node?["a0"]);
    public string Name => _Global.GetString(Node?["a1"]);
    public int X => _Global.INT32(Node?["a2"]);
    public int Y => _Global.INT32(Node?["a3"]);
    public int Province => _Global.INT32(Node?["a4"]);
    /// <summary>The city's place in the ruler's list; 1 is his main city.</summary>
    public int Order => _Global.INT32(Node?["a6"]);
}

/// <summary>What stands on a slot of a city.</summary>
public readonly record struct SlotRecord(HashObject? Node)
{
    public int Type => _Global.INT32(Node?["a0"]);
    public int Level => _Global.INT32(Node?["a1"]);
    public int Slot => _Global.INT32(Node?["a2"]);
    public int Id => _Global.INT32(Node?["a3"]);
}

public static class PlaceRecords
{
    extension(HashObject? node)
    {
        /// <summary>Reads this node as an entry of "cities".</summary>
        public CityRecord AsCity => new(node);
        /// <summary>Reads this node as an entry of "buildings".</summary>
        public SlotRecord AsSlot => new(node);
    }
}
