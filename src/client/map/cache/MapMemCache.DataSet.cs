using Highmarch.Engine;

namespace Highmarch.Client;

public sealed partial class MapMemCache
{
    /// <summary>The tiles of one map, with those who hold them.</summary>
    public sealed partial class DataSet(bool isWorld)
    {
        private readonly Dictionary<(int X, int Y), BlockData> table = [];
        /// <summary>The blocks, the one filled last first.</summary>
        private readonly LinkedList<BlockData> order = new();

        public bool IsWorld { get; } = isWorld;
        internal bool Limited { get; set; } = true;
        /// <summary>Grows whenever something is known anew: who shows tiles draws them again.</summary>
        public int Changes { get; private set; }
        /// <summary>The tiles that are on the screen; their blocks are never dropped.</summary>
        public (int Left, int Top, int Right, int Bottom) Seen { get; set; }

        public IEnumerable<BlockData> cacheBlocks => order;
        public bool hasData => table.Count > 0;

        public BlockData? findBlock(string name) => Parse(name, out var x, out var y) ? table.GetValueOrDefault((x, y)) : null;
        public BlockData? getBlockForTile(int x, int y) => x < 1 || y < 1 ? null : table.GetValueOrDefault(BlockOf(x, y));

        public HashObject? getTileInfoData(int x, int y) => getBlockForTile(x, y) is { } block ? block.data[x - 1 - block.startX, y - 1 - block.startY] : null;

        /// <summary>Replaces the whole record; nothing where the block is not known.</summary>
        public void setTileInfoData(int x, int y, HashObject info)
        {
            if (getBlockForTile(x, y) is not { } block) return;
            block.data[x - 1 - block.startX, y - 1 - block.startY] = info;
            Changes++;
        }

        /// <summary>Takes a block's tiles out of a reply. A field that a tile does not bring keeps its value.</summary>
        public void updateBlock(string name, HashObject data)
        {
            if (!Parse(name, out var left, out var top)) return;
            if (!table.TryGetValue((left, top), out var block))
            {
                table[(left, top)] = block = new() { name = name, startX = left, startY = top };
                Stage.Current.RenewStill();     // a page may stand before it already; what is only told again changes too little
            }
            else order.Remove(block);
            order.AddFirst(block);
            var ghosts = GameMain.USE_GHOST_MAP_2_CACHE_TILE_MOTIFS ? GhostMap.getInstance().Set(IsWorld) : null;
            for (var i = 0; i < Constant.Map.BLOCK_TILE_CNT; i++)
                for (var j = 0; j < Constant.Map.BLOCK_TILE_CNT; j++)
                {
                    int x = left + i + 1, y = top + j + 1;
                    if (data[TileName(x, y)] is not { } tile) continue;
                    if (block.data[i, j] is not { } record) block.data[i, j] = tile;
                    else foreach (var (key, field) in tile) record[key] = field;
                    if (tile["tileType"] is { } type && tile["tileLevel"] is { } level)
                        ghosts?.SetData(x, y, _Global.INT32(type), _Global.INT32(level), _Global.INT32(tile["tileUserId"]) != 0 ? 1 : 0);
                }
            block.lastUpdateTime = GameMain.unixtime;           // a block of which an unreadable tile has left half is asked for again
            Changes++;
            DropOld();
        }

        private void DropOld()
        {
            if (!Limited) return;
            for (var node = order.Last; node != null && order.Count > CACHE_BLOCK_MAX_SIZE;)
            {
                var (block, next) = (node.Value, node.Previous);
                if (block.visitCnt == 0 && !IsSeen(block))
                {
                    order.Remove(node);
                    table.Remove((block.startX, block.startY));
                    marches.Remove(block);
                }
                node = next;
            }
        }

        private bool IsSeen(BlockData block) => block.startX < Seen.Right && block.startX + Constant.Map.BLOCK_TILE_CNT >= Seen.Left
            && block.startY < Seen.Bottom && block.startY + Constant.Map.BLOCK_TILE_CNT >= Seen.Top;

        /// <summary>All that is known is old from now on.</summary>
        public void Expire()
        {
            foreach (var block in order) block.lastUpdateTime = 0;
        }

        /// <summary>Forgets tiles, rulers and alliances.</summary>
        public void clear()
        {
            table.Clear();
            order.Clear();
            cacheUserInfos.Clear();
            cacheAllianceInfos.Clear();
            marches.Clear();
            Changes++;
        }

        public bool IsCityTile(int x, int y) =>
            getTileInfoData(x, y) is { } tile && _Global.INT32(tile["tileType"]) == Constant.TileType.CITY && _Global.INT32(tile["tileCityId"]) != 0;

        internal void Rename(HashObject? record, string field, string name)
        {
            if (record?[field] is not { } old) return;
            old.Value = name;
            Changes++;
        }
    }
}
