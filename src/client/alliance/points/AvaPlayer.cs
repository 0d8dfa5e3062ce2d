namespace Highmarch.Client;

/// <summary>What the player has given to his alliance, and got for it.</summary>
public sealed partial class AvaPlayer(AvaManager avaEntry) : AvaModule(avaEntry)
{
    private long eap;

    public event Action<long, long>? OnEapChanged;

    /// <summary>Points to spend in the alliance's shop.</summary>
    public long ExpendablePoint { get => eap; set => AvaAlliance.Set(ref eap, value, OnEapChanged); }
    public int UnclaimedPoint { get; set; }
    /// <summary>Points from what other members, and what the player himself, bought.</summary>
    public int AlliesPurchaseAp { get; set; }
    public int SelfPurchaseAp { get; set; }
    /// <summary>Points for each good that was given today.</summary>
    public int StoneAp { get; set; }
    public int OreAp { get; set; }
    public int WoodAp { get; set; }
    public int FoodAp { get; set; }
    public int GoldAp { get; set; }
    /// <summary>How often each item was given today.</summary>
    public Dictionary<int, int> ItemTimes { get; } = [];

    public override void Init() => ExpendablePoint = _Global.INT64(GameMain.Instance.getSeed().At("avaPlayerInfo", "eap"));

    public void OnLeaveAlliance()
    {
        ExpendablePoint = 0;
        (UnclaimedPoint, AlliesPurchaseAp, SelfPurchaseAp, StoneAp, OreAp, WoodAp, FoodAp, GoldAp) = (0, 0, 0, 0, 0, 0, 0, 0);
        ItemTimes.Clear();
        condition = null;
    }
}
