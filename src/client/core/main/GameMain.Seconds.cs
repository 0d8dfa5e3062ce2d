namespace Highmarch.Client;

// What happens once a second, from the first scene on.
public sealed partial class GameMain
{
    private void secondUpdate()
    {
        GameRun.Current.gameTime++;
        update_queue();
        Guarded(Barracks.Instance.Update);
        Guarded(Walls.Instance.Update);
        Guarded(Watchtower.Instance.Update);
        Guarded(Resource.Instance.Update);
        Guarded(MyItems.Instance.Update);
        _ = MystryChest.Instance;
        Guarded(HeroManager.Instance.Update);
        Guarded(PveController.Instance.Update);
        Guarded(AllianceBossController.Instance.Update);
        Guarded(Ava.Update);
        Guarded(Technology.Instance.Update);
        Guarded(Payment.Instance.Update);
        if (MenuMgr.Instance is { mainChrom: { } overlay }) Guarded(overlay.SecondUpdate);
    }

    /// <summary>Ends the jobs that are due. An instant speed-up asks for it too.</summary>
    public void update_queue()
    {
        Guarded(BuildingQueueMgr.instance.update);
        Guarded(Research.Instance.updateQueue);
        Guarded(HealQueue.Instance.updateQueue);
        Guarded(March.Instance.updateQueue);
        Guarded(Scout.Instance.updateQueue);
        Guarded(Payment.Instance.updateQueue);
        Guarded(WildernessMgr.Instance.updateQueue);
        Guarded(SelectiveDefenseQueueMgr.Instance.updateQueue);
        Guarded(Technology.Instance.updateQueue);
    }

    /// <summary>The next second begins now.</summary>
    public void resetSecondUpdate()
    {
        Cancel(secondUpdate);
        if (Alive) Every(1, 1, secondUpdate);
    }
}
