/*
 * Shows the open gate with a tip only, without amount or troop buttons. When the server has closed
 * the gate, the panel goes on to HidingNoDefense.
 */
namespace Highmarch.Client;

/// <summary>The gate is open: all troops defend the city.</summary>
public sealed class CastleDefenseContentStateUnhiding : CastleDefenseContentStateBase
{
    public override CastleDefenseContent.StateType GetStateType() => CastleDefenseContent.StateType.Unhiding;

    public override void OnEnter()
    {
        base.OnEnter();
        // Has to follow the base call, which turns the switch on for the hiding states.
        owner.HideTroopsSwitch.SetOn(false);
        owner.ShowDetailTip("SelectiveDefense.Tips_2", FontColor.Red, "rank_single_background", "gate_open");
    }

    public override void Draw()
    {
        base.Draw();
        owner.DrawDetailTip();
    }

    public override void OnHideTroopsSuccess(HashObject? reply) => owner.GoToState(CastleDefenseContent.StateType.HidingNoDefense);
}
