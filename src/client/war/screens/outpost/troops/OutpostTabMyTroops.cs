namespace Highmarch.Client;

/// <summary>All whom the player has sent to his outpost.</summary>
public sealed class OutpostTabMyTroops : TabContentUIObject
{
    public OutpostStatusLabel lbTime = null!;
    public ScrollView scrollView = null!;
    public OutpostTabMyTroopsInnerPanel innerPanel = null!;

    public override void Init()
    {
        base.Init();
        lbTime.Init();
        innerPanel.Init();
        scrollView.Init();
        scrollView.addUIObject(innerPanel);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        innerPanel.SetUIData(param);
        scrollView.AutoLayout();
        scrollView.MoveToTop();
        GameMain.Ava.Units.RequestAvaUnits();
        Game.Event.UnregisterHandler((int)EventId.AvaStatus, OnAvaStatusChanged);
        Game.Event.RegisterHandler((int)EventId.AvaStatus, OnAvaStatusChanged);
    }

    /// <summary>News of the troops may come each second: the player keeps his place in the list.</summary>
    public override void HandleNotification(string? action, object? data)
    {
        if (action == Constant.Notice.AvaUnitsRefreshed)
        {
            innerPanel.SetUIData(null);
            scrollView.AutoLayout();
        }
        else if (action is Constant.AvaNotification.AssignKnightOK or Constant.AvaNotification.UnAssignKnightOK) innerPanel.UpdateDefenseGeneral();
    }

    private void OnAvaStatusChanged(object? sender, GameEventArgs args) => innerPanel.UpdateDefenseGeneral();

    public override void Update()
    {
        base.Update();
        scrollView.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        lbTime.Draw();
        scrollView.Draw();
    }

    public override void OnPopOver()
    {
        Game.Event.UnregisterHandler((int)EventId.AvaStatus, OnAvaStatusChanged);
        innerPanel.OnPopOver();
    }

    /// <summary>Signs off from events here, too: a restart takes the page away without closing it.</summary>
    protected override void OnDestroy()
    {
        if (Engine.Stage.Current.Has<Game>() is { Alive: true }) Game.Event.UnregisterHandler((int)EventId.AvaStatus, OnAvaStatusChanged);
        base.OnDestroy();
    }
}
