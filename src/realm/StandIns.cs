using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>
/// What a starting client asks of features that are not played here yet: it gets the least that lets it go on.
/// Who builds such a feature gives it a file of its own and deletes its line here.
/// </summary>
internal sealed class StandIns : IArea
{
    public void Open(Endpoints at)
    {
        // Until knights come by themselves, one leads the marches of each grown city.
        at.AddStart("firstKnight", (_, player) =>
        {
            foreach (var city in player.Cities.Select(id => new City(player, id)))
                if (player.Seed.Make("knights", city.Key) is { HasChildren: false } knights)
                    knights[string.Create(CultureInfo.InvariantCulture, $"knt{city.Id * 100 + 1}")] = Tree.Of(("knightId", city.Id * 100 + 1), ("knightName", "1"), ("knightStatus", 1), ("knightLevel", 1));
        }, demo: true);
        at.Add("sendRoziriInstructions.php", _ => null);
        at.AddOpen("getGameTip.php", _ => Tree.Of(("data", "")));
        at.Add("heroRelics.php", _ => Tree.Of(("relicList", new HashObject())));
        at.Add("knightGears.php", _ => Tree.Of(("gearList", new HashObject()), ("capacity", 10)));
        at.Add("knightGearFte.php", _ => Tree.Of(("steps", Tree.Of(("1", 1)))));
        at.Add("getChat.php", call => Tree.Of(("resmicrotime", call.Now), ("data", new HashObject())));
        at.Add("getMysteryChestList.php", _ => Tree.Of(("data", new HashObject())));
        at.AddMessage<PBData.PBMsgReqMystryChest, PBData.PBMsgResMystryChest>("getMysteryChestList_proto.php", (_, _) => new() { version = -1 });   // nothing new
        at.AddMessage("getWorldBossList.php");
        at.AddMessage("heroHouseList.php");
    }
}
