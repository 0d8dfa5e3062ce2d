using System.Globalization;

namespace Highmarch.Client;

// Marches: the player's own, and those that come to attack him.
public sealed partial class UpdateSeed
{
    // PERF: sixty marches with all kinds of troops come at a time, so the names are made once.
    private static readonly string[] Kinds = Enumerable.Range(1, 34).Select(kind => kind.ToString(CultureInfo.InvariantCulture)).ToArray();
    private static readonly (string Told, string Count, string Return)[] Units =
        Array.ConvertAll(Kinds, kind => ("u" + kind, "unit" + kind + "Count", "unit" + kind + "Return"));

    /// <summary>An entry of the news: the march, its city, and what the state holds of it. That is null for marches that are not the player's own.</summary>
    private readonly record struct MarchNews(HashObject Told, int City, int Id, HashObject? Own);

    private HashObject? Own(int city, int march) => seed.At("outgoing_marches", "c" + city, "m" + march);

    public void update_march(HashObject node)
    {
        foreach (var (city, marches) in node)
            foreach (var (march, told) in marches)
                if (!TakeAttack(city, march, told))
                {
                    var (cityId, id) = (IdIn(city, "c"), IdIn(march, "m"));
                    TakeMarch(new(told, cityId, id, Own(cityId, id)));
                }
        if (Due(ref needCheckQuestCntForMarch)) Quests.Instance.checkForMarch();
        DailyQuestHelper.CheckFightWorldMapQuestProgress(node);
    }

    /// <summary>A march that the player did not send begins or ends its attack. False: it is something else.</summary>
    private bool TakeAttack(string city, string march, HashObject told)
    {
        if (told.Contains("score") && seed.At("outgoing_marches", city) is { } own && !own.Contains(march))
        {
            seed.Make("queue_atkinc")[march] = told;
            if (told["players"] is { HasChildren: true } players)
            {
                var (name, player) = players.First();
                if (seed.At("players", name) == null) seed.Make("players")[name] = player;
            }
            Watchtower.Instance.UpdateAtkinc(march, told, seed);
            return true;
        }
        if (!Is(told, Constant.MarchStatus.INACTIVE) || seed.At("queue_atkinc", march) == null) return false;
        seed["queue_atkinc"]!.Remove(march);
        updateMarchWithElse(told, IdIn(city, "c"), IdIn(march, "m"));
        return true;
    }

    private void TakeMarch(MarchNews march)
    {
        if (march.Own is { } own) TakeTimes(march, own);
        if (march.Told["fght"] is { } fight) TakeFight(march, fight["s1"]);
        var told = march.Told;
        if (_Global.INT32(told["conquered"]) == 1) TakeConquest(march);
        else if (Is(told, Constant.MarchStatus.DEFENDING)) TakeStay(march);
        else if (Is(told, Constant.MarchStatus.INACTIVE)) End();
        else if (told["fromPlayerId"] is { } sender && _Global.INT32(sender) == Datas.Instance.tvuid()) TakeNumber(march);
        else if (told["type"] is not { } type || _Global.INT32(type) != Constant.MarchType.REINFORCE) End();

        void End() => updateMarchWithElse(told, march.City, march.Id);
    }

    private static void TakeTimes(MarchNews march, HashObject own)
    {
        var told = march.Told;
        var gathers = _Global.INT32(own["marchType"]) is Constant.MarchType.COLLECT or Constant.MarchType.COLLECT_RESOURCE;
        var changed = gathers && (Is(told, Constant.MarchStatus.DEFENDING) || Is(told, Constant.MarchStatus.RETURNING));
        if (changed)
        {
            Time("startTime", "marchUnixTime");
            Time("endTime", "destinationUnixTime");
            Time("returnUnixTime", "returnUnixTime");
            Time("returningTime", "destinationUnixTime");
            own["marchStatus"] = told["marchStatus"];
        }
        else
            foreach (var name in (string[])["marchUnixTime", "destinationUnixTime", "returnUnixTime"])
                changed |= Time(name, name);
        // The record of a rally's march may still tell what it did when it was written: it would wait again in the midst of its way home.
        if (changed && March.Instance.getMarchWithCityId(march.Id, march.City) is { InRally: false } known) known.mergeDataFrom(own);

        bool Time(string from, string to)
        {
            if (told[from] is not { } time) return false;
            own[to] = time;
            return true;
        }
    }

    /// <summary>Takes over how many of a march's troops have survived its fight. Troops of a march that is not known any more are at home already.</summary>
    private void TakeFight(MarchNews march, HashObject? troops)
    {
        if (march.Own != null) March.clearMarchReturnCount(march.Own);
        foreach (var (unit, told) in troops ?? [])
        {
            var kind = IdIn(unit, "u");
            var alive = told["a1"] ?? told["1"];
            if (march.Own is { } own)
            {
                own["unit" + kind + "Return"] = alive ?? new(0);
                March.Instance.updateMarchVOReturn(march.City, march.Id, _Global.GetString(kind), _Global.INT32(alive));
            }
            else Add(seed.Make("units", "city" + march.City, "unt" + kind), _Global.INT32(alive));
        }
    }

    private void TakeConquest(MarchNews march)
    {
        if (march.Own is not { } own) return;
        if (march.Told["marchStatus"] is { } status) own.Make("marchStatus").Value = status.Value;
        March.Instance.syncSeedMarch(march.City, march.Id);
        if (_Global.INT32(own["toTileType"]) is Constant.TileType.CITY or Constant.TileType.RUINEDCAMP) return;
        if (seed.At("wilderness", "city" + march.City, "t" + _Global.GetString(own["toTileId"])) == null) GameMain.Instance.getMapController()?.repaint(true);
    }

    /// <summary>The server has numbered a march that was sent from here.</summary>
    private static void TakeNumber(MarchNews march)
    {
        if (march.Own is { } own && march.Told.Keys.All(key => own[key]?.Value != null)) own.Make("marchId").Value = _Global.GetString(march.Id);
    }

    /// <summary>Whether the news tell that status; most tell none.</summary>
    private static bool Is(HashObject told, int status) => told["marchStatus"] is { } value && _Global.INT32(value) == status;

    /// <summary>Marches that were sent from another device. Only those that have just left are told so.</summary>
    public void updateMarchId(HashObject node)
    {
        foreach (var (city, marches) in node)
            foreach (var (_, march) in marches)
                if (_Global.INT32(march["marchStatus"]) == Constant.MarchStatus.INACTIVE)
                    seed.Make("outgoing_marches", city)["m" + _Global.GetString(march["marchId"])] = march;
    }

    /// <summary>All attacks that are on their way.</summary>
    public void update_atkinc(HashObject node)
    {
        seed["queue_atkinc"] = node;
        Watchtower.Instance.SynDataWithSeed();
    }
}
