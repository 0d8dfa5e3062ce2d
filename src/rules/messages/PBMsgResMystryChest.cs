using System.Globalization;

namespace Highmarch.Rules;

public static partial class PBData
{
    public sealed partial class PBMsgResMystryChest
    {
        /// <summary>
        /// The client's own list brought up to date by an answer, and whether it is worth keeping.
        /// Either may be missing. The lists that are given must not be used afterwards.
        /// </summary>
        public static (PBMsgResMystryChest? List, bool IsNews) Merge(PBMsgResMystryChest? own, PBMsgResMystryChest? answer)
        {
            if (answer is not { version: >= 0 }) return (own ?? answer, false);
            if (own == null) return (answer, true);
            Replace(own.ldata, answer.ldata);
            Replace(own.order, answer.order);
            if (own.version < answer.version && answer.data.Count > 0)
            {
                own.version = answer.version;
                own.Take(answer.data);
            }
            return (own, true);
        }

        /// <summary>Reads the list of chests from a tree, the newest chests first.</summary>
        public static PBMsgResMystryChest Of(HashObject reply)
        {
            var list = new PBMsgResMystryChest { version = _Global.INT64(reply["version"]) };
            list.data.AddRange((reply["data"] ?? []).Select(chest => ChestData.Of(_Global.GetIdFromKey(chest.Key), chest.Value)).OrderByDescending(chest => chest.id));
            list.ldata.AddRange((reply["ldata"] ?? []).Select(chest => new LevelData
            {
                id = _Global.INT32(chest.Key), icon = _Global.GetString(chest.Value["icon"]), level = _Global.INT32(chest.Value["level"]),
            }));
            list.order.AddRange(_Global.GetObjectValues(reply["order"]).Select(id => _Global.INT32(id)));
            return list;
        }

        /// <summary>Each chest takes the place of the one with its id, or comes behind the others. Of two with one id the last counts.</summary>
        private void Take(List<ChestData> chests)
        {
            var places = new Dictionary<int, int>();
            for (var i = 0; i < data.Count; i++) places[data[i].id] = i;
            foreach (var chest in chests)
            {
                if (places.TryGetValue(chest.id, out var place)) data[place] = chest;
                else
                {
                    places[chest.id] = data.Count;
                    data.Add(chest);
                }
            }
        }

        private static void Replace<T>(List<T> own, List<T> news)
        {
            if (news.Count == 0) return;
            own.Clear();
            own.AddRange(news);
        }

        public sealed partial class ChestData
        {
            /// <summary>What the player chooses from, and how many of it. Only trees tell that.</summary>
            public IReadOnlyList<(int Item, int Count)> Rewards { get; private set; } = [];
            public int SelectLimit { get; private set; }

            internal static ChestData Of(int id, HashObject told)
            {
                var isReduced = _Global.INT32(told["discountPrice"]) != 0;
                var chest = new ChestData
                {
                    id = id,
                    icon = _Global.GetString(told["icon"]),
                    starttime = _Global.INT64(told["starttime"]),
                    finishtime = _Global.INT64(told["finishtime"]),
                    price = _Global.INT32(told["price"]),
                    forSale = _Global.INT32(told["forSale"]) != 0,
                    discountStarttime = isReduced ? _Global.INT64(told["discountStarttime"]) : 0,
                    discountFinishtime = isReduced ? _Global.INT64(told["discountFinishtime"]) : 0,
                    discountPrice = _Global.INT32(told["discountPrice"]),
                    isExchange = _Global.INT32(told["isExchange"]),
                    Rewards = Choices(_Global.GetString(told["rewardList"])),
                    SelectLimit = _Global.INT32(told["selectLimit"]),
                };
                chest.gearDrop.AddRange((told["dropGear"] ?? []).Select(gear => _Global.INT32(gear.Key)));
                chest.serverId.AddRange(_Global.GetObjectValues(told["serverId"]).Select(world => _Global.INT32(world)));
                return chest;
            }

            /// <summary>Reads "1001_2;3_1". A piece that is no item with its count costs only itself.</summary>
            private static List<(int Item, int Count)> Choices(string text)
            {
                var choices = new List<(int Item, int Count)>();
                foreach (var piece in Cells.Pairs(text, ';'))
                    if (int.TryParse(piece.Key, CultureInfo.InvariantCulture, out var item) && int.TryParse(piece.Value, CultureInfo.InvariantCulture, out var count))
                        choices.Add((item, count));
                return choices;
            }

            public int SalePrice => discountPrice != 0 ? discountPrice : price;

            public bool IsSoldIn(int world) => forSale && (serverId.Contains(world) || serverId.Contains(0));
        }
    }
}
