using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What can be had for the pieces that players find: events that pass, artifacts that stay, and the expedition's exchanges.</summary>
public sealed partial class Museum
{
    private const int NoLimit = int.MaxValue, CityScene = GameMain.CITY_SCENCE_LEVEL;
    private const string Mark = "RoundTower_icon2";

    private List<EventEntity>? eventsByOrder, artifactArray, mistExpeditionMenuEventArray;
    private int hasNewEvent;
    private string? noEventDes;

    public static Museum Instance => Stage.Current.One<Museum>();

    /// <summary>The museum's events in their order; null before they were fetched for the first time.</summary>
    public List<EventEntity>? getOrderedEvents => eventsByOrder;
    public List<EventEntity>? getArtiFacts => artifactArray;
    public List<EventEntity>? getMistExpeditionMenu => mistExpeditionMenuEventArray;
    public bool HasEvent => hasNewEvent > 0;
    public int eventNum => hasNewEvent;
    public string getNoEventDes => noEventDes ?? Datas.getArString("Museum.NoCurrentEvents");

    public void init(HashObject seed)
    {
        hasNewEvent = 0;
        if (seed["rtEvent"] is { } events) Show(_Global.INT32(events));
    }

    /// <summary>How many events there are now.</summary>
    public void updateEvent(HashObject node)
    {
        if (_Global.INT32(node) is var count && count != hasNewEvent) Show(count);
    }

    /// <summary>The building bears a sign while there is one.</summary>
    private void Show(int count)
    {
        hasNewEvent = count;
        ChromeOrganizerMenu.IsShowRoundTowerButton = HasEvent;
        var signs = BuildingDecMgr.getInstance();
        if (HasEvent) signs.addDecration(new(Constant.Building.MUSEUM, Mark, Building.Instance.getPositionForType(Constant.Building.MUSEUM), CityScene));
        else signs.delDecration(Constant.Building.MUSEUM);
    }

    /// <summary>What the game's data tell of the pieces.</summary>
    public HashObject? InitArtifactData() => Datas.Instance.artifactData();

    public string loadArtifactTexture(int category) => Datas.Instance.getImageName(category);
    public TileSprite loadArtifactSprite(int category) => TextureMgr.Instance.IconSpt;

    /// <summary>The sign over the building stands and goes with the events: see <see cref="updateEvent"/>.</summary>
    public void checkForRoundTower() { }

    /// <summary>Whether the item is one of the museum's pieces.</summary>
    public bool isItemExist(int itemId) => itemId is >= Constant.ItemId.ClayTablet and <= 21000 or >= Constant.ItemId.RoadBread and <= Constant.ItemId.LastRoadBread;

    public EventEntity? GetEventById(int id) => eventsByOrder?.Find(offer => offer.id == id);
    public EventEntity? GetArtById(int id) => artifactArray?.Find(offer => offer.id == id);
    public EventEntity? GetMistExpeditionMenuById(int id) => mistExpeditionMenuEventArray?.Find(offer => offer.id == id);

    /// <summary>What has no priority comes first, and in both parts what can be had now.</summary>
    public void EventPriority() => eventsByOrder = Ordered(eventsByOrder, EventOrder);
    public void ArifactPriority() => artifactArray = Ordered(artifactArray, ArtifactOrder);

    public List<EventEntity> EventOrder(IEnumerable<EventEntity> list) => [.. list.OrderBy(offer => !offer.canClaim)];
    public List<EventEntity> ArtifactOrder(IEnumerable<EventEntity> list) => [.. list.OrderBy(offer => !offer.CanClaim())];

    private static List<EventEntity>? Ordered(List<EventEntity>? offers, Func<IEnumerable<EventEntity>, List<EventEntity>> order) =>
        offers == null ? null : [.. order(offers.Where(offer => offer.priority == 0)), .. order(offers.Where(offer => offer.priority != 0))];

    /// <summary>How often the owned pieces suffice. Where any one piece does, the picked one counts, before that the most plentiful.</summary>
    public long ComputeClaimCount(EventEntity e, int piece = 0)
    {
        if (e.pieces.Count == 0) return NoLimit;
        var counts = e.pieces.Where(asked => !e.IsOrLogic || piece < 1 || asked.id == piece).Select(asked => asked.needNum == 0 ? 0 : asked.ownNum / asked.needNum);
        return Math.Min(NoLimit, e.IsOrLogic ? counts.DefaultIfEmpty().Max() : counts.Min());
    }
}
