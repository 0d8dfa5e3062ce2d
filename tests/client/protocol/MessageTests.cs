/*
 * Pins down the bytes that messages are written as and how they are read, including lists, nested
 * messages and broken input. Known pairs messages with hex text, which BytesOfAMessage checks in
 * both directions; the other tests take up single rules. Hex and Read go through _Global, while
 * the last test calls the library's Serializer directly.
 */
using ProtoBuf;

namespace Highmarch.Client.Tests;

public class MessageTests
{
    private static string Hex(PBMessage message) => Convert.ToHexString(_Global.SerializePBMsg2Bytes(message));
    private static T Read<T>(string hex) where T : PBMessage, new() => _Global.DeserializePBMsgFromBytes<T>(Convert.FromHexString(hex));

    /// <summary>
    /// A key is the tag × 8 plus the wire type: 28 is tag 5 with a number. Numbers are cut into
    /// groups of seven bits, lowest first, with the high bit set while more follow: 300 is AC 02,
    /// or 44 + 2 × 128. A negative cmd takes ten bytes, but x of PBMsgReqVerify is zigzag coded:
    /// −130 becomes 2 × 130 − 1 = 259, or 83 02. Required fields are written even at 0, optional
    /// ones once they are set.
    /// </summary>
    public static TheoryData<string, PBMessage, string> Known => new()
    {
        { "nothing set", new PBMsgReqWorldMap(), "" },
        { "two numbers", new PBMsgReqWorldMap { cmd = 2, subcmd = 5 }, "08021005" },
        { "an optional 0 that was set", new PBMsgReqWorldMap { cmd = 0 }, "0800" },
        { "a negative number", new PBMsgReqWorldMap { cmd = -1 }, "08FFFFFFFFFFFFFFFFFF01" },
        { "a large number", new PBMsgWorldMapSocket { maxHP = 1L << 40 }, "20808080808020" },
        { "a list, a key for each element", new PBMsgReqWorldMap { tileId = { 7, 300, 0 } }, "280728AC022800" },
        { "a list of texts, one of them empty", new PBMsgReqLeaderboard { addStringData = { "a", "" } }, "0800100018002A01612A00" },
        { "an empty text that was set", new PBMsgReqGds { type = "" }, "0A00" },
        { "a text beyond ASCII", new PBMsgReqGds { type = "É" }, "0A02C389" },
        { "empty bytes that were set", new PBMsgResponse { ok = true, data = [] }, "08012200" },
        { "required numbers left at 0", new PBData.PBMsgReqGate(), "08001000" },
        { "a required text left out", new PBMsgResponse(), "0800" },
        { "a required text of two", new egs_event_resp.eventresp.sigpara { val = "a" }, "120161" },
        { "plain values at their defaults", new egs_packet.signup { playerid = 5 }, "0805" },
        { "plain values", new egs_packet.signup { playerid = 5, nick = "K", realmid = 1 }, "080512014B1801" },
        { "an envelope with an empty body", new PBPacket { Opcode = 8002, Data = [] }, "08C23E1200" },
        { "numbers near 0 on either side", new PBMsgReqVerify { type = 2, x = -130 }, "0802108302" },
        { "a message in a message", new PBMsgMapChange { status = 1, tileData = new() { tileId = 1 } }, "20012A020801" },
        { "messages without fields", new PBMsgUpdateSeed { pveData = new(), heroData = new() }, "12002200" },
        { "a list of messages with lists", new PBMsgWorldMapReturnTroop { cityInfo = { new() { cityId = 1, troop = { new() { num = 2 } } }, new() } }, "0A060801120210020A00" },
        { "an enumeration", new PBMsgInitHeroExplore { status = PBMsgInitHeroExplore.PBMsgHeroStatus.IN_NO_CITY }, "08002000280530003800" },
    };

    [Theory, MemberData(nameof(Known))]
    public void BytesOfAMessage(string what, PBMessage message, string bytes)
    {
        Assert.Equal((what, bytes), (what, Hex(message)));
        // The type is known at run time, so FromBytes is made generic by reflection. Writing the
        // result again shows whether anything was lost or added.
        var read = (PBMessage)typeof(PBMessage).GetMethod(nameof(PBMessage.FromBytes))!.MakeGenericMethod(message.GetType())
            .Invoke(null, [new ReadOnlyMemory<byte>(Convert.FromHexString(bytes))])!;
        Assert.Equal((what, bytes), (what, Hex(read)));
    }

    [Fact]
    public void AnOptionalNumberKnowsWhetherItIsThere()
    {
        var request = new PBMsgReqWorldMap();
        Assert.Equal((0, false, false), (request.cmd, request.cmdSpecified, request.ShouldSerializecmd()));
        // Setting the flag on an absent number makes it present as 0, which is then written;
        // Resetcmd takes it away again.
        request.cmdSpecified = true;
        Assert.Equal((0, true, "0800"), (request.cmd, request.cmdSpecified, Hex(request)));
        request.cmd = 7;
        request.cmdSpecified = true;   // it is there: nothing changes
        Assert.Equal(7, request.cmd);
        request.Resetcmd();
        Assert.Equal((0, false, ""), (request.cmd, request.cmdSpecified, Hex(request)));
    }

    [Fact]
    public void OptionalTextsBytesAndEnumerationsReadAsTheirDefaults()
    {
        var reply = new PBMsgResponse { msgSpecified = true, dataSpecified = true };
        Assert.Equal(("", true), (reply.msg, reply.msgSpecified));
        Assert.Null(reply.data);
        Assert.False(reply.dataSpecified);   // there is no empty array to stand for it
        reply.msg = null;
        Assert.Equal(("", false), (reply.msg, reply.msgSpecified));

        // These bytes hold tag 1 alone. The optional status reads as UNLOCKED though it is absent,
        // so statusSpecified has to tell the difference.
        var hero = Read<PBMsgAssignHero.PBMsgHero>("0805");
        Assert.Equal((PBMsgAssignHero.PBMsgHeroStatus.UNLOCKED, false), (hero.status, hero.statusSpecified));
        Assert.Equal(0, (int)Read<PBMsgAddHero>("0805").status);   // a required one has no default
    }

    /// <summary>
    /// 7 has a key of its own; 2A 03 then opens a piece of three bytes with 300 and 0, which are
    /// appended.
    /// </summary>
    [Fact]
    public void ManyNumbersMayComeInOnePiece() =>
        Assert.Equal([7, 300, 0], Read<PBMsgReqWorldMap>("28072A03AC0200").tileId);

    [Fact]
    public void AMessageMayComeInSeveralPieces()
    {
        // The second piece is merged into the first. If it replaced it, tileId would be back at 0.
        var tile = Read<PBMsgMapChange>("2A0208012A021002").tileData!;
        Assert.Equal((1, 2), (tile.tileId, tile.xCoord));
    }

    [Fact]
    public void UnknownFieldsAreWrittenAgainBehindTheKnownOnes()
    {
        const string unknown = "FA010161F00107";   // tags 31 and 30: a text and a number
        Assert.Equal("0802" + unknown, Hex(Read<PBMsgReqWorldMap>(unknown + "0802")));
        // The inner length counts the unknown fields as well: 2 + 7 bytes = 09. They keep their
        // own order, 31 before 30.
        Assert.Equal("2A09" + "0801" + unknown, Hex(Read<PBMsgMapChange>("2A09" + unknown + "0801")));
    }

    [Theory]
    [InlineData("08", "a key without its number")]
    [InlineData("0880", "a number cut short")]
    [InlineData("6A0561", "a text cut short")]
    [InlineData("2A0308", "a piece of a list cut short")]
    [InlineData("0A0161", "a text where a number belongs")]
    [InlineData("0D01000000", "a number of fixed width where none belongs")]
    [InlineData("6801", "a number where a text belongs")]
    [InlineData("0002", "tag 0")]
    [InlineData("0C", "the end of nothing")]
    public void BytesThatAreNoMessageFail(string bytes, string what)
    {
        // The kind of exception depends on the damage, so several are accepted. If none is thrown,
        // failure is null and the check fails.
        var failure = Record.Exception(() => Read<PBMsgReqWorldMap>(bytes));
        Assert.True(failure is ProtoException or EndOfStreamException or OverflowException or InvalidOperationException, $"{what}: {failure}");
    }

    [Fact]
    public void NullIsNoMessage() => Assert.Throws<ArgumentNullException>(() => _Global.DeserializePBMsgFromBytes<PBMsgReqWorldMap>(null!));

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    [InlineData(5, true)]
    [InlineData(6, false)]
    [InlineData(-1, false)]
    public void ANumberThatTheEnumerationLacksFailsTheWholeMessage(int status, bool known)
    {
        var hero = new PBMsgAssignHero.PBMsgHero { userHeroId = 1, status = (PBMsgAssignHero.PBMsgHeroStatus)status };
        Assert.Equal(known, Record.Exception(() => Hex(hero)) == null);
        // 22 is tag 4 with a length: four bytes for a small status, thirteen (0D) for −1, whose
        // number alone takes ten.
        var bytes = "22" + (status < 0 ? "0D080110FFFFFFFFFFFFFFFFFF01" : $"04080110{status:X2}");
        Assert.Equal(known, Record.Exception(() => Read<PBMsgAssignHero>(bytes)) == null);
    }

    [Fact]
    public void TheLibraryItselfTakesTheSameRoad()
    {
        using var bytes = new MemoryStream();
        Serializer.Serialize(bytes, new PBMsgReqWorldMap { cmd = 0, tileId = { 1, 2 } });
        Assert.Equal("080028012802", Convert.ToHexString(bytes.ToArray()));
        // Reading starts at the current position, which is the end after writing. Without this
        // line an empty message would come back, with cmd unset.
        bytes.Position = 0;
        Assert.True(Serializer.Deserialize<PBMsgReqWorldMap>(bytes).cmdSpecified);
    }
}
