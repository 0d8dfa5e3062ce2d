using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What the castle does for its whole city: gate, tax, levy, games, and the wild land that the city holds.</summary>
public sealed partial class Castle
{
    private const int Festival = 2, ChariotRace = 3;

    private readonly Dictionary<int, long> curCityGateCoolTime = [];
    private HashObject seed = [];

    public static Castle Instance => Stage.Current.One<Castle>();

    /// <summary>How many wild tiles are being surveyed, and how many may be at once, as last told.</summary>
    public int SurveyCount { get; private set; }
    public int SurveyLimit { get; private set; }

    private static int City => GameMain.Instance.getCurCityId();

    public void init(HashObject seed)
    {
        this.seed = seed;
        curCityGateCoolTime.Clear();
        foreach (var (_, gate) in seed["gateCoolTime"] ?? [])
            curCityGateCoolTime[_Global.INT32(gate["cityId"])] = _Global.INT64(gate["tkGateTime"]);
    }

    /// <summary>The current city's gate stays as it is until then.</summary>
    public long GetCurCityTKGateCoolTime() => curCityGateCoolTime.GetValueOrDefault(City);

    /// <summary>Hides a city's troops ("0") or leads them out to defend it ("1"). Asks nothing when they are there already.</summary>
    public void sanctuaryChange(int cityId, string sanctype, OkFunc? successFunc)
    {
        if (_Global.GetString(seed.At("citystats", "city" + cityId, "gate")) == sanctype) return;
        if (!GameMain.Instance.UseProtoBuffer)
        {
            VeskNet.reqSanctuaryChange([cityId, sanctype], successFunc);
            return;
        }
        VeskNet.RequestForGPB("gate_proto.php", new PBData.PBMsgReqGate { cid = cityId, state = _Global.INT32(sanctype) }, bytes =>
        {
            var rest = _Global.DeserializePBMsgFromBytes<PBData.PBMsgResGate>(bytes ?? []).gateCoolTime;
            if (curCityGateCoolTime.ContainsKey(cityId)) curCityGateCoolTime[cityId] = rest;
            successFunc?.Invoke([]);
        });
    }

    public void raiseGoldModal() => VeskNet.reqraiseGoldModal([City], static _ => { });

    public void increaseHappinessModal() => VeskNet.reqIncreaseHappinessModal([City, Festival], static _ => { });

    public void chariotRaceModal() => VeskNet.reqChariotRaceModal([City, ChariotRace], static _ => { });

    /// <summary>Asks for another tax rate, in whole per cent.</summary>
    public void changeTaxModal(int newTaxRate, OkFunc? successFunc)
    {
        if (newTaxRate >= 0) VeskNet.reqChangeTaxModal([City, newTaxRate], successFunc);
    }

    public void cityActionAbandon(int tileID, int cityID, int xcoord, int ycoord, OkFunc? successFunc) =>
        VeskNet.reqCityActionAbandon([cityID, xcoord, ycoord, tileID], successFunc);

    public bool HasSelectiveDefense() => HasSelectiveDefenseByCityId(City);

    /// <summary>Whether some of the city's troops are told to defend it.</summary>
    public bool HasSelectiveDefenseByCityId(int cityId)
    {
        foreach (var (name, count) in seed.At("selective_defense", "c" + cityId) ?? [])
            if (name.StartsWith('u') && _Global.INT64(count) > 0) return true;
        return false;
    }
}
