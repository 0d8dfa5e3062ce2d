using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// What is asked of the server. Armies march only while the battle runs.
public sealed partial class AvaMarch
{
    private const string MusicFolder = "Audio/Ava/", FieldMusic = "wyx_desertmap_music_final";

    private bool IsCombat => AvaEntry.Event.CurStatus == AvaEvent.AvaStatus.Combat;

    public void RequestMarch(PBMsgReqAVA.ReqMarchInfo march)
    {
        // The battle may end while the player still chooses his troops.
        if (!AvaEntry.Event.CheckCombat()) return;
        var once = march.marchType == AvaMarchType.SCOUT ? $"scouts to {march.toXCoord}, {march.toYCoord}" : null;
        WarRequests.Ask<PBMsgAVAMarch>(3, 1, request => request.reqMarchInfo = march, OnMarchOk, once: once);
        AvaEntry.Units.SetOut(march);
    }

    private void OnMarchOk(PBMsgAVAMarch? told)
    {
        if (told?.marchinfo is not { } info) return;
        if (AddMarch(AvaBaseMarch.Listed(info)) is { } march) Tell(Constant.Notice.AvaMarchOK, march);
        AvaEntry.Units.RequestAvaUnits();
        SoundMgr.Instance.PlayEffect("wyx tournament 2.1 marching", "Audio/Pvp/");
        var music = info.marchType switch { AvaMarchType.SCOUT => "ScoutSlower v4", AvaMarchType.ATTACK => "AttackSlower v3", _ => "" };
        if (music == "") return;
        SoundMgr.Instance.PlayMusic(music, false, MusicFolder);
        GameMain.Instance.setCurMusicName(music, MusicFolder);
        GameMain.Instance.setLastMusicName(FieldMusic, MusicFolder);
        GameMain.Instance.setLoopCntOfCurMusic(1);
    }

    public void RequestMarchList()
    {
        if (IsCombat) WarRequests.Ask<PBMsgAVAMarchList>(3, 2, null, list =>
        {
            m_MarchList.Clear();
            foreach (var march in list?.marchlist ?? []) AddMarch(march);
            Tell(Constant.Notice.AvaGetMarchListOK);
        }, WarRequests.Quiet, latest: "marches");
    }

    public void RequestIncommingAttackList()
    {
        if (IsCombat) WarRequests.Ask<PBMsgAvaIncommingAttackList>(3, 4, null, list =>
        {
            IncomingAttackList = list?.marchlist ?? [];
            Tell(Constant.Notice.AvaIncomingAttackListRefreshed);
        }, WarRequests.Quiet, latest: "attacks");
    }

    /// <summary>Tells the server that the player looks at the field; there is nothing to read in its answer.</summary>
    public void RequestHeroList()
    {
        if (IsCombat) WarRequests.Order(3, 8, null, null, WarRequests.Quiet);
    }

    /// <summary>The marches that stand on a tile.</summary>
    public void RequestTileInfo(int tileId) => WarRequests.Ask<PBMsgAvaTileTroops>(2, 3, request => request.tileTroops = new() { tileId = tileId }, Take, latest: "tile troops");

    internal void Take(PBMsgAvaTileTroops? troops)
    {
        if (troops == null) return;
        TileTroopInfo = troops;
        Tell(Constant.Notice.AvaTileTroopsOk);
    }

    public void RequestMarchRecall(int id) => GetMarchById(id)?.RequestRecallMarch();

    /// <summary>Calls back an army that stands on a tile. Who has conquered it gives it up.</summary>
    public void CallHome(AvaBaseMarch march)
    {
        march.RequestRecallMarch();
        if (march.Type is not (AvaMarchType.REINFORCE or AvaMarchType.RALLYREINFORCE)) AvaEntry.TileShare.AbandonTile(march.TileId);
    }
}
