namespace Highmarch.Realm;

// One endpoint answers for the whole war: what is asked, a command and a sub-command tell.
public sealed partial class Endpoints
{
    private readonly Dictionary<(int, int), Func<Call, PBMsgReqAVA, PBMessage?>> war = [];

    /// <summary>Answers a command of the war; null sends an answer without a message. Say no by throwing a <see cref="Refusal"/>.</summary>
    public void AddWar<T>(int cmd, int subcmd, Func<Call, PBMsgReqAVA, T?> answer) where T : PBMessage
    {
        if (war.Count == 0) AddMessage<PBMsgReqAVA, PBMessage>("ava.php", AnswerWar);
        war.Add((cmd, subcmd), answer);
    }

    private PBMessage? AnswerWar(Call call, PBMsgReqAVA request) => war.TryGetValue((request.cmd, request.subcmd), out var answer)
        ? answer(call, request)
        : throw new Refusal(Refusal.Unknown, $"The war knows no command {request.cmd}/{request.subcmd}.");
}
