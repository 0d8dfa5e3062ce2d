using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

// The bare land of the whole world map, a byte for each tile: level x 16 + index into the kinds. It shows until a tile is fetched.
public sealed partial class MapMemCache
{
    private bool isLoad;
    private byte[]? baseTileDataBytes;
    private string[]? mapType;

    private static string WorldId => _Global.GetString(Datas.Instance.worldid());
    private static string DataKey => "BaseTileData_" + WorldId;
    private static string TypesKey => "mapTypeString" + WorldId;

    /// <summary>Keeps the reply on the device. What is loaded already stays until the next start.</summary>
    public void SetBaseTileDatas(HashObject? reply)
    {
        if (reply == null || !_Global.GetBoolean(reply["ok"])) return;
        var settings = Stage.Current.Services.Settings;
        LocalCacheDataManager.SetString(DataKey, _Global.GetString(reply["data"]));
        var types = reply["typeMap"];
        var codes = Enumerable.Range(0, types?.Table.Count ?? 0).Select(i => _Global.GetString(_Global.INT32(types!["a" + _Global.GetString(i)])));
        settings.Set(TypesKey, string.Join(';', codes));
        if (_Global.GetString(reply["md5"]) is { Length: > 0 } sum) settings.Set("mapMD5" + WorldId, sum);
    }

    public bool IsLoad => isLoad || (isLoad = LocalCacheDataManager.GetString(DataKey, "") != "");

    public byte[]? BaseTileDataBytes
    {
        get
        {
            if (baseTileDataBytes != null || !IsLoad) return baseTileDataBytes;
            var text = LocalCacheDataManager.GetString(DataKey, "");
            var bytes = new byte[text.AsSpan().TrimEnd('=').Length * 3 / 4];
            // A damaged text tells nothing; the next start asks for a new one.
            return baseTileDataBytes = Convert.TryFromBase64String(text, bytes, out _) ? bytes : [];
        }
    }

    public string[]? MapType => mapType ??= Stage.Current.Services.Settings.Get(TypesKey, "") is { Length: > 0 } text ? text.Split(';') : null;

    /// <summary>The tile's byte; false beyond the map and where nothing is known.</summary>
    public bool GetBaseTile(int x, int y, out byte typeData)
    {
        typeData = 0;
        if (x is < 1 or > Constant.Map.WIDTH || y is < 1 or > Constant.Map.HEIGHT || BaseTileDataBytes is not { } bytes) return false;
        var index = (x - 1) * Constant.Map.HEIGHT + y - 1;      // column after column
        if (index >= bytes.Length) return false;
        typeData = bytes[index];
        return true;
    }

    /// <summary>Level and kind in a byte: both 0 where it tells nothing.</summary>
    public void ByteToValue(byte b, out int lv, out int type)
    {
        (lv, type) = (0, 0);
        if (b == 0) return;
        (lv, type) = (b >> 4, b & 15);
        if (MapType is { } types) type = type < types.Length && int.TryParse(types[type], NumberStyles.Integer, CultureInfo.InvariantCulture, out var code) ? code : 0;
    }
}
