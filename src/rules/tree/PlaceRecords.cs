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

/// <summary>What a city has of a resource, as "resources" keeps it. Amount and room are counted in 3600ths, so that a second's yield is a whole number.</summary>
public readonly record struct StoreRecord(HashObject? Node)
{
    public long Amount { get => _Global.INT64(Node?["a0"]); set => Node!.Make("a0").Value = value; }
    public long Room { get => _Global.INT64(Node?["a1"]); set => Node!.Make("a1").Value = value; }
    /// <summary>Each hour, before bonuses.</summary>
    public long Yield { get => _Global.INT64(Node?["a2"]); set => Node!.Make("a2").Value = value; }
    /// <summary>What is eaten each hour.</summary>
    public long Upkeep => _Global.INT64(Node?["a3"]);
}

public static class PlaceRecords
{
    extension(HashObject? node)
    {
        /// <summary>Reads this node as an entry of "cities".</summary>
        public CityRecord AsCity => new(node);
        /// <summary>Reads this node as an entry of "buildings".</summary>
        public SlotRecord AsSlot => new(node);
        /// <summary>Reads this node as an entry of "queue_con".</summary>
        public ConstructionRecord AsConstruction => new(node);
        /// <summary>Reads this node as an entry of "queue_tch" or "queue_technology".</summary>
        public StudyRecord AsStudy => new(node);
        /// <summary>Reads this node as a resource of a city in "resources".</summary>
        public StoreRecord AsStore => new(node);
    }

    /// <summary>A node whose values go by place.</summary>
    internal static HashObject List(params ReadOnlySpan<object> values)
    {
        var list = new HashObject();
        for (var i = 0; i < values.Length; i++) list.Add(JSONParse.ElementName(i), values[i]);
        return list;
    }
}
