using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A prize in the strip. A press tells what it is.</summary>
public sealed class RewardListItem : UIObject
{
    private const int FirstStone = 42000, LastStone = 42399;

    public Label icon = null!, countText = null!, gemLevel = null!;
    public Button btnSelect = null!;

    private Vector2 from, to;
    private float time, flight;

    public int Item { get; private set; }

    public void SetRowData((int Item, int Count) reward, Vector2 place, Vector2? start, float flight)
    {
        Item = reward.Item;
        (icon.useTile, icon.tile) = (true, Item == MonsterController.Gems ? TextureMgr.Instance.IconSpt.GetTile("gems1") : TextureMgr.Instance.LoadTileOfItem(Item));
        (gemLevel.useTile, gemLevel.tile) = (true, Item is >= FirstStone and <= LastStone ? TextureMgr.Instance.ElseIconSpt.GetTile("gearstone_" + Form.Text(Item % 10 + 1)) : null);
        countText.txt = "x" + _Global.NumSimlify(reward.Count);
        btnSelect.OnClick = () => OnClick?.Invoke();
        (from, to, time, this.flight) = (start ?? place, place, start == null ? flight : 0, flight);
        setXY(from.X, from.Y);
        SetVisible(true);
    }

    public override void Update()
    {
        if (time >= flight) return;
        time += Stage.Current.Clock.Delta;
        var part = Math.Clamp(time / flight, 0, 1);
        var at = Vector2.Lerp(from, to, part * part * (3 - 2 * part));
        setXY(at.X, at.Y);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        icon.Draw();
        if (gemLevel.tile != null) gemLevel.Draw();
        countText.Draw();
        btnSelect.Draw();
        Gui.Current.EndGroup();
    }
}
