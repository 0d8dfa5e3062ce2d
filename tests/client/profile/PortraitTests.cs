/*
 * Checks which portraits and frames a player may wear and how he changes them. Begin puts the
 * state into the seed, fills the table of knights' pictures and then starts AvatarMgr from that
 * seed; FrameMgr is started by its own test. The managers answer questions from what they read
 * there and send changes to the fake server, whose requests are compared after Settle.
 */
namespace Highmarch.Client.Tests;

/// <summary>The faces of rulers and what lies around them.</summary>
public sealed class PortraitTests : NetTest
{
    private static AvatarMgr Portraits => AvatarMgr.Instance;

    private static void Begin(string state = "{}")
    {
        SampleCity.Settle(state);
        // Knights 1 to 16 have the pictures gi1_1 to gi1_16 and 6002 has gi3_2; the expected faces
        // below rest on this.
        TableText.Load<GDS_KnightBasic, DataTable.KnightBasic>(GameMain.GdsManager.GetGds<GDS_KnightBasic>()!,
            [.. Enumerable.Range(1, 16).Select(id => $"ID={id} ICON=gi1_{id}"), "ID=6002 ICON=gi3_2"]);
        Portraits.init(GameMain.Instance.getSeed());
    }

    /// <summary>
    /// The first number of a code names the kind: 1 a stock portrait, 2 a knight, 3 a portrait from
    /// the server's settings, as 3_4 finds "crown" under "4". Whatever can't be resolved falls back
    /// to the default picture: unknown numbers, text, a number too large for an int, empty and
    /// null.
    /// </summary>
    [Theory]
    [InlineData("1_1001", "player_avatar_default")]
    [InlineData("1_1003", "avatar_2")]
    [InlineData("1_9", "player_avatar_default")]                  // nobody knows it
    [InlineData("2_1_7", "gi1_7")]
    [InlineData("2_2_8", "gi2_8")]
    [InlineData("2_2_9", "gi1_1")]
    [InlineData("2_3_9", "gi1_9")]
    [InlineData("2_4_7", "gi1_16")]
    [InlineData("2_4_8", "gi1_9")]
    [InlineData("2_4_9", "gi2_1")]
    [InlineData("2_0_6002", "gi3_2")]
    [InlineData("2_5_17", "player_avatar_default")]
    [InlineData("3_4", "crown")]
    [InlineData("3_5", "player_avatar_default")]
    [InlineData("2_x_-1", "player_avatar_default")]
    [InlineData("2_0_9999999999", "player_avatar_default")]
    [InlineData("", "player_avatar_default")]
    [InlineData(null, "player_avatar_default")]
    public void EachCodeHasAFace(string? code, string picture)
    {
        Begin("""{"serverSetting": {"itemportrait": {"4": {"img": "crown", "itemid": 1, "itemcount": 1}}}}""");
        Assert.Equal(picture, Portraits.GetAvatarTextureName(code));
    }

    /// <summary>A knight who has risen lends his face; the second with the same picture, one too young and one who is not free do not.</summary>
    [Fact]
    public void KnightsUnlockTheirFaces()
    {
        // The level needed is 100. Knight 1 just reaches it, 2 misses it by one, and 3 is locked.
        // In the second city knight 9 has the picture of knight 1, so of these two just 2_1_1 is
        // listed, while 5 stands as 2_2_5. The crown needs two of item 1, which the player has;
        // the cap needs three and is not listed, though AvatarAvailable accepts it.
        Begin("""
            {"player": {"portraitname": "2_2_9", "gems": 9}, "items": {"i1": 2}, "cities": [[0, "Home", 1, 1, 1, 0, 1], [5, "Port", 1, 1, 1, 0, 2]],
            "knights": {"city0": {"knt1": {"knightName": "1", "knightLevel": 100}, "knt2": {"knightName": "2", "knightLevel": 99}, "knt3": {"knightName": "3", "knightLevel": 200, "knightLocked": 1}},
                        "city5": {"knt4": {"knightName": "9", "knightLevel": 150}, "knt5": {"knightName": "5", "knightLevel": 150}}},
            "serverSetting": {"KnightPortraitLevel": 100, "itemportrait": {"4": {"img": "crown", "itemid": 1, "itemcount": 2}, "5": {"img": "cap", "itemid": 1, "itemcount": 3}}}}
            """);
        Assert.Equal("2_1_1", Portraits.PlayerAvatar);                // the first code of the same picture
        Assert.Equal(["3_4", "2_1_1", "2_2_5"], Portraits.GetUnlockedAvatars().Where(code => code[0] != '1'));
        Assert.Equal((true, true, false), (Portraits.AvatarAvailable("3_5"), Portraits.AvatarAvailable("2_2_5"), Portraits.AvatarAvailable("2_1_2")));
        var all = Portraits.GetAvatars();
        // As many different pictures as codes: no picture is offered twice.
        Assert.Equal(all.Count, all.Select(Portraits.GetAvatarTextureName).Distinct().Count());
        // Knight 2 rises from 99 to 100 in the seed, and UpdateBySeed then has to pick that up.
        GameMain.Instance.getSeed().Make("knights", "city0", "knt2", "knightLevel").Value = 100;
        Portraits.UpdateBySeed(GameMain.Instance.getSeed());
        Assert.True(Portraits.AvatarAvailable("2_1_2"));

        Server.Answer = _ => """{"ok": true, "portraitname": "2_2_5"}""";
        Portraits.RequestChangeAvatar("2_1_3", Ok, Error);            // locked: not even asked for
        Portraits.RequestChangeAvatar("2_2_5", Ok, Error);
        Settle();
        // The code 2_2_5 is sent in its parts: type, then city order, with the knight's number
        // last in the code.
        Assert.Equal(("type=2 kid=5 corder=2", "2_2_5"), (Server.Own("changeportrait.php"), Portraits.PlayerAvatar));
    }

    [Fact]
    public void FramesAreUnlockedAndPutOn()
    {
        Begin("""{"avatarUnlock": [{"img": "img47201", "lockStatus": 0}, {"img": "img0", "lockStatus": 1}], "chatSet": {"img": "img47300"}}""");
        var frames = FrameMgr.Instance;
        frames.init(GameMain.Instance.getSeed());
        // chatSet names a chat frame but no head frame, so img0 stands in for the latter. Both
        // head frames are listed, whatever their lockStatus.
        Assert.Equal(("img0", "img47300", "img0 img47201"), (frames.PlayerHeadFrame, frames.PlayerChatFrame, string.Join(' ', frames.GetHeadFrames())));
        frames.decorationUnlock("avatar", 47999, Ok, Error);          // there is none
        frames.decorationUnlock("avatar", 47201, Ok, Error);
        Settle();
        // HeadFrameLock gives true for a frame that is open, not for one that is locked.
        Assert.Equal(("type=avatar itemId=47201", true, "ok "), (Server.Own("decorationUnlock.php"), frames.HeadFrameLock("img47201"), Heard));
        frames.decorationUpdate("avatar", "img47201");
        Settle();
        Assert.Equal(("type=avatar itemId=47201", "img47201"), (Server.Own("decorationUpdate.php"), frames.PlayerHeadFrame));
        frames.decorationUnlock("avatar", 47201, Ok, Error);
        // No Settle before this: a frame that is already open is refused at once, without waiting
        // for the server.
        Assert.Equal(Datas.getArString("Error.err_3500"), Dialog);
    }
}
