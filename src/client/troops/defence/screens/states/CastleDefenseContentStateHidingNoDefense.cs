/*
 * Shows a tip in place of a troop list while the gate is closed and no defenders are set. The only
 * way on from its own button is the chooser, and once a deployment has started the panel goes to
 * HidingDeploying.
 */
namespace Highmarch.Client;

/// <summary>All troops hide, and nobody defends the city.</summary>
public sealed class CastleDefenseContentStateHidingNoDefense : CastleDefenseContentStateBase
{
    public override CastleDefenseContent.StateType GetStateType() => CastleDefenseContent.StateType.HidingNoDefense;

    public override void OnEnter()
    {
        base.OnEnter();
        owner.ShowDetailTip("SelectiveDefense.Tips_1", FontColor.BEGIN, "square_black", "gate_closed");
    }

    public override void Draw()
    {
        base.Draw();
        owner.DrawDetailTip();
        owner.DefenseAmount.Draw();
        owner.ChooseTroopsButton.Draw();
    }

    public override void OnChooseTroops() => OpenChooser();
    public override void OnDeployStarted() => owner.GoToState(CastleDefenseContent.StateType.HidingDeploying);
    /// <summary>
    /// The panel is already where a dismissal leads, so a late answer changes nothing and isn't
    /// logged.
    /// </summary>
    public override void OnDismissSuccess() { }
}
