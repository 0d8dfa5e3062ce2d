namespace Highmarch.Client;

/// <summary>What the client makes of messages about the world map.</summary>
public static class WorldMapMessages
{
    extension(PBMsgWorldMapMarch.MarchList march)
    {
        /// <summary>What the march is doing, and where.</summary>
        public string Title => Datas.GetFormattedString(march.TitleKey, march.xcoord, march.ycoord);
    }

    extension(PBMsgWorldMapShare.Item tile)
    {
        public string Kind => Datas.getArString(tile.IsBoss ? "PVP.TileType_Boss" : "PVP.TileType_Resource");
        /// <summary>Nobody holds it: then both have the text for "none".</summary>
        public string Holder => tile.userId == 0 ? Datas.getArString("Common.None") : tile.userName;
        public string HoldersAlliance => tile.userId == 0 ? Datas.getArString("Common.None") : tile.allianceName;
    }

    extension(PBMsgWorldMapReturnTroop troops)
    {
        /// <summary>Brings the troops home; each kind joins those of its city.</summary>
        public void ComeHome()
        {
            foreach (var city in troops.cityInfo)
                foreach (var unit in city.troop) Barracks.Instance.addUnitsToSeed(unit.unitId, unit.num, city.cityId);
        }
    }
}
