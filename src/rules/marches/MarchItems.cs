namespace Highmarch.Rules;

/// <summary>What an item does for the one march that takes it along. Ratios: 0.2 for a fifth more.</summary>
/// <param name="Bosses">Its blows count only against bosses.</param>
/// <param name="Rival">The item that can't come too.</param>
public readonly record struct MarchItem(int Id, double Attack = 0, double Life = 0, double Speed = 0, double Gathering = 0, int Room = 0, bool Bosses = false, int Rival = 0);

public static class MarchItems
{
    public const int WarHorn = 3290, Bucklers = 3291, MarchingSong = 3292, CallToArms = 3293, GreatCall = 3294, WarDogs = 3295, Surgeon = 3296,
        BoarSpears = 3297, StrongAxles = 3299;

    /// <summary>Each lets all who move to another city come with one march.</summary>
    public const int Everybody = 3298;
    public const long RoomOfEverybody = 10_000_000;

    private static readonly MarchItem[] all =
    [
        new(WarHorn, Attack: 0.2, Rival: WarDogs), new(WarDogs, Attack: 0.5, Rival: WarHorn), new(BoarSpears, Attack: 0.5, Bosses: true),
        new(Bucklers, Life: 0.2, Rival: Surgeon), new(Surgeon, Life: 0.5, Rival: Bucklers), new(MarchingSong, Speed: 0.5), new(StrongAxles, Gathering: 0.5),
        new(CallToArms, Room: 25_000, Rival: GreatCall), new(GreatCall, Room: 50_000, Rival: CallToArms),
    ];

    public static int Count => all.Length;

    public static MarchItem? Find(int id) => Array.Find(all, item => item.Id == id) is { Id: > 0 } item ? item : null;

    /// <summary>The items that a march has with it, read from "3290,3292".</summary>
    public static IEnumerable<MarchItem> Of(string items) => items.Split(',').Select(item => Find(_Global.INT32(item))).OfType<MarchItem>();
}
