/*
 * Shows one player of the ranking with rank, flag, name and score. SetRowData takes a player from
 * the server's ranking reply and picks the flag by comparing him with the player's own alliance,
 * world and user id.
 */
namespace Highmarch.Client;

/// <summary>A ruler's place in the war. The flag tells whose side he is on.</summary>
public sealed class AvaScoreItem : FullClickItem
{
    public Label l_Rank = null!, l_Name = null!, l_Score = null!, emblem = null!;

    public override void Init()
    {
        base.Init();
        btnDefault.alpha = 0.3f;
    }

    public override void SetRowData(object? data)
    {
        if (data is not PBMsgAVAScoreRank.SignalPlayer player) return;
        (l_Rank.txt, l_Name.txt, l_Score.txt) = (_Global.GetString(player.rank), _Global.Plain(player.userName), _Global.NumSimlify(player.score, 3, false));
        l_Name.SetNormalTxtColor(FontColor.Title);
        // Both numbers must match: alliance 7 of world 3 is not ours if we are alliance 7 of world
        // 5.
        var isOurs = player.allianceId == Alliance.Instance.MyAllianceId() && player.serverId == _Global.INT32(Datas.Instance.worldid());
        // Side is tested before identity, so yellow, the player's own flag, appears only on a row
        // of his own alliance.
        emblem.setBackground(
            !isOurs ? "icon_map_view_flag_red_1"
            : player.userId == Datas.Instance.tvuid() ? "icon_map_view_flag_yellow_0"
            : "icon_map_view_flag_blue_1",
            TextureType.ICON);
    }

    public override void DrawItem()
    {
        base.DrawItem();
        l_Rank.Draw();
        emblem.Draw();
        l_Name.Draw();
        l_Score.Draw();
        line.Draw();
    }
}
