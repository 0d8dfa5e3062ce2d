namespace Highmarch.Realm;

/// <summary>What each world keeps of itself in "world.json": how far its time has come, how often it has started, and where it was heard last.</summary>
public sealed partial class Realm
{
    /// <summary>Looks at all worlds: how far their time has come.</summary>
    private void LookBack()
    {
        foreach (var folder in Worlds.All.Select(place => Worlds.FolderOf(place.Number)))
            if (Document.Read(Path.Combine(folder, Turn.World + ".json"), Log) is { Tree: var world }) Clock.GoOn(world);
    }

    private void GoOn() => Clock.GoOn(Files[Turn.World].Tree);      // once more: a turn that was kept just before the realm was killed stands there only now
}
