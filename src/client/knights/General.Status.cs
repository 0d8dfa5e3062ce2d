using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// Who is at home and who is on a march.
public sealed partial class General
{
    /// <summary>Notes whether a knight is free or on the march. Nothing happens when the city has no such knight.</summary>
    public void setGeneralStatus(int cityId, int knightId, int status)
    {
        if (Record(cityId, knightId) is not { } knight) return;
        if (knight["knightStatus"] is { } known) known.Value = Text(status);
        else VeskNet.reportErrorToServer("General  setGeneralStatus : ", null, null, $"cityId: {Text(cityId)}knightId : {Text(knightId)}status : {Text(status)}", false);
    }

    /// <summary>See <see cref="GeneralStatus"/>; 0 when the city has no such knight.</summary>
    public int getGeneralStatus(int cityId, int knightId) => _Global.INT32(Record(cityId, knightId)?["knightStatus"]);

    /// <summary>Asks the server who is at home, and then tells whom the player can choose.</summary>
    public void refreshGeneralStatus(Action<List<GeneralInfoVO>>? callback, int selected)
    {
        var city = City;
        VeskNet.GetGeneralStatues(city, reply =>
        {
            foreach (var (_, told) in reply["data"] ?? []) setGeneralStatus(city, Id(told), _Global.INT32(told["knightStatus"]));
            callback?.Invoke(getMarchAbleKinghtList(selected));
        }, null);
    }
}
