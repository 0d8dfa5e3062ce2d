using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Troops that hide at the outpost take no part in its defence: more of them with every minute of the battle.</summary>
internal sealed class Hiding : IArea
{
    private const string Shown = "warTroopsShown";
    private static readonly (int Second, int Percent)[] schedule = [(0, 10), (600, 30), (1200, 50)];

    public void Open(Endpoints at)
    {
        at.AddSeed((_, seed) => seed.Set(
            string.Join(',', schedule.Select(step => string.Create(CultureInfo.InvariantCulture, $"{step.Second}|{step.Percent}"))),
            "avaHideTroopConfig"));
        at.AddWar(1, 9, (call, _) => Set(call, true));
        at.AddWar(1, 10, (call, _) => Set(call, false));
        at.AddWar(1, 11, (call, _) => State(call.Player));
    }

    private static bool Hides(Player player) => player.Own.Int(Shown) == 0;
    private static PBMsgAvaTroopStatus State(Player player) => new() { hideStatus = Hides(player) ? 1 : 0 };

    private static PBMsgAvaTroopStatus Set(Call call, bool hide)
    {
        if (Field.Of(call.Turn, War.BandOf(call.Turn, call.Player)) is not { IsCombat: true }) throw new Refusal(Refusal.Over, "There is no battle now.");
        call.Player.Own.Set(hide ? 0 : 1, Shown);
        return State(call.Player);
    }

    /// <summary>How many of a hundred troops of the player's hide now.</summary>
    public static int Rate(Field field, Player player, long now) => !Hides(player) ? 0 : schedule.LastOrDefault(step => now - field.Times.Combat >= step.Second).Percent;
}
