using SkiaSharp;

namespace Highmarch.Client;

/// <summary>
/// The monsters before the gate: "monster_1" to "monster_6", each with its closed eyes ("monster_1_eyes"), the land behind each
/// ("monster_land_1"), and the battlements over which the player sees them.
/// </summary>
internal static class MonsterFamily
{
    private const int Size = DragonHeads.Size, Middle = Size / 2, Height = 262;

    private static readonly (Action<SKCanvas> Head, Action<SKCanvas> Lids)[] monsters =
    [
        (GreatBoar.Draw, GreatBoar.Lids),
        (StoneGiants.Mossy, StoneGiants.MossyLids),
        (GreatWolves.Grey, GreatWolves.GreyLids),
        (c => DragonHeads.Ember(c, false), c => DragonHeads.Ember(c, true)),
        (StoneGiants.Burning, StoneGiants.BurningLids),
        (GreatWolves.Queen, GreatWolves.QueenLids),
    ];

    public static void Enter(PaintingBook book)
    {
        for (var i = 0; i < monsters.Length; i++)
        {
            var (head, lids) = monsters[i];
            foreach (var (name, draw) in ((string, Action<SKCanvas>)[])[($"monster_{i + 1}", head), ($"monster_{i + 1}_eyes", lids)])
                book.Flat(name, Size, Size, c =>
                {
                    c.Translate(Middle, Height);
                    draw(c);
                });
        }
        MonsterLands.Enter(book);
    }
}
