/*
 * Writes the head of the page. Each renderer calls one of three title methods, which set the
 * title, give the place buttons their coordinates and end with ReportPlace.Line over the parts in
 * use. Reset hides the buttons, the mark and the speed before each report, so these methods switch
 * on just what they need. Date and number are written during that same reset, and therefore also
 * stand on a report that has no renderer.
 */
namespace Highmarch.Client;

// The head of the page: a picture with the result, the place, the date and the number.
public sealed partial class ReportObj
{
    private const int HeaderHeight = 296, SpeedHeight = 30, HighestCamp = 10;

    public Label picture = null!, banner = null!, result = null!, title = null!, titleMark = null!, date = null!, number = null!, speed = null!;
    public Button titleLocationBtn = null!, titleLocationBtn2 = null!;

    private void renderReportTitle(string? subString)
    {
        List<string> words = subString == null ? [] : [subString];
        // The boss's name replaces the lead-in as well, since the list starts anew here instead of
        // being added to.
        if (!IsWar && g_marchType == Constant.MarchType.EMAIL_WORLDBOSS) words = [T("WorldBoss.BossUnit_Text1")];
        else words.AddRange(Tile());
        ReportPlace.Show(titleLocationBtn, g_header!["xcoord"], g_header["ycoord"]);
        // Outside the war a transport gets no mark of conquest, even when its body says conquered.
        var isConquered = (g_marchType != Constant.MarchType.TRANSPORT || IsWar) && _Global.INT32(g_data["conquered"]) == 1;
        Mark(isConquered ? "- " + T("Common.Conquered") : "");
        title.txt = string.Join(' ', words);
        // Here the target is told by the level name in the header and has no place to go to, so
        // the title and button set above are overruled. The "or" belongs to the pattern, so the
        // war is ruled out for both march types.
        if (!IsWar && g_marchType is Constant.MarchType.PVE or Constant.MarchType.ALLIANCEBOSS)
        {
            titleLocationBtn.SetVisible(false);
            title.txt = $"{subString} {T(HeaderText("side0LevelName"))}";
        }
        ReportPlace.Line(title, titleLocationBtn, titleMark);
    }

    /// <summary>The name of the target and its level; a castle is known by its lord.</summary>
    private IEnumerable<string> Tile()
    {
        var (type, level) = (Header("tiletype"), Header("tilelv"));
        if (IsWar) return [T(AvaUtility.GetTileNameKey(type))];
        if (g_header!.Contains("tiletype") && type != Constant.TileType.CITY)
        {
            // The march type is asked before the tile type, so a gathering report names its
            // resource even on a tile of type 60 to 69. A type without a known name yields an
            // empty string, and then the level stands alone.
            var name = g_marchType switch
            {
                Constant.MarchType.COLLECT_RESOURCE => CollectionResourcesMgr.GetResourceName(_Global.INT32(g_data["type"])),
                Constant.MarchType.COLLECT => T("Newresource.tile_name_Nolevel"),
                _ when type is >= 60 and <= 69 => Message.Instance.ParseTileType(type, _Global.INT32(g_data["tileKind"])),
                _ => MapView.instance.TileTypeNames.GetValueOrDefault(_Global.GetString(type)) ?? "",
            };
            return name == "" ? [Level(level)] : [name, Level(level)];
        }
        // A barbarian camp is told only when defid is present and 0. Otherwise no words are added,
        // and the title is the lead-in alone.
        if (!g_header.Contains("defid") || Header("defid") != 0) return [];
        // Levels above 10 belong to the second camp and are counted from 1 again: 12 becomes
        // BarbarianCamp2 with level 2, while 10 stays BarbarianCamp with level 10.
        return level > HighestCamp ? [T("Common.BarbarianCamp2"), Level(level - HighestCamp)] : [T("Common.BarbarianCamp"), Level(level)];
    }

    private static string Level(int level) => _Global.Level(level);

    /// <summary>Writes the title of a report on troops that went from one own city to another.</summary>
    private void renderTitleForReassign(string subString)
    {
        // Init lets this label draw rich text, so the city's name passes through Plain before it
        // is put in.
        title.txt = $"{subString} {_Global.Plain(GameMain.Instance.getCityNameById(Header("atkCityId")))}";
        ReportPlace.Show(titleLocationBtn, g_header!["atkxcoord"], g_header["atkycoord"]);
        // The mark serves as the second half of the title: the city left, its button, then the
        // city reached and its button.
        Mark($"{T("Common.To").ToLowerInvariant()} {_Global.Plain(GameMain.Instance.getCityNameById(Header("defCityId")))}");
        ReportPlace.Show(titleLocationBtn2, g_header["xcoord"], g_header["ycoord"]);
        ReportPlace.Line(title, titleLocationBtn, titleMark, titleLocationBtn2);
    }

    private void renderTitleForRoziri(string subString)
    {
        title.txt = $"{subString} {Level(Header("tilelv"))}";
        ReportPlace.Show(titleLocationBtn, g_header!["xcoord"], g_header["ycoord"]);
        ReportPlace.Line(title, titleLocationBtn);
        if (Header("heroRoziriSpeed") <= 0) return;
        speed.SetVisible(true);
        speed.txt = Datas.GetFormattedString("Newresource.Report_Miningspeed", Header("heroRoziriSpeed"));
        // Reset has put the height back to 296; the line for the speed makes it 326. The page is
        // laid out after the renderer returns, so the parts below take the new height into
        // account.
        header.rect.Height = HeaderHeight + SpeedHeight;
    }

    private void Mark(string text)
    {
        titleMark.SetVisible(text != "");
        titleMark.txt = text;
    }

    private void ShowDateAndNumber()
    {
        date.txt = HeaderText("date");
        number.txt = $"{T("ModalMessagesViewReports.ReportNo")}: {HeaderText("rid")}";
    }
}
