using System.Globalization;

namespace Highmarch.Realm;

/// <summary>The road from a client's first word to its running game, and the news that it asks for ever after.</summary>
internal sealed class StartRealm : IArea
{
    public void Open(Endpoints at)
    {
        at.AddOpen("getServerTime.php", ServerTime);
        at.AddOpen("signup.php", SignUp);
        at.AddFile("upgrade.php", Upgrade);
        at.AddOpen("otaResourceList.php", _ => Tree.Of(("data", "")));
        at.AddOpen("ota.php", call => Tree.Of(("data", Tree.Of(("url", call.Realm.Address + "files/"), ("ourl", call.Realm.Address + "files/")))));
        at.AddOpen("gdsVersion.php", TableVersions);
        at.AddMessage<PBMsgReqGds, PBMsgGDS>("gds.php", Table, needsPlayer: false);
        at.Add("getSeed.php", Seed);
        at.Add("updateSeed.php", Refresh);
        at.AddNews("gdsVer", call => call.Realm.Tables.Versions);
        at.AddOpen("warmStartTracking.php", call => Tree.Of(("restime", call.Now)));
        foreach (var report in Reports) at.AddOpen(report, _ => null);
        at.AddOpen("clientErrLogs.php", ClientFault);
        at.Add("getGCLeaderboard.php", _ => Tree.Of(("gc_leaderboard", new HashObject())));
    }

    /// <summary>What clients tell of their use. Nothing is kept.</summary>
    private static readonly string[] Reports =
    [
        "preLoading.php", "trackingInstall.php", "successLoginTracking.php",
        "datameerTracking.php", "fpsLog.php", "paymentError.php", "broadcast.php", "gameCenterArchive.php",
    ];

    private static HashObject ServerTime(Call call) => Tree.Of(
        ("subDomain", call.Realm.SubDomain), ("mainDomain", call.Realm.MainDomain),
        ("restime", call.Now), ("gameNumber", Numbers.First(call.Realm, call.Letter).ToString(CultureInfo.InvariantCulture)),
        ("timekind", "local"), ("irateurl", ""), ("fireworkTime", 0), ("gameConfigStatus", 0),
        ("pKey", call.Realm.MapSecret), ("encrypt", call.Realm.MapSecret != null));

    private static HashObject SignUp(Call call)
    {
        var player = Beginnings.SignUp(call);
        var joined = (player.Seed.Long("player", "datejoinUnixTime") * 1000).ToString(CultureInfo.InvariantCulture);
        var reply = Tree.Of(
            ("tvuid", player.Id), ("worldid", new[] { call.Realm.Number }), ("theme", 1),
            ("clientData", Tree.Of(("gcuid", ""), ("gcunick", ""))),
            ("fteFilterGDS", Tree.Of(("stringUpgrade", 1), ("gdsVersion", 1))),   // texts and tables come from here
            ("protobuffswitch", 0), ("mystryChestLoadType", 0), ("mystryChestDataType", ChestRealm.AsTree),
            ("logSwitcher", true), ("androidHeight", 0), ("Title", player.Seed.Int("player", "title")), ("FirstBuy", true),
            ("Uuid", $"{call.Realm.Number}_{player.Id}"), ("gameNumber", call.Realm.NowMs.ToString(CultureInfo.InvariantCulture)),
            ("register_time", joined), ("role_create_time", joined));
        foreach (var share in call.Realm.Endpoints.SignUps) share.AddTo(call, reply);
        return reply;
    }

    private static string Upgrade(Call call) => call.Form.Word("type") switch
    {
        "string" => Texts(call.Realm.Texts[call.Form.Word("language")], call.Form.Word("version")),
        "data" => call.Realm.Tables.DataFile.Text,
        "ota" => "{\"ok\":true}",
        var type => throw new Refusal(Refusal.BadRequest, $"There are no files of the type '{type}'."),
    };

    /// <summary>Whoever has the table already is told so: that changes nothing, and saves him the reading.</summary>
    private static string Texts(Served table, string known) =>
        known == table.Version.ToString(CultureInfo.InvariantCulture) ? "config:{\"ok\":false}\n" : table.Text;

    /// <summary>Tells of each table that the client names whether it must be fetched again.</summary>
    private static HashObject TableVersions(Call call)
    {
        var tables = call.Realm.Tables;
        var data = Tree.Of(("d", Tree.Of(("load", call.Form.Word("d") == tables.DataFile.Version.ToString(CultureInfo.InvariantCulture) ? 0 : 1))));
        foreach (var (key, known) in call.Form.Own)
        {
            if (key is "d" or "worldId") continue;
            var version = tables.ByKey(key).Version;
            var load = known == version.ToString(CultureInfo.InvariantCulture) ? 0 : 1;
            data[key] = Tree.Of(("load", load), ("version", version));
        }
        return Tree.Of(("data", data));
    }

    private static PBMsgGDS Table(Call call, PBMsgReqGds request)
    {
        var table = call.Realm.Tables[request.type];
        return new() { type = request.type, version = table.Version, data = table.Text, restart = false };
    }

    /// <summary>The whole state of a player, with what all players share.</summary>
    private static HashObject Seed(Call call)
    {
        var seed = new HashObject();
        // Copies, so that what is added to a node does not stay with the player.
        foreach (var (key, node) in call.Player.Seed) seed[key] = node.HasChildren ? Tree.Copy(node) : node;
        foreach (var share in call.Realm.Endpoints.Seeds) share.AddTo(call, seed);
        call.Realm.Endpoints.News.Remember(call);
        call.Player.Owned.Forget();     // the client asks because it may have missed an answer
        return Tree.Of(("restime", call.Now), ("seed", seed));
    }

    /// <summary>What a client tells of its mails and reports, for the areas that compare it.</summary>
    private static readonly string[] Known = ["maxInboxId", "maxSendId", "maxReportId", "maxAVAReportId"];

    private static HashObject Refresh(Call call)
    {
        foreach (var number in Known) call.Form.Long(number, 0);        // a bad form is refused as a whole: no area has failed then
        var reply = Tree.Of(
            ("resmicrotime", call.Now),
            ("strVersion", call.Realm.Texts[call.Form.Word("lang")].Version), ("dataVersion", call.Realm.Tables.DataFile.Version));
        foreach (var share in call.Realm.Endpoints.Refreshes) share.AddTo(call, reply);
        call.Realm.Endpoints.News.Tell(call, reply);
        return reply;
    }

    private static HashObject? ClientFault(Call call)
    {
        // The report's text may hold a whole reply, and its form what the player typed: neither is told.
        var form = call.Form;
        call.Realm.Log($"a client reports {form.Line("error_code", 20)} at {form.Line("url", 200).Split('/')[^1]}: {form.Line("error_info", 160)}");
        return null;
    }
}
