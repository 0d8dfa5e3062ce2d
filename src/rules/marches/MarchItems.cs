namespace Highmarch.Rules;

/// <summary>What an item does for the one march that takes it along. Ratios: 0.2 for a fifth more.</summary>
/// <param name="Bosses">Its blows count only against bosses.</param>
/// <param name="Rival">The item that can't come too.</param>
public readonly record struct MarchItem(int Id, double Attack = 0, double Life = 0, double Speed = 0, double Gathering = 0, int Room = 0, bool Bosses = false, int Rival = 0);

public static class MarchItems
{
    /// <summary>Each lets all who move to another city come with one march.</summary>
    public const int Everybody = 3298;
    public const long RoomOfEverybody = 10_000_000;

    private static readonly MarchItem[] all =
    [
        new(3290, Attack: 0.2, Rival: 3295), new(3291, Life: 0.2, Rival: 3296), new(3292, Speed: 0.5), new(3293, Room: 25_000, Rival: 3294), new(3294, Room: 50_000, Rival: 3293),
        new(3295, Attack: 0.5, Rival: 3290), new(3296, Life: 0.5, Rival: 3291), new(3297, Attack: 0.5, Bosses: true), new(3299, Gathering: 0.5),
    ];

    public static int Count => all.Length;

    public static MarchItem? Find(int id) => Array.Find(all, item => item.Id == id) is { Id: > 0 } item ? item : null;

    /// <summary>The items that a march has with it, read from "3290,3292".</summary>
    public static IEnumerable<MarchItem> Of(string items) => items.Split(',').Select(item => Find(_Global.INT32(item))).OfType<MarchItem>();
}
