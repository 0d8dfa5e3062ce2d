/*
 * Holds a conquered tile as a queue item whose countdown is its rest. mergeDataFrom fills it from
 * the seed's record and settles Resting or Ready by the clock; calcRemainingTime then moves a
 * rested tile on to Ready and picks title, button and action for its state. Lost comes from
 * outside, when WildernessMgr.abandonWilder gives the land up.
 */
namespace Highmarch.Client;

/// <summary>A conquered tile. It rests after its conquest and after each search, and can be searched again then.</summary>
public sealed class WildernessVO : QueueItem
{
    public const int Resting = 0, Ready = 1, Lost = -2;

    public int tileId, xCoord, yCoord, tileType, tileLevel, orgTileLevel, tileCityId, tileUserId, tileAllianceId, tileProvinceId, tileBlockId, inSurvey;
    /// <summary><see cref="Resting"/>, <see cref="Ready"/> or <see cref="Lost"/>.</summary>
    public int tileStatus;

    public override void mergeDataFrom(object? tile)
    {
        base.mergeDataFrom(tile);
        if (rawData is not { } record) return;
        classType = QueueType.WildernessQueue;
        (endTime, needed) = (_Global.INT64(record["freezeEndTime"]), _Global.INT64(record["freezeNeedTimes"]));
        // With freezeEndTime 1000 and freezeNeedTimes 300 the rest began at 700; at 999 the tile
        // is still Resting, at 1000 it is Ready.
        startTime = endTime - needed;
        id = tileId = Int("tileId");
        (xCoord, yCoord, tileType, tileLevel, orgTileLevel) = (Int("xCoord"), Int("yCoord"), Int("tileType"), Int("tileLevel"), Int("orgTileLevel"));
        (tileCityId, tileUserId, tileAllianceId) = (Int("tileCityId"), Int("tileUserId"), Int("tileAllianceId"));
        (tileProvinceId, tileBlockId, inSurvey) = (Int("tileProvinceId"), Int("tileBlockId"), Int("inSurvey"));
        tileStatus = GameMain.unixtime >= endTime ? Ready : Resting;

        int Int(string key) => _Global.INT32(record[key]);
    }

    public override void calcRemainingTime()
    {
        timeRemaining = endTime - GameMain.unixtime;
        showTime = false;
        switch (tileStatus)
        {
            case Resting:
                showSpeedUp = showTime = true;
                Say("OpenPalace.TileRecoveringVar", "Common.Speedup", "SPEEDUP");
                // The status changes here but the texts don't: those of Ready come with the next
                // call. The time becomes 1, the value that a Ready tile keeps.
                if (timeRemaining < 1) (timeRemaining, tileStatus) = (1, Ready);
                break;
            case Ready:
                timeRemaining = 1;
                // Land that can't be searched says so first, whatever inSurvey holds.
                Say(!WildernessMgr.Instance.canTileSurvey(tileType) ? "Common.CannotSurveyVar" : inSurvey != 0 ? "OpenPalace.Surveying" : "Common.NoTilesRecovering",
                    "Common.ManageButton", "JUMPTOCASAL");
                break;
            default: timeRemaining = 0; break;
        }
    }

    // PERF: asked for each second by each tile, so the texts are made only when they change.
    private string said = "";

    private void Say(string title, string button, string action)
    {
        // Only the title is compared, so a title must keep to one button and one action.
        if (said == title) return;
        said = title;
        titleStr = Datas.getArStringWithParams(title, xCoord, yCoord);
        (btnStr, btnAction) = (Datas.getArString(button), action);
    }

    /// <summary>
    /// A rested tile is to leave the bar at once, though its timeRemaining stays at 1.
    /// </summary>
    public override bool willBeRemoveFromBar => tileStatus != Resting;
}
