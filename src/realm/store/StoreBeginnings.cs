namespace Highmarch.Realm;

/// <summary>A grown ruler finds the store as it is after some months: in it, everything can be seen at once.</summary>
internal sealed class StoreBeginnings : IArea
{
    private const int Card = 900, Hurry = 600, Rank = 4, Seat = 6, Almost = 50, FreeGems = 30, LightNearly = 460;

    public void Open(Endpoints at) => at.AddStart("store", Begin, demo: true);

    private static void Begin(Turn turn, Player player)
    {
        var (seed, wares) = (player.Seed, Wares.Of(turn.Realm));
        seed.Set(FreeGems, "player", "shadowGems");
        seed.Set(LightNearly, "blueLight", "cur");
        var vip = seed["vip"]!;
        vip.Set(Rank, "vipLevel");
        vip.Set((turn.Realm.Tables.Get<GDS_Vip>().GetItemById(Rank)?.POINT ?? Almost) - Almost, "vipPoint");
        vip.Set(Seat, "vipBuff");
        vip.Set(turn.Now + Hour, "vipBuffExpireTime");
        CardRealm.Begin(turn, player, Card, today: 5);
        // One ends soon, of one there is only one left, and one is sold out.
        if (wares.Running(player, turn.Now).Where(deal => deal.Start > 0).Take(3).ToArray() is not [var soon, var last, var gone]) return;
        Wares.Note(player, soon, 0, turn.Now + Hurry);
        Wares.Note(player, last, last.Left - 1);
        Wares.Note(player, gone, gone.Left);
    }
}
