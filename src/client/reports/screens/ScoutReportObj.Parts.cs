/*
 * Turns one part of a scout's report into a title and a body. Fill picks the kind by the key that
 * the data holds, and the method for that kind returns the title while it leaves the body in
 * shared fields: text in inforLabel, or pictures with numbers in cells, with g_isPic set. Both are
 * only added to here, so setData empties them before it calls Fill, and measures the height from
 * them afterwards. Id reads the number out of keys such as u5 or frt52, and entries whose key it
 * refuses are skipped.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// What each part tells. An entry that can't be read is left out.
public sealed partial class ScoutReportObj
{
    private static string Text(object? value) => _Global.GetString(value);

    /// <summary>Fills this part of the report, and returns its title.</summary>
    private string Fill(HashObject data)
    {
        // The first key found decides and the rest is ignored: data with both unts and frt would
        // show the troops alone.
        if (data["tile"] is { } tile) return Survey(tile);
        if (data["unts"] is { } troops) return Troops("ScoutReport.AvaTroop", troops);
        if (data["defending_unts"] is { } defenders) return Troops("ScoutReport.DefTroop", defenders);
        // A key frt52 gives id 52 and the name fortName.f52. An id that Walls doesn't include
        // gives null, which Lines leaves out.
        if (data["frt"] is { } walls)
            return Lines(T("Common.Fortification"), walls,
                (key, count) => Id(key, "frt") is var id && Walls.Instance.isIncludedUnit(id) ? $"{T("fortName.f" + Text(id))}: {Text(count)}" : null);
        // Building 0 exists, so only -1 is refused here, while troops, studies and items need an
        // id above 0. A kind that stands several times has one line: b11 with [3, 1] lists both
        // levels, parted by a comma, each passed through Level.
        if (data["blds"] is { } buildings)
            return Lines($"{T("Common.Building")} {T("Common.Levels")}", buildings,
                (key, levels) => Id(key, "b") is > -1 and var id
                    ? $"{T("buildingName.b" + Text(id))}: {string.Join(',', Values(levels).Select(level => Level(id, level)))}"
                    : null);
        if (data["tch"] is { } studies) return Lines(T("Common.Research"), studies, Study);
        if (data.Contains("rsc") || data.Contains("lootitemcount")) return Goods(data["rsc"], data["lootitemcount"]);
        // These three may come together, so each one found adds its own line, in this fixed order.
        // With none of them only the title remains.
        foreach (var (key, name) in ((string, string)[])[("hap", "Common.Happiness"), ("pop", "Common.Population"), ("gld", "Common.Silver")])
            if (data[key] is { } count) AddLine($"{T(name)}: {_Global.NumFormat(_Global.INT64(count))}");
        return T("Common.CityOverview");
    }

    /// <summary>Whether the land can be searched, or when again.</summary>
    private string Survey(HashObject tile)
    {
        // What is left of the freeze. Below 1 it counts as over.
        var left = _Global.INT64(tile["freezeEndTime"]) - GameMain.unixtime;
        inforLabel.mystyle.Alignment = Align.UpperCenter;
        inforLabel.mystyle.Normal.TextColor = Constant.ColorValue.ToRGBA(182, 82, 8);
        // The order matters: land that can't be searched says so whatever the other values are,
        // and the time left is told only when nobody is searching and the freeze still runs.
        if (_Global.INT32(tile["canSurveyType"]) == 0) inforLabel.txt = T("Common.CannotSurvey");
        else if (_Global.INT32(tile["inSurvey"]) != 0) inforLabel.txt = T("ModalMeessagesViewReport.TileOwnerSurveying");
        else if (left < 1) inforLabel.txt = T("March.ReadytoSurvey");
        else
        {
            (inforLabel.mystyle.Alignment, inforLabel.txt, inforLabel.rect.X) = (Align.UpperLeft, T("OpenPalace.TileRecovering") + ": ", 220);
            inforLabel.mystyle.Normal.TextColor = Constant.ColorValue.ToRGBA(64, 42, 19);
            // Measured after the text is set, because the time is placed 5 behind the right edge
            // of this label.
            inforLabel.rect.Width = _Global.GUICalcWidth(inforLabel.mystyle, inforLabel.txt) + 1;
            timeLabel.SetVisible(true);
            (timeLabel.txt, timeLabel.rect.X, timeLabel.rect.Y) = (_Global.timeFormatStr(left), inforLabel.rect.Right + 5, g_inforStartY);
        }
        return T("ModalMessagesViewReports.SurveyStatus");
    }

    /// <summary>A count may be a text, such as "about 400", which stands there in small letters.</summary>
    private string Troops(string title, HashObject troops)
    {
        g_isPic = true;
        foreach (var (key, count) in troops)
        {
            if (Id(key, "u") is not (> 0 and var id)) continue;
            var (value, isNumber) = (Text(count), Text(count).All(char.IsAsciiDigit));
            // A text is shown as it stands, with the picture. A number needs to be other than 0
            // and of a unit that Barracks includes: 1400 gets picture and formatting, 0 only the
            // bare figure without a picture.
            var isKnown = !isNumber || _Global.INT64(value) != 0 && Barracks.Instance.isIncludedUnit(id);
            cells.Add((isKnown ? TextureMgr.Instance.UnitSpt.GetTile("ui_" + Text(id)) : null, isKnown && isNumber ? _Global.NumFormat(_Global.INT64(value)) : value));
            (number.mystyle.FontSize, number.mystyle.WordWrap, number.mystyle.RichText) = isNumber ? (21, true, true) : (15, false, false);
        }
        return T(title);
    }

    private string Goods(HashObject? resources, HashObject? items)
    {
        g_isPic = true;
        // Sorted by the number in the key, so r1, r3, r2 appear as 1, 2, 3. The items follow
        // behind in the order they come.
        foreach (var (id, amount) in (resources ?? []).Select(entry => (Id: Id(entry.Key, "r"), entry.Value)).Where(entry => entry.Id >= 0).OrderBy(entry => entry.Id))
            cells.Add((TextureMgr.Instance.ElseIconSpt.GetTile("icon_rec" + Text(id)), _Global.NumFormat(_Global.INT64(amount))));
        foreach (var (key, count) in items ?? [])
            if (Id(key, key[..1]) is > 0 and var id) cells.Add((TextureMgr.Instance.LoadTileOfItem(id), _Global.NumFormat(_Global.INT64(count))));
        return T("Common.Resource");
    }

    /// <summary>Studies, and what a ruler has learned for the war of the alliances.</summary>
    private static string? Study(string key, HashObject level)
    {
        // A key with avaps ends here even if the skill isn't found, and then gives no line.
        if (Id(key, "avaps") is > 0 and var skill) return GameMain.Ava.PlayerSkill.GetPlayerSkill(skill) is { } known ? $"{known.Name}: {Text(level)}" : null;
        return Id(key, "t") is > 0 and var id ? $"{T("techName.t" + Text(id))}: {Text(level)}" : null;
    }

    /// <summary>Levels of a higher rank are counted anew, with a star for each.</summary>
    private static string Level(int type, HashObject level)
    {
        var real = _Global.INT32(level);
        // Without the table, or without a row for this level, the real level is shown unchanged.
        // Otherwise a row with prestige 2 and level 3 gives "** 3".
        if (GameMain.GdsManager.GetGds<GDS_Building>()?.getPrestigeDataFromRealLv(type, real) is not { } shown) return Text(real);
        var rank = _Global.INT32(shown["prestige"]);
        return rank == 0 ? Text(shown["level"]) : $"{new string('*', rank)} {Text(shown["level"])}";
    }

    /// <summary>
    /// Hands the title back untouched, so that Fill can return it in the same step. A null from the
    /// line function drops that entry.
    /// </summary>
    private string Lines(string title, HashObject entries, Func<string, HashObject, string?> line)
    {
        foreach (var (key, value) in entries)
            if (line(key, value) is { } text) AddLine(text);
        return title;
    }

    private void AddLine(string text) => inforLabel.txt += text + "\n";

    private static IEnumerable<HashObject> Values(HashObject list) => list.Select(entry => entry.Value);

    /// <summary>The number behind the letters; -1 for a key of another kind.</summary>
    private static int Id(string key, string letters) =>
        key.StartsWith(letters, StringComparison.Ordinal) && int.TryParse(key.AsSpan(letters.Length), System.Globalization.CultureInfo.InvariantCulture, out var id) ? id : -1;
}
