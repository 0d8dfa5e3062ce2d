/*
 * Fetches the museum's three lists of offers and books claims in the bag once the server has
 * answered. A fetch replaces its list as a whole; events and artifacts are then put in order
 * before the callback gets them. A claim changes the bag first, then Refresh goes over the offers
 * of the list, and the caller's callback comes last, so it sees both up to date. A list that was
 * not fetched yet is null, and Refresh passes over it.
 */
namespace Highmarch.Client;

// What is fetched and claimed. Failures show the usual dialogs and change nothing.
public sealed partial class Museum
{
    /// <summary>
    /// Tabs up to and including 100 hold events, higher ones artifacts. MuseumEventListMenu keeps
    /// the same bound to choose who books the reply, so the two must change together.
    /// </summary>
    private const int LastEventTab = 100;

    public void GetEvents(Action<List<EventEntity>>? callback) => VeskNet.reqEventDetail(reply =>
    {
        var data = reply["data"];
        eventsByOrder = Read(data);
        // Counts the raw entries, before Read leaves any out. Events that are missing or have no
        // children count as 0, which takes the sign off the building.
        updateEvent(new(data?["events"] is { HasChildren: true } all ? all.Table.Count : 0));
        // Puts a new, ordered list into the field, so it must run before the callback is given
        // that field.
        EventPriority();
        // Without a note the field becomes null, and getNoEventDes falls back to the general text.
        if (eventsByOrder.Count == 0) noEventDes = _Global.GetString(data?["note"]) is { Length: > 0 } note ? note : null;
        callback?.Invoke(eventsByOrder);
    });

    public void GetArtifacts(Action<List<EventEntity>>? callback) => VeskNet.reqArtifactDetail(reply =>
    {
        artifactArray = Read(reply["data"]);
        ArifactPriority();
        callback?.Invoke(artifactArray);
    });

    public void GetMistExpeditionMenuArtifacts(Action<List<EventEntity>>? callback) => VeskNet.reqMistExpeditionExchange(reply =>
    {
        // Unlike in Read, no entry is left out, and the server's order stays.
        mistExpeditionMenuEventArray = [.. EventCenterUtils.Elements(reply.At("data", "events")).Select(entry =>
        {
            var offer = new EventEntity();
            offer.MistExpeditionMenuInitEvent(entry);
            return offer;
        })];
        callback?.Invoke(mistExpeditionMenuEventArray);
    });

    private static List<EventEntity> Read(HashObject? data)
    {
        var offers = new List<EventEntity>();
        foreach (var entry in EventCenterUtils.Elements(data?["events"]))
        {
            var offer = new EventEntity();
            // An entry that initEvent turns down never reaches the list.
            if (offer.initEvent(entry)) offers.Add(offer);
        }
        return offers;
    }

    /// <summary>Claims the prize of an event, for all its pieces or for the one that was picked.</summary>
    public void ClaimEvent(int eventId, int crestId, int claimNum, Action? callback)
    {
        OkFunc done = _ =>
        {
            Exchange(eventsByOrder, eventId, crestId, claimNum);
            callback?.Invoke();
        };
        if (crestId > 0) VeskNet.reqClaimEvent(eventId, crestId, claimNum, done);
        else VeskNet.reqClaimEvent(eventId, claimNum, done);
    }

    /// <summary>Several times at once. Who asked hands the answer to <see cref="OnMutiClaimOk"/> or <see cref="OnMutiClaimArtifactOk"/>.</summary>
    public void MutiClaimEvent(int eventId, int crestId, int claimNum, int tab, Action<HashObject> okFunc)
    {
        OkFunc done = reply => okFunc(reply);
        if (tab > LastEventTab) VeskNet.reqClaimArtifact(eventId, claimNum, done);
        else if (crestId > 0) VeskNet.reqClaimEvent(eventId, crestId, claimNum, done);
        else VeskNet.reqClaimEvent(eventId, claimNum, done);
    }

    public void OnMutiClaimOk(HashObject reply) => Exchange(eventsByOrder, reply);
    public void OnMutiClaimArtifactOk(HashObject reply) => Exchange(artifactArray, reply);

    private static void Exchange(List<EventEntity>? offers, HashObject reply)
    {
        // Books the count that the server reports, not the one that was asked for. Without ok,
        // neither bag nor offers change.
        if (_Global.GetBoolean(reply["ok"])) Exchange(offers, _Global.INT32(reply["eventId"]), _Global.INT32(reply["crestId"]), _Global.INT32(reply["claimCount"]));
    }

    /// <summary>Takes the pieces and gives what was to be had, as the server has done.</summary>
    private static void Exchange(List<EventEntity>? offers, int id, int piece, int count)
    {
        var bag = MyItems.Instance;
        if (offers?.Find(offer => offer.id == id) is { } claimed)
        {
            // The cast comes before the product: 50,000 times 50,000 gives 2,500,000,000, which an
            // int could not hold.
            bag.AddItem(claimed.itemId, (long)claimed.itemNum * count);
            // For a count of 3 and a needNum of 5, 15 are taken. A piece below 1 takes from all,
            // otherwise the others stay untouched.
            foreach (var asked in claimed.pieces)
                if (piece < 1 || asked.id == piece) bag.subtractItem(asked.id, count * asked.needNum);
        }
        Refresh(offers, id, count);
    }

    /// <summary>After a claim, that of offer <paramref name="id"/>: all show what the bag holds now.</summary>
    public void ReSetArtDatas(int id, int count) => Refresh(artifactArray, id, count);
    public void ReSetMistExpeditionMneuArtDatas(int id, int count) => Refresh(mistExpeditionMenuEventArray, id, count);

    /// <summary>Gives what the server says, and takes the pieces as often as it was claimed.</summary>
    public void ClaimMistExpedition(EventEntity offer, int piece, int claimNum, Action done)
    {
        OkFunc claimed = reply =>
        {
            var (bag, count) = (MyItems.Instance, _Global.INT32(reply["claimCount"]));
            // The reward is added just as sent; only the pieces below are multiplied by the count.
            foreach (var (item, amount) in reply["reward"] ?? []) bag.AddItem(_Global.INT32(item), _Global.INT64(amount));
            foreach (var asked in offer.pieces)
                if (piece < 1 || asked.id == piece) bag.subtractItem(asked.id, count * asked.needNum);
            ReSetMistExpeditionMneuArtDatas(offer.id, count);
            done();
        };
        if (piece > 0) VeskNet.reqMistExpeditionExchangeReward(offer.id, piece, claimNum, claimed);
        else VeskNet.reqMistExpeditionExchangeReward(offer.id, claimNum, claimed);
    }

    private static void Refresh(List<EventEntity>? offers, int id, int count)
    {
        // Offers may ask for the same pieces, so one claim can matter to the others too. They are
        // reset with a count of 0, the claimed one with its real count.
        foreach (var offer in offers ?? []) offer.resetArtEvent(offer.id == id ? count : 0);
    }
}
