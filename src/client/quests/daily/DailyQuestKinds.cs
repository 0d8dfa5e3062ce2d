/*
 * Holds the daily tasks done at home and in the campaign, plus the world boss. A task takes its
 * targets from the server's parameters in ParseParams, if it has any, and CheckProgress turns a
 * reported deed into an amount for IncreaseDoneCount. That amount is 1 for a building, an
 * exploration or a draw, and a quantity for training, healing and stamina. RunLink and
 * PopulateImageInfo only serve the display and leave the count alone.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// Tasks at home: what is built, trained, healed, explored and played.

/// <summary>Buildings are raised: any, or those of a type, or to a level.</summary>
public sealed class DailyQuestDataBuilding : DailyQuestDataAbstract
{
    /// <summary>
    /// Zero or less means any building, or any level. At gives -1 for a parameter that the server
    /// left out.
    /// </summary>
    public int BuildingId, TargetLevel;

    public override DailyQuestType Type => DailyQuestType.Building;
    public override void ParseParams(List<int> paramArray) => (BuildingId, TargetLevel) = (At(paramArray, 0), At(paramArray, 1));
    /// <summary>
    /// The negative "any" is raised to 0, so such a task shows the picture "bi_0" instead of asking
    /// for a tile with a minus sign.
    /// </summary>
    public override void PopulateImageInfo(Label label) => ShowTile(label, "bi_" + _Global.GetString(Math.Max(0, BuildingId)));
    /// <summary>
    /// The sign is tested first, so IsFieldBuilding is never asked about "any"; such a task leads
    /// to the city.
    /// </summary>
    public override void RunLink() => RunLink(BuildingId >= 0 && Building.IsFieldBuilding(BuildingId) ? LinkerType.FIELD : LinkerType.CITY);

    public override void CheckProgress(object? progressData)
    {
        var (type, level) = (Read(progressData, "buildingId"), Read(progressData, "level"));
        // Only a rise counts, and a target level must be met exactly. With target 5, going from 4
        // to 5 counts, while 5 to 6 or 4 to 6 does not.
        if (level > Read(progressData, "lastLevel") && (BuildingId <= 0 || BuildingId == type) && (TargetLevel <= 0 || TargetLevel == level)) IncreaseDoneCount(1);
    }
}

/// <summary>The task to train troops or defences.</summary>
public sealed class DailyQuestDataTraining : DailyQuestDataAbstract
{
    /// <summary>
    /// Zero or less accepts any unit when progress is counted.
    /// </summary>
    public int TroopId;

    public override DailyQuestType Type => DailyQuestType.Training;
    public override void ParseParams(List<int> paramArray) => TroopId = At(paramArray, 0);
    public override void PopulateImageInfo(Label label) => ShowTile(label, TroopId < 0 ? "bi_13_p1" : "ui_" + _Global.GetString(TroopId));
    public override void RunLink() => RunLink(LinkerType.TRAINING);

    public override void CheckProgress(object? progressData)
    {
        // Adds the size of the batch, not 1. At 90 of 100, a batch of 50 ends at 100, because
        // IncreaseDoneCount caps the sum.
        if (TroopId <= 0 || TroopId == Read(progressData, "uid")) IncreaseDoneCount(Read(progressData, "qty"));
    }
}

/// <summary>The quest to send heroes exploring.</summary>
public sealed class DailyQuestDataExploration : DailyQuestDataAbstract
{
    public override DailyQuestType Type => DailyQuestType.Exploration;
    public override void PopulateImageInfo(Label label) => ShowTexture(label, "character_sorceress_images", TextureType.DECORATION, new(0, 50, 0, 0));
    public override void RunLink() => RunLink(LinkerType.HERO_HOUSE);
    /// <summary>
    /// The data is ignored: one report is one exploration, so the caller must report them singly.
    /// </summary>
    public override void CheckProgress(object? progressData) => IncreaseDoneCount(1);
}

/// <summary>The task to spend stamina in the campaign.</summary>
public sealed class DailyQuestDataPve : DailyQuestDataAbstract
{
    public override DailyQuestType Type => DailyQuestType.Pve;
    public override void PopulateImageInfo(Label label) => ShowTexture(label, "button_icon_campaign", TextureType.BUTTON, default);
    public override void RunLink() => RunLink(LinkerType.PVE);
    /// <summary>
    /// The data is the bare amount to add, not a HashObject.
    /// </summary>
    public override void CheckProgress(object? progressData) => IncreaseDoneCount(_Global.INT32(progressData));
}

/// <summary>The task to fight the world boss, which only the server counts.</summary>
public sealed class DailyQuestDataWorldBoss : DailyQuestDataAbstract
{
    /// <summary>
    /// Inherits the empty CheckProgress, so only the server's answer moves its count, and the
    /// default picture, since it sets none.
    /// </summary>
    public override DailyQuestType Type => DailyQuestType.WorldBoss;
    public override void RunLink() => RunLink(LinkerType.WORLD);
}

/// <summary>The quest to draw cards.</summary>
public sealed class DailyQuestDataGamble : DailyQuestDataAbstract
{
    public override DailyQuestType Type => DailyQuestType.Gamble;
    public override void PopulateImageInfo(Label label) => ShowTexture(label, "gamble_box", TextureType.BUTTON, new(-5, -5, 0, 0));
    public override void RunLink() => RunLink(LinkerType.GAMBLE);
    public override void CheckProgress(object? progressData) => IncreaseDoneCount(1);
}

/// <summary>The quest to heal wounded troops.</summary>
public sealed class DailyQuestDataHealing : DailyQuestDataAbstract
{
    /// <summary>
    /// Zero or less accepts any troop. If 10 of troop 3 and 4 of troop 5 are healed, a task for
    /// troop 5 gains 4 and one for any troop gains 14. Data that is not a HashObject adds 0.
    /// </summary>
    public int TroopId;

    public override DailyQuestType Type => DailyQuestType.Healing;
    public override void ParseParams(List<int> paramArray) => TroopId = At(paramArray, 0);
    public override void PopulateImageInfo(Label label) => ShowTile(label, "bi_22");
    public override void RunLink() => RunLink(LinkerType.HEAL);

    /// <param name="progressData">Counts by troop.</param>
    public override void CheckProgress(object? progressData) =>
        IncreaseDoneCount((progressData as HashObject)?.Where(troop => TroopId <= 0 || _Global.INT32(troop.Key) == TroopId).Sum(troop => _Global.INT32(troop.Value)) ?? 0);
}
