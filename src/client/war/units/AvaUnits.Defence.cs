/*
 * Asks the server to put a knight on the outpost's defence or to take him off. Only an answer
 * changes the seed and the cached knight list, and the notice follows last, so that its listeners
 * find both up to date.
 */
namespace Highmarch.Client;

// Who defends the outpost.
public sealed partial class AvaUnits
{
    public const string DefenceBusy = "defence";

    /// <summary>Asks to let that knight defend the outpost.</summary>
    public void RequestAvaGeneralAssign(int knight) => WarRequests.Ask<PBMsgAvaAssignKnight>(8, 1, request => request.knightId = knight, done =>
    {
        if (done == null) return;
        AvaEntry.Seed.AssignKnightId = done.knightId;
        AssignGeneral(done.knightId);
        Tell(Constant.AvaNotification.AssignKnightOK);
    }, once: DefenceBusy);

    public void RequestAvaGeneralUnassign(int knight) => WarRequests.Ask<PBMsgAvaUnAssignKnight>(8, 2, request => request.knightId = knight, done =>
    {
        if (done == null) return;
        UnAssignGeneral(done.knightId);
        // 0 stands for no defender.
        AvaEntry.Seed.AssignKnightId = 0;
        Tell(Constant.AvaNotification.UnAssignKnightOK);
    }, once: DefenceBusy);

    /// <summary>
    /// Marks the entry in m_GeneralList, which lasts until InitGeneralList rebuilds that list from
    /// m_Units. An unknown id changes nothing.
    /// </summary>
    public void AssignGeneral(int id) => m_GeneralList.Find(knight => knight.knightId == id)?.knightStatus = AvaGeneralStatus.Assigned;
    public void UnAssignGeneral(int id) => m_GeneralList.Find(knight => knight.knightId == id)?.knightStatus = AvaGeneralStatus.Idle;
}
