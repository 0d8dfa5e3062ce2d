using System.Text;

namespace Highmarch.Client;

/// <summary>The gifts of a month, a cell for each day.</summary>
public sealed class DailyLoginRewardData
{
    /// <summary>The calendar's pictures are made for months; a server that tells more means something else.</summary>
    private const long MostCells = 62;

    /// <summary>What a day gives; without an item nothing. Special days sparkle.</summary>
    public readonly record struct CellData(int ItemId, int ItemCnt, bool Special);

    private readonly CellData[] cellDataArray;

    private DailyLoginRewardData(int cells) => cellDataArray = new CellData[cells];

    public int RowCnt { get; private init; }
    public int ColCnt { get; private init; }
    public int Length => cellDataArray.Length;
    /// <summary>The version of the calendar.</summary>
    public long TimeStamp { get; private init; }
    public int CurrentMonth { get; private init; }

    public CellData this[int index] { get => cellDataArray[index]; set => cellDataArray[index] = value; }

    public int RewardCount => cellDataArray.Count(cell => cell.ItemId > 0);
    public bool HasMystryChest => Array.Exists(cellDataArray, cell => MystryChest.IsMystryChest_Temp(cell.ItemId));

    /// <summary>Reads a month's gifts; null when the tree tells of no month.</summary>
    public static DailyLoginRewardData? CreateWithHashObject(HashObject? ho)
    {
        ArgumentNullException.ThrowIfNull(ho, "'ho' couldn't be empty");
        var (rows, columns) = (_Global.INT32(ho["rowCnt"]), _Global.INT32(ho["colCnt"]));
        if (rows < 1 || columns < 1 || (long)rows * columns > MostCells)
        {
            _GlobalLog.LogWarning($"A calendar of {rows} x {columns} days is none.");
            return null;
        }
        var data = new DailyLoginRewardData(rows * columns)
            { RowCnt = rows, ColCnt = columns, TimeStamp = _Global.INT64(ho["timeStamp"]), CurrentMonth = _Global.INT32(ho["month"]) };
        if (ho["itemlist"] is { } days)
            for (var i = 0; i < data.Length; i++)
            {
                var day = days[_Global.GetString(i + 1)];
                var item = _Global.GetString(day?["itemId"]);
                data[i] = new(item == "" ? -1 : _Global.INT32(item), _Global.INT32(day?["itemCnt"]), _Global.GetBoolean(day?["special"]));
            }
        return data;
    }

    public override string ToString()
    {
        var text = new StringBuilder($"[DailyLoginRewardData: RowCnt={RowCnt}, ColCnt={ColCnt}, Length={Length}\n");
        for (var i = 0; i < Length; i++) text.Append($"{i}: [DailyLoginRewardData.CellData: ItemId={this[i].ItemId}, ItemCnt={this[i].ItemCnt}, Special={this[i].Special}]\n");
        return text.Append(']').ToString();
    }
}
