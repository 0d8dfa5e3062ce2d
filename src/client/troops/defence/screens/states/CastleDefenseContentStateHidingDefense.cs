/*
 * Shows the list of chosen defenders and lets the player choose anew or dismiss them. Entering
 * places the list and fills it from CityDefence, and every change of the count fills it again. The
 * state holds only while there are defenders: an empty count or a dismissal leads to
 * HidingNoDefense, a started deployment to HidingDeploying.
 */
namespace Highmarch.Client;

/// <summary>Chosen troops defend the city while the others hide.</summary>
public sealed class CastleDefenseContentStateHidingDefense : CastleDefenseContentStateListing
{
    public override CastleDefenseContent.StateType GetStateType() => CastleDefenseContent.StateType.HidingDefense;

    public override void OnEnter()
    {
        // Must come before the base call, which already lays out the rows inside this rectangle.
        PlaceList(owner.ContentTop);
        base.OnEnter();     // fills the list, or leaves for another state
    }

    public override void Draw()
    {
        base.Draw();
        owner.TheScrollView.Draw();
    }

    public override void Update()
    {
        base.Update();
        owner.TheScrollView.Update();
    }

    public override void OnChooseTroops() => OpenChooser();
    public override void OnRechooseTroops() => OnChooseTroops();
    public override void OnDismissTroops() => owner.Dismiss();
    public override void OnDeployStarted() => owner.GoToState(CastleDefenseContent.StateType.HidingDeploying);
    public override void OnDismissSuccess() => owner.GoToState(CastleDefenseContent.StateType.HidingNoDefense);

    public override void OnSelectiveDefenseCountChanged()
    {
        base.OnSelectiveDefenseCountChanged();
        // No data and an empty set are treated alike.
        if (CityDefence.Troops(owner.CurrentCityId) is { Count: > 0 } troops) PopulateScrollView(troops);
        else owner.GoToState(CastleDefenseContent.StateType.HidingNoDefense);
    }
}
