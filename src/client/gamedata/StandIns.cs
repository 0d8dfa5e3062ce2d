/*
 * Asks the server for news and books the next question after a reply and after a failure alike, so
 * one failed request doesn't end the polling.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Merges news into the player's state.</summary>
public sealed class UpdateSeed
{
    public static UpdateSeed Instance => Stage.Current.One<UpdateSeed>();

    public void init(HashObject seed) { }
    public void followCheckQuestForBuiding(int kind) { }

    /// <summary>Asks for news; each answer plans the next question.</summary>
    public void update_seed_ajax(int marchForceUpdateFlag, Action? updateSeedDoneCallback) =>
        VeskNet.UpdateSeed(marchForceUpdateFlag, reply =>
        {
            // The clock is set first, so that the callback works with the server's time; after a
            // failure neither step happens.
            GameMain.adjustUnixtime(_Global.INT64(reply["resmicrotime"]));
            updateSeedDoneCallback?.Invoke();
            GameMain.Instance.invokeUpdateSeedInTime(30);
        }, _ => GameMain.Instance.invokeUpdateSeedInTime(30));
}

public static class NewUpdateSeed
{
    public static void SetQuillBehavior(Component host) { }
}
