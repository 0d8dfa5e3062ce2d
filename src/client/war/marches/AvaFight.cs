using static Highmarch.Rules.Constant.AvaMarchStatus;

namespace Highmarch.Client;

/// <summary>A march that fights when it arrives. The field shows the fight for a moment before its result is asked for.</summary>
public abstract class AvaFight(PBMsgAVAMarchList.MarchInfo march, float seconds) : AvaBaseMarch(march)
{
    private float m_CombatAnimationLeftTime;

    public override void Update()
    {
        switch (Status)
        {
            case OUTBOUND when LeftTime == 0:
                (m_CombatAnimationLeftTime, Status) = (seconds, WAITING_FOR_REPORT);
                break;
            case WAITING_FOR_REPORT:
                m_CombatAnimationLeftTime = Math.Max(0, m_CombatAnimationLeftTime - 1);
                if (m_CombatAnimationLeftTime <= 0) RequestUpdateMarch();
                break;
            default:
                ComeHome();
                break;
        }
    }
}
