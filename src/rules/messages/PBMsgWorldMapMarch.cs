using static Highmarch.Rules.Constant;

namespace Highmarch.Rules;

public sealed partial class PBMsgWorldMapMarch
{
    public sealed partial class MarchList
    {
        /// <summary>The alliance can be asked to make it faster: it is still on its way out.</summary>
        public bool CanBeHelped =>
            TitleKey != null && status is not (MarchStatus.SITUATION_CHANGED or MarchStatus.RETURNING or MarchStatus.ABORTING);

        /// <summary>How much of the way lies behind, from 0 to 1.</summary>
        public double Progress(long now) => endTime <= startTime ? 1 : Math.Clamp((now - startTime) / (double)(endTime - startTime), 0, 1);

        /// <summary>The text that tells what it is doing, and where.</summary>
        public string? TitleKey => marchType switch
        {
            MarchType.TRANSPORT => "March.TransportStatus",
            MarchType.REINFORCE => "March.ReinforceStatus",
            MarchType.ATTACK or MarchType.PVP => "March.AttackStatus",
            MarchType.REASSIGN => "March.ReassignStatus",
            _ => null,
        };
    }
}
