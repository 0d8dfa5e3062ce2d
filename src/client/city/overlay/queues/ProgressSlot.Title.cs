using System.Globalization;

namespace Highmarch.Client;

// The words on a job's row.
public sealed partial class ProgressSlot
{
    // PERF: the row is refreshed with every frame, its words only change with the second.
    private (int Time, string Title, bool ShowTime) written;

    private void priv_updateTitleText()
    {
        var item = element!;
        var now = (timeRemaining, item.titleStr, item.showTime);
        if (written == now) return;
        written = now;
        var time = _Global.timeFormatStr(timeRemaining);
        if (item.titleStr != "")
        {
            title!.txt = item.showTime ? item.titleStr + " " + time : item.titleStr == Datas.getArString("Newresource.march_gathering") ? "" : item.titleStr;
            return;
        }
        switch (item.classType)
        {
            case QueueType.TrainningQueue or QueueType.WallTrainingQueue: UIElementMgr.Measured(() => WriteTraining(item, time)); break;
            case QueueType.HealQueue: title!.txt = $"{item.itemName} ({(item as ITroopJob)?.Amount ?? 0}) {time}"; break;
            case QueueType.BuildingQueue: WriteBuilding(item, time); break;
            default: title!.txt = Named(level, time); break;
        }
    }

    private string Named(int shownLevel, string time) =>
        shownLevel < 1 ? buildingName + " " + time : _Global.WithLevel(buildingName, shownLevel) + " " + time;

    private void WriteBuilding(QueueItem item, string time)
    {
        var shown = GameMain.GdsManager.GetGds<GDS_Building>()?.getPrestigeDataFromRealLv(item.itemType, item.level);
        var prestige = _Global.INT32(shown?["prestige"]);
        title!.txt = Named(prestige < 1 ? level : _Global.INT32(shown?["level"]), time);
        title.rect.X = prestige < 1 ? 5 : STAR_WIDTH + (prestige - 1) * STAR_OFFSET + 5;
        var x = title.rect.X - l_star1.rect.Width - 5;
        for (var i = 0; i < Stars.Length; i++, x -= STAR_OFFSET)
        {
            Stars[i].rect.X = x;
            Stars[i].SetVisible(prestige > i);
        }
    }

    /// <summary>Where more come out than went in, a tag between name and time tells how many times as many.</summary>
    private void WriteTraining(QueueItem item, string time)
    {
        var amount = (item as ITroopJob)?.Amount ?? 0;
        var ratio = item.classType == QueueType.TrainningQueue ? (item as ITroopJob)?.Ratio ?? 0 : 0;
        l_ratio.SetVisible(ratio > 0);
        if (ratio <= 0)
        {
            title!.txt = $"{item.itemName} ({amount}) {time}";
            return;
        }
        title!.txt = $"{item.itemName} ({amount}";
        l_ratio.rect.X = title.rect.X + MathF.Ceiling(title.GetWidth());
        l_ratio.txt = "x" + ratio.ToString("G7", CultureInfo.InvariantCulture);
        title.txt = priv_leaveBlank(l_ratio, ")") + " " + time;
    }

    /// <summary>The title with blanks up to the end of a label that lies over it, then the closing text.</summary>
    private string priv_leaveBlank(Label label, string closing)
    {
        // The closing text begins where the label ends, not below it.
        var (text, end) = (title!.txt, label.rect.X + label.GetWidth() + _Global.GUICalcWidth(title.mystyle, closing));
        float width;
        do text += " ";
        while ((width = _Global.GUICalcWidth(title.mystyle, text + closing)) < end - title.rect.X);
        label.rect.Width = title.rect.X + width - label.rect.X;
        return text + closing;
    }

    private (List<int>? Buffs, int Count, float End) boosted;

    /// <summary>The boosts of a march on its way, at the bar's right end.</summary>
    private void updateBuffIcons()
    {
        if (!IsMarchRow) return;
        var buffs = element is MarchVO { marchStatus: 1, marchType: not Constant.MarchType.SURVEY } march ? march.buffs : null;
        var now = (buffs, buffs?.Count ?? 0, progressBar.rect.Right);
        if (boosted == now) return;
        boosted = now;
        for (var i = 0; i < Boosts.Length; i++)
        {
            var boost = Boosts[i];
            boost.SetVisible(buffs?.Count > i);
            if (buffs == null || buffs.Count <= i) continue;
            boost.rect.X = progressBar.rect.Right - boost.rect.Width * (buffs.Count - i);
            boost.tile = MarchBuffItem.GetBuffTileByItemId(buffs[i]);
        }
    }
}
