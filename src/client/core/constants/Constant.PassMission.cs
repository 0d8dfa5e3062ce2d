namespace Highmarch.Client;

public static partial class ConstantClient
{
    extension(Constant.PassMission)
    {
        /// <summary>The item that opens the season pass, as the server tells it.</summary>
        public static int OpenPassMissionItemId => GameMain.GetOpenpassMissionItemId();
    }
}
