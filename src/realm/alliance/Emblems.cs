/*
 * Lets an alliance put its emblem together from the parts in the table, and unlock those that are
 * closed at first. Unlock spends a ruler's item and notes the part in the alliance's ledger; Save
 * reads these notes through Part, takes a dye when the emblem changes and keeps the result in the
 * charter. Unlocking takes no more than membership, while saving needs the emblem right.
 */
namespace Highmarch.Realm;

/// <summary>What an alliance's emblem is made of, and what must be unlocked before.</summary>
internal sealed class Emblems : IArea
{
    private const string Parts = "allianceEmblemsConfig", Kept = "emblemParts";
    private const int Range = 100;

    public void Open(Endpoints at)
    {
        at.Add("allianceEmblems.php", call => Tree.Of(("allianceEmblems", call.Form.Word("type") switch
        {
            "info" => Unlocked(call),
            "save" => Save(call),
            _ => throw new Refusal(Refusal.BadRequest, "That is no order for the painters."),
        })));
        at.Add("unlockEmblem.php", Unlock);
    }

    /// <summary>By kind, the parts that the alliance has unlocked.</summary>
    private static HashObject Unlocked(Call call)
    {
        var own = Membership.Of(call);
        // The kinds come from the table, so one without unlocked parts is told with an empty list.
        return Tree.Of([.. call.Realm.Tables.Data
            .Children(Parts)
            .Select(kind => (kind.Key, (object?)Tree.List(Charters.Ledger(own.Turn, own.Band).Children(Kept, kind.Key).Select(part => part.Key).ToList())))]);
    }

    private static HashObject Save(Call call)
    {
        var (turn, band, _) = Membership.With(call, BandRight.Emblem);
        // The parts are checked while the emblem is put together, so an unknown or locked one is
        // refused before a dye is spent.
        var emblem = Tree.Of(
            ("curBanner", Part("banner")),
            ("curStyle", int.Parse(Part("style"), System.Globalization.CultureInfo.InvariantCulture)), ("curStyleColor", Part("styleColor")),
            ("curSymbol", int.Parse(Part("symbol"), System.Globalization.CultureInfo.InvariantCulture)), ("curSymbolColor", Part("symbolColor")));
        // Else the first answer was lost, and he orders anew.
        if (ReplyText.Of(emblem) != ReplyText.Of(Bands.Emblem(turn, band)!)) call.Player.SpendItem(Constant.ItemId.EmblemDye);
        Charters.Change(turn, band)["emblem"] = emblem;
        return Tree.Copy(emblem);

        string Part(string kind)
        {
            var part = call.Form.Word(kind);
            if (call.Realm.Tables.Data.At(Parts, kind, part) is not { } row)
                throw new Refusal(Refusal.BadRequest, $"No emblem has the {kind} {part}.");
            // A 1 in the table means that the part must be unlocked first; with another value it
            // is free to use.
            return row.Int() != 1 || Charters.Ledger(turn, band).At(Kept, kind, part) != null ? part : throw new Refusal(Refusal.NotNow, $"The {kind} {part} is locked.");
        }
    }

    private static HashObject? Unlock(Call call)
    {
        var (own, item) = (Membership.Of(call), call.Form.Int("iid"));
        var (kind, part) = PartOf(item);
        if (call.Realm.Tables.Data.Int(Parts, kind, part) != 1) throw new Refusal(Refusal.BadRequest, $"Item {item} unlocks nothing.");
        var parts = Charters.Ledger(own.Turn, own.Band).Make(Kept, kind);
        // This is asked before the item is spent, so a part that is known already doesn't cost him
        // one.
        if (parts[part] != null) throw new Refusal(Constant.ErrorCode.EmblemIsKnown, "The alliance knows that already.");
        call.Player.SpendItem(item);
        parts[part] = new(1);
        return null;
    }

    /// <summary>Whether the item unlocks what the ruler's alliance has unlocked already.</summary>
    internal static bool IsKnown(Call call, int item)
    {
        var (band, (kind, part)) = (Bands.Of(call.Turn, call.Player.Id).Band, PartOf(item));
        return band > 0 && Charters.Ledger(call.Turn, band).At(Kept, kind, part) != null;
    }

    /// <summary>
    /// EmblemStyles + 7 is style 7, but EmblemStyles + 100 is no style any more. Whatever is no
    /// style is counted from EmblemSymbols, even an item that has nothing to do with emblems, so
    /// callers must look up what they get.
    /// </summary>
    private static (string Kind, string Part) PartOf(int item) => item is > Constant.ItemId.EmblemStyles and < Constant.ItemId.EmblemStyles + Range
        ? ("style", Text(item - Constant.ItemId.EmblemStyles)) : ("symbol", Text(item - Constant.ItemId.EmblemSymbols));
}
