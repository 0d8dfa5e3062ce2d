using Highmarch.Engine;

namespace Highmarch.Realm;

/// <summary>What each world keeps of itself in "world.json": its format, how far its time has come, how often it has started, and where it was heard last.</summary>
public sealed partial class Realm
{
    /// <summary>
    /// The form of all that is kept. It rises with each change that an older realm would read wrongly. Each world also tells with which one it began, for parts of
    /// it may keep that form for long.
    /// </summary>
    private const int Format = 1;
    private const string Present = "format", Began = "began";

    /// <summary>For what serves worlds of an older form: it may go when nobody plays in one any more. The oldest ones tell no number.</summary>
    internal bool BeganBefore(int format) => Files[Turn.World].Tree.Long(Began) < format;

    /// <summary>Looks at all worlds before anything is touched: whether this realm knows their form, and how far their time has come.</summary>
    private void LookBack()
    {
        foreach (var place in Worlds.All)
        {
            var folder = Worlds.FolderOf(place.Number);
            if (Document.Read(Path.Combine(folder, Turn.World + ".json"), Log) is not { Tree: var world }) continue;
            if (world.Long(Present) > Format)
                throw new PlainError($"The folder {folder} holds a game of a later Highmarch: play it with that one, or name another folder with --data.");
            Clock.GoOn(world, place.Number == Worlds.First);
        }
    }

    private void GoOn()
    {
        var world = Files[Turn.World].Tree;
        if (!Directory.Exists(Path.Combine(Folder, "players"))) world.Set(Format, Began);     // one that has lost this file counts as old
        world.Set(Format, Present);
        Clock.GoOn(world, Number == Worlds.First);      // once more: a turn that was kept just before the realm was killed stands there only now
    }
}
