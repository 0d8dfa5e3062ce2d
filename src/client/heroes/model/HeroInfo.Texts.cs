using System.Globalization;

namespace Highmarch.Client;

// How he is shown. Texts and pictures are those of his type; a type that the table does not know has none.
public sealed partial class HeroInfo
{
    public string Name => Datas.getArString(Row?.NAME);
    public string Legend => Datas.getArString(Row?.LEGEND);
    public string UnlockDescription => Datas.getArString(Row?.UNLOCK_DESCRIPTION);
    public string Head => Row?.HEAD_ICON ?? "";
    public string HeadBack => Row?.HEADBACKGROUND_ICON ?? "";
    public string HeadSmall => Row?.ICON ?? "";
    public string[] Troop_Type => Row?.TROOP_TYPE.Split('*') ?? [];
    public int BasicCrit => Row?.CRIT ?? 0;
    public int BasicCritDmg => Row?.CRITDMG ?? 0;

    /// <summary>What is left of his sleep, in its two largest units: "1h2m".</summary>
    public string SleepTimeDescripiton => _Global.timeFormatShortStrNotNull(SleepTime, false);

    private static string Text(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
