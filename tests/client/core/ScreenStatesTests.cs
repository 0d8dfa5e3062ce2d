using System.Runtime.CompilerServices;

namespace Highmarch.Client.Tests;

/// <summary>What holds for all screens together.</summary>
public sealed class ScreenStatesTests
{
    private static IEnumerable<object[]> All => ScreenStates.All.Select(it => new object[] { it.Screen, it.State });

    /// <summary>Ten thousand frames of screens that come and go must not fill the memory.</summary>
    [Fact]
    public void WhatWasShownIsForgotten()
    {
        using var test = new TestStage();
        ContentObjects.Prepare(test.Stage, ScreenCheck.Pictures.Find);
        test.Stage.Gui = new(new RecordingPainter());
        var shown = All.Append(["ConfirmDialog", "empty"]).Select(it => (Name: $"{it[0]} {it[1]}", Left: Show((string)it[0], (string)it[1]))).ToList();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.True(shown.SkipLast(1).All(it => it.Left.TrueForAll(one => !one.IsAlive)),
            string.Join(", ", shown.SkipLast(1).Where(it => it.Left.Exists(one => one.IsAlive)).Select(it => it.Name)));

        [MethodImpl(MethodImplOptions.NoInlining)]
        List<WeakReference> Show(string screen, string state)
        {
            ScreenStates.Show(screen, state);
            for (var frame = 0; frame < 5; frame++) test.Stage.Step(0.1f);
            var tops = test.Stage.Top.Where(top => top != test.Stage.Kept).Select(top => new WeakReference(top)).ToList();
            test.Stage.Clear();
            test.Stage.Step(0.1f);
            return tops;
        }
    }

    [Fact]
    public void EachScreenHasAnEmptyAndAFullState()
    {
        using var test = new TestStage();
        ContentObjects.Prepare(test.Stage, ScreenCheck.Pictures.Find);
        var objects = test.Stage.Objects;
        var screens = objects.Names.Where(name => name.StartsWith("menu/", StringComparison.Ordinal))
            .Select(name => (Name: name[(name.LastIndexOf('/') + 1)..], Type: objects.Template(name)!.Get<WYXMenu>()?.GetType())).Where(menu => menu.Type != null);
        var told = ScreenStates.All.Select(it => (it.Screen, it.State)).ToHashSet();
        Assert.Equal("", string.Join(", ", screens.Where(menu => !IsStandIn(menu.Type!) && !(Has(menu.Name) || Has(menu.Type!.Name))).Select(menu => menu.Name)));

        bool Has(string screen) => told.Contains((screen, "empty")) && told.Contains((screen, "full"));
    }

    /// <summary>Screens that are not built yet draw nothing of their own.</summary>
    private static bool IsStandIn(Type type) => type.GetMethod(nameof(WYXMenu.DrawItem))!.DeclaringType == typeof(WYXMenu)
        && type.GetMethod(nameof(WYXMenu.Draw))!.DeclaringType == typeof(WYXMenu);
}
