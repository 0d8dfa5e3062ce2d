using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// What the row of a march in the list of works says.
public sealed partial class MarchVO
{
    private (string Key, int X, int Y, int Troops, string Text) titled = ("", 0, 0, 0, "");

    /// <summary>The title of a march that does not come home; those keep the name of their status.</summary>
    private void NameWay()
    {
        if (ComesHome) return;
        if (marchStatus == MarchStatus.DEFENDING) Title(marchType == MarchType.AVA_SENDTROOP ? "March.deployStatus" : "March.EncampStatus");
        else if (Gathers) Gathering();
        else if (InRally) titleStr = $"{marchStatusStr} ( {toXCoord},{toYCoord})";
        else if (MarchKind.Of(marchType).Way is { } key) Title(key);
    }

    private void Gathering()
    {
        if (toXCoord == 0 || toYCoord == 0) titleStr = "";
        else Title(marchType == MarchType.COLLECT ? "Newresource.march_gathering" : "Newresource.march_gathering2");
    }

    // PERF: asked for each second by each march, so a text is made only when it says something else.
    private void Title(string key)
    {
        if (ReferenceEquals(titleStr, titled.Text) && (titled.Key, titled.X, titled.Y, titled.Troops) == (key, toXCoord, toYCoord, unitTotalReturn)) return;
        var troops = _Global.NumSimlify(unitTotalReturn);
        titleStr = key == "March.deployStatus" ? Datas.getArStringWithParams(key, troops) : Datas.getArStringWithParams(key, toXCoord, toYCoord, troops);
        titled = (key, toXCoord, toYCoord, unitTotalReturn, titleStr);
    }
}
