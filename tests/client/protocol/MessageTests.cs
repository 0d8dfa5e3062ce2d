namespace Highmarch.Client.Tests;

public class MessageTests
{
    private static string Hex(Message message) => Convert.ToHexString(_Global.SerializePBMsg2Bytes(message));
    private static T Read<T>(string hex) where T : Message, new() => _Global.DeserializePBMsgFromBytes<T>(Convert.FromHexString(hex));

    public static TheoryData<string, Message, string> Written => new()
    {
        { "nothing set", new PBMsgReqWorldMap(), "" },
        { "two numbers", new PBMsgReqWorldMap { cmd = 2, subcmd = 5 }, "08021005" },
        { "an optional 0 that was set", new PBMsgReqWorldMap { cmd = 0 }, "0800" },
        { "a negative number", new PBMsgReqWorldMap { cmd = -1 }, "08FFFFFFFFFFFFFFFFFF01" },
        { "a list, a key for each element", new PBMsgReqWorldMap { tileId = { 7, 300, 0 } }, "280728AC022800" },
        { "an empty text that was set", new PBMsgReqGds { type = "" }, "0A00" },
        { "a text that became present empty", new PBMsgReqGds { typeSpecified = true }, "0A00" },
        { "required numbers left at 0", new PBData.PBMsgReqGate(), "08001000" },
        { "a required text left out", new PBMsgResponse { ok = true }, "0801" },
        { "required texts", new egs_event_resp.eventresp.sigpara { key = "a" }, "0A0161" },
        { "plain values at their defaults", new egs_packet.signup { playerid = 5 }, "0805" },
        { "plain values", new egs_packet.signup { playerid = 5, nick = "K", realmid = 1 }, "080512014B1801" },
        { "an envelope with an empty body", new PBPacket { Opcode = 8002, Data = [] }, "08C23E1200" },
        { "zigzag", new PBMsgReqVerify { type = 2, x = -130 }, "0802108302" },
        { "a message in a message", new PBMsgMapChange { tileData = new() { tileId = 1 } }, "2A020801" },
        { "a message without fields", new PBMsgUpdateSeed { pveData = new() }, "1200" },
        { "an enumeration", new PBMsgInitHeroExplore { status = PBMsgInitHeroExplore.PBMsgHeroStatus.IN_NO_CITY }, "08002000280530003800" },
    };

    [Theory, MemberData(nameof(Written))]
    public void Writes(string what, Message message, string bytes) => Assert.Equal((what, bytes), (what, Hex(message)));
}
