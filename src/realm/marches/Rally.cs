using System.Globalization;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm;

/// <summary>An alliance's rally: its starter's army waits at home until the others are there, then all go as one. It is kept until they have fought.</summary>
internal sealed class Rally
{
    public const int Waiting = 1, Marching = 2, Over = 3, CalledOff = 4;
    private const string Node = "rallies", Members = "members";

    private Rally(HashObject record, int id) => (Record, Id) = (record, id);

    public HashObject Record { get; }
    public int Id { get; }

    public int Starter => Record.Int("starter");
    public int Band => Record.Int("band");
    public int Status => Record.Int("status");
    public long End => Record.Long("end");
    /// <summary>The ruler against whom it was called; 0 for a camp, a beast or guards.</summary>
    public int Foe => Record.Int("toRuler");
    public int Places => Record.Int("places");
    public long Room => Record.Long("room");
    public (int X, int Y) From => (Record.Int("fromX"), Record.Int("fromY"));
    public (int X, int Y) To => (Record.Int("toX"), Record.Int("toY"));

    /// <summary>Whether the city or camp against which it was called still stands there.</summary>
    public bool Finds(Spot there) => Marches.IsStill(Constant.TileType.CITY, Foe, Record["toCity"]?.Int(), there);

    public static Rally? Find(Turn turn, int id) => turn.File(Marches.File).At(Node, Text(id)) is { } record ? new(record, id) : null;

    public static IEnumerable<Rally> Of(Turn turn, int band) => turn.File(Marches.File).Children(Node)
        .Select(rally => new Rally(rally.Value, int.Parse(rally.Key, CultureInfo.InvariantCulture))).Where(rally => band > 0 && rally.Band == band);

    /// <param name="places">So many armies find room.</param>
    /// <param name="room">So many troops.</param>
    public static Rally Call(Turn turn, int starter, int band, (int X, int Y) from, Spot target, long end, int places, long room)
    {
        var id = (int)turn.File(Marches.File).Add(1, "rallyNumber");
        var record = Tree.Of(("starter", starter), ("band", band), ("status", Waiting), ("start", turn.Now), ("end", end), ("places", places), ("room", room),
            ("fromX", from.X), ("fromY", from.Y), ("toX", target.X), ("toY", target.Y), ("toRuler", target.Ruler), ("toCity", target.City), (Members, new HashObject()));
        turn.File(Marches.File).Set(record, Node, Text(id));
        return new(record, id);
    }

    /// <summary>All who belong to it, the starter first, also those who are still on their way to him.</summary>
    public List<Army> Armies(Turn turn) =>
    [
        .. Record.Children(Members)
            .Select(member => Army.Find(turn, int.Parse(member.Key, CultureInfo.InvariantCulture)))
            .OfType<Army>()
            .Where(army => army.Rally == Id && army.Status != MarchStatus.RETURNING),
    ];

    public void Add(int march) => Record.Set(1, Members, Text(march));

    public void Step(int status, long start, long end)
    {
        Record.Set(status, "status");
        Record.Set(start, "start");
        Record.Set(end, "end");
    }

    public void Remove(Turn turn) => turn.File(Marches.File)[Node]!.Remove(Text(Id));

    /// <summary>The rally as the list of rallies tells it.</summary>
    public HashObject Describe(Turn turn)
    {
        var (armies, starter, target) = (Armies(turn), Rulers.Find(turn, Starter), Rulers.Find(turn, Foe));
        return Tree.Of(
            ("rallyId", Id), ("fromUserId", Starter), ("fromAllianceId", Band), ("fromName", starter?.Name ?? ""), ("fromUserPhoto", starter?.Portrait ?? ""),
            ("fromX", From.X), ("fromY", From.Y),
            ("toUserId", target?.Id ?? 0), ("toAllianceId", target?.Band ?? 0), ("toName", target?.Name ?? Wild(turn)), ("toX", To.X), ("toY", To.Y),
            ("rallyStatus", Status), ("startTimeStamp", Record.Long("start")), ("endTimeStamp", End),
            ("maxCount", Room), ("curCount", armies.Sum(army => army.Size)), ("maxSize", Places), ("curSize", armies.Count));
    }

    /// <summary>Tells all players of the alliance how the rally stands.</summary>
    public void Tell(Turn turn)
    {
        var news = PBMsgRallySocket.Of(Describe(turn)).ToBytes();
        foreach (var member in Bands.Members(turn, Band).Where(Rulers.IsPlayer)) turn.Tell(member, PushStream.Rally, news);
    }

    private string Wild(Turn turn) =>
        Land.At(turn, To.X, To.Y) is var spot && spot.Kind == Constant.TileType.CITY
            ? spot.Level > MarchRules.HighestCamp ? $"Raiders' Stronghold (Lv.{Text(spot.Level - MarchRules.HighestCamp)})" : $"Barbarian Camp (Lv.{Text(spot.Level)})"
        : spot.Boss > 0 ? "The great beast"
        : RobberHost.LivesOn(spot) ? RobberHost.Name
        : "Lv." + Text(spot.Level);

    /// <summary>An army in a rally, of a player or of somebody else.</summary>
    public sealed class Army
    {
        private readonly Outgoing? own;
        private readonly Visitor? other;

        private Army(Outgoing? own, Visitor? other) => (this.own, this.other) = (own, other);

        public static Army? Find(Turn turn, int march)
        {
            if (Outgoing.Find(turn, march) is { } own) return new(own, null);
            return Visitor.Find(turn, march) is { } other ? new(null, other) : null;
        }

        public Party Party => own?.Party ?? other!.Party;
        public int Rally => own?.Record.Int("rallyId") ?? other!.Record.Int("rally");
        public int Status => own?.Status ?? other!.Status;
        public long Arrival => own?.Arrival ?? other!.Record.Long("end");
        public long Size => Party.Troops.Values.Sum();
        public bool HasItems => own?.Items.Any() == true;
        /// <summary>Whether it is with the starter, and ready to go.</summary>
        public bool IsThere => Status is MarchStatus.RALLY_WAITING or MarchStatus.RALLYING;
        /// <summary>Seconds from home to the place where all meet; 0 for the starter.</summary>
        private long Way => own?.Record.Long("wayToRally") ?? other!.Record.Long("wayToRally");

        public Contender Strong(Turn turn) => own != null ? Garrison.Strong(turn, own) : Garrison.Led(turn, other!.Party);

        public MarchBonus Bonus(Turn turn) =>
            own == null ? MarchBonus.None : new Bonuses(turn.Realm.Tables, own.City, turn.Now).OfMarches(MarchType.RALLY_ATTACK, own.Party.Heroes);

        public double Speed(Turn turn, Spot target) => own != null
            ? Departure.Speed(turn, own.City, MarchType.RALLY_ATTACK, Party, own.Items, target)
            : MarchRules.Speed(Party.Troops.Select(troop => (troop.Key, troop.Value)), MarchBonus.None, turn.Realm.Tables.Get<GDS_Troop>());

        /// <summary>The army has reached the starter: it stays with him until that second.</summary>
        public void Wait(Turn turn, long until)
        {
            var way = Arrival - (own?.Record.Long("marchUnixTime") ?? other!.Record.Long("start"));
            (own?.Record ?? other!.Record).Set(way, "wayToRally");
            Set(turn, MarchStatus.RALLYING, turn.Now, until, until + way);
        }

        public void Go(Turn turn, (int X, int Y) from, (int X, int Y) to, long arrival)
        {
            var record = own?.Record ?? other!.Record;
            record.Set(from.X, Roads.StartX);
            record.Set(from.Y, Roads.StartY);
            record.Set(to.X, own != null ? "toXCoord" : "toX");
            record.Set(to.Y, own != null ? "toYCoord" : "toY");
            if (own != null) record.Set(Land.At(turn, to.X, to.Y).Boss, "worldBossId");
            Set(turn, MarchStatus.OUTBOUND, turn.Now, arrival, 2 * arrival - turn.Now + Way);
        }

        /// <summary>Lets the army turn back: from the target, from the way there, or from the starter's city.</summary>
        public void GoHome(Turn turn, bool? won = null)
        {
            if (own != null)
            {
                Marches.GoHome(turn, own, won);
                Tell(turn);
            }
            else other!.GoHome(turn);
        }

        public void TellVain(Turn turn, string why)
        {
            if (own != null) InVain.Tell(turn, own, why);
        }

        /// <summary>The starter's own army waits in his city, so it is at home at once.</summary>
        public void StayHome(Turn turn)
        {
            if (own == null)
            {
                other!.End(turn);
                return;
            }
            End(turn);
            Marches.StayHome(turn, own);
        }

        /// <summary>The army is over. Its ruler's client hears of a way home that begins and ends now.</summary>
        public void End(Turn turn)
        {
            if (own == null) return;
            var news = Roads.Message(turn, own);
            (news.marchStatus, news.startTimeStamp, news.endTimeStamp) = (MarchStatus.RETURNING, (int)turn.Now, (int)turn.Now);
            Tell(turn, news);
        }

        public void Load(Loot loot)
        {
            if (own != null) Marches.Load(own, loot);
        }

        /// <summary>Lets the army be earlier at its target, and at home.</summary>
        public void Hurry(Turn turn, long seconds)
        {
            if (own != null) Set(turn, Status, own.Record.Long("marchUnixTime") - seconds, own.Arrival - seconds, own.Home - seconds);
            else Set(turn, Status, other!.Record.Long("start") - seconds, Arrival - seconds, 0);
        }

        private void Set(Turn turn, int status, long start, long end, long home)
        {
            if (other != null)
            {
                other.Record.Set(status, "status");
                other.Record.Set(start, "start");
                other.Record.Set(end, "end");
                return;
            }
            own!.Record.Set(status, "marchStatus");
            own.Record.Set(start, "marchUnixTime");
            own.Record.Set(end, "destinationUnixTime");
            own.Record.Set(home, "returnUnixTime");
            Tell(turn);
        }

        private void Tell(Turn turn) => Tell(turn, Roads.Message(turn, own!));

        /// <summary>The list of one's own marches counts otherwise than the map: 0 for no battle, 1 for a lost one, 2 for a victory.</summary>
        private void Tell(Turn turn, PBMsgMarchInfo news)
        {
            news.isWin = news.isWin switch { 1 => 2, 2 => 1, _ => 0 };
            turn.Tell(own!.City.Player.Id, PushStream.March, news.ToBytes());
        }
    }
}
