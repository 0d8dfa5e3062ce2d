namespace Highmarch.Client;

/// <summary>The words of the guide files.</summary>
public static class NewFteConstants
{
    public static class FteIds
    {
        /// <summary>Shows how knights get their gear.</summary>
        public const int ChangeEquipFteId = 10002;
    }

    public static class FteActionOp
    {
        public const string ShowTabFlag = "ShowTabFlag", ShowDialog = "ShowDialog", GuideButton = "GuideButton", GuideDragDrop = "GuideDragDrop";
    }

    public static class GUILayout
    {
        public const string Top = "Top", TopCenter = "TopCenter", Center = "Center", BottomCenter = "BottomCenter", Bottom = "Bottom";
        public const string ArrowUpwards = "Upwards", ArrowDownwards = "Downwards", ArrowLeftwards = "Leftwards", ArrowRightwards = "Rightwards";
    }
}
