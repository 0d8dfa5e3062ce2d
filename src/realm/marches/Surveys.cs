using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm;

/// <summary>A march that stays on its ruler's land looks for what lies hidden there. Then the land rests, as it does after its conquest.</summary>
internal sealed class Surveys : IArea, IHost
{
    public const int Daily = 10;
    private const int Rests = 4 * Hour, Lasts = 3600, Chests = 11;
    /// <summary>Rulers hear of it at the level that tells of the rally point: armies win land from then on.</summary>
    private const int ToldAt = 3;
    private const string Former = "formerType", Done = "surveys";

    public void Open(Endpoints at)
    {
        at.AddSeed((_, seed) => (seed["openSurvey"], seed["openSurvePlayerLevel"]) = (new(true), new(ToldAt)));
        at.Add("survey.php", Begin);
        at.Add("cancelsurvey.php", call =>
        {
            var march = Named(call);
            if (!IsOn(march)) throw new Refusal(Refusal.Over, "Nobody searches there.");
            call.Turn.Plan(Marches.Event, march.Id, 0);
            Tile(call.Player, march)?.Set(0, "inSurvey");
            if (Today(call.Player, march.Record.Long("marchUnixTime")) > 0) call.Player.Own.Add(-1, Done, "count");
            march.Record.Set(march.Record.Int(Former), "marchType");
            march.Record.Set(MarchStatus.DEFENDING, "marchStatus");
            march.ForgetNews();
            return Tree.Of(("marchType", march.Type));
        });
        at.Add("speedupTileFreeze.php", call => Tree.Of(("neweta", Hurry(call, Hourglass.Use(call.Player, call.Form.Int("iid"))))));
        at.AddGemFinish(JobKinds.PLAYER_ACTION_WILDER, call => Left(call) is > 0 and var left ? left : null, call => Hurry(call, Left(call)));
    }

    /// <summary>Land that was just won, or searched, can't be searched again for some hours.</summary>
    public static void Rest(Turn turn, Player player, int x, int y)
    {
        if (Land(player, Terrain.Number(x, y)) is not { } tile) return;
        tile.Set(turn.Now + Rests, "freezeEndTime");
        tile.Set(Rests, "freezeNeedTimes");
        tile.Set(0, "inSurvey");
    }

    /// <summary>How many searches the ruler has begun today.</summary>
    public static int Today(Player player, long now) => player.Own.Long(Done, "day") == now / Day ? player.Own.Int(Done, "count") : 0;

    /// <summary>Whether the army searches the land on which it stands. It is told as if it were on its way.</summary>
    public static bool IsOn(Outgoing march) => march is { Type: MarchType.SURVEY, Status: MarchStatus.OUTBOUND };

    /// <summary>Nobody is left of those who searched.</summary>
    public static void Stop(Outgoing march)
    {
        if (IsOn(march)) Tile(march.City.Player, march)?.Set(0, "inSurvey");
    }

    /// <summary>What a scout tells of wild land: whether it can be searched, and when again.</summary>
    public static HashObject Tell(Turn turn, Spot target)
    {
        var tile = turn.Player(target.Ruler) is { } holder ? Land(holder, Terrain.Number(target.X, target.Y)) : null;
        return Tree.Of(("canSurveyType", HidesFinds(turn.Realm.Tables, target.Kind) ? 1 : 0),
            ("inSurvey", tile?.Int("inSurvey") ?? 0), ("freezeEndTime", tile?.Long("freezeEndTime") ?? 0));
    }

    private static bool HidesFinds(Tables tables, int land) => tables.Data.Children("canSurveyTileType").Any(kind => kind.Value.Int() == land);

    public bool Takes(Turn turn, int marchType, Party army, Spot target) => marchType == MarchType.SURVEY;

    /// <summary>Refuses: nobody is sent to search a tile. Only an army that stays there already can do it.</summary>
    public long Send(Turn turn, int marchType, Party army, Spot target, long seconds) => throw MarchOrder.Misfit;

    /// <summary>The search is over: the find is the ruler's, and his march stays.</summary>
    public Outcome? Arrive(Turn turn, int marchType, IReadOnlyList<Party> army, Spot target)
    {
        var march = Outgoing.Find(turn, army[0].March)!;
        var (item, count) = (Find(turn), Luck.Found(march.City.Player, turn.Now));
        var (x, y) = march.To;
        Rest(turn, march.City.Player, x, y);
        march.City.Player.GiveItem(item, count);
        var finds = Tree.List(new[] { Tree.Of(("itemId", item), ("count", count)) });
        march.Record.Set(MarchStatus.DEFENDING, "marchStatus");
        march.Record.Set(1, "surveyStatus");
        march.Record["rewards"] = finds;
        var news = Tree.Of(("marchStatus", MarchStatus.DEFENDING), ("surveyStatus", 1), ("rewards", finds), ("tiles", Tree.Of(("endTime", turn.Now + Rests))));
        march.TellSurvivors(news);      // else the client takes it that all stay who ever set out, also those who fell for the land
        march.Tell(news);
        return null;
    }

    /// <summary>The chest that a march has found is opened.</summary>
    public static void Opened(Player player, int march) => Outgoing.Of(player, march)?.Record.Set(0, "surveyStatus");

    private static HashObject Begin(Call call)
    {
        var march = Named(call);
        if (march.Status != MarchStatus.DEFENDING || Tile(call.Player, march) is not { } tile) throw new Refusal(Refusal.Over, "Nobody of yours stays on your land there.");
        if (!HidesFinds(call.Realm.Tables, tile.Int("tileType"))) return Refuse(Constant.ErrorCode.NothingToSurvey);
        if (tile.Long("freezeEndTime") > call.Now) return Refuse(Constant.ErrorCode.TileRests, ("tileid", tile.Int("tileId")), ("endTime", tile.Long("freezeEndTime")));
        var searchers = Outgoing.All(call.Player).Where(IsOn);
        if (searchers.FirstOrDefault(other => other.To == march.To) is { } busy)
            return Refuse(Constant.ErrorCode.KnightIsBusy, ("marchInfo", Tree.Of(("marchId", busy.Id), ("cityId", busy.City.Id))));
        var before = Today(call.Player, call.Now);
        if (before >= Daily) return Refuse(Constant.ErrorCode.SurveyedEnough);
        call.Player.Own[Done] = Tree.Of(("day", call.Now / Day), ("count", before + 1));

        var (record, way) = (march.Record, march.Home - march.Arrival);
        if (march.Type != MarchType.SURVEY) record.Set(march.Type, Former);
        record.Set(MarchType.SURVEY, "marchType");
        record.Set(MarchStatus.OUTBOUND, "marchStatus");
        record.Set(0, "surveyStatus");
        record.Remove("rewards");
        record.Set(call.Now, "marchUnixTime");
        record.Set(call.Now + Lasts, "destinationUnixTime");
        record.Set(call.Now + Lasts + way, "returnUnixTime");
        tile.Set(1, "inSurvey");
        march.ForgetNews();
        call.Turn.Plan(Marches.Event, march.Id, call.Now + Lasts);
        return Tree.Of(("marchType", MarchType.SURVEY), ("startTime", call.Now), ("endTime", call.Now + Lasts), ("returnTime", call.Now + Lasts + way));

        static HashObject Refuse(int code, params ReadOnlySpan<(string, object?)> more)
        {
            var refused = Tree.Of(more);
            refused["error_code"] = new(code);
            return refused;
        }
    }

    private static int Find(Turn turn)
    {
        var chests = turn.Realm.Tables.Data.Children("itemlist")
            .Where(item => item.Value.Int("category") == Chests)
            .Select(item => _Global.INT32(item.Key["i".Length..]))
            .ToList();
        return chests.Count > 0 ? chests[Chance.Below(chests.Count, turn.Now, 110)] : Constant.ItemId.TravellersChest;
    }

    /// <summary>How many seconds the tile of the request still rests.</summary>
    private static long Left(Call call) => Land(call.Player, call.Form.Int("mid")).Long("freezeEndTime") - call.Now;

    private static long Hurry(Call call, long seconds) => Land(call.Player, call.Form.Int("mid")) is { } tile && tile.Long("freezeEndTime") > call.Now
        ? tile.Add(-seconds, "freezeEndTime")
        : throw new Refusal(Refusal.Over, "This land has rested.");

    private static Outgoing Named(Call call) => Outgoing.Of(call.Player, call.Form.Int("mid")) ?? throw new Refusal(Constant.ErrorCode.MarchIsOver, "This march is over.");

    private static HashObject? Tile(Player player, Outgoing march) => Land(player, Terrain.Number(march.To.X, march.To.Y));

    private static HashObject? Land(Player player, int tile) =>
        player.Seed.Children("wilderness").Select(city => city.Value["t" + Text(tile)]).FirstOrDefault(found => found != null);
}
