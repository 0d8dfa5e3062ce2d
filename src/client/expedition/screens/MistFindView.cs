namespace Highmarch.Client;

/// <summary>How a find or a leader's skill looks wherever it is shown.</summary>
internal static class MistFindView
{
    private const int Hundredths = 1;

    public static DataTable.ExpeditionBuff? Row(int id) => GameMain.GdsManager.GetGds<GDS_ExpeditionBuff>()?.GetItemById(id);
    public static DataTable.ExpeditionBuff? Row(string id) => Row(int.TryParse(id, System.Globalization.CultureInfo.InvariantCulture, out var number) ? number : 0);

    /// <summary>Whatever the table lacks leaves the widgets empty.</summary>
    public static void Show(DataTable.ExpeditionBuff? row, Label? icon, Label? name, Label? about)
    {
        Picture(icon, row?.ICON);
        name?.txt = Datas.getArString(row?.NAME);
        about?.txt = row == null ? "" : About(row);
    }

    public static string About(DataTable.ExpeditionBuff row) => About(row.DESCRIPTION, MistRules.Value(row), row.VALUE_TYPE);
    public static string About(string key, float value, int type) => Datas.getArStringWithParams(key, type == Hundredths ? value / 100 : value);

    /// <summary>A tile of the shared icons, else a picture of the expedition's own.</summary>
    public static void Picture(Label? label, string? name)
    {
        if (label == null) return;
        label.useTile = true;
        label.tile = TextureMgr.Instance.GetHeroSpt.GetTile(name ?? "");
        if (label.tile?.prop != null || string.IsNullOrEmpty(name)) return;
        label.useTile = false;
        label.setBackground(name, TextureType.MISTEXPEDITION);
    }
}
