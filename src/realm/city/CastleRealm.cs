/*
 * Answers the orders a ruler gives for one city: tax, levy, games, the gate and a list of its wild
 * land. Open ties each address to a handler, which finds the city through the calling player,
 * refuses what breaks a rule and then changes the city's stats. Levy and Games move the same mood
 * figure, pop/a2, in opposite directions. Both gate addresses end in MoveGate, so they share one
 * rest.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>What the castle decides for its whole city: tax, levy, games, gate.</summary>
internal sealed class CastleRealm : IArea
{
    /// <summary>
    /// Cheer is at once the mood a levy needs, the mood it costs and the mood that games bring.
    /// </summary>
    private const int Festival = 2, Race = 3, Cheer = 20, GateRest = 300;

    public void Open(Endpoints at)
    {
        at.Add("changeTax.php", ChangeTax);
        at.Add("levyGold.php", Levy);
        at.Add("coliseumEvent.php", Games);
        at.Add("gate.php", call =>
        {
            MoveGate(call, call.Player.City(call.Form), call.Form.Int("state"));
            return null;
        });
        at.AddMessage<PBData.PBMsgReqGate, PBData.PBMsgResGate>("gate_proto.php", (call, request) => new()
        {
            gateCoolTime = MoveGate(call, call.Player.City(request.cid), request.state), reqmicrotime = call.Now, resmicrotime = call.Now,
        });
        at.Add("getCityWilds.php", Wilds);
        at.Add("showSkill.php", Strength.Of);
    }

    private static HashObject? ChangeTax(Call call)
    {
        var rate = call.Form.Int("rate");
        if (rate is < 0 or > 100) throw new Refusal(Refusal.BadRequest, "A tax lies between 0 and 100.");
        call.Player.City(call.Form).Stats.Set(rate, "gold", "a1");
        return null;
    }

    /// <summary>Ten gold from everybody, once a day, who like it as little as a year of high taxes.</summary>
    private static HashObject? Levy(Call call)
    {
        var city = call.Player.City(call.Form);
        // The bound equals what is taken below, so a levy can't push the mood under zero: 20
        // leaves 0, and 19 is refused.
        if (city.Stats.Long("pop", "a2") < Cheer) throw new Refusal(Refusal.NotNow, "The people are too unhappy.");
        // This is the number of a day, not a span: a levy late in one day doesn't bar another
        // early in the next.
        var today = call.Now / Day;
        if (call.Player.Own.Long("levies", city.Key) == today) throw new Refusal(Refusal.NotNow, "The people have paid a levy today.");
        call.Player.Own.Set(today, "levies", city.Key);
        city.Give(City.Gold, 10 * city.Stats.Long("pop", "a0"));
        city.Stats.Add(-Cheer, "pop", "a2");
        return null;
    }

    /// <summary>A festival costs food, a race gold.</summary>
    private static HashObject? Games(Call call)
    {
        var city = call.Player.City(call.Form);
        var cost = call.Form.Int("eventid") switch
        {
            Festival => City.Food,
            Race => City.Gold,
            var other => throw new Refusal(Refusal.BadRequest, $"There is no event {other}."),
        };
        city.Spend(cost, 10 * city.Stats.Long("pop", "a0"));
        // Mood stops at 100, so 90 becomes 100 and not 110, though the full price is paid.
        city.Stats.Set(Math.Min(100, city.Stats.Long("pop", "a2") + Cheer), "pop", "a2");
        return null;
    }

    /// <summary>1 leads the troops out to defend the city, 0 hides them. Then the gate rests until the time that is returned.</summary>
    private static long MoveGate(Call call, City city, int state)
    {
        if (state is not (0 or 1)) throw new Refusal(Refusal.BadRequest, "A gate is open or closed.");
        // The entry is found by the city id it holds, not by its key; First throws if the city has
        // none.
        var rest = call.Player.Seed.Children("gateCoolTime").First(entry => entry.Value.Int("cityId") == city.Id).Value;
        var until = rest.Long("tkGateTime");
        // The refusal carries the time at which the rest ends; once call.Now equals it, the gate
        // moves again.
        if (until > call.Now) throw new Refusal(Refusal.NotBefore, "The gate can't be moved yet.", until.ToString(CultureInfo.InvariantCulture));
        DefenceRealm.CallBack(call.Realm, city);
        rest.Set(call.Now + GateRest, "tkGateTime");
        city.Stats.Set(state.ToString(CultureInfo.InvariantCulture), "gate");
        return call.Now + GateRest;
    }

    private static HashObject Wilds(Call call)
    {
        var tiles = call.Player.Seed.At("wilderness", call.Player.City(call.Form).Key);
        return Tree.Of(("wilderness", tiles ?? new HashObject()), ("surveyCount", Surveys.Today(call.Player, call.Now)), ("surveyLimit", Surveys.Daily));
    }
}
