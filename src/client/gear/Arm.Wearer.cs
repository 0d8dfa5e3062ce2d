using System.Runtime.CompilerServices;
using Highmarch.Engine;

namespace Highmarch.Client;

// Which knight wears a piece, as tips tell it.
public sealed partial class Arm
{
    /// <summary>Which piece each label waits to hear of: by the time of the answer it may show another.</summary>
    private sealed class Asked { public readonly ConditionalWeakTable<Label, Arm> For = []; }

    /// <summary>"" for nobody, and while the server is asked; its answer goes to the label.</summary>
    public string GetKightNameString(Label label)
    {
        var asked = Stage.Current.One<Asked>().For;
        asked.Remove(label);
        if (KnightID <= 0) return "";
        if (CityId != 0) return Wearer();
        asked.Add(label, this);
        VeskNet.getKnightDes(PlayerID, reply =>
        {
            if (reply["des"] is { } told && _Global.INT32(told["cityType"]) is not 0 and var city) (KnightName, CityId) = (_Global.GetString(told["knightName"]), city);
            if (!asked.TryGetValue(label, out var shown) || shown != this) return;
            asked.Remove(label);
            if (label.Alive) label.txt = CityId == 0 ? "" : Wearer();
        }, null);
        return "";
    }

    private string Wearer() => Datas.getArStringWithParams("Gear.Wearer", _Global.Plain(General.Instance.getKnightShowName(KnightName, CityId)), CityId);
}
