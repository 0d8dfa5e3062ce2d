namespace Highmarch.Client;

// How many there are of a thing, alike on all screens.
public static partial class _GlobalClient
{
    extension(_Global)
    {
        /// <summary>A count as "x1,200".</summary>
        public static string Times(long count) => "x" + _Global.NumFormat(count);

        /// <summary>How many the player has, as "Owned: 1,200".</summary>
        public static string Owned(long count) => $"{Datas.getArString("Common.Owned")}: {_Global.NumFormat(count)}";
    }
}
