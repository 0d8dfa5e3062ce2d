/*
 * Keeps the knights of each city under "knights" in the player's seed, and the posts that they
 * hold under "leaders". Gather brings those whom the level of the hall grants, Hire those whom an
 * item brings, and both build the record through Enter. Calls about a single knight find him by
 * Named in one city or by Anywhere in all, and change his record in place. A post that holds 0 is
 * vacant.
 */
namespace Highmarch.Realm;

/// <summary>The knights of the cities: how they come, what they are called, and the posts that they hold.</summary>
internal sealed class KnightRealm : IArea
{
    /// <summary>The level of the first star.</summary>
    public const int StarsFrom = 100;
    /// <summary>
    /// Most counts knights of the hall and hired ones together. Clients are told LessonsUpTo, but
    /// KnightSchool teaches by its own Highest, also 350, so the two must change together.
    /// </summary>
    private const int Most = KnightRules.MostInHall, LessonsUpTo = 350;
    /// <summary>The item that frees a locked knight, and what the client is told where it is missing.</summary>
    private const int Pardon = 6053;

    /// <summary>
    /// What a new knight starts with. Enter adds his id, city and name, which differ for each.
    /// </summary>
    private const string Knight = """
        {
          "knightLevel": 1, "experience": 0, "knightStatus": 1, "knightLocked": 0, "legendKnightType": 0, "promotionTier": 0, "knightRemark": "",
          "knightEnergy": 100, "knightMaxEnergy": 100, "energyReplenishmentTickerUT": 0, "salaryTickerUT": 0, "loyalty": 100, "loyaltyTimestamp": "",
          "knightFbuid": 0, "knightLordUserid": 0, "playerLevel": 1, "loginYMD": "", "updateYMD": "", "pic_square": ""
        }
        """;

    public void Open(Endpoints at)
    {
        at.AddState((_, seed) =>
        {
            foreach (var city in seed.CityIds()) Gather(seed, city);
        });
        at.AddSeed((_, seed) =>
        {
            seed.Set(StarsFrom, "serverSetting", "KnightDefaultStartLevel");
            seed.Set(LessonsUpTo, "serverSetting", "limitLevel");
        });
        at.AddEntries("knights", call => call.Player.Seed["knights"]);
        at.Add("getKnightsStaus.php", call => Tree.Of(("data", Tree.List(call.Player.Seed.Children("knights", call.Player.City(call.Form).Key)
            .Select(knight => Tree.Of(("knightId", knight.Value.Int("knightId")), ("knightStatus", knight.Value.Int("knightStatus"))))))));
        at.Add("assignknight.php", Assign);
        at.Add("unassignKnight.php", Relieve);
        at.Add("changeKnightRemark.php", Rename);
        at.Add("hireknight.php", Hire);
        at.Add("unlockKnights.php", Unlock);
    }

    /// <summary>Each level of the knights' hall brings one more knight to its city.</summary>
    public static void Gather(HashObject seed, int cityId)
    {
        var city = Text(cityId);
        // The highest hall counts, not the sum of several. A city without one gives 0, and then
        // the loop brings nobody.
        var hall = seed
            .Children("buildings", "city" + city)
            .Where(slot => slot.Value.Int("a0") == Constant.Building.GENERALS_QUARTERS)
            .Select(slot => slot.Value.Int("a1"))
            .DefaultIfEmpty()
            .Max();
        var knights = seed.Make("knights", "city" + city);
        // Hired knights take places too, so a new one enters only while there is room. One who is
        // there already passes even in a full hall, so that Enter can complete his record.
        for (var number = 1; number <= Math.Min(hall, Most); number++)
            if (knights.Contains("knt" + Text(cityId * 100 + number)) || knights.Children().Count < Most) Enter(knights, cityId, number, number);
    }

    /// <summary>Gives a city its knight of that number. One who is there already keeps what he has, and gets what he lacks.</summary>
    private static HashObject Enter(HashObject knights, int city, int number, int name)
    {
        // The third knight of city 12 has the id 1203 and the key "knt1203".
        var id = city * 100 + number;
        var knight = knights["knt" + Text(id)] ??= new();
        // A knight of the hall is named by his number, a hired one by the item that brought him.
        // Hire and KnightSchool look him up by this name.
        knight.Complete(Tree.Of(("knightId", id), ("cityId", city), ("knightName", Text(name))));
        knight.Complete(JSONParse.ParseStatic(Knight)!);
        return knight;
    }

    /// <summary>A letter brings a knight. Each serves a city only once, and takes a place in its hall.</summary>
    private static HashObject Hire(Call call)
    {
        var (city, item) = (call.Player.City(call.Form, "cityId"), call.Form.Int("itemId"));
        // Names up to Most belong to knights of the hall, so an item with so low a number could
        // not be told from them.
        if (item <= Most || call.Realm.Tables.Get<GDS_KnightBasic>().GetItemById(item) == null)
            throw new Refusal(Refusal.BadRequest, "This item brings no knight.");
        var knights = call.Player.Seed.Make("knights", city.Key);
        if (knights.Children().Count >= Most) throw new Refusal(Constant.ErrorCode.HallIsFull, "The hall is full.");
        if (knights.Children().Any(knight => knight.Value.Int("knightName") == item))
            throw new Refusal(Constant.ErrorCode.ServesAlready, "He serves here already.");
        call.Player.SpendItem(item);
        // Numbers up to Most are left to Gather. The search starts above them and takes the first
        // that is free.
        var number = Most + 1;
        while (knights.Contains("knt" + Text(city.Id * 100 + number))) number++;
        return Tree.Of(("info", Enter(knights, city.Id, number, item)));
    }

    private static HashObject? Assign(Call call)
    {
        var (city, post) = (call.Player.City(call.Form), call.Form.Int("pos"));
        var knight = Named(city, call);
        var key = KnightPosts.Key(post) ?? throw new Refusal(Refusal.BadRequest, $"There is no post {post}.");
        if (KnightPosts.Holder(call.Player.Seed, city.Key, post) != 0) throw new Refusal(Refusal.NotNow, "Somebody holds this post.");
        if (!KnightPosts.IsFree(call.Player.Seed, city.Key, knight)) throw new Refusal(Refusal.NotNow, "The knight is not free.");
        // Taking a post costs one point of energy, 100 to 99, but never leads below 0.
        knight.Set(Math.Max(0, knight.Int("knightEnergy") - 1), "knightEnergy");
        call.Player.Seed.Set(knight.Int("knightId"), "leaders", city.Key, key);
        return null;
    }

    private static HashObject? Relieve(Call call)
    {
        var city = call.Player.City(call.Form);
        var post = KnightPosts.Of(call.Player.Seed, city.Key, Named(city, call).Int("knightId"));
        // For a knight without a post the refusal is thrown before Set runs, so nothing is
        // written.
        call.Player.Seed.Set(0, "leaders", city.Key, KnightPosts.Key(post) ?? throw new Refusal(Refusal.NotNow, "The knight has no post."));
        return null;
    }

    /// <summary>Gives a knight another name; an empty one gives him back his own.</summary>
    private static HashObject Rename(Call call)
    {
        var (id, knight) = Anywhere(call, "kid");
        // Only the remark changes; knightName must stay, since it tells which knight he is.
        knight.Set(call.Form.Text("knightRemark", 0, Limits.LongestName), "knightRemark");
        return Tree.Of(("newKnightRemark", knight.Text("knightRemark")), ("knightId", id));
    }

    private static HashObject Unlock(Call call)
    {
        var (_, knight) = Anywhere(call, "knightId");
        if (knight.Int("knightLocked") != 1) throw new Refusal(Refusal.NotNow, "The knight is free.");
        // Checked here and not left to SpendItem, so that the refusal has its own code and carries
        // the number of the missing item.
        if (call.Player.Seed.Int("items", "i" + Text(Pardon)) < 1) throw new Refusal(Constant.ErrorCode.NeedsPardon, Text(Pardon));
        call.Player.SpendItem(Pardon);
        knight.Set(0, "knightLocked");
        return Tree.Of(("costItem", Pardon), ("gearlist", GearStore.Of(call.Turn, call.Player).Bring(knight.Int("knightId"))));
    }

    /// <summary>
    /// For requests that name a knight but no city. The cities are searched one by one, up to the
    /// first that has him.
    /// </summary>
    private static (int Id, HashObject Knight) Anywhere(Call call, string field)
    {
        var id = call.Form.Int(field);
        return (id, call.Player.Cities.Select(city => Find(call.Player.City(city), id)).FirstOrDefault(found => found != null) ?? throw Nobody(id));
    }

    /// <summary>
    /// A knight who serves in another city of the player counts as missing here.
    /// </summary>
    private static HashObject Named(City city, Call call) => Find(city, call.Form.Int("kid")) ?? throw Nobody(call.Form.Int("kid"));
    private static HashObject? Find(City city, int id) => city.Player.Seed.At("knights", city.Key, "knt" + Text(id));
    private static Refusal Nobody(int id) => new(Refusal.Gone, $"There is no knight {id}.");
}
