namespace Highmarch.Client;

// How long tiles of the war map are protected. Such a time may come before its tile, and waits for it then.
public sealed partial class MapMemCache
{
    private readonly Dictionary<int, long> protectionDatas = [];
    private readonly List<int> settled = [];

    /// <summary>Notes until when a tile of the war's map can't be attacked. Does nothing while the other map is in use.</summary>
    public void updateAVAProtectionTime(int tileId, long time)
    {
        if (m_set != War) return;
        if (!Protect(tileId, time)) protectionDatas.TryAdd(tileId, time);
        GameMain.Instance.getMapController2()?.OnTileChanged(tileId);
    }

    /// <summary>Gives waiting times to tiles that have come; each frame.</summary>
    public void updateTime()
    {
        if (protectionDatas.Count == 0) return;
        foreach (var (tileId, time) in protectionDatas)
            if (Protect(tileId, time)) settled.Add(tileId);
        foreach (var tileId in settled) protectionDatas.Remove(tileId);
        settled.Clear();
    }

    /// <summary>Writes the time into the tile's record. False while tile or map are missing.</summary>
    private bool Protect(int tileId, long time)
    {
        int x = (tileId - 1) % Constant.Map.AVA_MINIMAP_WIDTH + 1, y = (tileId - 1) / Constant.Map.AVA_MINIMAP_WIDTH + 1;
        if (War.getTileInfoData(x, y) is not { } tile) return false;
        tile.Add("protectTime", _Global.GetString(time));
        if (GameMain.Instance.getMapController2() is not { } map) return false;
        if (tile["tileType"] is { } type) map.updateTileProtectionCover(tileId, _Global.INT32(type), 0, time);
        return true;
    }
}
