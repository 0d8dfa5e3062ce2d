using System.Globalization;

namespace Highmarch.Client;

/// <summary>A call for help in the alliance's chat.</summary>
public sealed class AllianceRequest
{
    public City? city;
    public int Id;
    /// <summary>One of <see cref="Constant.AllianceRequestType"/>.</summary>
    public int Type;
    /// <summary>Gold, food, wood, stone and ore.</summary>
    public long[] Res = new long[5];

    /// <summary>Friends have sent all the goods, or who has asked is gone: then no city is named.</summary>
    public bool IsOver => city is not { cityId: > 0 } || Type == Constant.AllianceRequestType.RESOURCE && Sum() == 0;

    /// <summary>The request as a line of the chat.</summary>
    public override string ToString()
    {
        var place = $"({city?.x ?? 0},{city?.y ?? 0})";
        return Type == Constant.AllianceRequestType.RESOURCE
            ? Datas.getArStringWithParams("Alliance.iNeed", ResString(Res), place)
            : Datas.getArString("Alliance.NeedReinforcement") + " " + place;
    }

    /// <summary>The amounts above 0 with their names.</summary>
    public static string ResString(long[]? resources) => resources is { Length: 5 }
        ? string.Join(',', resources.Select((amount, i) => (amount, i)).Where(it => it.amount > 0)
            .Select(it => _Global.NumSimlify(it.amount) + " " + Datas.getArString("ResourceName.a" + _Global.GetString(it.i))))
        : "";

    public string ResValues() => string.Join(',', Res.Select(amount => amount.ToString(CultureInfo.InvariantCulture)));

    public long Sum() => Res.Sum();
}
