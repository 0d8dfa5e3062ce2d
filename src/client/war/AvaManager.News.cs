/*
 * Decodes one push message and hands it on by its type. Some types make a module ask the server
 * again; others carry their data in the key-value list or the numbers and are applied at once. A
 * type without a case does nothing. Numbers in text are parsed inside Read, which other classes of
 * the war use as well.
 */
using static Highmarch.Rules.Constant.AvaSocketMsgType;

namespace Highmarch.Client;

// News of the war that come over the push socket. Many only tell that something has changed, and it is asked for then.
public sealed partial class AvaManager
{
    public void ReceiveSocketMsg(byte[]? bytes)
    {
        if (bytes == null) return;
        var news = _Global.DeserializePBMsgFromBytes<PBMsgAVASocket>(bytes);
        switch (news.messagetype)
        {
            case StateUpdate_Ava_RallyMarch: March.RequestMarchList(); break;
            case StateUpdate_Ava_IncommingAttack: March.RequestIncommingAttackList(); break;
            case StateUpdate_Ava_Buff: Buff.RequestBuffList(); break;
            case StateUpdate_Ava_Report: Message.Instance.DownloadAvaReports(); break;
            case StateUpdate_Ava_Troops: Units.RequestAvaUnits(); break;
            // Asks only while no result is stored. The answer fills Event.MatchResult, so later
            // news of this type does not ask again or open the result menu a second time.
            case StateUpdate_Ava_MarchMaking: if (Event.MatchResult == null && AvaEvent.IsPlaying) RequestMatchMakingResult(); break;
            case StateUpdate_Ava_Score: AvaScoreStats.UpdateScoreStats(news); break;
            case StateUpdate_Ava_Item: AddItems(news.result); break;
            case StateUpdate_Ava_ProtectionTime: HandleProtectionTime(news.result); break;
            // Needs no Read around it: NewLine catches unreadable marches one by one.
            case StateUpdate_Ava_NewMarchLine: NewLine(news.result.Select(line => line.value)); break;
            case StateUpdate_Ava_Toast: HandleToast(news.result); break;
            case StateUpdate_Ava_SuperWonderOwnershipChange: HandleSuperWonderOwnershipChange(news.para); break;
            case StateUpdate_Ava_ActivityLog: ActivityLog.UpdateActivityLog(news.result); break;
            case StateUpdate_Ava_WonderTileNumChange: AvaScoreStats.UpdateWonderTileNumChange(news); break;
            case StateUpdate_Ava_OwnTotalDataCount: TileShare.SetOwnTotalDataCount(news); break;
        }
    }

    private static void AddItems(List<PBMsgAVASocket.kv> items)
    {
        // Read wraps each item, not the loop: if the second of three is unreadable, the first and
        // third are still added.
        foreach (var item in items)
            Read(() =>
            {
                // Both numbers are parsed before anything is changed, so a bad count adds no item
                // and shows no toast.
                var (id, count) = (_Global.INT32(item.key), _Global.INT32(item.value));
                MyItems.Instance.AddItem(id, count);
                MenuMgr.Instance?.PushAvaToast(Datas.getArStringWithParams("ToastMsg.UseChest", MyItems.Named(id, count)));
            });
    }

    /// <summary>A tile, and until when nobody can attack it.</summary>
    private static void HandleProtectionTime(List<PBMsgAVASocket.kv> result)
    {
        // Takes exactly two entries, told apart by position and not by key; with any other number
        // nothing happens.
        if (result is [var tile, var end]) Read(() => MapMemCache.instance.updateAVAProtectionTime(_Global.INT32(tile.value), _Global.INT64(end.value)));
    }

    /// <summary>An entry that is no number costs only itself, and a line in the log.</summary>
    internal static void Read(Action entry)
    {
        // Catches failed number parsing only; any other exception reaches the caller. What the
        // entry did before it failed stays done.
        try
        {
            entry();
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            _GlobalLog.LogWarning("News of the war can't be read: " + e.Message);
        }
    }

    /// <summary>A text's key, and what belongs into the text.</summary>
    private static void HandleToast(List<PBMsgAVASocket.kv> result)
    {
        if (result is not [var text, .. var parts]) return;
        // The values fill the text in the order in which they came: of three entries the first
        // names the text, the other two are its parameters.
        MenuMgr.Instance?.PushAvaToast(parts.Count == 0 ? Datas.getArString(text.value) : Datas.GetFormattedString(text.value, [.. parts.Select(part => (object)part.value)]));
    }

    /// <summary>The great wonder has been lost, or taken, and by whom.</summary>
    private static void HandleSuperWonderOwnershipChange(List<long> para)
    {
        if (para is not [var lost, var by]) return;
        // A loss is decided first, and then the second number does not matter. With 0 first, the
        // player's own id gives the "you" text and any other id the "ally" text.
        MenuMgr.Instance?.PushAvaToast(Datas.getArString(lost != 0 ? "AVA.Chrome_greatwonderstolen"
            : by == Datas.Instance.tvuid() ? "AVA.Chrome_greatwondercapturedyou" : "AVA.Chrome_greatwondercapturedally"));
    }
}
