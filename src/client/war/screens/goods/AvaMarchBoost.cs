/*
 * Lists a fixed set of boosts and keeps the rows current. Init registers OnNews for two events,
 * and each of them refreshes the rows and then calls OnBoosted. The owner has to call Clear at the
 * end, since that takes the handlers off again.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What strengthens the player's armies for a while of the battle.</summary>
public sealed class AvaMarchBoost : UIObject
{
    private static readonly int[] Offered =
        [WarItems.HealersChest, WarItems.LightBoots, WarItems.WingedBoots, WarItems.Drum, WarItems.GreatDrum, WarItems.Salve];

    public ScrollList boostList = null!;
    public AvaMarchBoostItem boostItem = null!;
    /// <summary>Told when the boosts have changed: the army may be faster now.</summary>
    public Action? OnBoosted;

    public override void Init()
    {
        base.Init();
        boostList.Init(boostItem);
        boostList.SetData(Offered);
        boostList.ResetPos();
        foreach (var news in (EventId[])[EventId.AvaUseItem, EventId.AvaBuffListOk])
        {
            // Taken off first, so that a second Init without a Clear between doesn't register the
            // handler twice.
            Game.Event.UnregisterHandler((int)news, OnNews);
            Game.Event.RegisterHandler((int)news, OnNews);
        }
    }

    private void OnNews(object? sender, GameEventArgs args)
    {
        boostList.UpdateData();
        OnBoosted?.Invoke();
    }

    public override void Update()
    {
        base.Update();
        boostList.Update();
    }

    public override void Draw()
    {
        if (visible) boostList.Draw();
    }

    public void Clear()
    {
        boostList.Clear();
        // Game.Event is touched only while a living Game is on the stage; otherwise clearing the
        // list is enough.
        if (Stage.Current.Has<Game>() is not { Alive: true }) return;
        foreach (var news in (EventId[])[EventId.AvaUseItem, EventId.AvaBuffListOk]) Game.Event.UnregisterHandler((int)news, OnNews);
    }
}
