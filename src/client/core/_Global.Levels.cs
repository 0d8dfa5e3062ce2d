namespace Highmarch.Client;

// Levels as the player reads them, alike on all screens.
public static partial class _GlobalClient
{
    extension(_Global)
    {
        /// <summary>A level as "Lv.5".</summary>
        public static string Level(long level) => Datas.getArString("Common.Lv") + _Global.GetString(level);

        /// <summary>A name with its level, as "Cottage (Lv.5)".</summary>
        public static string WithLevel(string name, long level) => $"{name} ({_Global.Level(level)})";

        /// <summary>Of a knight: *Lv.3 counts from his first star on.</summary>
        public static string KnightLevel(string level, bool isStar) => (isStar ? "*" : "") + Datas.getArString("Common.Lv") + level;
    }
}
