using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What a <see cref="Rehearsal"/> plays: the way into city and fields, and the screens that players open first.</summary>
internal sealed class RehearsedScreens : Component
{
    private static readonly Action[] all =
    [
        Begin, () => MenuMgr.Instance.InitInGameMenu(), OverlayStates.Rich, () => Stage.Current.Load("scenes/City"), () => Stage.Current.Load("scenes/Fields"),
        BuildingStates.Ready, BagStates.Resources, QuestStates.SomeAreDone, AllianceStates.Member, MailStates.Inbox,
        CastleStates.Details, CastleStates.Storehouse, WatchStates.Guests,
    ];

    protected override void OnStart() => Run(Play());

    private IEnumerator<Wait?> Play()
    {
        foreach (var screen in all)
        {
            Open(screen);
            yield return Wait.Seconds(0.15f);
        }
        Object.Destroy();
    }

    private static void Open(Action screen)
    {
        try
        {
            screen();
        }
        catch (Exception e)
        {
            Stage.Current.Report(e);        // the others can be opened all the same
        }
    }

    private static void Begin()
    {
        new SceneObject("GameMain").Add<GameMain>();        // its first frame reads the texts
        Stage.Current.Objects.Make("MenuMgr");
    }
}
