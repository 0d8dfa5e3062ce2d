using Highmarch.Engine;

namespace Highmarch.Client;

// What screens share beside the player's state.
public static partial class _GlobalClient
{
    extension(_Global)
    {
        /// <summary>The server that the loading screen hands on.</summary>
        public static string RELEASE_SERVER_ID { get => Shared.Server; set => Shared.Server = value; }
        public static bool LOWENDPRODUCT { get => Shared.LowEnd; set => Shared.LowEnd = value; }
        /// <summary>The world map repaints while it is dragged.</summary>
        public static bool IS_TOUCH5_GEN { get => Shared.Touch5; set => Shared.Touch5 = value; }
        public static bool ISIPHONE4 => false;
        /// <summary>The platform has answered the question for permissions.</summary>
        public static bool permissionState { get => Shared.Permissions; set => Shared.Permissions = value; }
        /// <summary>Where the world boss's details were opened: 1 main overlay, 0 event list.</summary>
        public static int OpenWorldBossEventType { get => Shared.WorldBossFrom; set => Shared.WorldBossFrom = value; }
    }

    private static SharedState Shared => Stage.Current.One<SharedState>();

    private sealed class SharedState
    {
        public string Server = VeskNet.URL_US_OFFICIAL;
        public bool LowEnd, Touch5, Permissions;
        public int WorldBossFrom;
    }
}
