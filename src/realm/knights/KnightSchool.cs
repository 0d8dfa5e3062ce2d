/*
 * Raises knights in level and rank for items or gems. Open sends a request to Teach, or to Promote
 * where the item is the one that the knight's next rank asks for. A Pupil wraps the record in the
 * seed and reads it anew at each use, so what Stand writes is seen at once. The rank, kept as
 * promotionTier, sets how far lessons may lead and bears on the experience that a level needs.
 */
namespace Highmarch.Realm;

/// <summary>Items teach knights and raise them in rank.</summary>
internal sealed class KnightSchool : IArea
{
    private const int Highest = 350, OneLevel = 5, ToLevel = 4, Grown = 100, Risen = 160, RisenAt = 150, LastOfHall = 16;

    public void Open(Endpoints at)
    {
        at.Add("experienceKnight.php", call => Teach(call, Pupil.Of(call)));
        at.Add("experienceKnightLevel.php", call =>
        {
            var pupil = Pupil.Of(call);
            var promotion = KnightRules.Requirement(pupil.Table, pupil.Name, pupil.Level);
            // A second item marks a lesson for a knight of rank, so such a request never promotes.
            return promotion.Count > 0 && promotion.Item == call.Form.Int("iid") && !call.Form.Has("iidextra")
                ? Promote(call, pupil, promotion)
                : Teach(call, pupil);
        });
        at.AddStart("knights", (turn, player) =>
        {
            // One who can be promoted, one who was twice, and one who still waits for his pardon.
            var (first, table) = (player.Cities.First(), turn.Realm.Tables.Get<GDS_KnightBasic>());
            if (Pupil.Find(player.City(first), first * 100 + 1, table) is { } ready) ready.Stand(Grown, 0);
            if (Pupil.Find(player.City(first), first * 100 + 2, table) is { } risen)
            {
                // The rank comes before the level, because Stand reckons the experience with a
                // coefficient that depends on it.
                risen.Record.Set(RisenAt, "promotionTier");
                risen.Stand(Risen, 0);
            }
            if (Pupil.Find(player.City(first), first * 100 + LastOfHall, table) is { } captive) captive.Record.Set(1, "knightLocked");
        }, demo: true);
    }

    private static HashObject Promote(Call call, Pupil pupil, (int Item, int Count) price)
    {
        if (!KnightRules.MayPromote(pupil.Bounds, pupil.Promoted, pupil.Level)) throw new Refusal(Refusal.NotNow, "The knight can't rise yet.");
        call.Player.SpendItem(price.Item, price.Count);
        // This is the level at which he rose, not a count of ranks: one promoted at 150 gets 150,
        // and Teach then seeks the next bound above that.
        pupil.Record.Set(pupil.Level, "promotionTier");
        return Tree.Of(("promotionTier", pupil.Level));
    }

    /// <summary>A knight of rank needs further items for each level, and rises by one with any lesson.</summary>
    private static HashObject Teach(Call call, Pupil pupil)
    {
        var item = call.Form.Int("iid");
        var training = call.Realm.Tables.Get<GDS_KnightTraining>();
        // An item missing from a table gives 0. The first number is the level from which a
        // one-level item no longer helps, the second the level to which the other kind lifts.
        var (one, to) = (training.GetItemDicByType(OneLevel).GetValueOrDefault(item), training.GetItemDicByType(ToLevel).GetValueOrDefault(item));
        var gain = ItemWorth.Lessons.GetValueOrDefault(item);
        if (gain + one + to == 0) throw new Refusal(Refusal.BadRequest, "This item teaches nothing.");
        // Find gives 0 where no bound is left, and then Highest holds. With bounds of 100 and 150,
        // a knight who rose at 100 learns up to 150, and one who rose at 150 up to 350.
        var bound = pupil.Bounds.Find(level => level > pupil.Promoted) is > 0 and var end ? end : Highest;
        if (pupil.Level >= bound && bound < Highest) throw new Refusal(Constant.ErrorCode.NeedsRank, "The knight has to rise in rank first.");
        // An item that lifts beyond the bound is refused, while a gain of experience is accepted
        // and cut by Learn.
        if (pupil.Level >= bound || (gain == 0 && (pupil.Level >= one + to || to > bound)))
            throw new Refusal(Refusal.NotNow, "The knight can't learn from this now.");
        if (pupil.HasRank != call.Form.Has("iidextra"))
            throw new Refusal(Refusal.BadRequest, "Knights of rank need two kinds of items, others one.");
        if (pupil.HasRank)
        {
            var more = KnightRules.LevelUpItems(call.Realm.Tables.Get<GDS_KnightLevelUpItems>().GetItems(), pupil.Level, to).FirstOrDefault();
            if (more.Count == 0 || more.Item != call.Form.Int("iidextra")) throw new Refusal(Refusal.BadRequest, "These items don't go together.");
            // One item may be both the lesson and the further item: if 3 further ones are needed,
            // the bag must hold 4.
            if (more.Item == item) call.Player.CheckItem(item, more.Count + 1);
            call.Player.CheckItem(item, 1);
            call.Player.SpendItem(more.Item, more.Count);
        }
        Pay(call, item);
        var next = pupil.Level + 1;
        if (gain > 0) pupil.Learn(gain, pupil.HasRank ? next : bound);
        else pupil.Stand(to > 0 ? to : next, pupil.Within);
        // The level is read anew here, while next was fixed before the lesson. If the gain was too
        // small, a knight of level 160 still comes to 161, with no experience in it.
        if (pupil.HasRank && pupil.Level < next) pupil.Stand(next, 0);
        return Tree.Of(("experience", pupil.Record.Int("experience")), ("newlevel", pupil.Level));
    }

    /// <summary>Takes the item, or the gems that are offered in its place.</summary>
    private static void Pay(Call call, int item)
    {
        var offered = call.Form.Long("g", 0);
        if (offered == 0)
        {
            call.Player.SpendItem(item);
            return;
        }
        var price = call.Realm.Tables.Data.Long("itemlist", "i" + item.ToString(System.Globalization.CultureInfo.InvariantCulture), "price");
        // The offer must match the price in the table, so a client with an old price is refused
        // and not charged another. Items priced below 1 can't be replaced by gems.
        if (price < 1 || offered != price) throw new Refusal(Constant.ErrorCode.OtherPrice, $"The price is {price} gems now.");
        call.Player.SpendGems(price);
    }

    /// <summary>A knight and what he knows.</summary>
    private sealed record Pupil(HashObject Record, GDS_KnightBasic Table)
    {
        public string Name => Record.Text("knightName");
        public int Level => Record.Int("knightLevel");
        public int Promoted => Record.Int("promotionTier");
        public List<int> Bounds => Table.GetKnightPromotionTierLvel(Name);
        public bool HasRank => KnightRules.Tier(Bounds, Promoted) > 0;
        /// <summary>The experience that he has earned since his level began.</summary>
        public int Within => Math.Max(0, Record.Int("experience") - KnightRules.Before(Level, Each(Level)));

        public static Pupil? Find(City city, int id, GDS_KnightBasic table) =>
            city.Player.Seed.At("knights", city.Key, "knt" + id.ToString(System.Globalization.CultureInfo.InvariantCulture)) is { } record ? new(record, table) : null;

        public static Pupil Of(Call call) =>
            Find(call.Player.City(call.Form), call.Form.Int("kid"), call.Realm.Tables.Get<GDS_KnightBasic>()) is { } pupil && pupil.Record.Int("knightLocked") != 1
                ? pupil : throw new Refusal(Refusal.Gone, "There is no such knight.");

        /// <summary>Rises while the experience does, up to a level. What is too much there is lost.</summary>
        public void Learn(int gain, int most)
        {
            // If each level needs 100, a knight of level 5 with 30 who gains 250, with 7 as the
            // most, ends at level 7 with 80. A gain of 400 would leave 230 there, which Stand cuts
            // to 99.
            var (level, within) = (Level, Within + gain);
            for (; level < most && KnightRules.Within(level, Each(level)) is var need && within >= need; level++) within -= need;
            Stand(level, within);
        }

        public void Stand(int level, int within)
        {
            Record.Set(level, "knightLevel");
            // The record holds the total: what all earlier levels need, plus what he has within
            // this one. That part stays one short of the next level, so that level and experience
            // agree.
            Record.Set(KnightRules.Before(level, Each(level)) + Math.Min(within, KnightRules.Within(level, Each(level)) - 1), "experience");
        }

        private int Each(int level) => KnightRules.CoefficientOf(Table, Name, level, HasRank);
    }
}
