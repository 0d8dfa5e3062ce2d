using Highmarch.Engine;

namespace Highmarch.Client;

// The second road: one message out, one message back.
public static partial class VeskNet
{
    public static void RequestForGPB(string url, PBMessage? packet, GpbOk? okFunc, ErrorFunc? errorFunc = null, bool forceNoConnectMenu = false) =>
        BaseRequestForGPB(State.baseUrl + url, packet, okFunc, errorFunc, false, forceNoConnectMenu);

    /// <summary>
    /// What is asked for is made of the message on another thread, so that no frame waits for it; the callback takes it in its turn among all answers.
    /// </summary>
    /// <param name="read">Touches nothing of the game.</param>
    public static void RequestRead<T>(string url, PBMessage? packet, Func<byte[], T> read, Action<T?> okFunc, ErrorFunc? errorFunc, bool forceNoConnectMenu) where T : class
    {
        T? made = null;
        Start(State.baseUrl + url, RealRequestForGPB(State.baseUrl + url, packet, Take, errorFunc, forceNoConnectMenu, aside: data => made = read(data)));

        // What could not be read there fails here, and is told.
        void Take(byte[]? data) => okFunc(data == null ? null : made ?? read(data));
    }

    public static void SendRequest(string url, PBMessage? packet, IResponseHandler handler) =>
        RequestForGPB(url, packet, handler.OKHandler, handler.ErrorHandler);

    /// <summary>Failures go to the player, not to the handler.</summary>
    public static void SendRequestWithOutErrorFunc(string url, PBMessage? packet, IResponseHandler handler, bool forceNoConnectMenu) =>
        RequestForGPB(url, packet, handler.OKHandler, null, forceNoConnectMenu);

    /// <summary>Posts to a whole address. Each attempt builds its form anew, so "retry" changes nothing.</summary>
    public static void BaseRequestForGPB(string url, PBMessage? packet, GpbOk? okFunc, ErrorFunc? errorFunc, bool retry, bool forceNoConnectMenu) =>
        Start(url, RealRequestForGPB(url, packet, okFunc, errorFunc, forceNoConnectMenu));

    public static bool NeedDecryptionProtobuff(string url) => !isItemEndInArray(url, Endpoints.Plain);

    /// <param name="slot">That of an earlier attempt: by it the server knows an order that it has obeyed already.</param>
    private static IEnumerator<Wait?> RealRequestForGPB(string url, PBMessage? packet, GpbOk? okFunc, ErrorFunc? errorFunc, bool forceNoConnectMenu, long? slot = null,
        Action<byte[]>? aside = null)
    {
        var pushConnectMenu = needConnectMenu(url) && !forceNoConnectMenu;
        var awaited = new Awaited(url, pushConnectMenu && packet != null ? _Global.SerializePBMsg2Base64Str(packet) : "", okFunc, errorFunc);
        if (pushConnectMenu && IsUnderWay(url, awaited)) yield break;
        var order = slot ?? State.slotId++;
        if (pushConnectMenu)
        {
            netBlock = true;
            CountOrder(url);
        }
        var form = MessageForm(url, packet, order);
        using var post = new WebPost(url, form, okFunc == null ? null : answer => Opened(url, answer, aside));
        if (pushConnectMenu) State.Awaited.Add(awaited);
        yield return Wait.For(post.Wait());
        State.Awaited.Remove(awaited);
        (okFunc, errorFunc) = ((GpbOk?)awaited.Ok, awaited.Error);
        if (pushConnectMenu) netBlock = false;
        using var step = FrameLog.Begin("the answer of", url);
        try
        {
            if (!post.Received) Fail(post.Error, post.Failure);
            else if (okFunc != null)
            {
                if (post.Content is PBMsgResponse response) Route(url, form, response, okFunc, errorFunc);
                else Fail(Unreadable, Unreadable);
            }
        }
        catch (Exception e)
        {
            reportErrorToServer(url, form, CLIENT_EXCEPTION, e.ToString(), true);
        }

        void Fail(string? error, string failure)
        {
            if (!forceNoConnectMenu) NoteLostOrder(url);
            if (errorFunc != null) InvokeErrorFunc(errorFunc, error, NET_ERROR);
            else OfferRetry(url, () => Start(url, RealRequestForGPB(url, packet, okFunc, null, forceNoConnectMenu, order, aside)));
            reportErrorToServer(url, form, NET_ERROR, failure, false);
        }
    }

    /// <summary>The envelope of a reply; null when it can't be read, which is as good as a lost one.</summary>
    private static PBMsgResponse? Opened(string url, WebPost post, Action<byte[]>? aside)
    {
        PBMsgResponse response;
        try
        {
            response = _Global.DeserializePBMsgFromBytes<PBMsgResponse>(NeedDecryptionProtobuff(url) ? DESHelper.DESDeCodeBytes_AES(post.Text) : post.Bytes);
        }
        catch (Exception e)
        {
            _GlobalLog.LogWarning($"The answer of {url} can't be read: {e.Message}");
            return null;
        }
        try
        {
            if (response is { ok: true, data: { } data }) aside?.Invoke(data);
        }
        catch (Exception)
        {
            // The callback reads it once more, and its failure is told.
        }
        return response;
    }

    private static Form MessageForm(string url, PBMessage? packet, long slot)
    {
        var form = new Form();
        var enciphered = NeedDecryptionProtobuff(url);
        var data = packet == null ? "" : _Global.SerializePBMsg2Base64Str(packet);
        form.Add("data", enciphered ? DESHelper.DESEnCode_AES(data) : data);
        var header = AddMsgHeader(form, enciphered, slot);
        form.Add("gameTime", getMD5Hash(data + header + mobileId + Connection.Instance.MessageSalt));
        form.Add("vcs", BuildSetting.ClientVersion);
        return form;
    }

    /// <summary>Adds who asks to the form, and gives it as plain text too.</summary>
    public static string AddMsgHeader(Form form, bool jiami, long? slot = null)
    {
        var player = Datas.Instance;
        var account = player.getTavikId();
        var header = _Global.SerializePBMsg2Base64Str(new PBMsgHeader
        {
            naId = player.getNaid(),
            gcUid = player.GetGameCenterPlayerId_Binded(),
            gcUnick = player.GetGameCenterAlias_Binded(),
            mobileId = mobileId ?? "",
            platformId = platformId,
            becomeUserId = player.GetBecomeUserId(),
            becomePassword = player.GetBecomeUserPassword(),
            debug = BuildSetting.DebugMode,
            gVer = BuildSetting.ClientVersion,
            gameSlot = slot ?? State.slotId++,
            theme = player.getGameTheme(),
            newLang = player.getGameLanguageAb(),
            gameNumber = State.gameNumber++,
            tavikId = Text(account),
            access_token = account > 0 ? player.getAccessToken() : "",      // a guest may still hold the token of an earlier account
        });
        form.Add("header", jiami ? DESHelper.DESEnCode_AES(header) : header);
        return header;
    }

    /// <summary>Opens the envelope of a reply and gives what is in it to the callback that it is for.</summary>
    public static void GPBOkFuncWrapper(string url, Form? form, byte[]? result, GpbOk okFunc, ErrorFunc? errorFunc)
    {
        PBMsgResponse response;
        try
        {
            response = _Global.DeserializePBMsgFromBytes<PBMsgResponse>(result!);
        }
        catch (Exception e)
        {
            var path = Uri.TryCreate(url, UriKind.Absolute, out var address) ? address.AbsolutePath : url;
            throw new InvalidDataException($"Protobuf cannot deserialize path={path}, data=[{(form == null ? "<null>" : WithoutSecrets(form))}], " +
                $"result=[{(result == null ? "<null>" : Convert.ToBase64String(result))}]\n", e);
        }
        Route(url, form, response, okFunc, errorFunc);
    }

    private static void Route(string url, Form? form, PBMsgResponse response, GpbOk okFunc, ErrorFunc? errorFunc)
    {
        if (response.ok) HandOver(url, Owned.Read(response.updateSeed), () => okFunc(response.data));
        else Refuse(url, form, response.msg ?? "", Text(response.error_code), "", errorFunc, Endpoints.Accounts[..1]);
        Owned.Instance.Take(response.owned);
    }
}
