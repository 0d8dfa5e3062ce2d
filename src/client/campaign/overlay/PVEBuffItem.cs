using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>One kind of boost that runs, on the campaign's overlay.</summary>
public sealed class PVEBuffItem : ListItem
{
    private const string PATH = "buff_";

    public override void Init()
    {
        base.Init();
        icon?.Init();
        icon?.useTile = true;
        btnSelect?.Init();
        btnSelect?.OnClick = openBuffmenu;
    }

    public override void SetRowData(object? data) => icon?.tile = TextureMgr.Instance.ElseIconSpt.GetTile(PATH + Text(_Global.INT32(data)));

    /// <summary>Follows the object, which the grid puts in its place.</summary>
    public override void Update() => (rect.X, rect.Y) = (Object.LocalPosition.X, Object.LocalPosition.Y);

    public override void Draw()
    {
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        btnSelect?.Draw();
        icon?.Draw();
        gui.EndGroup();
    }

    /// <summary>Opens the boosts' screen, which grows out of the icon.</summary>
    private void openBuffmenu() =>
        MenuMgr.Instance.PushMenu("BuffMenu", null, "trans_zoomComp", rect.Center + new Vector2(Object.Parent?.LocalPosition.X ?? 0, Object.Parent?.LocalPosition.Y ?? 0));
}
