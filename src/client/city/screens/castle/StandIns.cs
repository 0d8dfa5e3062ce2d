namespace Highmarch.Client;

/// <summary>Troops that are told to defend the city.</summary>
public sealed class CastleDefenseContent : UIObject
{
    public Label? note;

    public void SetData() { }
    public void Clear() { }
    public void HandleNotification(string? type, object? body) { }
    public override void Draw() => note?.Draw();
}

/// <summary>Troops that are hidden for a time.</summary>
public sealed class NewCastleDefenseContent : UIObject
{
    public Label? note;

    public void SetData() { }
    public void HandleNotification(string? type, object? body) { }
    public override void Draw() => note?.Draw();
}
