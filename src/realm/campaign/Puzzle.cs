using static Highmarch.Rules.Constant;

namespace Highmarch.Realm;

/// <summary>Who fights very often is asked for a sign that he is a human being: he moves a piece into a picture. Until then he hears of no battle.</summary>
internal sealed class Puzzle : IArea
{
    private const int Often = 30, Near = 6;
    private const int Solved = 1, Open = 2;
    private const string Kept = "puzzle";

    void IArea.Open(Endpoints at)
    {
        at.AddStart("puzzle", (turn, player) => Begin(player, turn.Now, Often - 2), demo: true);
        at.AddMessage<PBMsgReqVerify, PBMsgVerifyPlayerStatus>("verify.php", Answer);
    }

    /// <summary>To be called for each result of a battle that is asked for: refuses it while the puzzle waits.</summary>
    public static void Ask(Call call)
    {
        if (IsDue(call.Player, call.Now)) throw new Refusal(Constant.ErrorCode.WantsPuzzle, "First the picture, please.");
        Today(call.Player, call.Now).Add(1, "results");
    }

    public static bool IsDue(Player player, long now) => Today(player, now).Int("results") >= Often;

    private static PBMsgVerifyPlayerStatus Answer(Call call, PBMsgReqVerify asked)
    {
        var record = Today(call.Player, call.Now);
        if (!IsDue(call.Player, call.Now)) return new() { status = Solved };
        if (asked.type == (int)PVE_VERIFY_REQ_Type.VERIFY && record.Contains("x") && Math.Abs((long)asked.x - record.Long("x")) <= Near)
        {
            Begin(call.Player, call.Now, 0);
            return new() { status = Solved };
        }
        if (asked.type != (int)PVE_VERIFY_REQ_Type.GET_INFO || !record.Contains("x"))
        {
            record.Set(Dice.Roll.Next(-100, 121), "x");
            record.Set(Dice.Roll.Next(-60, 88), "y");
        }
        return new() { status = Open, x = record.Int("x"), y = record.Int("y") };
    }

    private static HashObject Today(Player player, long now)
    {
        if (player.Own.Int(Kept, "day") != now / Day) Begin(player, now, 0);
        return player.Own[Kept]!;
    }

    private static void Begin(Player player, long now, int results) => player.Own[Kept] = Tree.Of(("day", now / Day), ("results", results));
}
