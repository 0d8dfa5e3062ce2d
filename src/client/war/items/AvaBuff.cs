namespace Highmarch.Client;

/// <summary>The boosts of both sides.</summary>
public sealed class AvaBuff(AvaManager avaEntry) : AvaModule(avaEntry)
{
    /// <summary>Asks for the boosts of both sides. Screens that show them listen to <see cref="AvaBuffListOkEventArgs"/>.</summary>
    public void RequestBuffList() => WarRequests.Post<PBMsgAvaBuffList>("avaBuffList.php", null, list =>
    {
        GameMain.PlayerBuffs.InitAvaSelfBuffs(list?.myBuffList ?? []);
        GameMain.PlayerBuffs.InitAvaEnemyBuffs(list?.enemyBuffList ?? []);
        Game.Event?.Fire(this, new AvaBuffListOkEventArgs());
    }, WarRequests.Quiet, latest: "boosts");
}
