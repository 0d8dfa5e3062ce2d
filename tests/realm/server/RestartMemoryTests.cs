using System.Runtime.CompilerServices;
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

public sealed class RestartMemoryTests : GameRoad
{
    /// <summary>Another world, another language, a long absence: each begins a new run in the same process.</summary>
    [Fact]
    public void ARestartLeavesNothingOfTheRunBefore()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        var before = Parts(game);
        game.Restart();
        game.Play(1);
        for (var i = 0; i < 50 && before.Exists(it => it.Part.IsAlive); i++)       // a last answer may still be read
        {
            Thread.Sleep(100);
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
        Assert.Equal("", string.Join(", ", before.Where(it => it.Part.IsAlive).Select(it => it.Name)));
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static List<(string Name, WeakReference Part)> Parts(RunningGame game)
        => [.. new object[] { game.Stage.Find("0")!, GameMain.Instance, GameMain.Instance.getSeed(), MenuMgr.Instance, MenuMgr.Instance.mainChrom!, HeroManager.Instance }
            .Select(part => (part.GetType().Name, new WeakReference(part)))];
}
