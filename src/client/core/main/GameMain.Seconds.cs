namespace Highmarch.Client;

// What happens once a second, from the first scene on.
public sealed partial class GameMain
{
    private void secondUpdate()
    {
        GameRun.Current.gameTime++;
        update_queue();
        GiveTurns(Moment.Second);
        if (MenuMgr.Instance is { mainChrom: { } overlay }) Guarded(overlay.SecondUpdate);
    }

    /// <summary>Ends the jobs that are due. An instant speed-up asks for it too.</summary>
    public void update_queue() => GiveTurns(Moment.Queue);

    /// <summary>Lets the next second begin now.</summary>
    public void resetSecondUpdate()
    {
        Cancel(secondUpdate);
        if (Alive) Every(1, 1, secondUpdate);
    }
}
