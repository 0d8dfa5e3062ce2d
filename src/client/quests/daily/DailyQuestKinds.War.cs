/*
 * Holds the daily tasks fulfilled at the forge, in fights over cities and by marches for allies.
 * DailyQuestManager creates one by its type number, fills it through ParseParams and later hands
 * what the player did to CheckProgress. There a task compares the deed with its target and adds to
 * its count through IncreaseDoneCount, which stops at RequestedCount. Gear resets and alliance
 * marches read the progress data as a bare number, fights and forging as a HashObject with named
 * fields.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// Tasks at the forge and in the field.

/// <summary>The task to draw the skills of gear anew.</summary>
public sealed class DailyQuestDataResetGear : DailyQuestDataAbstract
{
    /// <summary>
    /// Negative means any gear. Zero is a type of its own here, so it must not be treated as "any".
    /// </summary>
    public int TargetGearType = -1;

    public override DailyQuestType Type => DailyQuestType.ResetGear;
    public override void ParseParams(List<int> paramArray) => TargetGearType = At(paramArray, 0);
    public override void PopulateImageInfo(Label label) => ShowTile(label, "DailyQuestResetGear");
    public override void RunLink() => RunLink(LinkerType.BLACKSMITH, "equipment");

    public override void CheckProgress(object? progressData)
    {
        if (TargetGearType < 0 || TargetGearType == _Global.INT32(progressData)) IncreaseDoneCount(1);
    }
}

/// <summary>A task with items that raise gear's tier, which only the server counts.</summary>
public sealed class DailyQuestDataUseGearTierItem : DailyQuestDataAbstract
{
    /// <summary>
    /// CheckProgress stays the empty one of the base class, so the count moves only when the
    /// manager copies the server's number with UpdateDoneCount.
    /// </summary>
    public override DailyQuestType Type => DailyQuestType.UseGearTierItem;
}

/// <summary>Cities are attacked: it may matter how that ends.</summary>
public abstract class DailyQuestDataFightWorldMap : DailyQuestDataAbstract
{
    /// <summary>
    /// The order matters: the server's number is cast straight to this, so 0 asks for defeats and 1
    /// for victories.
    /// </summary>
    public enum ResultRequest { Lose, Win }

    public ResultRequest resultRequest;

    /// <summary>
    /// Keeps a 99 from being turned into -1. Neither number is a named result, so both end in the
    /// last arm of CheckProgress.
    /// </summary>
    private protected override bool TakesAsIs => true;
    public override void ParseParams(List<int> paramArray) => resultRequest = (ResultRequest)At(paramArray, 0);
    public override void RunLink() => RunLink(LinkerType.WORLD);

    public override void CheckProgress(object? progressData)
    {
        var (wins, losses) = (Read(progressData, "wins"), Read(progressData, "losses"));
        // With 2 wins and 1 loss, Lose adds 1, Win adds 2 and any other request adds 3. A sum of 0
        // changes nothing and sends no notice.
        IncreaseDoneCount(resultRequest switch { ResultRequest.Lose => losses, ResultRequest.Win => wins, _ => wins + losses });
    }
}

/// <summary>The task to attack cities that no player rules.</summary>
public sealed class DailyQuestDataFightPict : DailyQuestDataFightWorldMap
{
    public override DailyQuestType Type => DailyQuestType.FightPict;
    public override void PopulateImageInfo(Label label) => ShowTile(label, "DailyQuestFightPict");
}

/// <summary>The quest to fight against the cities of other players.</summary>
public sealed class DailyQuestDataFightPlayer : DailyQuestDataFightWorldMap
{
    public override DailyQuestType Type => DailyQuestType.FightPlayer;
    public override void PopulateImageInfo(Label label) => ShowTile(label, "DailyQuestFightPlayer");
}

/// <summary>A march answers an ally who has asked for it.</summary>
public sealed class DailyQuestDataAllianceMarchHelp : DailyQuestDataAbstract
{
    public int TargetMarchType = -1;

    public override DailyQuestType Type => DailyQuestType.AllianceMarchHelp;
    public override void ParseParams(List<int> paramArray) => TargetMarchType = At(paramArray, 0);
    public override void PopulateImageInfo(Label label) => ShowTexture(label, "icon_alliance_Invite", TextureType.ICON, default);
    public override void RunLink() => RunLink(LinkerType.CHAT, "alliance");

    public override void CheckProgress(object? progressData)
    {
        if (TargetMarchType < 0 || TargetMarchType == _Global.INT32(progressData)) IncreaseDoneCount(1);
    }
}

/// <summary>The quest to strengthen gear with hammers.</summary>
public sealed class DailyQuestDataForgeGear : DailyQuestDataAbstract
{
    /// <summary>
    /// Either may be negative on its own, which leaves that side open.
    /// </summary>
    public int TargetGearType = -1, TargetGearLevel = -1;

    public override DailyQuestType Type => DailyQuestType.ForgeGear;

    public override void ParseParams(List<int> paramArray)
    {
        // Both are taken or neither: a list with a single entry leaves the two at -1, and any
        // forging counts.
        if (paramArray.Count >= 2) (TargetGearType, TargetGearLevel) = (paramArray[0], paramArray[1]);
    }

    public override void PopulateImageInfo(Label label) =>
        ShowTexture(label, "GearChromeIconNormal", TextureType.BUTTON, label.mystyle.Overflow with { Right = 0 });

    public override void RunLink() => RunLink(LinkerType.BLACKSMITH, "equipment");

    public override void CheckProgress(object? progressData)
    {
        // Both conditions must hold. Targets 2 and -1 accept gear of type 2 at any level; targets
        // 2 and 5 accept it only when the reported level is exactly 5.
        if ((TargetGearType < 0 || TargetGearType == Read(progressData, "gearType")) && (TargetGearLevel < 0 || TargetGearLevel == Read(progressData, "currentLevel")))
            IncreaseDoneCount(1);
    }
}
