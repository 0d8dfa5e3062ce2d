using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The store: its products, the player's gems, purchases and notices.</summary>
public sealed partial class Payment
{
    public const int ST_COMMON = 0, ST_POPULAR = 1, ST_VALUABLE = 2, ST_LIMIT = 3;

    /// <summary>What outlives a restart of the game.</summary>
    private sealed class Run : IKept
    {
        public string? prefix = "";
        public int currentNoticeType = BlueLightNotice;
    }

    private static Run Lasting => Stage.Current.One<Run>();

    /// <summary>Hangs from the stage: a restart begins with a fresh one.</summary>
    public static Payment Instance => Stage.Current.One<Payment>();

    public BlueLightData blueLightData { get; } = new();

    /// <summary>What the ids of the store's products begin with.</summary>
    public static string? URLPrefix => Lasting.prefix;

    public static void initPayment(HashObject? data)
    {
        if (data == null) return;
        Lasting.prefix = data["prefix"]?.Value as string;
        _GlobalLog.Log("prefix of payment:" + Lasting.prefix);
    }
}
