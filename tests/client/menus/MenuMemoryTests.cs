using System.Runtime.CompilerServices;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class MenuMemoryTests : MenuTest
{
    /// <summary>Dialogs and menus come and go for hours: what they leave behind would add up.</summary>
    [Fact]
    public void WhatWasClosedIsForgotten()
    {
        Files["Prefabs/menu/MenuA"] = "<MenuA/>";
        Menus.InitMainMenu();
        OpenAndClose();
        var objects = Count();
        var dialogs = Enumerable.Range(0, 10).Select(_ => OpenAndClose()).ToList();
        OpenAndClose();   // the last one may still be known as the one that left
        Player.Frame();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.Equal((0, objects), (dialogs.Count(d => d.IsAlive), Count()));

        int Count() => Menus.Object.All<Component>(true).Count();
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference OpenAndClose()
    {
        Menus.PushMenu("MenuA", null, "trans_up");
        Settle();
        var dialog = new WeakReference(Menus.getConfirmDialog());
        Menus.PushConfirmDialog("Again?", "", _ => Menus.PopMenu(""), null);
        Settle();
        Menus.PopMenu("");
        Settle();
        Menus.PopMenu("");
        Settle();
        return dialog;
    }
}
