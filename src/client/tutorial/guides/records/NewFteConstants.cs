/*
 * Holds the exact words by which guide records are read and their choices compared. NewFteData,
 * NewFteStepData, NewFteDisplayData, NewFteRewards and NewFtePhpResult use the key groups to look
 * up nodes, while the condition and layout words select behaviour. The values must match the data
 * files letter for letter; a constant's own name matters only where nameof makes it the value.
 */
namespace Highmarch.Client;

/// <summary>The words of the guide files.</summary>
public static class NewFteConstants
{
    public static class FteIds
    {
        /// <summary>The guide that shows how knights get their gear.</summary>
        public const int ChangeEquipFteId = 10002;
    }

    /// <summary>What a guide is for.</summary>
    public static class TaskType
    {
        public const int InValid = -1, PlotLine = 0, BranchLine = 5, Daily = 10, NewGuideOnce = 15, NewGuideRepeate = 16;
    }

    public static class FteNodeKey
    {
        public const string Id = "Id", Type = "Type", Name = "Name", Description = "Description",
            IsCanSkip = "IsCanSkip", StepsFileName = "StepsFileName", UpdateMenu = "UpdateMenu";
        /// <summary>
        /// A guide without OpenConditions counts as ready, because a check over an empty list of
        /// conditions holds.
        /// </summary>
        public const string OpenConditions = "OpenConditions", CompleteConditions = "CompleteConditions", FakeDatas = "FakeDatas", Rewards = "Rewards";
    }

    public static class StepNodeKey
    {
        /// <summary>
        /// The value is what the file must say: IsNofityServer is spelled differently from its
        /// word, IsNotifyServer.
        /// </summary>
        public const string Id = "Id", Name = "Name", IsCanSkip = "IsCanSkip", IsNofityServer = "IsNotifyServer", GuideAction = "GuideAction", WaitTime = "WaitTime";
        /// <summary>
        /// NetServerReturn maps endpoints to replies, and NewFteStepData hands out each reply once.
        /// </summary>
        public const string SkipPhpNames = "SkipPhpNames", NetServerReturn = "NetServerReturn",
            FakeDatas = "FakeDatas", Rewards = "Rewards", CompleteConditions = "CompleteConditions";
        public const string HasDialog = "HasDialog", DialogAvatar = "DialogAvatar", DialogContent = "DialogContent", DialogLayout = "DialogLayout";
        public const string HasGuideArrow = "HasGuideArrow", GuideArrowLayout = "GuideArrowLayout", HasHighlightBorder = "HasHighlightBorder", HighlightLayout = "HighlightLayout";
        public const string TraceUIObject = "TraceUIObject", HasDragIndicator = "HasDragIndicator", IndicatorText = "IndicatorText";
        public const string TraceDragDroppedTargetObj = "TraceDragDroppedTargetObj", TraceTargetType = "TraceTargetType", TraceSourceType = "TraceSourceType";
    }

    public static class TraceObjectType
    {
        public const string UIObject = "UIObject", SceneObject = "SceneObject";
    }

    public static class ConditionTypeKey
    {
        /// <summary>
        /// NewFteConditions looks for these inside a condition's name, minding case, so "OpenMenu2"
        /// also makes a menu condition. That lets one record hold several of a kind under different
        /// keys. Renaming OpenMenu would change its word, too.
        /// </summary>
        public const string PrevFteId = "PrevFteId", Building = "Building", OpenMenu = nameof(OpenMenu), TabControlIndex = "TabControlIndex";
    }

    public static class FteActionOp
    {
        public const string ShowTabFlag = "ShowTabFlag", ShowDialog = "ShowDialog", GuideButton = "GuideButton", GuideDragDrop = "GuideDragDrop";
    }

    public static class GUILayout
    {
        public const string Top = "Top", TopCenter = "TopCenter", Center = "Center",
            BottomCenter = "BottomCenter", Bottom = "Bottom", Left = "Left", Right = "Right", Wrap = "Wrap";
        /// <summary>
        /// The word tells where the arrow points, not where it stands: an "Upwards" arrow sits
        /// below its widget. NewFteGuideArrow.Point leaves the arrow as it was for a word outside
        /// these four.
        /// </summary>
        public const string ArrowUpwards = "Upwards", ArrowDownwards = "Downwards", ArrowLeftwards = "Leftwards", ArrowRightwards = "Rightwards";
    }

    /// <summary>The names in the records of what is lent, and of what the server gives.</summary>
    public static class RewardsKey
    {
        public const string Items = "Items", ItemId = "ItemId", ItemCount = "ItemCount", Knights = "Knights", KnightId = "KnightId", KnightLevel = "KnightLevel";
        public const string Gears = "Gears", GearId = "GearId", GearCount = "GearCount",
            GearStarLevel = "GearStarLevel", GearSkillLevel = "GearSkillLevel", GearTierLevel = "GearTierLevel";
        /// <summary>
        /// Each is optional; a missing one falls back to the "GearSkill" list, and then to the
        /// kind's own skill.
        /// </summary>
        public const string GearSkill1 = "GearSkill1", GearSkill2 = "GearSkill2", GearSkill3 = "GearSkill3", GearSkill4 = "GearSkill4";
    }

    /// <summary>The names in the table of answers.</summary>
    public static class FteServerNodeKey
    {
        /// <summary>
        /// Id is the guide's number, not the answer's: it is matched together with PhpName, so one
        /// guide may answer several endpoints.
        /// </summary>
        public const string Id = "Id", PhpName = "PhpName", Results = "Results";
    }
}
