/*
 * Passes clicks, notifications and replies on to the current state, which decides what they mean;
 * before there is one, they are dropped. Moving the gate and calling the defence home go to the
 * server first. Their replies are written to CityDefence for the city that was asked for, and only
 * a panel that still shows that city then hears of the success.
 */
namespace Highmarch.Client;

// What the player, the server and other screens tell the panel: its state answers.
public sealed partial class CastleDefenseContent
{
    private const int KnightPositionsTab = 2;

    public void HandleNotification(string? type, object? body)
    {
        switch (type)
        {
            case Constant.Notice.SelectiveDefenseCountChanged: OnSelectiveDefenseCountChanged(); break;
            case Constant.Notice.SelectiveDefenseDeployStarted: OnDeployStarted(); break;
        }
    }

    public void OnHideTroopsSwitch(object? param) => currentState?.OnHideTroopsSwitch();
    public void OnChooseTroops(object? param) => currentState?.OnChooseTroops();
    public void OnRechooseTroops(object? param) => currentState?.OnRechooseTroops();
    public void OnDismissTroops(object? param) => currentState?.OnDismissTroops();
    public void OnSelectiveDefenseCountChanged() => currentState?.OnSelectiveDefenseCountChanged();
    public void OnDeployStarted() => currentState?.OnDeployStarted();

    /// <summary>Opens or closes the gate. What the reply changes is kept even when the player has left the panel by then.</summary>
    internal void MoveGate(bool hide)
    {
        // Taken before the request, because CurrentCityId may be another city when the reply
        // comes, and the reply must change the one that was asked for.
        var city = CurrentCityId;
        CityDefence.MoveGate(city, hide, reply =>
        {
            CityDefence.GateMoved(city, hide);
            if (!Shows(city)) return;
            if (!hide) MenuMgr.Instance.PushMenu("Cities", city, Zoom);
            OnHideTroopsSuccess(reply);
        });
    }

    /// <summary>Calls the defence home.</summary>
    internal void Dismiss()
    {
        var city = CurrentCityId;
        VeskNet.DismissCityDefense(city, _ =>
        {
            CityDefence.SendHome(city);
            MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.RecallDefnse"));
            if (Shows(city)) OnDismissSuccess();
        });
    }

    public void OnHideTroopsSuccess(HashObject? reply) => currentState?.OnHideTroopsSuccess(reply);
    public void OnDismissSuccess() => currentState?.OnDismissSuccess();

    /// <summary>
    /// A late reply may touch the screen only if SetData has run since the last Clear and the city
    /// is still the same. A reply for city 5 that comes while city 8 is shown changes the data of
    /// city 5 and nothing on the panel.
    /// </summary>
    private bool Shows(int city) => Alive && shown && CurrentCityId == city;

    /// <summary>Makes the deployment shorter.</summary>
    public void SpeedUp(object? param)
    {
        // Without a deployment First gives null, and no menu opens.
        if (SelectiveDefenseQueueMgr.Instance.First(CurrentCityId) is { } deployment) MenuMgr.Instance.PushMenu("SpeedUpMenu", deployment, Zoom);
    }

    /// <summary>The knights' screen tells who leads the defence.</summary>
    public void OnKnightPosition(object? param)
    {
        const int hall = Constant.Building.GENERALS_QUARTERS;
        // The position looked up below needs the building to stand, so without it the player is
        // asked for it and the knights' screen stays closed.
        if (!Building.Instance.hasBuildingbyType(CurrentCityId, hall))
        {
            Building.Instance.AskFor(hall, "MessagesModal.BuildKnightsHall");
            return;
        }
        var info = Building.Instance.buildingInfo(Building.Instance.getPositionForType(hall), hall);
        MenuMgr.Instance.PushMenu("GeneralMenu", new BuildingPage(info, KnightPositionsTab), "");
    }

    public void OpenInGameHelp() => (MenuMgr.Instance.getMenu("NewCastleMenu") as NewCastleMenu)?.OpenInGameHelp();
}
