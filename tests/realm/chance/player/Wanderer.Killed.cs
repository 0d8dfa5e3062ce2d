namespace Highmarch.Realm.Tests.Chance;

// A client that is killed between an order and its answer.
internal sealed partial class Wanderer
{
    /// <summary>The client's own one, when it is killed in the middle of each order (KILL=1); else it keeps nothing on the disk.</summary>
    private string? folder = Environment.GetEnvironmentVariable("KILL") is { Length: > 0 } ? Directory.CreateTempSubdirectory("killed-").FullName : null;

    /// <summary>
    /// The order reaches the realm, or one or two that follow from it, and then there is no client any more: what it had not yet written to the disk is gone.
    /// </summary>
    /// <returns>False when nothing was ordered.</returns>
    private bool DieDuring(Func<bool> act)
    {
        game.Prompt!.LastOrder = game.Prompt.Orders.Count + 1 + (Number(3) == 0 ? 1 + Number(2) : 0);
        var orders = game.Prompt.Orders.Count;
        if (!act() || !Comes(() => game.Prompt.IsDead, 4) && game.Prompt.Orders.Count == orders)
        {
            game.Prompt.LastOrder = int.MaxValue;
            return false;
        }
        story.Add("killed after " + string.Join(' ', game.Prompt.Orders.Skip(orders)));
        var next = Directory.CreateTempSubdirectory("killed-").FullName;
        foreach (var file in Directory.GetFiles(folder!, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(next, Path.GetRelativePath(folder!, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            try { File.Copy(file, copy); }
            catch (IOException) { }         // it is just being written
        }
        game.Dispose();
        Directory.Delete(folder!, true);
        folder = next;
        Start();
        run = game.Stage.Has<Client.GameMain>();
        EvenTheClock();
        seat.Things = null;      // the order that killed it stands in no list of the new one
        throw new Cut();
    }
}
