namespace Highmarch.Client;

// What is said in the chats.
public static partial class VeskNet
{
    private const int ToWorld = -3, ToGroup = -5;
    private const int WithAnswer = 11;      // elements

    public static void reqSendChat(object?[] para, OkFunc? okFunc, ErrorFunc? errorFunc) => reqSendChat(para, okFunc, errorFunc, "");

    /// <summary>
    /// Says a line: the chat, to whom, the name of the other one (not to the world), the line, the chat's id, the name, the world.
    /// An answer to a request for help tells its kind, who asked, the time and the amount too.
    /// </summary>
    public static void reqSendChat(object?[] para, OkFunc? okFunc, ErrorFunc? errorFunc, string addition)
    {
        var form = new Form { { "ctype", para[0] }, { "additionalInfo", addition }, { "lang", Datas.Instance.GetLanguageAb() } };
        var to = _Global.INT32(para[1]);
        var line = to == ToWorld ? 2 : 3;
        if (to == ToGroup) form.Add("name", para[2]);
        else if (to != ToWorld) form.Add("recipient", para[1]);
        form.Add("comment", para[line]);
        form.Add("ctypeId", para[line + 1]);
        form.Add("nm", para[line + 2]);
        form.Add("sid", para[line + 3]);
        if (to != ToWorld && para.Length == WithAnswer)
        {
            form.Add("answertype", para[7]);
            form.Add("requestName", para[8]);
            form.Add("difftime", para[9]);
            if (_Global.INT32(para[7]) is (0 or 1) and var kind) form.Add(kind == 0 ? "troopcount" : "rescount", para[10]);
        }
        shortRequest("sendChat.php", form, okFunc, errorFunc);
    }

    /// <summary>Says a line in the alliances' war. The addition is not sent there.</summary>
    public static void reqAvaSendChat(object?[] para, OkFunc? okFunc, ErrorFunc? errorFunc, string addition) =>
        shortRequest("avaChat.php", new() { { "opt", "send" }, { "chatType", para[0] }, { "msg", para[_Global.INT32(para[1]) == ToWorld ? 2 : 3] } }, okFunc, errorFunc);
}
